using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>How loud a source is in each ear.</summary>
internal static class Hearing
{
    /// <summary>Within this many metres a sound is as loud as it gets.</summary>
    private const float Near = 1;

    /// <summary>Even from the very side some of it reaches the other ear.</summary>
    private const float Width = 0.7f;

    /// <summary>So many metres aside, a sound is half way there. The player's own, which are closer, stay near the middle.</summary>
    private const float Beside = 2;

    public static (float left, float right) Of(AudioSource source)
    {
        float volume = source.volume;
        if (source.spatialBlend <= 0 || AudioListener.Current is not { } listener) return (volume, volume);

        Vector3 way = source.transform.Position - listener.transform.Position;
        float distance = way.Length();
        float closeness = 1 - Math.Clamp((distance - Near) / (source.maxDistance - Near), 0, 1);
        volume *= float.Lerp(1, closeness, source.spatialBlend);

        // What is on the right of the picture is heard on the right.
        Quaternion view = (Camera.Main?.transform ?? listener.transform).Rotation;
        float aside = Vector3.Dot(way, Vector3.Transform(-Vector3.UnitX, view)) / (Beside + distance);
        float pan = aside * Width * source.spatialBlend;
        return (volume * MathF.Sqrt(1 - pan), volume * MathF.Sqrt(1 + pan));
    }
}

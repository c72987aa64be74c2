using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// A lamp. It throws a pool of light below itself, or with a beam angle a cone along its forward axis. Static things keep
/// its light and shadows; figures nearby take it as they pass.
/// </summary>
public sealed class Light : Component
{
    /// <summary>May be brighter than white.</summary>
    public required Color color;

    public float radius = 7;

    /// <summary>Degrees from the middle of the beam to its edge; 0 shines all around.</summary>
    public float beamAngle;

    /// <summary>Too short-lived for walls and floor to take note: the flash of a shot.</summary>
    public bool isPassing;

    /// <summary>Goes on and off all the time. Walls and floor don't take note of it either, only who moves.</summary>
    public bool isSwitched;

    private static readonly List<Light> all = [];

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<Light> All => all;

    /// <summary>Rises when lamps or blockers came or went, so that walls and floor need new light.</summary>
    public static int Version { get; internal set; }

    public LightSource Source => new(
        transform.Position, color.Rgb, radius, transform.Forward,
        beamAngle > 0 ? MathF.Cos(beamAngle * (MathF.PI / 180)) : 0);

    /// <summary>It is part of the light that is computed once.</summary>
    internal bool IsBaked => !isPassing && !isSwitched;

    protected internal override void OnEnable()
    {
        all.Add(this);
        if (IsBaked) Version++;
    }

    protected internal override void OnDisable()
    {
        all.Remove(this);
        if (IsBaked) Version++;
    }
}

/// <summary>A lamp as it is at one moment, for whoever computes with it.</summary>
/// <param name="BeamCosine">At the edge of the beam; 0 shines all around.</param>
public readonly record struct LightSource(
    Vector3 Position, Vector3 Color, float Radius, Vector3 Forward, float BeamCosine)
{
    private bool IsBeam => BeamCosine > 0;

    /// <summary>From 0 to 1, or a little more in the middle of a beam. Pools reach as far up as they must.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float StrengthAt(Vector3 point)
    {
        Vector3 way = point - Position;
        float distance = way.Length();
        if (distance > Radius) return 0;
        if (IsBeam)
        {
            float fade = 1 - distance / Radius;
            float inBeam = Vector3.Dot(way / distance, Forward);
            return 1.5f * fade * fade * Space.SmoothStep(BeamCosine - .05f, BeamCosine + .04f, inBeam);
        }
        float pool = 1 - (way.X * way.X + way.Z * way.Z) / (Radius * Radius);
        return pool * pool * (.35f + .65f * pool); // keeps a readable core
    }

    /// <summary>How much a surface takes, from 0 to 1. The floor takes beams although they only graze it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float FacingOf(Vector3 normal, Vector3 towardsLamp)
    {
        float cosine = Vector3.Dot(normal, towardsLamp);
        if (!IsBeam) return Math.Clamp(.75f * cosine + .25f, 0, 1);
        return normal.Y > .9f ? .75f : Math.Clamp(cosine + .1f, 0, 1);
    }
}

/// <summary>Keeps baked light from what lies behind it: a box, or a mound of leaves, around its object's place.</summary>
public sealed class LightBlocker : Component
{
    public Vector3 center;
    public required Vector3 size;

    /// <summary>Leaves shade the floor, but not the bush that they belong to.</summary>
    public bool isLeafy;

    private static readonly List<LightBlocker> all = [];

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<LightBlocker> All => all;

    protected internal override void OnEnable()
    {
        all.Add(this);
        Light.Version++;
    }

    protected internal override void OnDisable()
    {
        all.Remove(this);
        Light.Version++;
    }
}

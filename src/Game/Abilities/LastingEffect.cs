namespace Skirmora.Game.Abilities;

/// <summary>Something to see on a character or a projectile, for as long as it takes.</summary>
internal static class LastingEffect
{
    private const float FadeTime = 2;

    public static GameObject? Start(Template? effect, GameObject on) =>
        effect is null ? null : on.InstantiateChild(effect);

    /// <summary>What it has thrown into the air stays there and fades.</summary>
    public static void Stop(GameObject? effect)
    {
        if (!effect.Exists()) return;
        effect.SetParent(null);
        effect.GetBelow<ParticleSystem>()?.Stop();
        effect.Destroy(FadeTime);
    }
}

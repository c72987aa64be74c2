namespace Skirmora.Game;

/// <summary>
/// Whom a character can reach: those of the races that it targets, within a range and an opening angle (360 is all around),
/// with nothing of the given layers in between.
/// </summary>
public static class CharacterScope
{
    /// <summary>Who is so near to another is after him.</summary>
    private const float ArmsLength = 3;

    /// <summary>Seconds of a player's life in which only one of the computer's characters at a time goes for him.</summary>
    private const float GraceTime = 30;

    public static readonly int DefaultAvoidLayerMask = new[] { Layer.Obstacle, Layer.Kiosk }.ToLayerMask();

    /// <summary>Fills the caster's own <see cref="CharacterLocal.Targets"/>, from the start. The next search fills it anew.</summary>
    public static CharacterControl?[] FindTargets(CharacterControl caster, float range, float angle, int avoidLayerMask)
    {
        CharacterControl?[] targets = caster.Local.Targets;
        int count = 0;
        foreach (Collider it in caster.Components.Scope.Near)
            if (count < targets.Length && it.GetCharacter() is { } target
                && IsTargetValid(caster, target, range, angle, avoidLayerMask)) targets[count++] = target;
        Array.Clear(targets, count, targets.Length - count);
        return targets;
    }

    public static CharacterControl? FindNearestTarget(
        CharacterControl caster, float range, float angle, int avoidLayerMask) =>
        FindLeast(caster, range, angle, avoidLayerMask, static (caster, it) =>
            Vector3.DistanceSquared(caster.transform.Position, it.transform.Position));

    /// <summary>The nearest of those whom this client's player sees.</summary>
    public static CharacterControl? FindSeenTarget(
        CharacterControl caster, float range, float angle, int avoidLayerMask) =>
        FindLeast(caster, range, angle, avoidLayerMask, static (caster, it) => !it.Components.Renderer.IsVisible ? float.PositiveInfinity
            : Vector3.DistanceSquared(caster.transform.Position, it.transform.Position));

    /// <summary>
    /// The nearest, but a player who has only just begun, or just come back, or whom somebody else is at already, has to be twice as
    /// near to be worth it. Nobody goes for a player who is left to another.
    /// </summary>
    public static CharacterControl? FindFairTarget(CharacterControl caster, float range, float angle, int avoidLayerMask) =>
        FindLeast(caster, range, angle, avoidLayerMask, static (caster, it) => IsLeftToAnother(caster, it) ? float.PositiveInfinity
            : Vector3.DistanceSquared(caster.transform.Position, it.transform.Position) * (IsSpared(caster, it) ? 4 : 1));

    /// <summary>He has only just come and one is after him already. Whoever was hit by him hits back all the same.</summary>
    public static bool IsLeftToAnother(CharacterControl caster, CharacterControl it)
    {
        if (!it.Property.Identity.IsUser || it.ElapsedTime >= GraceTime || caster.Local.FocusedTarget == it) return false;
        foreach (CharacterControl other in Manager_Game.I.Characters)
            if (other != caster && other.IsAlive && other.Local.Prey == it) return true;
        return false;
    }

    private static bool IsSpared(CharacterControl caster, CharacterControl it)
    {
        if (!it.Property.Identity.IsUser) return false;
        if (it.Level <= 1 || it.ElapsedTime < 20) return true;
        foreach (CharacterControl other in Manager_Game.I.Characters)
            if (other != it && other != caster && other.IsAlive && other.CanTarget(it)
                && Vector3.DistanceSquared(other.transform.Position, it.transform.Position) < ArmsLength * ArmsLength) return true;
        return false;
    }

    /// <summary>The one nearest to the way it looks. An aim goes only by whom its player sees, or it would tell who hides.</summary>
    public static CharacterControl? FindForwardTarget(
        CharacterControl caster, float range, float angle, int avoidLayerMask) =>
        FindLeast(caster, range, angle, avoidLayerMask, static (caster, it) => !it.Components.Renderer.IsVisible ? float.PositiveInfinity
            : caster.transform.RelevantForwardAngle(it.transform.Position));

    /// <summary>The same, also among those whom a zombie only hears. Of two in one line, it is the one whom he sees.</summary>
    public static CharacterControl? FindHeardTarget(
        CharacterControl caster, float range, float angle, int avoidLayerMask) =>
        FindLeast(caster, range, angle, avoidLayerMask, static (caster, it) => it.Components.Renderer.IsHidden ? float.PositiveInfinity
            : caster.transform.RelevantForwardAngle(it.transform.Position) + (it.Components.Renderer.IsVisible ? 0 : 1));

    public static ItemBundleControl? FindNearestHeal(CharacterControl caster)
    {
        var nearest = new Nearest<ItemBundleControl>(caster.transform.Position);
        foreach (ItemBundleControl it in Manager_Game.I.Bundles)
            if (it is { IsActive: true, data.item: HealItemData }) nearest.Offer(it, it.transform.Position);
        return nearest.Found;
    }

    /// <summary>The caster is after the target, which is alive, near enough, ahead, and in sight.</summary>
    public static bool IsTargetValid(
        CharacterControl caster, [NotNullWhen(true)] CharacterControl? target, float range, float angle, int avoidLayerMask) =>
        target.Exists() && target.IsAlive && caster.CanTarget(target)
        && ValidateTarget(caster, target.Components.Rigidbody.Collider, range, angle, avoidLayerMask, out _, out _);

    /// <summary>Any body that is near enough, ahead, and in sight.</summary>
    /// <param name="distance">Also known of who is too far.</param>
    /// <param name="forwardAngle">Between the way that the caster looks and the body, if that is near enough.</param>
    public static bool ValidateTarget(
        CharacterControl caster, [NotNullWhen(true)] Collider? collider, float range, float angle, int avoidLayerMask,
        out float distance, out float forwardAngle)
    {
        distance = forwardAngle = 0;
        if (collider is not { IsActiveAndEnabled: true }) return false;

        Vector3 eye = caster.transform.Position, way = collider.transform.Position - eye;
        distance = way.Length();
        if (distance > range) return false;
        // Who stands in the same place is ahead, too.
        forwardAngle = caster.transform.RelevantForwardAngle(collider.transform.Position);
        if (angle < 360 && forwardAngle > angle / 2) return false;
        return distance == 0 || !Physics.Raycast(eye + Vector3.UnitY, way, distance, avoidLayerMask);
    }

    private static CharacterControl? FindLeast(
        CharacterControl caster, float range, float angle, int avoidLayerMask,
        Func<CharacterControl, CharacterControl, float> measure)
    {
        CharacterControl? found = null;
        float least = float.PositiveInfinity;
        foreach (Collider body in caster.Components.Scope.Near)
        {
            if (body.GetCharacter() is not { } it) continue;
            float value = measure(caster, it);
            if (value > least || float.IsInfinity(value)) continue;
            if (IsTargetValid(caster, it, range, angle, avoidLayerMask)) (found, least) = (it, value);
        }
        return found;
    }
}

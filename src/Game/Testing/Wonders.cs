namespace Skirmora.Game;

/// <summary>
/// What testers can do in a match, by whichever key. Nothing here may harm more than the player's own client decides about.
/// </summary>
public static class Wonders
{
    public static void Warp(CharacterControl who) =>
        GameEvent.Broadcast(new IngameCharacterWarp(who, ProjectUtilities.Game.RandomPosition()));

    /// <summary>Only the victim's owner may say that it has died, so it has to be one of this client's.</summary>
    public static void Kill(CharacterControl killer, Predicate<CharacterControl> isTarget)
    {
        if (Find("Kill", killer, it => it.IsMine && isTarget(it)) is { } victim)
            GameEvent.Broadcast(new IngameCharacterDieRequest(killer.ViewID, victim.ViewID, ""));
    }

    /// <summary>The first that there is. Testers read in the log when there is none.</summary>
    public static CharacterControl? Find(string test, CharacterControl caster, Predicate<CharacterControl> isTarget)
    {
        CharacterControl? found = Manager_Game.I.Characters.Find(it => it.IsAlive && isTarget(it));
        if (found is null) Debug.LogError($"Instant {test} Test Target Not Found for ... => {caster.data.profile.race.Name}");
        return found;
    }

    /// <summary>A pseudo player whose end would count in this mode.</summary>
    public static bool IsPseudoPlayer(CharacterControl it) => it.Property.Identity.IsPseudoPlayer
        && GameSession.Instance?.GameMode.Data.killCountTarget?.Validate(it.Property.Identity.Kind) == true;

    public static bool IsCreep(CharacterControl it) => it.Property.Identity.IsCreep;

    /// <summary>As if the character had found it. There has to be a bundle of that worth.</summary>
    public static void GetCoin(CharacterControl who, Predicate<int> isWorth)
    {
        if (ItemBundleSettings.I.Find(it => it.item.ID == Data_Player.Coin && isWorth(it.value)) is { } bundle)
            GameEvent.Broadcast(new IngameCharacterItemGet(who, bundle));
    }

    public static void ChangeHealth(CharacterControl caster, CharacterControl target, bool isHeal, int amount)
    {
        if (isHeal) CharacterInteract.SendHeal(caster, target.ViewID, Heal.Editor, amount);
        else CharacterInteract.SendDamage(caster, target.ViewID, Damage.Editor, amount);
    }

    /// <summary>A share of somebody's full health.</summary>
    public static int ShareOf(CharacterControl who, float factor) => (int)MathF.Floor(who.MaxHealth * factor);
}

namespace Skirmora.Game;

/// <summary>
/// The only way to hurt, heal or charm somebody. It does nothing unless this client owns the one who acts. Whom the local
/// player touches is then seen by that player for a while.
/// </summary>
public static class CharacterInteract
{
    public const float RevealDuration = 3;

    public static void SendDamage(CharacterControl? caster, string targetViewID, string skillID, Damage type, int amount)
    {
        if (caster is not { IsMine: true }) return;
        Reveal(caster, targetViewID);
        GameEvent.Broadcast(new IngameCharacterDamageRequest(caster.ViewID, targetViewID, skillID, type, amount));
    }

    public static void SendDamage(CharacterControl? caster, string targetViewID, Damage type, int amount) =>
        SendDamage(caster, targetViewID, "", type, amount);

    public static void SendDamage(string casterViewID, string targetViewID, Damage type, int amount) =>
        SendDamage(Manager_Game.I.Characters[casterViewID], targetViewID, type, amount);

    public static void SendHeal(CharacterControl? caster, string targetViewID, Heal type, int amount)
    {
        if (caster is not { IsMine: true }) return;
        Reveal(caster, targetViewID);
        GameEvent.Broadcast(new IngameCharacterHealRequest(caster.ViewID, targetViewID, type, amount));
    }

    public static void SendHeal(string casterViewID, string targetViewID, Heal type, int amount) =>
        SendHeal(Manager_Game.I.Characters[casterViewID], targetViewID, type, amount);

    public static void InitializeCharm(CharacterControl? caster, string targetViewID, CharmInfo? info)
    {
        if (info is not null && caster is { IsMine: true })
            GameEvent.Broadcast(new IngameCharmInitializationRequest(caster.ViewID, targetViewID, info));
    }

    public static void DeinitializeCharm(CharacterControl? caster, string targetViewID, string identity)
    {
        if (identity != "" && caster is { IsMine: true })
            GameEvent.Broadcast(new IngameCharmDeinitializationRequest(caster.ViewID, targetViewID, identity));
    }

    private static void Reveal(CharacterControl caster, string targetViewID)
    {
        if (caster.IsMyPlayer)
            GameEvent.Broadcast(new IngameCharacterIdentify(targetViewID, RevealDuration));
    }
}

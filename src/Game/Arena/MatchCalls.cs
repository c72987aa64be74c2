using static Skirmora.Online.ValueKind;

namespace Skirmora.Game;

/// <summary>
/// Carries what happens in a match to everybody in the room. Whoever wants something broadcasts a request; then every
/// client broadcasts what it has received, the asking one first and at once.
/// </summary>
public sealed class MatchCalls : AbstractGameEventBaseComponent
{
    private const ValueKind ViewID = ValueKind.Object, Place = ValueKind.Vector;

    private static readonly MatchCall[] all =
    [
        new MatchCall<IngameCharacterDamageRequestSend>(new("CharacterDamage", Actor: 0, ViewID, ViewID, Text, Int),
            it => [it.casterViewID, it.targetViewID, it.skillID, it.amount],
            it => it is [string caster, string target, string skill, int and >= 0 and var amount]
                && Tell(new IngameCharacterDamageReceive(caster, target, skill, amount))),
        new MatchCall<IngameCharacterHealRequestSend>(new("CharacterHeal", Actor: 0, ViewID, ViewID, Int, Int),
            it => [it.casterViewID, it.targetViewID, it.amount, (int)it.type],
            it => it is [string caster, string target, int and >= 0 and var amount, int type]
                && Tell(new IngameCharacterHealReceive(caster, target, amount, (Heal)type))),
        new MatchCall<IngameCharacterDieRequest>(new("CharacterDie", Actor: 1, ViewID, ViewID, Text),
            it => [it.casterViewID, it.targetViewID, it.skillID],
            it => it is [string caster, string target, string skill]
                // While the room changes hands, its former master and the new one may both say it, and name different people.
                && (Manager_Game.I.Characters[target]?.Killer is { } killer
                    ? killer == caster || Tell(new IngameCharacterKillReceive(caster, target, skill))
                    : Tell(new IngameCharacterKillReceive(caster, target, skill))
                        && Tell(new IngameCharacterDieReceive(caster, target, skill))))
        {
            IsValid = it => Manager_Game.I.Characters[it.targetViewID] is { IsAlive: true }, // nobody dies twice
        },

        new MatchCall<IngameCharmInitializationRequest>(new("CharmInitializationRequest", Actor: 0, ViewID, ViewID, Texts),
            it => [it.casterViewID, it.targetViewID, it.info.ToDictionary()],
            it => it is [string caster, string target, IReadOnlyDictionary<string, string> text]
                // It says itself what is wrong with a charm.
                && (CharmInfo.Read(text) is not { } info || Tell(new IngameCharmInitializationReceive(caster, target, info)))),
        new MatchCall<IngameCharmDeinitializationRequest>(
            new("CharmDeinitializationRequest", Actor: 0, ViewID, ViewID, Text) { OtherActor = 1 },
            it => [it.casterViewID, it.targetViewID, it.identity],
            it => it is [string caster, string target, string charm]
                && Tell(new IngameCharmDeinitializationReceive(caster, target, charm))),

        new MatchCall<IngameItemCreateRequest>(new("ItemBundleCreateRequest", RemoteCall.TheMaster, Text, Place),
            it => [it.bundleID, it.position],
            it => it is [string bundle, Vector3 position] && Tell(new IngameItemCreateReceive(bundle, position))),
        new MatchCall<IngameItemDestroyRequest>(new("ItemBundleDestroyRequest", RemoteCall.Anybody, ViewID),
            it => [it.bundleViewID],
            it => it is [string bundle] && Tell(new IngameItemDestroyReceive(bundle))),
        new MatchCall<IngameKioskDeactivationRequest>(new("KioskDeactivationRequest", RemoteCall.Anybody, ViewID),
            it => [it.kioskViewID],
            it => it is [string kiosk] && Tell(new IngameKioskDeactivationReceive(kiosk))),

        new MatchCall<IngameEffectGenerationRequest>(new("EffectGenerationRequest", RemoteCall.Anybody, Text, Place, Rotation, Place),
            it => [it.effectID, it.position, it.rotation, it.scale],
            it => it is [string effect, Vector3 position, Quaternion rotation, Vector3 scale]
                && Tell(new IngameEffectGenerationReceive(effect, position, rotation, scale)))
        { TellMe = it => it.isLocal && Tell(new IngameEffectGenerationReceive(it.effectID, it.position, it.rotation, it.scale)) },
        new MatchCall<IngameEchoGenerationRequest>(new("EchoGenerationRequest", Actor: 0, ViewID, Text, Place),
            it => [it.casterViewID, it.echo.ID, it.position],
            it => it is [string caster, string echo, Vector3 position] && Tell(new IngameEchoGenerationReceive(caster, echo, position))),

        // Nobody asks for these yet. Whoever does finds them ready.
        new MatchCall<IngameKioskActivationRequest>(new("KioskActivationRequest", RemoteCall.TheMaster, ViewID),
            it => [it.kioskViewID],
            it => it is [string kiosk] && Tell(new IngameKioskActivationReceive(kiosk))),
        new MatchCall<IngameProjectileCreateRequest>(new("ProjectileCreate", RemoteCall.Anybody, Text, Numbers),
            it => [it.projectileID, it.info],
            it => it is [string projectile, Dictionary<string, float> info]
                && Tell(new IngameProjectileCreateReceive(projectile, info))),
        new MatchCall<IngameAnnouncementRequest>(new("AnnouncementRequest", RemoteCall.Anybody, Text),
            it => [it.messageKey],
            it => it is [string message] && Tell(new IngameAnnouncementReceive(message)))
        { TellMe = it => it.isLocal && Tell(new IngameAnnouncementReceive(it.messageKey)) },
    ];

    /// <summary>All that this game says in a room.</summary>
    public static RoomLanguage Language { get; } = new(
        () => Assets.All.OfType<AbstractDataHubAsset>().Select(it => it.Name), [.. all.Select(it => it.Kind)], Receive);

    /// <summary>A call has arrived. One that makes no sense is dropped.</summary>
    private static void Receive(string name, object?[] arguments)
    {
        if (!Array.Find(all, it => it.Kind.Name == name)!.Hear(arguments))
            Debug.LogWarning($"Dropped a remote call {name} that makes no sense.");
    }

    protected override void SubscribeGameEvents()
    {
        NetworkObject room = gameObject.Need<ObjectPhotonView>().Network!;
        foreach (MatchCall it in all) it.Subscribe(this, room);
    }

    private static bool Tell<TEvent>(TEvent it)
    {
        GameEvent.Broadcast(it);
        return true;
    }

    private abstract record MatchCall(RemoteCall Kind, Func<object?[], bool> Hear)
    {
        public abstract void Subscribe(MatchCalls to, NetworkObject room);
    }

    private sealed record MatchCall<TRequest>(
        RemoteCall Kind, Func<TRequest, object?[]> Write, Func<object?[], bool> Hear) : MatchCall(Kind, Hear)
    {
        /// <summary>Does it here, in a room or not, and says yes, if it is meant for this client only.</summary>
        public Predicate<TRequest> TellMe { get; init; } = _ => false;

        public Predicate<TRequest> IsValid { get; init; } = _ => true;

        public override void Subscribe(MatchCalls to, NetworkObject room) => to.SubscribeGameEvent<TRequest>(it =>
            IsValid(it) && (TellMe(it) || Write(it) is var arguments && room.MayCall(Kind, arguments) && room.Call(Kind.Name, arguments)));
    }
}

namespace Skirmora.Game;

/// <summary>Tells this client's player of something that has happened.</summary>
/// <param name="key">The text, unless the content has another one.</param>
public abstract class AbstractAnnounceRule<TEvent>(string key) : AbstractSegmentHandler<TEvent>
{
    /// <summary>Its values come from the event.</summary>
    public AnnouncementData announcement = new(AnnouncementCategory.None, key);

    /// <summary>Two for each channel.</summary>
    protected virtual int ColorDigits => 6;

    protected override void ExecuteRuleAction(GameSession session, TEvent data) =>
        GameEvent.Broadcast(announcement with { data = [.. WhoIn(data).SelectMany(it => it.ForText(ColorDigits))] });

    /// <summary>Each gives the text a portrait, a colour and a name.</summary>
    protected abstract IEnumerable<Pilot> WhoIn(TEvent data);
}

public sealed class IngameCharacterEnter_Announce()
    : AbstractAnnounceRule<IngamePilotInitializationComplete>("Rule.CharacterEnter.Announcement")
{
    protected override bool ValidateRuleEvent(GameSession session, IngamePilotInitializationComplete data) => data.pilot.Identity.IsPlayer;
    protected override IEnumerable<Pilot> WhoIn(IngamePilotInitializationComplete data) => [data.pilot];
}

/// <summary>Not of whoever left before the local player came, nor of the computer's players who leave with their segment.</summary>
public sealed class IngameCharacterExit_Announce()
    : AbstractAnnounceRule<IngamePilotDeinitializationBegin>("Rule.CharacterExit.Announcement")
{
    protected override bool ValidateRuleEvent(GameSession session, IngamePilotDeinitializationBegin data) =>
        data.pilot is { UUID: not "", Identity.IsPlayer: true, IsRetired: false };
    protected override IEnumerable<Pilot> WhoIn(IngamePilotDeinitializationBegin data) => [data.pilot];
}

/// <summary>Somebody is done, one way or the other.</summary>
public sealed class IngameCharacterGraduate_Announce() : AbstractAnnounceRule<IngameCharacterExit>("Rule.CharacterGraduate.Announcement")
{
    public GameSessionActionTargetData target = new();

    protected override int ColorDigits => 8;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterExit data) =>
        data.control?.Property is { Pilot.Slot: not null } who && target.Validate(who.Identity.Kind);

    protected override IEnumerable<Pilot> WhoIn(IngameCharacterExit data) => [data.control!.Property.Pilot!];
}

public sealed class IngameCharacterKill_Announce()
    : AbstractAnnounceRule<IngameCharacterKillReceiveComplete>("Rule.CharacterKill.Announcement")
{
    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterKillReceiveComplete data) =>
        WhoIn(data).All(it => it.Slot is not null);

    protected override IEnumerable<Pilot> WhoIn(IngameCharacterKillReceiveComplete data) =>
        [data.caster.Property.Pilot!, data.target.Property.Pilot!];
}

/// <summary>Several kills in one life. Each number of them is a rule of its own.</summary>
public sealed class IngameCharacterSerialKill_Announce()
    : AbstractAnnounceRule<IngameCharacterKillReceiveComplete>("Rule.KillingSpree.Announcement.002")
{
    /// <summary>Anybody when missing.</summary>
    public GameSessionActionTargetData? targetKiller, targetVictim;

    public int fromKillCount = 2, toKillCount = 2;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterKillReceiveComplete data) =>
        data.caster.Property.Pilot!.Slot is not null
        && targetKiller?.Validate(data.caster.Property.Identity.Kind) != false
        && targetVictim?.Validate(data.target.Property.Identity.Kind) != false
        && data.caster.KillCount >= fromKillCount && data.caster.KillCount <= toKillCount;

    protected override IEnumerable<Pilot> WhoIn(IngameCharacterKillReceiveComplete data) => [data.caster.Property.Pilot!];
}

public static class AnnouncementTexts
{
    /// <summary>A portrait, a colour and a name, for a text with tags. Players write their names themselves.</summary>
    public static object[] ForText(this Pilot it, int colorDigits = 6) =>
    [
        it.Identity.LocalSample?.decoration.inlineIconTexture ?? "", it.Identity.Color.ToHtml()[..colorDigits],
        Markup.Escape(it.Identity.Nickname),
    ];
}

namespace Skirmora.Game;

/// <summary>How a participant was seen at some moment; he may have left by the time that others read of him.</summary>
public readonly record struct PilotIconData(Pilot? pilot, string? portrait, Color color, string nickname)
{
    public PilotIconData(Pilot pilot) : this(
        pilot, pilot.Identity.LocalSample?.decoration.iconSpriteAvailable, pilot.Identity.Color, pilot.Identity.Nickname)
    { }
}

/// <summary>A participant's face and name in the colour of his place.</summary>
public sealed class PilotIcon : Component
{
    public required Graphic background, frame;
    public required Image portrait;
    public required Label nickname;

    private Pilot? pilot;

    public Pilot? Pilot
    {
        get => pilot;
        set
        {
            pilot = value;
            if (value is not null) Data = new(value);
        }
    }

    public PilotIconData Data
    {
        set
        {
            pilot = value.pilot ?? pilot;
            portrait.Sprite = value.portrait;
            background.Color = frame.Color = nickname.Color = value.color;
            nickname.Text = value.nickname;
        }
    }
}

/// <summary>
/// Tells the local player whom he has brought down, and who him: one after the other, and all of them. His own end comes first, before
/// the result covers it.
/// </summary>
public sealed class LocalPlayerKillDeathDisplay : AbstractGameEventBaseComponent
{
    /// <summary>Whose blows, and whose ends, are worth a word. They belong together; without them everybody's.</summary>
    public GameSessionActionTargetData? killerValidator, victimValidator;

    public required Animator animator;
    public required PilotIcon killerIcon, victimIcon;

    /// <summary>The next one is shown whenever the animator rests.</summary>
    public required string defaultStateName, stateNameOnKill, stateNameOnDeath;

    private readonly Queue<Entry> queue = new();

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterKillReceiveComplete>(it =>
        it.caster.Property.Pilot is { } killer && it.target.Property.Pilot is { } victim && Enqueue(killer, victim));

    protected override void OnFrame()
    {
        if (queue.Count == 0 || animator.GetState().Name != defaultStateName) return;
        Tell(queue.Dequeue());
    }

    private void Tell(Entry it)
    {
        (killerIcon.Data, victimIcon.Data) = (it.killer, it.victim);
        animator.Play(it.stateName);
    }

    private bool Enqueue(Pilot killer, Pilot victim)
    {
        bool isKill = killer.Identity.IsMyCharacter, isDeath = victim.Identity.IsMyCharacter;
        if (!isKill && !isDeath) return false;
        if (victimValidator is not null
            && ((isKill && !victimValidator.Validate(victim.Identity.Kind))
                || (isDeath && killerValidator?.Validate(killer.Identity.Kind) == false))) return false;
        if (isKill) queue.Enqueue(new(new(killer), new(victim), stateNameOnKill));
        else Tell(new(new(killer), new(victim), stateNameOnDeath));
        return true;
    }

    private readonly record struct Entry(PilotIconData killer, PilotIconData victim, string stateName);
}

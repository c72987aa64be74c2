namespace Skirmora.Game;

/// <summary>
/// What every client knows about a character. The state comes first, so nobody ever sees a living character without health.
/// </summary>
public sealed class CharacterPhotonView : ObjectPhotonView
{
    private CharacterControl Control => field ??= Get<CharacterControl>()!;

    /// <summary>None of the named ones until the owner has spoken.</summary>
    public State State { get => (State)Int00; set => Int00 = (int)value; }
    public int Score { get => Known(Int01); set => Int01 = value; }
    public int LeaderboardScore { get => Known(Int02); set => Int02 = value; }
    public int Level { get => Known(Int03); set => Int03 = value; }
    public int MaxHealth { get => Known(Int04); set => Int04 = value; }
    public int Health { get => Known(Int05); set => Int05 = value; }
    public int KillCount { get => Known(Int06); set => Int06 = value; }

    /// <summary>It comes alive in its first frame: by then its creator has said what is special about it.</summary>
    protected override void Begin()
    {
        if (IsStarted) State = State.Alive;
    }

    protected override void OnValueChange_Int00(int value) => Control.OnStateChange((State)value);

    protected override void OnValueChange_Int01(int value)
    {
        if (Pilot is { } pilot) pilot.Stat.Score = value;
    }

    protected override void OnValueChange_Int02(int value)
    {
        if (Pilot is { } pilot) pilot.Stat.LeaderboardScore = value;
    }

    protected override void OnValueChange_Int03(int value) =>
        GameEvent.Broadcast(new IngameCharacterLevelUpdate(Control, value));

    /// <summary>Whose scores these are. Once he plays another character, what this one knew of them is old.</summary>
    private Pilot? Pilot =>
        Control.Property.Pilot is { } it && (it.Character is null || it.Character == Control.Property) ? it : null;

    private static int Known(int value) => value == int.MinValue ? 0 : value;
}

namespace Skirmora.Game;

/// <summary>
/// What every client knows about a character. Only the owner's writes count. The state comes first, so nobody ever sees a
/// living character without health.
/// </summary>
public sealed class CharacterPhotonView : ObjectPhotonView
{
    private CharacterControl Control => field ??= Get<CharacterControl>()!;

    /// <summary>None of the named ones until the owner has spoken.</summary>
    public State State { get => (State)Int00; set { if (IsMine) Int00 = (int)value; } }
    public int Score { get => Known(Int01); set { if (IsMine) Int01 = value; } }
    public int LeaderboardScore { get => Known(Int02); set { if (IsMine) Int02 = value; } }
    public int Level { get => Known(Int03); set { if (IsMine) Int03 = value; } }
    public int MaxHealth { get => Known(Int04); set { if (IsMine) Int04 = value; } }
    public int Health { get => Known(Int05); set { if (IsMine) Int05 = value; } }
    public int KillCount { get => Known(Int06); set { if (IsMine) Int06 = value; } }

    protected override void OnValueChange_Int00(int value) => Control.OnStateChange((State)value);

    protected override void OnValueChange_Int01(int value)
    {
        if (Control.Property.Pilot is { } pilot) pilot.Stat.Score = value;
    }

    protected override void OnValueChange_Int02(int value)
    {
        if (Control.Property.Pilot is { } pilot) pilot.Stat.LeaderboardScore = value;
    }

    protected override void OnValueChange_Int03(int value) =>
        GameEvent.Broadcast(new IngameCharacterLevelUpdate(Control, value));

    private static int Known(int value) => value == int.MinValue ? 0 : value;
}

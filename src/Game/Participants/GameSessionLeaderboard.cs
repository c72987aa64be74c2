namespace Skirmora.Game;

/// <summary>
/// Everybody who has a place in the match, the best first. It ranks whether or not anybody looks, and all clients rank alike:
/// among equals, people come before the computer's players, and then the id decides.
/// </summary>
public sealed class GameSessionLeaderboard : IGameEventSubscriber, IGameSessionChildContext
{
    private GameSessionActionTargetData participants = new();

    public GameSessionLeaderboard()
    {
        // After the participants themselves.
        var events = new GameEventSubscriptions(this);
        events.Add<IngamePilotInitializationComplete>(it => Add(it.pilot), order: Turn.Summary);
        events.Add<IngamePilotDeinitializationBegin>(it => Remove(it.pilot), order: Turn.Summary);
        events.Add<IngamePilotActivationComplete>(_ => Rank(), order: Turn.Summary); // now it has its id
        events.Add<IngamePilotLeaderboardScoreChanged>(_ => Rank(), order: Turn.Summary);
        events.Add<IngameSegmentReset>(_ => Rank(), order: Turn.Summary);
        events.Add<IngameCharacterExit>(
            it => it.control is { IsMyPlayer: true } && it.state != State.Cheering, _ => Note(isPaid: false));
        events.Add<BeforeFlushRewardBuffer>(_ => Manager_Game.I.HasPlayed, _ => Note(isPaid: true));
    }

    public ObservableList<Pilot> Ranking { get; } = new();

    /// <summary>Where the local player was when he fell; then, when the segment is over, where he is paid for.</summary>
    public Standing? MyStanding { get; private set; }

    public void Initialize(GameSession session)
    {
        participants = session.GameMode.Data.slot.slotTargets;
        Ranking.Clear();
        MyStanding = null;
    }

    private void Add(Pilot pilot)
    {
        if (!participants.Validate(pilot.Identity.Kind)) return;
        Ranking.Add(pilot);
        Rank();
    }

    private void Remove(Pilot pilot)
    {
        if (Ranking.Remove(pilot)) Rank();
    }

    /// <summary>While a fallen player looks on, somebody new may have come for him, and the board has one too many.</summary>
    private void Note(bool isPaid)
    {
        if (Manager_Game.I.MyPilot is not { Stat.LeaderboardIndex: >= 0 and var index }) return;
        int places = GameSession.Context.GameMode!.Data.slot.MaxPlayerCount;
        MyStanding = new(Math.Min(index + 1, places), Math.Min(Ranking.Count, places), isPaid);
    }

    private void Rank()
    {
        Ranking.Sort(Compare);
        for (int place = 0; place < Ranking.Count; place++) Ranking[place].Stat.LeaderboardIndex = place;
    }

    private static int Compare(Pilot one, Pilot other)
    {
        int order = other.Stat.LeaderboardScore.CompareTo(one.Stat.LeaderboardScore);
        if (order == 0) order = (one.UUID == "").CompareTo(other.UUID == ""); // who has only just come makes nobody move
        if (order == 0 && one.Stat.LeaderboardScore > 0) // who has done nothing yet overtakes nobody
            order = other.Identity.IsUserPlayer.CompareTo(one.Identity.IsUserPlayer);
        return order != 0 ? order : string.CompareOrdinal(one.UUID, other.UUID);
    }
}

/// <param name="Place">The first is 1.</param>
/// <param name="IsPaid">The segment is over. Until then others may still change it.</param>
public sealed record Standing(int Place, int Count, bool IsPaid)
{
    public bool HasWon => IsPaid && Place == 1 && Count > 1;
}

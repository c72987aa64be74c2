namespace Skirmora.Game;

/// <summary>
/// Everybody who has a place in the match, the best first. It ranks whether or not anybody looks, and all clients rank alike:
/// among equals the id decides.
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
    }

    public ObservableList<Pilot> Ranking { get; } = new();

    public void Initialize(GameSession session)
    {
        participants = session.GameMode.Data.slot.slotTargets;
        Ranking.Clear();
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

    private void Rank()
    {
        Ranking.Sort(Compare);
        for (int place = 0; place < Ranking.Count; place++) Ranking[place].Stat.LeaderboardIndex = place;
    }

    private static int Compare(Pilot one, Pilot other)
    {
        int order = other.Stat.LeaderboardScore.CompareTo(one.Stat.LeaderboardScore);
        if (order == 0) order = (one.UUID == "").CompareTo(other.UUID == ""); // who has only just come makes nobody move
        return order != 0 ? order : string.CompareOrdinal(one.UUID, other.UUID);
    }
}

namespace Skirmora.Game;

/// <summary>
/// Everybody who has a place in the match, the best first. It ranks whether or not anybody looks, and all clients rank alike:
/// among equals the id decides.
/// </summary>
public sealed class GameSessionLeaderboard
{
    private GameSessionActionTargetData participants = new();

    public GameSessionLeaderboard()
    {
        Hear<IngamePilotInitializationComplete>(it => Add(it.pilot));
        Hear<IngamePilotDeinitializationBegin>(it => Remove(it.pilot));
        Hear<IngamePilotActivationComplete>(_ => Rank()); // now it has its id
        Hear<IngamePilotLeaderboardScoreChanged>(_ => Rank());
        Hear<IngameSegmentReset>(_ => Rank());
    }

    public ObservableList<Pilot> Ranking { get; } = new();

    internal void Initialize(GameSession session)
    {
        participants = session.GameMode.Data.slot.slotTargets;
        Ranking.Clear();
    }

    /// <summary>After the participants themselves.</summary>
    private void Hear<TEvent>(Action<TEvent> act) => GameEvent.Subscribe<TEvent>(this, it =>
    {
        act(it);
        return true;
    }, order: 1);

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

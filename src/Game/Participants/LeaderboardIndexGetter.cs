namespace Skirmora.Game;

/// <summary>Tells whether the player has a certain place in the match, or a better one. Who takes no part has none.</summary>
public static class LeaderboardIndexGetter
{
    /// <param name="requiredIndex">The first place is 0.</param>
    public static Binding<bool> IsWithin(int requiredIndex) => Binding.Watch(() =>
        Manager_Game.I.MyPilot is { } me && me.Stat.LeaderboardIndex <= requiredIndex);
}

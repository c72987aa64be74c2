using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>
/// Where round follows round, a fall ends only one of them: how the player has done in it, and whether he wants the next.
/// </summary>
public static class NextRound
{
    private static Binding<bool> HasWon => Binding.Watch(static () => GameSession.Context.Leaderboard.MyStanding is { HasWon: true });

    /// <summary>Whoever is first when the round ends has won it, wherever he lies by then.</summary>
    public static GameObject OrWon(Func<GameObject> other, Func<GameObject> won) => When(HasWon, hasWon => hasWon ? won() : other());

    /// <summary>How the player has done among all: at his fall, and once more when the round is over.</summary>
    public static GameObject Place(TextStyle style) => When(
        Binding.Watch(static () => GameSession.Context.Leaderboard.MyStanding), it => it is not { Count: > 1 } ? Layers()
            : Text("Result.Place", it.Place, it.Count, new LocalizedBinding(DataHub.Account.ActiveGameMode.Data.decoration.nameKey))
                .In(style));

    /// <summary>Missing where a match is one long round.</summary>
    public static GameObject? Question()
    {
        if (DataHub.Account.ActiveGameMode.Data.ruleset?.OfType<SegmentLifecycle_Repetitive>().FirstOrDefault() is not { } rounds)
            return null;
        TextStyle label = Theme.Bold(17, Theme.Ink);
        return Inset(
            Column(
                Text("Result.NextRound", Binding.Watch(() => (int)MathF.Ceiling(rounds.TimeToNextSegment))).In(Theme.Bold(17)),
                Text("Result.NextRound.Note").In(Theme.Note)).Spaced(2).Grow(),
            Button(ButtonStyle.Primary, Actions.PlayNextRound, When(Binding.Watch(() => rounds.IsInNextSegment), isIn => isIn
                ? Row(Icon("check", 20).In(Theme.Ink), Text("Result.IsIn").In(label)) : Text("Result.ImIn").In(label)))
                .Sized(124, 50));
    }
}

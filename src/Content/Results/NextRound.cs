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

    /// <summary>
    /// Another match begins sooner, and the player loses nothing by leaving: without points, no place is paid. When a round has just
    /// begun, a press may still have been meant for it.
    /// </summary>
    public static Binding<bool> IsFar => Binding.Watch(static () =>
        Rules.Round is { TimeToNextSegment: > 20, ElapsedTime: > 1.5f }
        && Manager_Game.I.MyPilot is not { Stat.LeaderboardScore: > 0 } && GameSession.Context.RewardCollectionBuffer.Count == 0);

    /// <summary>Missing where a match is one long round.</summary>
    public static GameObject? Question()
    {
        if (DataHub.Account.ActiveGameMode.Data.ruleset?.Contains(Rules.Round) is not true) return null;
        Binding<int> toCome = Binding.Watch(static () => Rules.ForPlace.AmountToCome);
        Binding<int> place = Binding.Watch(static () => Manager_Game.I.MyPilot?.Stat.LeaderboardIndex + 1 ?? 0);
        return Inset(
            Column(
                Text("Result.NextRound", Binding.Watch(static () => (int)MathF.Ceiling(Rules.Round.TimeToNextSegment))).In(Theme.Bold(17)),
                Localized(toCome.As(static coins => coins == 0 ? "Result.NextRound.Note" : "Result.NextRound.Place")!, place, toCome)
                    .In(Theme.Note)).Spaced(2).Grow(),
            When(IsFar, static isFar => ImIn(isFar ? ButtonStyle.Secondary : ButtonStyle.Primary)));
    }

    private static GameObject ImIn(ButtonStyle style)
    {
        TextStyle label = Theme.Bold(17, style.Ink);
        return Button(style, Actions.PlayNextRound, When(Binding.Watch(static () => Rules.Round.IsInNextSegment), isIn => isIn
            ? Row(Icon("check", 20).In(style.Ink), Text("Result.IsIn").In(label)) : Text("Result.ImIn").In(label))).Sized(124, 50);
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What stands in the middle while nobody can do anything but wait.</summary>
public static class Pauses
{
    /// <summary>Seconds in which the player sees how it came to that.</summary>
    private const float Delay = 1;

    /// <summary>Until the fallen player is back. It lies below the fight, which goes on.</summary>
    public static readonly Template AfterDeath = new("PauseAfterDeath", () => Pause("Match.BackIn", 320, Anchors.Bottom, 76, [], []));

    /// <summary>
    /// There is time for what the last round has brought, and a way out for who has had enough. Whoever has fallen reads all that on
    /// a page of his own.
    /// </summary>
    public static readonly Template BetweenRounds = new("PauseBetweenRounds", () =>
    {
        GameObject pause = Pause(
            "Match.NextRoundIn", 400, Anchors.Middle, -110,
            [
                NextRound.OrWon(static () => Title("Match.RoundOver", Theme.Gold), static () => Title("Match.RoundWon", Theme.Gold)),
                When(Binding.Watch(() => Manager_Game.I.IsActive), isActive => isActive ? Layers()
                    : Column(NextRound.Place(Theme.Bold(17)), RewardPage.Kept(), RewardPage.Paid(Delay)).Grow()),
            ],
            [
                Button(
                    ButtonStyle.Secondary, Actions.LeaveMatch,
                    Icon("exit"), Text("Result.Lobby").In(Theme.Bold(17)), Key(Controls.Sure), Key(Controls.Leave))
                    .Sized(0, Theme.SmallButtonHeight),
            ]);
        pause.Add(new PressGuard());
        pause.GetBelow<Passing>()!.gameObject.SetActive(!Manager_Game.I.IsFallen);
        return pause;
    });

    private static GameObject Pause(
        string key, float width, Anchors edge, float inwards, ReadOnlySpan<EngineObject> above, ReadOnlySpan<EngineObject> below)
    {
        GameObject words = Tagged("").In(Theme.Bold(18));
        var passed = new Slider();
        var timer = new SimpleTimerInterface
        {
            targetSlider = passed, targetLabel = words.Need<Label>(), inverseLabel = true,
        };
        GameObject countdown = Column(passed, words, Bar(Binding.Watch(() => passed.Value), Theme.HumanBar)).Spaced(6);
        return new(
            new Canvas { Order = -18 }, timer, new Follower<string>(new LocalizedBinding(key), it => timer.labelFormat = it),
            Panel([.. above, countdown, .. below]).Sized(width, 0).At(edge, 0, inwards).Passes(Passage.SmallWindow, delay: Delay));
    }
}

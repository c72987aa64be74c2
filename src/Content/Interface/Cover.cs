namespace Skirmora.Content.Interface;

/// <summary>What the player sees between two scenes: the street, and something worth knowing.</summary>
public static class Cover
{
    /// <summary>
    /// It comes in four frames: even a match that begins at once finds all of it there. At its end it stays for a frame: the arena behind
    /// it comes to light meanwhile.
    /// </summary>
    private const float ComingTime = .06f, Frame = .02f, GoingTime = .18f;

    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (it, value) => it.Alpha = value);

    /// <summary>From as much as there is to be seen: it may have to go before it has quite come.</summary>
    private static readonly AnimatedValue<CanvasGroup, float> rest = new(static (it, value) => it.Alpha = Math.Min(it.Alpha, value));

    private static readonly AnimatorController moves = AbstractAnimationSequencePlayer.DefineController("CoverMoves",
        new AnimatorClip(ComingTime).Animate(alpha, (0, 0), (ComingTime, 1)),
        new AnimatorClip(Frame + GoingTime).Animate(rest, (0, 1), (Frame, 1), (Frame + GoingTime, 0)));

    /// <summary>On the way into a match, and back.</summary>
    public static readonly Template Match = new("Cover", static () =>
    {
        GameObject enter = Tips("Tip.Enter.Sound", "Tip.Enter.Lamp", "Tip.Enter.Bush", "Tip.Enter.Coins");
        GameObject exit = Tips("Tip.Exit.Talents", "Tip.Exit.Characters");
        enter.SetActive(false); // until somebody says that the way leads into a match
        return new GameObject(
            new Canvas { Order = 100, IsWindow = true }, new CanvasGroup { Alpha = 0 },
            new Animator { Controller = moves, IsUnscaled = true },
            new UISceneLoader { tipsOnEnter = enter, tipsOnExit = exit },
            Kit.Backdrop(Backdrops.Street, .5f),
            Kit.Text("Loading").In(Theme.Call.Outlined).At(Anchors.Middle, 0, -18),
            enter, exit);
    });

    /// <summary>Shows one of them, another one each time.</summary>
    private static GameObject Tips(params string[] keys)
    {
        GameObject tips = Kit.Layers([.. keys.Select(key => Kit.Text(key).In(Theme.Label.Outlined).At(Anchors.Middle, 0, 44))]);
        tips.Add(new PickRandomChild());
        return tips.Fill();
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Good news, wherever the player is: goals are reached in the middle of a match.</summary>
public static class Notifications
{
    private const float Shown = 3, Height = 100;

    /// <summary>
    /// It is the last thing on the left, in a match and in the lobby. At the end of one it leaves the ways to go on alone, and what the
    /// winner says. Other windows have the least to do at their lower edge.
    /// </summary>
    private static float Top => AbstractUICanvas.FullscreenBuffer switch
    {
        [.., UIGameOverWindow] => 24,
        [.., UIGameClearWindow] => 264,
        _ when GameSession.IsInitialized => 224,
        [.., UILobbyWindow] => 344,
        _ => Engine.Screen.Canvas.Y - Height - 8,
    };

    /// <summary>Where the player buys, unpacks or chooses, it would lie over what he looks at. It goes on when he is through.</summary>
    private static bool HasToWait =>
        UIChestUnpackWindow.IsWatched || AbstractUICanvas.FullscreenBuffer is [.., UIShopWindow or UIBattlePassWindow or UIRosterWindow];

    /// <summary>Among the goals themselves, whoever has reached one sees it.</summary>
    private static bool IsHidden => HasToWait || AbstractUICanvas.FullscreenBuffer is [.., UIMilestoneWindow];

    private static readonly AnimatedValue<Area, Vector2> shift = new(static (it, value) => it.Shift = value);
    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (it, value) => it.Alpha = value);
    private static readonly AnimatedValue<Area, Vector2> ringScale = new(static (it, value) => it.Scale = value, "Ring");
    private static readonly AnimatedValue<CanvasGroup, float> ringAlpha = new(static (it, value) => it.Alpha = value, "Ring");

    private static readonly AnimatorController moves = Define<AnimatorController>("NotificationMoves", it =>
    {
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, 0)));
        AnimatorState exit = it.State("Exit", new AnimatorClip(.18f)
            .Animate(shift, Ease.In, (0, default), (.18f, new(-12, 0))).Animate(alpha, Ease.In, (0, 1), (.18f, 0))).Then(idle);
        it.State("Play", new AnimatorClip(Shown)
            .Animate(shift, Ease.Back, (0, new(-24, 0)), (.22f, default)).Animate(alpha, (0, 0), (.22f, 1))
            .Animate(ringScale, Ease.Out, (0, Vector2.One), (.35f, new(1.6f))).Animate(ringAlpha, (0, 1), (.35f, 0))).Then(exit);
    });

    public static readonly Template Window = new("Notifications", () =>
    {
        GameObject notice = Notice();
        var window = new UINotificationWindow { notification = notice.Need<UINotification>() };
        notice.Need<Button>().Clicked += _ => window.SkipButtonClicked();
        var group = new CanvasGroup();
        return new(
            new Canvas { Order = 890 }, window, group, notice, Hint().At(Anchors.BottomLeft, 24, 134),
            new Follower<float>(Binding.Watch(() => Top), top => notice.At(Anchors.TopLeft, 24, top)),
            new Follower<bool>(Binding.Watch(static () => HasToWait), hasToWait => notice.Need<Animator>().Speed = hasToWait ? 0 : 1),
            new Follower<bool>(Binding.Watch(static () => IsHidden), isHidden => group.Alpha = isHidden ? 0 : 1));
    });

    /// <summary>The whole plate sends it away, but it takes no key and no focus from whoever is fighting.</summary>
    private static GameObject Notice()
    {
        var icon = new Image { Color = Color.White };
        GameObject title = Tagged("").In(Theme.Bold(16, Theme.Gold) with { Fit = TextFit.Shrink });
        GameObject description = Tagged("").In(Theme.Regular(13) with { Fit = TextFit.Wrap, LineHeight = 1.3f });
        var animator = new Animator { Controller = moves, IsUnscaled = true };
        return Layers(
            new Plate
            {
                Color = new(Color.Hex("3A3020"), Color.Hex("171B22")), Cut = 12, Border = Theme.Gold, BorderWidth = 2,
                Halo = new(Theme.Gold.WithAlpha(.35f), 14),
            },
            new Button { IsFocusable = false }, new CanvasGroup { Alpha = 0 }, animator,
            new UINotification
            {
                animator = animator, playStateName = "Play", exitStateName = "Exit", idleStateName = "Idle",
                iconImage = icon, titleLabel = title.Need<Label>(), descriptionLabel = description.Need<Label>(),
            },
            SoundRings(.18f, .5f, 50, Theme.Gold.WithAlpha(.4f)),
            new GameObject(new Area(), new CanvasGroup { Alpha = 0 }, new Disc { Color = Theme.Gold, Ring = 2 }) { Name = "Ring" }
                .At(Anchors.Left, 6).Sized(68, 68),
            new GameObject(new Area(), icon).At(Anchors.Left, 7).Sized(66, 88),
            Column(title, description).Spaced(2).At(Anchors.TopLeft, 80, 12).Sized(134, 0),
            Icon("cross", 9).In(Theme.Muted).At(Anchors.TopRight, 7, 6)).Sized(224, Height);
    }

    /// <summary>Waits for the player to come to the lobby, where he can do something about it.</summary>
    private static GameObject Hint()
    {
        GameObject text = Tagged("").In(Theme.Regular(15));
        GameObject plate = Row(
            new Plate { Color = Theme.Tooltip, Cut = 12, Border = Theme.Gold }, new Button { IsFocusable = false },
            Icon("locked-chest", 24).In(Theme.Gold), text, Icon("cross", 10).In(Theme.Muted)).Padded(new(14, 10, 14, 10)).Spaced(10);
        var display = new OneshotMessageDisplay
        {
            scopeName = MilestoneItemData.OneshotScopeName, pivot = plate, label = text.Need<Label>(),
        };
        plate.Need<Button>().Clicked += _ => display.OnClick();
        Binding<bool> isHome = Binding.Watch(() => EventSystem.Window?.gameObject.Get<UILobbyWindow>() is not null);
        GameObject place = While(isHome, Row(plate));
        place.Add(display);
        place.Add(new Follower<bool>(isHome, _ => display.ForceRefresh())); // he may have seen to it elsewhere
        return place;
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What lives as long as the program, through all scenes.</summary>
public static class Everywhere
{
    private const float NoticeHeight = 52;

    /// <summary>Narrower windows have no room for a sentence between the title and the wallets.</summary>
    private const float RoomInBar = 1150;

    /// <summary>In the free part of the top bar, or below whatever else lies along the upper edge.</summary>
    private static float NoticePlace => EventSystem.Window?.gameObject.Get<AbstractUICanvas>() switch
    {
        UIGameOverWindow or UIGameClearWindow => 116, // a long one is wider than the room between the panels
        UILobbyWindow or null => 84, // also when its cover has yet to go
        _ => GameSession.IsInitialized || Engine.Screen.Canvas.X < RoomInBar ? 84 : 14,
    };

    private static readonly AnimatedValue<Area, Vector2> shift = new(static (it, value) => it.Shift = value);
    private static readonly AnimatedValue<Area, Vector2> scale = new(static (it, value) => it.Scale = value);
    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (it, value) => it.Alpha = value);

    private static readonly AnimatorController noticeMoves = AbstractAnimationSequencePlayer.DefineController(
        "NoticeMoves", Come(Passage.Toast.In), Go(Passage.Toast.Out),
        tick: new AnimatorClip(.2f).Animate(scale, Ease.Out, (0, new(1.05f)), (.2f, Vector2.One)));

    private static readonly Template
        Controls = new("Controls", () => new(new EventSystem(), new InputModule(), new EventListener())),
        Focus = new("Focus", FocusRing.Create),
        Music = new("Music", () => new(new SOUND())),
        Voice = new("Voice", () => new(new RecordVoice(), new MatchMenuKey()));

    /// <summary>A new one pushes the older ones down.</summary>
    private static readonly Template Notice = new("Notice", () =>
    {
        var text = new GameObject(new Area(), new Label());
        GameObject notice = Toast("sound-waves", Theme.Amber, text).At(Anchors.Top, 0, NoticePlace);
        var place = new UIAnchoredPositionStepper { pivot = notice.Need<Area>(), offset = new(0, NoticeHeight), duration = .2f };
        notice.Add(new CanvasGroup { Alpha = 0 });
        notice.Add(new Animator { Controller = noticeMoves, IsUnscaled = true });
        notice.Add(new SoundAgent { soundManner = Sounds.Toast });
        notice.Add(place);
        notice.Add(new UISystemMessageLayout { messageLabel = text.Need<Label>(), onStackEvent = place.UpdateStep, lifeTime = 2.2f });
        return notice;
    });

    private static readonly Template Notices = new("Notices", () =>
    {
        GameObject place = Layers().Fill();
        var group = new CanvasGroup();
        return new(
            new Canvas { Order = 900 }, new UISystemMessage { layoutContainer = place, layoutFallbackPrefab = Notice }, group, place,
            new Follower<bool>(Binding.Watch(static () => UIChestUnpackWindow.IsWatched), isWatched => group.Alpha = isWatched ? 0 : 1));
    });

    /// <summary>Instead of a bright menu that nobody looks at.</summary>
    public static readonly Template ScreenSaver = new("ScreenSaver", () =>
    {
        GameObject name = Plain(Application.ProductName).In(Theme.Bold(56, Theme.Amber)).At(Anchors.Middle);
        GameObject cover = Layers(new Plate { Color = Color.Black }, name).Fill();
        return new(new Canvas { Order = 950 }, new UIScreenSaver { cover = cover, wanderer = name.Need<Area>() }, cover);
    });

    public static readonly AppSettings App = Define<AppSettings>(it =>
    {
        it.persistantGameObjects = [Controls, Focus, Music, Voice, Notifications.Window, Testers.Overlays];
        it.BuildMode = Application.IsDebugBuild ? BuildMode.Internal : BuildMode.Release;
    });

    public static readonly UISettings Menus = Define<UISettings>(it => it.systemMessageWindowPrefab = Notices);

    private static AnimatorClip Come(Glide it) => new AnimatorClip(it.Seconds)
        .Animate(shift, it.Ease, (0, it.Shift), (it.Seconds, default)).Animate(alpha, (0, 0), (it.Seconds, 1));

    private static AnimatorClip Go(Glide it) => new AnimatorClip(it.Seconds)
        .Animate(shift, it.Ease, (0, default), (it.Seconds, it.Shift)).Animate(alpha, (0, 1), (it.Seconds, 0));
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>A chest holds its breath, and then shows one thing after the other.</summary>
public static class ChestWindow
{
    private const float Medal = 150;

    private static readonly AnimatorController moves = Define<AnimatorController>("ChestMoves", it =>
    {
        it.State("Closed");
        it.State("Play");
    });

    private static readonly MenuAction next = new(from => from.Root.Need<UIChestUnpackWindow>().SkipButtonClicked());

    /// <summary>A coin, a heart, a vial: whatever has an icon comes as a medal.</summary>
    public static readonly Template Money = new("ChestMoney", () => Content((it, _) => Layers(
        new Disc { Color = Theme.Ink }, new Disc { Color = Theme.Gold, Inset = 6, Ring = 8 },
        new Disc { Color = Theme.Dark(Theme.Gold, .62f), Inset = 14 },
        Image(it.To(thing => thing.Icon), 98).At(Anchors.Middle)).Sized(Medal, Medal).At(Anchors.Top, 0, 165)));

    /// <summary>Points for somebody have his face.</summary>
    public static readonly Template Points = new("ChestPoints", () => Content((it, _) => Layers(
        new Disc { Color = Theme.Ink }, new Disc { Color = Theme.Amber, Inset = 6, Ring = 8 },
        Image(it.To(thing => thing.Icon), 122).At(Anchors.Middle)).Sized(Medal, Medal).At(Anchors.Top, 0, 165)));

    /// <summary>Somebody new leaps out.</summary>
    public static readonly Template Newcomer = new("ChestNewcomer", () => Content((_, who) => When(who, it => it is null ? Layers()
        : Parts.Figure(it.Data, 2.05f, yaw: 20, greeting: Moods.Cheering()).Sized(440, 470)).At(Anchors.Bottom, 0, 106)));

    public static readonly Template Window = new("ChestWindow", () =>
    {
        var chest = new Bound<ChestContext>();
        GameObject things = Layers().Fill();
        var animator = new Animator { Controller = moves };
        Binding<bool> isOpen = Binding.Watch(() => animator.GetState().Name == "Play"), isClosed = Binding.Watch(() => !isOpen.Value);
        GameObject button = Button(ButtonStyle.Primary, null,
            While(isClosed, Text("Chest.Open").In(Theme.Bold(19))), While(isOpen, Text("Chest.GoOn").In(Theme.Bold(19))),
            DarkKey(MenuActions.Confirm)).First();
        var window = new UIChestUnpackWindow { chest = chest, button = button.Need<Button>(), grid = things, animator = animator };
        return new GameObject(
            new Canvas { Order = 40, IsWindow = true }, chest, window, animator,
            Backdrop(Backdrops.Street, .34f),
            Layers(new Rings { Color = Theme.Amber.WithAlpha(.36f), IsLight = true, Centre = new(.5f, .52f), Radius = 430 }).Fill(),
            Layers(new Disc { Color = Color.Hex("FFC864").WithAlpha(.2f), IsLight = true, Blur = 120, Inset = 60 }).At(Anchors.Middle).Sized(760, 760),
            Stage(240).At(Anchors.Bottom, 0, 82),
            While(isClosed, Picture(chest, "Closed")).At(Anchors.Bottom, 0, 104),
            While(isOpen, Picture(chest, "Open")).At(Anchors.Bottom, 0, 104),
            While(isClosed, Headline(chest.To(it => it.NameKey), chest.To(it => it.TooltipKey))).At(Anchors.Top, 0, 20),
            Layers(new Follower<bool>(isOpen, things.SetActive), things).Fill(),
            button.At(Anchors.Bottom, 0, 28).Sized(300, 52)).OnBack(next);
    });

    private static GameObject Picture(Bound<ChestContext> chest, string state)
    {
        var image = new Image { Color = Color.White };
        return new(new Area { Size = ChestModels.Size }, image,
            new Follower<string?>(chest.To(it => it.PreviewSprite), it => image.Sprite = it?.Replace("Closed", state)));
    }

    private static GameObject Content(Func<Bound<ChestUnpackContentContext>, Binding<CharacterInstance?>, GameObject> picture)
    {
        var it = new Bound<ChestUnpackContentContext>();
        return Layers(
            it, new UIChestUnpackPreview { content = it },
            picture(it, it.To(thing => thing.LocalSample as CharacterInstance)).Passes(Passage.SmallWindow),
            Column(
                Text(new SpokenBinding(it.To(thing => thing.TitleText))).In(Theme.Headline).In(new Gradient(Color.Hex("FFF0B0"), Color.Hex("FF9F2A"))).Aligned(.5f),
                Text(new SpokenBinding(it.To(thing => thing.Tooltip))).In(Theme.Bold(18).Outlined).Aligned(.5f)).Aligned(.5f, 0).Spaced(2).At(Anchors.Top, 0, 20).Passes(Passage.Headline),
            Text(new SpokenBinding(it.To(thing => thing.ValueText))).In(Theme.Heavy(64, Theme.Gold).Outlined).At(Anchors.Top, 0, 305).Passes(Passage.SmallWindow)).Fill();
    }

    private static GameObject Headline(Binding<string?> title, Binding<string?> note) => Column(
        Localized(title).In(Theme.Headline).In(new Gradient(Color.Hex("FFF0B0"), Color.Hex("FF9F2A"))).Aligned(.5f),
        Localized(note).In(Theme.Bold(18).Outlined).Aligned(.5f)).Aligned(.5f, 0).Spaced(2);
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Engine.Color;

namespace Skirmora.Content;

/// <summary>
/// What a kiosk sells, on a counter between the controls. The match goes on around it, so it takes no keys but its own: one for
/// each offer. Whoever can't pay for any of them sees a single line in its place.
/// </summary>
public static class KioskWindow
{
    private const float Width = 700, Height = 296, AwningHeight = 26, CardWidth = 159, CardHeight = 204;

    /// <summary>Narrower than this, cards leave out what they can.</summary>
    private const float WideCanvas = 1150;

    private static readonly AnimatorController moves = Define<AnimatorController>("KioskWindowMoves", it =>
    {
        Passage way = Passage.Kiosk;
        AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
        AnimatedValue<BetweenControls, Vector2> shift = new(static (window, value) => window.gameObject.Need<Area>().Shift = value);
        AnimatorState outside = it.State("Outside", new AnimatorClip(0).Animate(alpha, (0, 0)));
        AnimatorState enter = it.State("Enter", new AnimatorClip(way.In.Seconds)
            .Animate(shift, way.In.Ease, (0, way.In.Shift), (way.In.Seconds, default))
                .Animate(alpha, Ease.Out, (0, 0), (way.In.Seconds, 1)));
        AnimatorState exit = it.State("Exit", new AnimatorClip(way.Out.Seconds)
            .Animate(shift, way.Out.Ease, (0, default), (way.Out.Seconds, way.Out.Shift))
                .Animate(alpha, way.Out.Ease, (0, 1), (way.Out.Seconds, 0))
            .AtEnd<UIGameKioskItemContainer>(static slots => slots.OnExited()));
        TriggerParameter comes = it.Trigger("Enter"), goes = it.Trigger("Exit");
        outside.To(enter, comes);
        outside.To(exit, goes);
        enter.To(exit, goes);
    });

    public static readonly Template Template = new("KioskWindow", () =>
    {
        UIGameKioskWindowItem[] slots = [.. Controls.KioskItems.Select(static _ => NewSlot())];
        var window = new UIGameKioskWindow { itemSlots = slots, itemSlotAnimator = new() { Controller = moves } };
        return new(
            new Canvas { Order = -5 }, window,
            Layers(
                window.itemSlotAnimator, new UIGameKioskItemContainer(), new CanvasGroup(),
                new BetweenControls { widest = Width, left = 246, right = 334 },
                Line(window).At(Anchors.Bottom),
                Layers(
                    new Unfolding { window = window },
                    Counter(IconButton("cross", new MenuAction(_ => window.DeactivateWindow()), 18).Sized(44, 42)),
                    Awning().Along(Anchors.FillTop, -12, -12, -AwningHeight, AwningHeight).Passes(Passage.Toast, delay: .08f),
                    Row([.. slots.Select(static (it, i) => Card(it, i))]).At(Anchors.FillTop, 0, 74).Sized(-40, CardHeight)).Fill())
                    .At(Anchors.Top, 0, 344).Sized(Width, Height));
    });

    private static GameObject Line(UIGameKioskWindow window) => new(
        new Area { Size = new(0, 42) }, new Row { Padding = new(16, 0, 18, 0), Spacing = 12 },
        new Unfolding { window = window, isLine = true },
        new Plate
        {
            Color = new(Hex("232C39F2"), Hex("141A22F2")), Cut = 10, Border = Theme.Gold.WithAlpha(.6f), IsPointerTarget = false,
        },
        Icon("change", 22).In(Theme.Gold), Text("Kiosk.Title").In(Theme.Bold(16)),
        Text("Kiosk.From", Binding.Watch(() => window.LowestPrice)).In(Theme.Regular(15, Theme.Muted)));

    private static GameObject Counter(GameObject close) => Layers(
        new Plate
        {
            Color = new(Hex("232C39"), Hex("141A22")), Cut = 18, Border = Theme.Gold.WithAlpha(.75f),
            Shadow = new(Black.WithAlpha(.5f), 18, 8),
        },
        SoundRings(.94f, .07f, 240, Theme.Gold.WithAlpha(.16f)),
        Row(Title("Kiosk.Title", Theme.Gold), WhenWide(WideCanvas, Text("Kiosk.Leave").In(Theme.Regular(14, Theme.Muted)))).Spaced(18)
            .At(Anchors.TopLeft, 20, 24).Sized(0, 32),
        close.At(Anchors.TopRight, 20, 20)).Fill();

    /// <summary>The same stripes as over the counter in the street.</summary>
    private static GameObject Awning()
    {
        const int Stripes = 16;
        return Layers(
            Row([.. Enumerable.Range(0, Stripes).Select(static i => Stripe(i % 2 == 0 ? Palette.Vermilion : Hex("F2E9D6")))])
                .Spaced(0).Fill(),
            Fill(White.WithAlpha(.35f)).At(Anchors.FillTop).Sized(0, 3),
            Fill(Hex("5A3B2A")).At(Anchors.FillTop, 0, -5).Sized(4, 6));

        static GameObject Stripe(Color color)
        {
            GameObject hem = Layers(new Disc { Color = new(Theme.Dark(color, .12f), Theme.Dark(color, .3f)) })
                .At(Anchors.FillBottom).Pivoted(.5f, .5f).Sized(0, 45);
            hem.Need<Area>().Scale = new(1, .5f);
            return Layers(Fill(new(Lerp(color, White, .12f), Theme.Dark(color, .12f))).Fill(), hem).Grow();
        }
    }

    private static UIGameKioskWindowItem NewSlot()
    {
        return new() { buttonOnPurchasable = NewLook(isDisabled: false), buttonOnUnpurchasable = NewLook(isDisabled: true) };

        static UIGameKioskWindowItemComposition NewLook(bool isDisabled) => new()
        {
            isDisabledContext = isDisabled, selectButton = new() { IsFocusable = false },
            iconImage = new(), nameText = new(), priceText = new() { Font = Theme.CardTitle.Font, FontSize = 19, Align = new(.5f) },
        };
    }

    private static GameObject Card(UIGameKioskWindowItem slot, int index) => Layers(
        slot, Look(slot, slot.buttonOnPurchasable, index), Look(slot, slot.buttonOnUnpurchasable, index))
        .Sized(CardWidth, CardHeight).Grow().Passes(Passage.Window, stagger: .04f);

    private static GameObject Look(UIGameKioskWindowItem slot, UIGameKioskWindowItemComposition look, int index)
    {
        bool isDisabled = look.isDisabledContext;
        var face = new Plate { Cut = 12 };
        var glow = new Disc { IsLight = true, Blur = 10 };
        float nameSize = Engine.Screen.Canvas.X < WideCanvas ? 15 : 18;
        GameObject name = new GameObject(new Area(), look.nameText).In(Theme.Bold(nameSize, isDisabled ? Theme.Muted : Theme.Text)).Aligned(.5f);
        GameObject note = isDisabled
            ? Text("Kiosk.Short", Binding.Watch(() => slot.Shortage)).In(Theme.Regular(13, Lerp(Theme.Danger, White, .15f)))
            : Text(new SpokenBinding(Binding.Watch(() => slot.KioskItem).As<string?>(it => it is null ? "" : Localization.Get(it.NoteKey))))
                .In(Theme.Note);
        GameObject rings = SoundRings(.5f, .3f, 70, White);
        GameObject price = new(
            new Area(), new Plate
            {
                Color = isDisabled ? Theme.Ink.WithAlpha(.6f) : new Gradient(Theme.Gold, Hex("F2A922")),
                Cut = 8, Radius = 4, IsPointerTarget = false,
            }, look.priceText);
        return Layers(
            face, look.selectButton, look,
            new OfferLook(Binding.Watch(() => slot.KioskItem?.category))
            {
                face = face, icon = look.iconImage, glow = glow, rings = rings,
                isOff = isDisabled
            },
            Layers(glow).At(Anchors.Top, 0, 14).Sized(92, 92), rings,
            new GameObject(new Area(), look.iconImage).At(Anchors.Top, 0, 30).Sized(60, 60),
            name.At(Anchors.FillTop, 0, 106).Sized(-12, 24),
            WhenWide(WideCanvas, note.Aligned(.5f).Grow()).At(Anchors.FillTop, 0, 130).Sized(-8, 18),
            price.At(Anchors.FillBottom, 0, 12).Sized(-24, 36),
            Key(Controls.KioskItems[index], 24, onPad: Controls.KioskItemsOnPad[index]).At(Anchors.TopLeft, 8, 8)).Fill();
    }
}

/// <summary>Shows the whole counter from the moment on at which the player can pay for something, and a line before.</summary>
public sealed class Unfolding : Component
{
    private const float Seconds = .2f, Way = 40;

    public required UIGameKioskWindow window;
    public bool isLine;

    private readonly CanvasGroup group = new();
    private bool isOpen;
    private float part;

    protected override void OnCreate()
    {
        gameObject.Add(group);
        Show();
    }

    protected override void OnFrame()
    {
        if (part == 1) return;
        isOpen |= window.IsWithinMeans;
        if (!isOpen) return;
        part = Math.Min(part + Time.Delta / Seconds, 1);
        Show();
    }

    private void Show()
    {
        group.Alpha = isLine ? 1 - part : part;
        if (!isLine) gameObject.Need<Area>().Shift = new(0, Way * (1 - part) * (1 - part));
    }
}

/// <summary>Each kind of offer has a colour of its own, so that one finds the food without reading.</summary>
public sealed class OfferLook(Binding<KioskItemDataCategory?> kind) : Setter<KioskItemDataCategory?>(kind)
{
    private static readonly Gradient plain = new(Hex("2E3B50"), Hex("1E2734")), pressed = new(Hex("27313F"), Hex("1E2734"));
    private static readonly Gradient off = new(Hex("1A2029"), Hex("161B22"));

    public required Plate face;
    public required Image icon;
    public required Disc glow;
    public required GameObject rings;

    /// <summary>The player can't pay.</summary>
    public required bool isOff;

    private Color tint;

    protected override void OnCreate() => gameObject.Need<Button>().StateChanged += (state, _) => Paint(state);

    protected override void Apply(KioskItemDataCategory? kind)
    {
        tint = isOff ? Hex("4E5967") : Kiosks.ColorOf(kind);
        icon.Color = tint;
        glow.Color = tint.WithAlpha(isOff ? 0 : .2f);
        rings.GetBelow<Rings>()!.Color = tint.WithAlpha(isOff ? 0 : .35f);
        Paint(SelectableState.Normal);
    }

    private void Paint(SelectableState state)
    {
        bool isPointedAt = state == SelectableState.Highlighted && !isOff, isPressed = state == SelectableState.Pressed && !isOff;
        face.Color = isOff ? off : isPressed ? pressed : plain;
        face.Border = isPointedAt ? Theme.Text : isPressed ? tint : isOff ? Theme.Line : Theme.Edge;
        face.BorderWidth = isPointedAt ? 3 : 1.5f;
        face.Halo = new(tint.WithAlpha(isPointedAt ? .35f : 0), 16);
        face.Area.Shift = new(0, isPointedAt ? -4 : isPressed ? 3 : 0);
    }
}

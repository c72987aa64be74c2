using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Where somebody speaks in the middle of a match, which goes on behind it.</summary>
public static class DialogueWindow
{
    public const string HumanLine = "HumanLine", ZombieLine = "ZombieLine";

    private const float Width = 700, Height = 132, Face = 214;

    private static readonly AnimatedValue<Area, Vector2> shift = new(static (it, value) => it.Shift = value);
    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (it, value) => it.Alpha = value);

    private static readonly AnimatorController moves = AbstractAnimationSequencePlayer.DefineController("DialogueMoves",
        new AnimatorClip(.22f).Animate(shift, Ease.Back, (0, new(0, 40)), (.22f, default)).Animate(alpha, (0, 0), (.12f, 1)),
        new AnimatorClip(.14f).Animate(shift, Ease.In, (0, default), (.14f, new(0, 16))).Animate(alpha, (0, 1), (.14f, 0)));

    private static readonly Template
        human = new(HumanLine, static () => Line(Theme.Human)), zombie = new(ZombieLine, static () => Line(Theme.Zombie));

    private static readonly Template answer = new("DialogueAnswer", () =>
    {
        GameObject label = Tagged("").In(Theme.Bold(16) with { Fit = TextFit.Shrink });
        GameObject key = Row();
        GameObject button = Button(ButtonStyle.Secondary, null, key, label).Sized(1, 50).Grow(); // all are as wide
        button.Add(new AnswerKey { cap = key });
        button.Add(new UIDialogueCanvasOption { button = button.Need<GenericButton>(), label = label.Need<Label>() });
        return button;
    });

    public static readonly Template Window = new("DialogueWindow", () =>
    {
        GameObject layouts = Layers().At(Anchors.Bottom, -44, 76).Sized(Width, Height);
        var controller = new DialogueTreeController();
        layouts.Add(new CanvasGroup { Alpha = 0 });
        layouts.Add(new AboveControls { low = 76, high = 310 });
        return new(
            new Canvas { Order = -5 }, controller, layouts,
            new Animator { Controller = moves },
            new UIDialogue { controller = controller, layoutPivot = layouts, availableLayouts = [human, zombie] });
    });

    public static readonly DialogueSettings Settings = Define<DialogueSettings>("Dialogue Settings", it =>
    {
        it.defaultPrefab = Window;
        it.subtitle.dialogueColor = Theme.Text;
        it.subtitle.finalDelay = 2.5f; // nobody has to press anything in the middle of a match
        it.subtitle.skipButtonNames = [Controls.GoOn];
        it.subtitle.availableTypewriterSFXs = [Sounds.Letter];
        it.cutscene.fastForwardSpeed = 4;
    });

    private static GameObject Line(Color race)
    {
        GameObject speech = Tagged("").In(Theme.Regular(18) with { Fit = TextFit.Wrap }).Aligned(0, 0);
        GameObject name = Tagged("").In(Theme.Bold(17, Theme.Ink));
        GameObject portrait = new GameObject(new Area(), new Image()).At(Anchors.BottomLeft, 4, 2).Sized(Face, Face);
        GameObject skip = Row(Text("Dialogue.Skip").In(Theme.Bold(14, Theme.Muted)), Key(Controls.GoOn)).Spaced(7);
        GameObject touch = Layers(new Button { Series = "Skip" }, new Plate { Color = Color.Clear }, skip.At(Anchors.Right, 14))
            .At(Anchors.BottomRight, 0, 0).Sized(110, 44);
        GameObject answers = Row().Spaced(12).Sized(Width, 50);

        GameObject plate = Layers(
            new Plate
            {
                Color = Theme.Panel, Cut = 14, Border = Theme.Edge, Shadow = new(Color.Black.WithAlpha(.5f), 18, 8),
                IsPointerTarget = false
            },
            Layers(new Mask(), Layers(new Rings { Color = race.WithAlpha(.5f), IsLight = true, Centre = new(.17f, .3f), Radius = 200 })
                .Fill()).Fill(),
            portrait,
            speech.At(Anchors.TopLeft, 226, 30).Sized(450, 78),
            Row(new Plate { Color = race, Cut = 8, IsPointerTarget = false }, name).Padded(new(24, 0, 24, 0))
                .At(Anchors.TopLeft, 226, -15).Sized(0, 30),
            touch).Sized(Width, Height);
        var layout = new UIDialogueCanvasLayout
        {
            subtitlesGroup = plate, optionsGroup = answers, actorSpeech = speech.Need<Label>(), actorName = name.Need<Label>(),
            actorPortrait = portrait.Need<Image>(), skipInputButton = touch, availableOptionButtonPrefabs = [answer], enterStateName = "",
        };
        touch.Need<Button>().Clicked += _ => layout.OnClickSkipButton();
        return Column(layout, plate, answers).Spaced(12).At(Anchors.Bottom); // answers push the line up
    }
}

/// <summary>Where a screen is held upright, there is room above the controls, and none between them.</summary>
public sealed class AboveControls : Component
{
    public required float low, high;

    protected override void OnFrame()
    {
        const float Upright = 1000;
        Area area = gameObject.Need<Area>();
        area.Position = area.Position with { Y = -(Engine.Screen.Canvas.Y > Upright ? high * LargeForFingers.Scale : low) };
    }
}

/// <summary>Answers have the keys of a kiosk's offers, from left to right. An open kiosk comes first.</summary>
public sealed class AnswerKey : Component
{
    public required GameObject cap;

    private int Place => gameObject.SiblingIndex;

    protected override void OnStart()
    {
        if (Place < Controls.KioskItems.Length)
            Key(Controls.KioskItems[Place], 22, onPad: Controls.KioskItemsOnPad[Place]).SetParent(cap, keepPlace: false);
    }

    protected override void OnFrame()
    {
        if (Place >= Controls.KioskItems.Length || UIGamePadKioskInput.HasKiosk || EventSystem.Window is not null) return;
        if (Input.Player.GetButtonDown(Controls.KioskItems[Place]) || Input.Player.GetButtonDown(Controls.KioskItemsOnPad[Place]))
            gameObject.Need<GenericButton>().OnPointerClick(new());
    }
}

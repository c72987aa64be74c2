using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Game.RewiredInputController;

namespace Skirmora.Content;

/// <summary>
/// The controls over a match: a stick to walk, one to aim and strike, and a button for each skill. Who plays with keys or a
/// gamepad reads there what does what.
/// </summary>
public static class Pads
{
    public static readonly Template Window = new("Pads", () => new(
        new Canvas { Order = -10 }, new UIGamePadWindow(), new FingersFirst(),
        new UIGamePadKioskInput { selectKioskItemButtonNames = Controls.KioskItemsOnPad }, Testers.Wonders(),
        Around(
            MoveStick(), AttackStick(), SkillButton(Controls.Skill, Theme.Amber), SkillButton(Controls.RaceSkill, Theme.Amber),
            SkillButton(Controls.BoughtSkill, Theme.Gain))));

    /// <summary>Where thumbs find them.</summary>
    public static GameObject Around(
        GameObject move, GameObject attack, GameObject skill, GameObject raceSkill, GameObject boughtSkill) => Layers(
        Layers(new LargeForFingers(), move.At(Anchors.BottomLeft, 50, 62)).Fill().Pivoted(0, 1),
        Layers(
            new LargeForFingers(),
            attack.At(Anchors.BottomRight, 72, 68),
            skill.At(Anchors.BottomRight, 237, 47),
            raceSkill.At(Anchors.BottomRight, 247, 141),
            boughtSkill.At(Anchors.BottomRight, 189, 221)).Fill().Pivoted(1, 1)).Fill();

    public static GameObject MoveStick(TouchStick touch)
    {
        GameObject stick = Stick(touch, 156, new(Color.Hex("E9E4D6"), Color.Hex("B9B4A6")));
        foreach ((string action, bool isBackwards, Anchors edge) in ((string, bool, Anchors)[])
            [
                (leftYAxisActionName, false, Anchors.Top), (leftXAxisActionName, true, Anchors.Left),
                (leftYAxisActionName, true, Anchors.Bottom), (leftXAxisActionName, false, Anchors.Right),
            ]) Key(action, isBackwards: isBackwards).At(edge, 0, 0).SetParent(stick, keepPlace: false);
        return stick;
    }

    public static GameObject AttackStick(TouchStick touch, Binding<string?> icon)
    {
        GameObject stick = Stick(touch, 136, new(Theme.Amber, Theme.Dark(Theme.Amber, .25f)), icon);
        Key(Controls.Attack).At(Anchors.Bottom, 0, -10).SetParent(stick, keepPlace: false);
        return stick;
    }

    private static GameObject MoveStick()
    {
        var touch = new TouchStick();
        GameObject stick = MoveStick(touch);
        stick.Add(new UIGamePadCharacterAxisInput { buttonName = "Move", touch = touch });
        stick.Add(new ForFingers { alphaOfHint = .55f });
        stick.Add(new StickEcho { stick = touch, horizontal = leftXAxisActionName, vertical = leftYAxisActionName });
        return stick;
    }

    private static GameObject AttackStick()
    {
        var touch = new TouchStick();
        var skill = new UIGamePadSkillContext();
        GameObject stick = AttackStick(touch, skill.To(it => it.IconSprite));
        stick.Add(new UIGamePadCharacterAxisActionInput { buttonName = Controls.Attack, touch = touch, context = skill });
        stick.Add(new ForFingers { alphaOfHint = .55f });
        stick.Add(new StickEcho { stick = touch, horizontal = rightXAxisActionName, vertical = rightYAxisActionName });
        return stick;
    }

    private static GameObject SkillButton(string action, Color tint)
    {
        var touch = new TouchButton();
        var skill = new UIGamePadSkillContext();
        GameObject button = Kit.SkillButton(
            touch, tint, new(
                skill.To(it => it.IconSprite),
                skill.To(it => it.ShowCooldownOverlay ? it.CooldownNormalInverted : 0),
                skill.To(it => it.ShowCooldownOverlay && it.SecondsLeft > 0 ? it.SecondsLeft.ToString() : null),
                skill.To(it => it.StackLimit > 1 ? it.Stack.ToString() : null),
                skill.To(it => !it.IsHindered)),
            action);
        button.Add(new UIGamePadCharacterActionInput { buttonName = action, touch = touch, context = skill });
        button.Add(new ForFingers());
        return button;
    }
}

/// <summary>Lets the mouse through to the arena: only fingers press what lies below, and for them it is easier to see.</summary>
public sealed class ForFingers : Component
{
    /// <summary>While the player uses something else. What is pale has been read after a while, and steps back.</summary>
    public float alphaOfHint = 1;

    private readonly List<Graphic> targets = [];
    private readonly CanvasGroup group = new();

    protected override void OnCreate()
    {
        targets.AddRange(gameObject.AllBelow<Graphic>(includeInactive: true).Where(it => it.IsPointerTarget));
        gameObject.Add(group);
    }

    protected override void OnEnable()
    {
        Input.LastUsedChanged += Adapt;
        Adapt(Input.LastUsed);
        if (alphaOfHint < 1) StartRoutine(StepBack());
    }

    protected override void OnDisable() => Input.LastUsedChanged -= Adapt;

    private IEnumerator StepBack()
    {
        const float TimeToRead = 12, Fade = 1.5f, Rest = .14f;
        float first = alphaOfHint;
        yield return Tween.Pause(TimeToRead);
        yield return Tween.Over(Fade, Ease.Out, t =>
        {
            alphaOfHint = float.Lerp(first, Rest, t);
            Adapt(Input.LastUsed);
        });
    }

    private void Adapt(ControllerKind device)
    {
        bool isTouch = device == ControllerKind.Touch;
        group.Alpha = isTouch ? 1 : alphaOfHint;
        foreach (Graphic it in targets) it.IsPointerTarget = isTouch;
    }
}

/// <summary>Where the screen is narrow, whoever speaks stands in the way of the controls. Thumbs can't do without them.</summary>
public sealed class FingersFirst : Component
{
    private const int Behind = -10, Before = -4;

    protected override void OnEnable()
    {
        Input.LastUsedChanged += Adapt;
        Adapt(Input.LastUsed);
    }

    protected override void OnDisable() => Input.LastUsedChanged -= Adapt;

    private void Adapt(ControllerKind device) => gameObject.Need<Canvas>().Order = device == ControllerKind.Touch ? Before : Behind;
}

/// <summary>Leans a stick on the screen the way that keys, a mouse or a gamepad push.</summary>
public sealed class StickEcho : Component
{
    public required TouchStick stick;
    public required string horizontal, vertical;

    private bool isLeaning;

    protected override void OnLateFrame()
    {
        if (stick.Knob is not { } knob) return;
        bool isForFingers = Input.LastUsed == ControllerKind.Touch;
        if (isForFingers && isLeaning && stick.State != SelectableState.Pressed) knob.Shift = default; // the key was let go unseen
        isLeaning = !isForFingers;
        if (isForFingers) return;
        Vector2 way = Input.Player.GetAxis2D(horizontal, vertical);
        if (way.LengthSquared() > 1) way = Vector2.Normalize(way);
        knob.Shift = new Vector2(way.X, -way.Y) * stick.Area.Rect.Width * stick.Travel;
    }
}

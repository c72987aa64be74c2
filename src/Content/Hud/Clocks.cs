using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The time that is left in a match.</summary>
public static class Clocks
{
    private static readonly AnimatorController moves = Define<AnimatorController>("ClockMoves", it =>
    {
        AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
        AnimatorState live = it.State("Live", new AnimatorClip(0).Animate(alpha, (0, 1)));
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, .6f)));
        BoolParameter isLive = it.Bool("IsLive");
        live.To(idle, !isLive, .2f);
        idle.To(live, isLive, .2f);
        foreach (string number in (string[])["Elapsed Minute", "Elapsed Second", "Remaining Minute", "Remaining Second"])
            it.Integer(number);
    });

    /// <summary>For whichever rule brings it along.</summary>
    public static readonly Template Window = new("Clock", () =>
    {
        GameObject minutes = Digits(), seconds = Digits(), digits = Row(minutes, Digits(":"), seconds).Spaced(0);
        GameObject bonus = Tagged("").In(Theme.Heavy(26, Theme.Gain).Outlined);
        var bonusMoves = new Animator { Controller = FloatingTexts.Standing };
        var state = new GameTimerState { minuteLabel = minutes.Need<Label>(), secondLabel = seconds.Need<Label>() };
        var clock = new UIGameTimerWindow
        {
            states = [state], stateMecanim = new() { Controller = moves },
            tick = new() { animator = bonusMoves, valueLabel = bonus.Need<Label>() },
        };
        digits.Add(new LastSeconds(Binding.Watch(() => clock.RemainingMinute * 60 + clock.RemainingSecond)));
        return new(
            new Canvas { Order = -19 }, clock, clock.stateMecanim, new CanvasGroup(), state,
            Layers(Clock(digits).Fill(), Layers(bonusMoves, clock.tick, bonus).At(Anchors.Right, -32))
                .At(Anchors.Top, 0, 16).Sized(148, 50));
    });

    private static GameObject Digits(string text = "00") => Tagged(text).In(Theme.Bold(28));
}

/// <summary>The last ten are red and beat, the very last tick.</summary>
public sealed class LastSeconds(Binding<int> seconds) : Setter<int>(seconds)
{
    private const int Last = 10, Heard = 5;

    private int before;

    protected override void Apply(int value)
    {
        if (value == before - 1 && value <= Heard) (value > 0 ? Sounds.Countdown : Sounds.CountdownEnd).Play();
        before = value;
        bool isLast = value <= Last;
        foreach (Label it in gameObject.AllBelow<Label>()) it.Color = isLast ? Theme.Danger : Theme.Text;
        Area area = gameObject.Need<Area>();
        if (isLast) StartRoutine(Tween.Over(.3f, Ease.Out, t => area.Scale = new(float.Lerp(1.12f, 1, t))));
    }
}

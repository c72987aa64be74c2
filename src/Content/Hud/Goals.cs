using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What decides a match, ticked off piece by piece.</summary>
public static class Goals
{
    /// <summary>Below the map, or in its place: zombies have none.</summary>
    private const float BelowMap = 156, Top = 16;

    private static readonly AnimatorController moves = Define<AnimatorController>("GoalMoves", it =>
    {
        BoolParameter isBusy = it.Bool("IsBusy");
        AnimatorState idle = it.State("Idle"), wait = it.State("Wait");
        idle.To(wait, isBusy);
        wait.To(idle, !isBusy);
    });

    public static readonly Template KnockOuts = new("Knock-outs", () =>
    {
        var window = new UISessionKillCounterWindow();
        bool hasMap = DataHub.Account.ActiveCharacter.Data.profile.race.IsHumanRace;
        return new(
            new Canvas { Order = -19 }, window, new Animator { Controller = moves },
            When(Binding.Watch(() => window.Context), it => it is null ? Layers() : KnockOutPlate(it))
                .At(Anchors.TopLeft, 24, hasMap ? BelowMap : Top));
    });

    public static GameObject KnockOutPlate(ObjectiveCounterContext it)
    {
        GameObject plate = Goal(
            Row(
                Text("Match.KnockOuts").In(Theme.Bold(13)).Grow(),
                Text("Match.ToGo", it.To(all => all.CountRemaining).As(left => Math.Max(0, left))).In(Theme.Bold(13, Theme.Amber))));
        Row([.. it.Slots.Select(slot => Slot(slot, plate))]).Spaced(2).SetParent(plate, keepPlace: false);
        return plate;
    }

    private static GameObject Slot(ObjectiveCounterSlotContext it, GameObject plate)
    {
        Disc ground = new(), glow = new() { Color = Color.Clear, Inset = -4, Blur = 9 };
        GameObject icon = Icon(
            it.IsLast ? "subway-train" : DataHub.Account.ActiveCharacter.Race.Data.killCountSlotIcon!, it.IsLast ? 17 : 12).At(Anchors.Middle);
        float size = it.IsLast ? 25 : 18;
        return Layers(
            glow, ground, icon, new GoalSlot(it.To(slot => slot.IsDone))
            {
                ground = ground, glow = glow, icon = icon.Need<Image>(), color = it.IsLast ? Theme.Gold : Theme.Amber,
                plate = it.IsLast ? plate : null,
            }).Sized(size, size);
    }
}

/// <summary>Jumps up when its turn has come. The last one can be felt on the whole plate.</summary>
public sealed class GoalSlot(Binding<bool> isDone) : Setter<bool>(isDone)
{
    private const float JumpTime = .3f, Jump = 1.33f;

    public required Disc ground, glow;
    public required Image icon;
    public required Color color;
    public GameObject? plate;

    private bool isOpen;

    protected override void Apply(bool value)
    {
        ground.Color = value ? color : Color.Hex("#1B222C");
        icon.Color = value ? Theme.Ink : Theme.Disabled;
        if (value && isOpen)
        {
            Sounds.Kill.Play();
            StartRoutine(Tween.Over(JumpTime, Ease.Back, t =>
            {
                gameObject.Need<Area>().Scale = new(float.Lerp(Jump, 1, t));
                glow.Color = color.WithAlpha(Math.Clamp(1 - t, 0, 1));
            }));
            if (plate is not null) StartRoutine(Ring(plate));
        }
        isOpen = !value;
    }

    private IEnumerator Ring(GameObject around)
    {
        var ring = new Disc { Color = color, Ring = 3 };
        GameObject it = new GameObject(new Area(), ring).At(Anchors.Middle).Enter(around);
        yield return Tween.Over(2 * JumpTime, Ease.Out, t =>
        {
            it.Sized(280 * t, 280 * t);
            ring.Color = color.WithAlpha(1 - t);
        });
        it.Destroy();
    }
}

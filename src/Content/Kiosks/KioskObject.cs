using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>Kiosks as they stand in a match, open or closed.</summary>
public static class KioskObject
{
    /// <summary>One walks up to it from the front.</summary>
    public static GameObject Counter(KioskData data)
    {
        GameObject[] bulbs = ArenaKit.Bulbs();
        GameObject rising = ArenaKit.Shutter(), falling = ArenaKit.Shutter();
        return Create(data, new BoxCollider { center = new(0, .5f, 1.4f), size = new(2.6f, 1, 1.5f), isTrigger = true },
            ArenaKit.KioskShade(), countdownAt: new(.95f, 2.2f, .05f),
            open: [ArenaKit.Kiosk(), rising, new Shutter { slats = rising, isClosing = false, bulbs = bulbs }, .. bulbs],
            closed: [ArenaKit.ClosedKiosk(), falling, new Shutter { slats = falling, isClosing = true }]);
    }

    /// <summary>One walks over the place where it puts things down.</summary>
    public static GameObject Machine(KioskData data) => Create(
        data, new SphereCollider { center = new(0, .5f, 0), isTrigger = true }, ArenaKit.MachineShade(), countdownAt: new(.75f, 2.3f, -1),
        open: [ArenaKit.Machine(isOpen: true)], closed: [ArenaKit.Machine(isOpen: false)]);

    /// <param name="shade">There all the time, or the arena would need new light.</param>
    private static GameObject Create(
        KioskData data, Collider trigger, EngineObject[] shade, Vector3 countdownAt, EngineObject[] open, EngineObject[] closed)
    {
        var timer = new SimpleTimerInterface { inverseLabel = true };
        return new([
            new KioskControl { data = data, timer = timer }, new KioskPhotonView(), MapMarks.OfKiosk(), trigger, .. shade,
            Look(1, "Open", [.. open, new SoundAgent { soundManner = Sounds.KioskOpen, isFollower = true }]),
            Look(0, "Closed",
                [.. closed, new SoundAgent { soundManner = Sounds.KioskClose, isFollower = true }, Countdown(timer, countdownAt)]),
        ])
        { Layer = (int)Layer.Switch };
    }

    /// <summary>Unseen until the kiosk knows its state.</summary>
    private static GameObject Look(int state, string name, EngineObject[] parts)
    {
        var look = new GameObject(name, [new KioskRendererHelper { state = state }, .. parts]);
        look.SetActive(false);
        return look;
    }

    /// <summary>
    /// The seconds that are left, in a ring that closes. Plates of players lie over it, so it hangs aside: it is read from the front, and
    /// hides no face behind the kiosk.
    /// </summary>
    private static GameObject Countdown(SimpleTimerInterface timer, Vector3 place)
    {
        var passed = new Slider();
        GameObject ring = Kit.Level("", Binding.Watch(() => passed.Value), 52);
        (timer.targetSlider, timer.targetLabel) = (passed, ring.GetBelow<Label>(includeInactive: true));
        ring.Add(passed);
        ring.Add(new Hover { point = place });
        return new("Countdown", new Canvas { Order = -30 }, timer, ring.At(Anchors.TopLeft).Pivoted(.5f, .5f));
    }
}

/// <summary>Moves when its object is switched on. Above an open counter, the bulbs then come on from left to right.</summary>
public sealed class Shutter : Component
{
    private const float Fall = .32f, Rise = .4f, Gap = .04f;

    public required GameObject slats;
    public required bool isClosing;
    public GameObject[] bulbs = [];

    protected override void OnEnable() => StartRoutine(Move());

    private IEnumerator Move()
    {
        foreach (GameObject it in bulbs) it.SetActive(false);
        slats.SetActive(true);
        yield return isClosing ? Tween.Over(Fall, Ease.In, Unroll) : Tween.Over(Rise, Ease.Out, t => Unroll(1 - t));
        slats.SetActive(isClosing);
        if (Camera.Main is { ambience.HasLamps: false }) yield break;
        foreach (GameObject it in bulbs)
        {
            it.SetActive(true);
            yield return Tween.Pause(Gap);
        }
    }

    private void Unroll(float part) => slats.transform.LocalScale = new(1, Math.Max(part, .01f), 1);
}

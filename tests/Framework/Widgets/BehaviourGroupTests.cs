/*
 * Checks widgets of the interface: how a button settles its behaviour from a group and its
 * prototype, how single instances and canvas roots hold their place, and how a stepper moves an
 * area. The tests put a widget on a new object and read back its scale, position or events. Those
 * with a root destroy its object and let a frame pass, so that Instance and Current are free for
 * the next test.
 */
using Quillmark;
using Quillmark.GameEventSystem;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class BehaviourGroupTests
{
    private sealed class Note : AbstractGameObjectInvokerAsset
    {
        public int clicks;

        public override void Invoke(GameObject entryPoint) => clicks++;
    }

    /// <summary>
    /// own sets only the normal state, so its 4 wins over the prototype's 3. The disabled look and
    /// the click are left open and come from basic.
    /// </summary>
    [Test]
    public void A_button_takes_what_its_group_leaves_open_from_the_prototype()
    {
        var note = new Note();
        var basic = new DefaultSelectableBehaviourGroup
        {
            onClickInvokerAsset = note,
            normalStateDecoratorAsset = new DefaultSelectableDecorator { localScale = new(3) },
            disabledStateDecoratorAsset = new DefaultSelectableDecorator { localScale = new(2) },
        };
        var own = new DefaultSelectableBehaviourGroup
        {
            Prototype = basic,
            normalStateDecoratorAsset = new DefaultSelectableDecorator { localScale = new(4) },
        };
        var button = new GenericButton { behaviourGroup = own };
        GameObject it = new GameObject(new Area(), button).Enter();
        Assert.That(button.Area.Scale, Is.EqualTo(new Vector2(4)));

        button.Interactable = false;
        Assert.That(button.Area.Scale, Is.EqualTo(new Vector2(2)));
        // The invoker runs although Interactable is false, so an action hung on it must reckon
        // with clicks on a button that is off.
        button.OnPointerClick(new PointerEvent());
        Assert.That(note.clicks, Is.EqualTo(1), "a button that is switched off still says why");

        it.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void Prototypes_never_run_in_a_circle()
    {
        var first = new DefaultSelectableBehaviourGroup();
        // The inner group already points to first when it is assigned, so this assignment would
        // close the circle. The prototype reads as null instead, which keeps a search along the
        // chain finite.
        first.Prototype = new DefaultSelectableBehaviourGroup { Prototype = first };
        Assert.That(first.Prototype, Is.Null);
    }

    private sealed class Listener : AbstractEventListener<Listener>;

    private sealed class Root : AbstractUICanvasRoot<Root>;

    [Test]
    public void The_interface_outlives_a_second_root_and_a_second_listener()
    {
        GameObject first = new GameObject(new EventSystem(), new InputModule(), new Listener(), new Root()).Enter();
        // The duplicates bring a listener or a root but not both, so each kind must give way on
        // its own and leave the first object whole.
        new GameObject(new EventSystem(), new InputModule(), new Listener()).Enter();
        new GameObject(new EventSystem(), new InputModule(), new Root()).Enter();
        Loop.Frame(0);
        Assert.That(EventSystem.Current, Is.SameAs(first.Get<EventSystem>()));
        Assert.That((Listener.Instance!.gameObject, Root.Instance!.gameObject), Is.EqualTo((first, first)));

        // No duplicate may step in once the first has gone: both instances are empty.
        first.Destroy();
        Loop.Frame(0);
        Assert.That((Listener.Instance, Root.Instance), Is.EqualTo(((Listener?)null, (Root?)null)));
    }

    [Test]
    public void A_root_answers_requests_until_it_is_switched_off()
    {
        Root root = new();
        GameObject it = new GameObject(new EventSystem(), new InputModule(), root).Enter();
        Loop.Frame(0);
        var events = new GameEventSubscriptions();
        List<bool> results = [];
        events.Add<SetCanvasRootInteractableResult>(result => results.Add(result.flag));

        // One root takes the request and answers through the result event. Setting the same value
        // once more announces it again, hence two entries.
        Assert.That(GameEvent.Broadcast(new SetCanvasRootInteractableRequest(false)), Is.EqualTo(1));
        root.Interactable = false;
        Assert.That((root.Interactable, results), Is.EqualTo((false, new List<bool> { false, false })));

        // While switched off, the root ignores the new value and sends nothing. Switching it on
        // again does not renew its subscription, so the next request finds nobody.
        it.SetActive(false);
        root.Interactable = true;
        Assert.That((root.Interactable, results.Count), Is.EqualTo((false, 2)));
        it.SetActive(true);
        Assert.That(GameEvent.Broadcast(new SetCanvasRootInteractableRequest(true)), Is.Zero);
        events.Drop();
        it.Destroy();
        Loop.Frame(0);
    }

    /// <summary>
    /// Starting from 1, each step adds offset and spacing, 10 + 2, so step 1 gives 13 and step 2
    /// gives 25. Both 0 and -1 give the starting place. The sum starts from that place and not from
    /// the current one, or going down from 2 to 1 would add up. The object is off, so no frame may
    /// be needed.
    /// </summary>
    [Test]
    public void A_stepper_leaves_room_and_works_unseen()
    {
        var pivot = new Area { Position = new(1, 1) };
        var stepper = new UIAnchoredPositionStepper { pivot = pivot, offset = new(10, 0), spacing = new(2, 0) };
        new GameObject(pivot, stepper).SetActive(false);
        List<float> places = [];
        foreach (int step in new[] { 2, 1, 0, -1 })
        {
            stepper.UpdateStep(step);
            places.Add(pivot.Position.X);
        }
        Assert.That(places, Is.EqualTo([25, 13, 1, 1]));
    }

    [Test]
    public void A_stepper_that_is_switched_off_on_its_way_has_arrived()
    {
        var pivot = new Area();
        var stepper = new UIAnchoredPositionStepper { pivot = pivot, offset = new(10, 0), duration = 1 };
        GameObject it = new GameObject(pivot, stepper).Enter();
        stepper.UpdateStep(1);
        Loop.Frame(0.1f);
        Assert.That(pivot.Position.X, Is.LessThan(10));

        // A move must not stop halfway when its object goes off, so the area jumps to the target
        // at once.
        it.SetActive(false);
        Assert.That(pivot.Position.X, Is.EqualTo(10));
        it.Destroy();
    }
}

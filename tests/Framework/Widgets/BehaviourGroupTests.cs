using Quillmark;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class BehaviourGroupTests
{
    private sealed class Note : AbstractGameObjectInvokerAsset
    {
        public int clicks;

        public override void Invoke(GameObject entryPoint) => clicks++;
    }

    [Test]
    public void A_button_takes_what_its_group_leaves_open_from_the_prototype()
    {
        var note = new Note();
        var basic = new SelectableBehaviourGroup
        {
            onClickInvoker = note,
            normalStateDecorator = new DefaultSelectableDecorator { localScale = new(3) },
            disabledStateDecorator = new DefaultSelectableDecorator { localScale = new(2) },
        };
        var own = new SelectableBehaviourGroup
        {
            Prototype = basic,
            normalStateDecorator = new DefaultSelectableDecorator { localScale = new(4) },
        };
        var button = new Button();
        var behaviour = new SelectableBehaviour(own);
        GameObject it = new GameObject(new Area(), button, behaviour).Enter();
        Assert.That(button.Area.Scale, Is.EqualTo(new Vector2(4)));

        button.Interactable = false;
        Assert.That(button.Area.Scale, Is.EqualTo(new Vector2(2)));
        behaviour.OnPointerClick(new PointerEvent());
        Assert.That(note.clicks, Is.EqualTo(1), "a button that is switched off still says why");

        it.Destroy();
        Loop.Frame(0);
    }

    [Test]
    public void Prototypes_never_run_in_a_circle()
    {
        var first = new SelectableBehaviourGroup();
        first.Prototype = new SelectableBehaviourGroup { Prototype = first };
        Assert.That(first.Prototype, Is.Null);
    }
}

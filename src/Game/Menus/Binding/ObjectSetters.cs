namespace Skirmora.Game;

// What stands below an object, and which of several objects are there.

/// <summary>Rows that begin in an empty place: another list sweeps away whatever stands there.</summary>
public class GameObjectItemsSetter2<T>(Binding<IReadOnlyList<T>> source, Func<Bound<T>, GameObject> build)
    : Rows<T>(source, build) where T : class
{
    protected override void UpdateTargetValue(IReadOnlyList<T> items)
    {
        Clear();
        base.UpdateTargetValue(items);
    }
}

/// <summary>Gives its object a place among its siblings.</summary>
public sealed class TransformSiblingIndexSetter(Binding<int> index) : Setter<int>(index)
{
    protected override void Apply(int value) => gameObject.SiblingIndex = value;
}

/// <summary>Has one copy of the template, and nothing else, below its object.</summary>
public sealed class ChildGameObjectSetter(Binding<Template> template) : Setter<Template>(template)
{
    protected override void Apply(Template value)
    {
        gameObject.DestroyChildren();
        value.Instantiate(parent: gameObject);
    }
}

/// <summary>Has so many copies of one template below its object.</summary>
public sealed class GameObjectRepeater(Binding<int> count, Template itemPrefab) : Setter<int>(count)
{
    protected override void Apply(int value)
    {
        gameObject.DestroyChildren();
        for (int i = 0; i < value; i++) itemPrefab.Instantiate(parent: gameObject);
        gameObject.Get<Area>()?.Rebuild(); // whoever measures it now sees them all
    }
}

/// <summary>Shows some objects while something is true, and others while it isn't.</summary>
public sealed class GameObjectsActiveSetter2(Binding<bool> condition) : Setter<bool>(condition)
{
    public GameObject[] GameObjectsOnTrue = [], GameObjectsOnFalse = [];

    protected override void Apply(bool value)
    {
        foreach (GameObject it in GameObjectsOnTrue) it.SetActive(value);
        foreach (GameObject it in GameObjectsOnFalse) it.SetActive(!value);
    }
}

/// <summary>Shows one of several groups of objects; another number shows none.</summary>
public sealed class GameObjectsActiveSetterByGroupIndex(Binding<int> index, params GameObject[][] groups) : Setter<int>(index)
{
    protected override void Apply(int value)
    {
        for (int i = 0; i < groups.Length; i++)
            foreach (GameObject it in groups[i]) it.SetActive(i == value);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Apply(-1);
    }
}

/// <summary>Has a setter look at its value again, at chosen moments: for values that nobody announces.</summary>
public sealed class DataBindingOperatorInvoker(Setter target) : AbstractMonoLifecycleInvoker
{
    public MonoLifecycle monoEventName = MonoLifecycle.Update;

    public override MonoLifecycle MonoEventName => monoEventName;

    public override void Invoke(GameObject invoker, GameObject entryPoint) => target.Refresh();
}

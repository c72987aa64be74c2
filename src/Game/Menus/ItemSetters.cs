namespace Skirmora.Game;

/// <summary>Rows that begin in an empty place: another list sweeps away whatever stands there.</summary>
public class GameObjectItemsSetter2<T>(Binding<IReadOnlyList<T>> source, Func<Bound<T>, GameObject> build) : Rows<T>(source, build) where T : class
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

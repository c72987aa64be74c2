namespace Skirmora.Game;

/// <summary>Lets an element in the middle of its canvas glide to where a point of the world is seen.</summary>
public abstract class WorldPointSetter<T>(Binding<T> source) : Setter<T>(source)
{
    /// <summary>How much of the way it goes in each frame.</summary>
    private const float Haste = .9f;

    /// <summary>The point is one of the canvas; otherwise it is one of the element that this one lies in.</summary>
    public bool containerIsRoot = true;

    /// <summary>Otherwise the point is one of the interface already, with y upwards.</summary>
    public bool passMainCamera = true;

    /// <summary>Writes down each new value, and where it is seen.</summary>
    public bool debug;

    private Area? container;

    protected T Value { get; private set; } = default!;

    protected abstract Vector3? Point { get; }

    protected override void Apply(T value)
    {
        if (debug) Debug.Log($"updating anchoredPosition for {gameObject.Name}, position({value}), passMainCamera({passMainCamera})");
        Value = value;
    }

    protected override void OnLateFrame()
    {
        if (Point is not { } point) return;
        if (passMainCamera)
        {
            if (Camera.Main is not { } camera) return;
            container ??= (containerIsRoot ? gameObject.Root : gameObject.Parent!).GetAbove<Area>()!;
            Vector3 seen = camera.WorldToViewport(point);
            if (debug) Debug.Log($"Calculated viewportPoint for {gameObject.Name} => {seen}");
            point = new Vector3(seen.X - .5f, seen.Y - .5f, 0) * new Vector3(container.Rect.Size, 0);
        }
        Area area = gameObject.Need<Area>();
        area.Position = Vector2.Lerp(area.Position, new(point.X, -point.Y), Haste); // the canvas counts downwards
    }
}

public sealed class RectTransformAnchoredPositionSetter(Binding<Vector3> point) : WorldPointSetter<Vector3>(point)
{
    protected override Vector3? Point => Value;
}

/// <summary>Goes with an object, as long as there is one.</summary>
public sealed class RectTransformPivotSetter(Binding<GameObject?> pivot) : WorldPointSetter<GameObject?>(pivot)
{
    protected override Vector3? Point => Value.Exists() ? Value.transform.Position : null;
}

namespace Quillmark;

public static class GameObjectExtensions
{
    /// <summary>A copy of the template as the last child, on its parent's layer.</summary>
    public static GameObject InstantiateChild(this GameObject parent, Template template) =>
        template.Instantiate(it => it.Layer = parent.Layer, parent);

    /// <summary>The names from the root down to the object.</summary>
    public static string GetHierarchyPath(this GameObject it, string delimiter = "/") =>
        it.Parent is { } parent ? parent.GetHierarchyPath(delimiter) + delimiter + it.Name : it.Name;

    /// <summary>Degrees between the object's look and the way to the point, from 0 to 180.</summary>
    public static float RelevantForwardAngle(this Transform from, Vector3 point)
    {
        Vector3 way = Vector3.Normalize(point - from.Position);
        return MathF.Acos(Math.Clamp(Vector3.Dot(from.Forward, way), -1, 1)) / Space.Radians;
    }
}

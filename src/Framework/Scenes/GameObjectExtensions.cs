namespace Quillmark;

public static class GameObjectExtensions
{
    /// <summary>A copy of the template as the last child, on its parent's layer.</summary>
    public static GameObject InstantiateChild(this GameObject parent, Template template) =>
        template.Instantiate(it => it.Layer = parent.Layer, parent);

    /// <summary>Takes all children off at once; they disappear after the delay.</summary>
    public static void DestroyChildren(this GameObject parent, float delay = 0)
    {
        while (parent.Children is [{ } child, ..])
        {
            child.SetParent(null);
            child.Destroy(delay);
        }
    }

    public static void SetActiveChildren(this GameObject parent, bool active)
    {
        foreach (GameObject child in parent.Children) child.SetActive(active);
    }

    public static bool CompareTags(this GameObject it, params IEnumerable<string> tags) => tags.Contains(it.Tag);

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

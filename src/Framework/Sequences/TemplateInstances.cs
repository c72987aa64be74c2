namespace Quillmark.UISystem;

/// <summary>For what needs one live copy of its template, such as the place where toasts appear.</summary>
public static class TemplateInstances
{
    private static readonly Dictionary<Template, GameObject> live = [];

    /// <summary>The live copy, switched on; a new one when there is none.</summary>
    public static T GetInstance<T>(this Template template) where T : Component
    {
        if (!live.TryGetValue(template, out GameObject? it) || !it.Exists() || it.IsLeaving)
            live[template] = it = template.Instantiate();
        it.SetActive(true);
        return it.Need<T>();
    }
}

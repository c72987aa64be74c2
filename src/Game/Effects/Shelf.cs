namespace Skirmora.Game;

/// <summary>
/// Objects of one kind, at work or switched off until they are needed again. The name of their container tells how many there are.
/// </summary>
internal sealed class Shelf<T>(string name) where T : Component
{
    private readonly GameObject container = new(name);

    public List<T> All { get; } = [];

    public void Enter(GameObject parent) => container.Enter(parent);

    /// <param name="name">When they aren't all the same.</param>
    public T? Idle(string? name = null)
    {
        All.RemoveAll(static it => !it.Exists());
        foreach (T it in All)
            if (!it.gameObject.ActiveSelf && (name is null || it.Name == name)) return it;
        return null;
    }

    public T Add(Template template, string? name = null) => Add(template.Instantiate(it =>
    {
        it.SetActive(false);
        it.Name = name ?? template.Name;
    }, container));

    public T Add(GameObject it)
    {
        it.SetActive(false);
        All.Add(it.Enter(container).Need<T>());
        container.Name = $"{name} {All.Count}";
        return All[^1];
    }
}

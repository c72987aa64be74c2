namespace Skirmora.Engine;

/// <summary>
/// A thing in a scene: a name, a place, and components that give it behaviour. A new one sleeps, and no hook runs,
/// until it enters the scene: through <see cref="Enter"/>, a parent that is awake, or a <see cref="Template"/>.
/// </summary>
public sealed class GameObject : EngineObject
{
    private readonly List<Component> components = [];
    private readonly List<GameObject> children = [];

    /// <param name="parts">Its components and its children, in any order.</param>
    public GameObject(params ReadOnlySpan<EngineObject> parts)
    {
        transform = new Transform(this);
        foreach (EngineObject part in parts)
            if (part is GameObject child) child.SetParent(this, keepPlace: false);
            else Add((Component)part);
    }

    public GameObject(string name, params ReadOnlySpan<EngineObject> parts) : this(parts) => Name = name;

    public Transform transform { get; }

    public string Tag { get; set; } = "";

    /// <summary>0 to 31; says who meets, sees and draws this object.</summary>
    public int Layer { get; set; }

    public GameObject? Parent { get; private set; }

    public IReadOnlyList<GameObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>The object and everything above it are switched on.</summary>
    public bool IsActive => ActiveSelf && (Parent is null || Parent.IsActive);

    /// <summary>The object has entered the scene.</summary>
    public bool IsAwake { get; private set; }

    /// <summary>Destroyed at the end of this frame; searches, layout and drawing already skip it.</summary>
    public bool IsLeaving => IsLeavingItself || Parent is { IsLeaving: true };

    internal bool IsLeavingItself { get; private set; }

    // Loops over these allocate nothing.
    internal List<Component> ComponentList => components;
    internal List<GameObject> ChildList => children;

    /// <summary>A root object that stays when the scene changes.</summary>
    public bool IsPersistent { get; private set; }

    public Scene? Scene { get; internal set; }

    public GameObject Root => Parent is null ? this : Parent.Root;

    public void SetActive(bool active)
    {
        if (ActiveSelf == active) return;
        ActiveSelf = active;
        if (IsAwake && (Parent is null || Parent.IsActive)) Life.Refresh(this);
    }

    /// <summary>Brings a new object into the scene: all its creation hooks run, then all enable hooks.</summary>
    public GameObject Enter(GameObject? parent = null)
    {
        if (parent is not null) SetParent(parent, keepPlace: false);
        if (!IsAwake) Wake();
        return this;
    }

    /// <summary>Puts the component on the object; when the object is awake, it wakes at once.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        components.Add(component);
        if (IsAwake) Life.Refresh(component);
        return component;
    }

    public void SetParent(GameObject? parent, bool keepPlace = true)
    {
        if (parent == Parent) return;
        for (GameObject? above = parent; above is not null; above = above.Parent)
            if (above == this) throw new ArgumentException($"{Name} can't stand below itself.");

        Vector3 position = transform.Position;
        Quaternion rotation = transform.Rotation;
        Vector3 scale = transform.Scale;
        if (Parent is not null) Parent.children.Remove(this);
        else if (IsAwake) Scenes.RemoveRoot(this);

        Parent?.TellChildrenChanged();
        Parent = parent;
        parent?.children.Add(this);
        parent?.TellChildrenChanged();
        transform.Moved();
        if (keepPlace) transform.Place(position, rotation, scale);

        if (IsAwake)
        {
            if (parent is null) Scenes.AddRoot(this, Scene);
            Life.Refresh(this);
        }
        else if (parent is { IsAwake: true }) Wake();
    }

    /// <summary>The place among its siblings; the interface draws later ones on top.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<GameObject> siblings = Siblings;
            if (!siblings.Remove(this)) return; // it isn't in the scene yet, or not any more
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.TellChildrenChanged();
        }
    }

    public void KeepAcrossScenes()
    {
        if (Parent is not null) throw new InvalidOperationException($"{Name} is no root object, so it goes with its parent.");
        IsPersistent = true;
    }

    /// <summary>Takes effect at the end of the frame, or of the frame in which the delay is over.</summary>
    public void Destroy(float delay = 0)
    {
        if (delay > 0) Life.DestroyLater(this, delay);
        else if (!IsLeavingItself)
        {
            IsLeavingItself = true;
            Parent?.TellChildrenChanged();
            Life.DestroyAtFrameEnd(this);
        }
    }

    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
            if (component is T found && !component.IsGone) return found;
        return null;
    }

    /// <summary>The component, where the object is known to have one.</summary>
    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name}.");

    /// <summary>On this object or the first one below it, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } found) return found;
        foreach (GameObject child in children)
            if (!child.IsLeavingItself && (includeInactive || child.ActiveSelf) && child.GetBelow<T>(includeInactive) is { } below)
                return below;
        return null;
    }

    /// <summary>On this object or the nearest one above it.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>All on this object and below it, depth first.</summary>
    public List<T> AllBelow<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, includeInactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        foreach (Component component in components)
            if (component is T match && !component.IsGone) found.Add(match);
        foreach (GameObject child in children)
            if (!child.IsLeavingItself && (includeInactive || child.ActiveSelf)) child.Collect(found, includeInactive);
    }

    internal void Remove(Component component) => components.Remove(component);

    /// <summary>Takes a destroyed object out of the tree.</summary>
    internal void Detach()
    {
        if (Parent is not null) Parent.children.Remove(this);
        else Scenes.RemoveRoot(this);
        IsAwake = false;
    }

    private List<GameObject> Siblings => Parent?.children ?? Scenes.RootList;

    private void TellChildrenChanged()
    {
        foreach (Component component in components) component.OnChildrenChanged();
    }

    private void Wake()
    {
        if (Parent is null) Scenes.AddRoot(this, Scene ?? Scenes.Active);
        MarkAwake(Parent?.Scene ?? Scene);
        Life.Refresh(this);
    }

    private void MarkAwake(Scene? scene)
    {
        IsAwake = true;
        Scene = scene;
        foreach (GameObject child in children) child.MarkAwake(scene);
    }
}

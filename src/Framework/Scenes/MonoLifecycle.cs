namespace Quillmark;

/// <summary>
/// Moments in the life of a component. Bodies here pass through each other and know no plane of their own, so of contacts
/// only the triggers in space occur.
/// </summary>
[Flags]
public enum MonoLifecycle
{
    Awake = 1,
    OnEnable = 2,
    Start = 4,
    OnDisable = 8,
    OnDestroy = 16,
    Update = 32,
    LateUpdate = 64,
    FixedUpdate = 128,
    OnTriggerEnter3D = 256,
    OnTriggerStay3D = 512,
    OnTriggerExit3D = 1024,
    OnCollisionEnter3D = 2048,
    OnCollisionStay3D = 4096,
    OnCollisionExit3D = 8192,
    OnTriggerEnter2D = 16384,
    OnTriggerStay2D = 32768,
    OnTriggerExit2D = 65536,
    OnCollisionEnter2D = 131072,
    OnCollisionStay2D = 262144,
    OnCollisionExit2D = 524288,
}

/// <summary>Does its one thing at the moments that its template chose.</summary>
public abstract class AbstractMonoLifecycleInvoker : Component
{
    /// <summary>Who counts in trigger moments; empty lets everybody in.</summary>
    public string validTag = "";
    public int validLayer;

    public abstract MonoLifecycle MonoEventName { get; }

    /// <summary>Acts at exactly one kind of contact.</summary>
    public bool UsePhysicalMonoEvent =>
        MonoEventName >= MonoLifecycle.OnTriggerEnter3D && BitOperations.IsPow2((int)MonoEventName);

    /// <param name="invoker">The object of this component.</param>
    /// <param name="entryPoint">Who entered, stayed or left; otherwise the same object.</param>
    public abstract void Invoke(GameObject invoker, GameObject entryPoint);

    public void Invoke() => Invoke(gameObject, gameObject);

    protected override void OnCreate() => InvokeAt(MonoLifecycle.Awake);

    /// <summary>The first time waits for the start, when all other components are there.</summary>
    protected override void OnEnable()
    {
        if (IsStarted) InvokeAt(MonoLifecycle.OnEnable);
    }

    protected override void OnStart() => InvokeAt(MonoLifecycle.Start | MonoLifecycle.OnEnable);

    protected override void OnDisable() => InvokeAt(MonoLifecycle.OnDisable);

    protected override void OnDestroy() => InvokeAt(MonoLifecycle.OnDestroy);

    protected override void OnFrame() => InvokeAt(MonoLifecycle.Update);

    protected override void OnLateFrame() => InvokeAt(MonoLifecycle.LateUpdate);

    protected override void OnPhysicsStep() => InvokeAt(MonoLifecycle.FixedUpdate);

    protected override void OnTriggerEnter(Collider other) => InvokeAt(MonoLifecycle.OnTriggerEnter3D, other);

    protected override void OnTriggerStay(Collider other) => InvokeAt(MonoLifecycle.OnTriggerStay3D, other);

    protected override void OnTriggerExit(Collider other) => InvokeAt(MonoLifecycle.OnTriggerExit3D, other);

    private void InvokeAt(MonoLifecycle moments)
    {
        if ((MonoEventName & moments) != 0) Invoke();
    }

    private void InvokeAt(MonoLifecycle moment, Collider other)
    {
        if ((MonoEventName & moment) == 0) return;

        GameObject it = other.gameObject;
        bool isValid = (validTag == "" || it.Tag == validTag) && (validLayer == 0 || (validLayer & 1 << it.Layer) != 0);
        if (isValid) Invoke(gameObject, it);
    }
}

/// <summary>Brings a copy of a template into the scene.</summary>
public sealed class InstantiateThis : AbstractMonoLifecycleInvoker
{
    public required Template prefab;
    public GameObject? parent;

    /// <summary>The template's place is one in the world, not in the parent.</summary>
    public bool instantiateInWorldSpace = true;
    public MonoLifecycle monoEventName;

    public override MonoLifecycle MonoEventName => monoEventName;

    public override void Invoke(GameObject invoker, GameObject entryPoint) =>
        prefab.Instantiate(it => it.SetParent(parent, keepPlace: instantiateInWorldSpace));
}

public sealed class DestroyMe : AbstractMonoLifecycleInvoker
{
    public MonoLifecycle monoEventName;

    public override MonoLifecycle MonoEventName => monoEventName;

    public override void Invoke(GameObject invoker, GameObject entryPoint) => gameObject.Destroy();
}

/// <summary>Follows a number that a slider, a button or an animation sets.</summary>
public abstract class AbstractMonoStepper : Component
{
    private bool isInitialized;

    public void UpdateStep(int step)
    {
        if (!isInitialized) OnInitialize();
        isInitialized = true;
        OnUpdateStep(step);
    }

    /// <summary>Before the first step.</summary>
    protected abstract void OnInitialize();

    protected abstract void OnUpdateStep(int step);
}

/// <summary>Shows one of the object's children, another one each time it is enabled.</summary>
public sealed class PickRandomChild : Component
{
    /// <summary>The others are destroyed instead of hidden.</summary>
    public bool isOneshot = true;

    protected override void OnEnable()
    {
        GameObject[] children = [.. gameObject.Children.Where(static it => !it.IsLeaving)];
        if (children.Length == 0) return;

        GameObject picked = children.PickItem();
        picked.SetActive(true);
        foreach (GameObject child in children)
            if (child == picked) continue;
            else if (isOneshot) child.Destroy();
            else child.SetActive(false);
    }
}

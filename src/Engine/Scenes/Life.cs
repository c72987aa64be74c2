/*
 * Takes components through creation, enabling, first start, disabling and destruction. Refresh
 * compares the switches with IsCreated and IsLive and runs only the hooks still due; Enable then
 * queues a component in Starts, or in the per-frame lists if it has started before. Destroy
 * requests wait in two lists until DestroyMarked carries them out. Hooks may call back into this
 * class, so IsCreated and IsLive change before their hook runs, and loops over components use
 * borrowed copies.
 */
namespace Skirmora.Engine;

/// <summary>Runs the hooks of an object's life, in their order and one by one, whatever any of them throws.</summary>
internal static class Life
{
    private static readonly List<GameObject> leaving = [];
    private static readonly List<(GameObject gameObject, double time)> leavingLater = [];
    private static readonly Stack<List<Component>> spareLists = [];

    internal static readonly TickList Starts = new(component =>
    {
        component.IsStarted = true;
        component.OnStart();
        // Only after OnStart, so that no per-frame hook comes before it.
        Subscribe(component);
    });

    internal static readonly TickList PhysicsSteps = new(component => component.OnPhysicsStep());
    internal static readonly TickList Frames = new(component => component.OnFrame());
    internal static readonly TickList LateFrames = new(component => component.OnLateFrame());

    /// <summary>Brings everything on and below the object in line with its switches: creations first, then enables.</summary>
    public static void Refresh(GameObject it)
    {
        if (!it.IsActive) { DisableAll(it); return; }

        List<Component> all = ListBelow(it, withLeaving: false);
        foreach (Component component in all) Create(component);
        foreach (Component component in all) Refresh(component);
        PutBack(all);
    }

    public static void Refresh(Component it)
    {
        bool shouldLive = it.gameObject is { IsAwake: true, IsActive: true } && !it.IsGone;
        if (shouldLive) Create(it);
        // Asked again, since OnCreate may have switched the component or its object off; one that
        // never went live then gets no OnDisable.
        if (shouldLive && it.Enabled && it.gameObject.IsActive) Enable(it);
        else Disable(it);
    }

    public static void DestroyAtFrameEnd(GameObject it) => leaving.Add(it);

    public static void DestroyLater(GameObject it, float delay) => leavingLater.Add((it, Time.Now + delay));

    /// <summary>The end of a frame: what was marked goes, and so does what its hooks mark on their way out.</summary>
    public static void DestroyMarked()
    {
        // Backwards, so that a removal shifts only entries already seen. Destroy without a delay
        // adds to the other list, which is emptied below in the same call.
        for (int i = leavingLater.Count - 1; i >= 0; i--)
            if (leavingLater[i].time <= Time.Now)
            {
                leavingLater[i].gameObject.Destroy();
                leavingLater.RemoveAt(i);
            }

        // Count is read anew each round, because OnDisable and OnDestroy may mark further objects.
        for (int i = 0; i < leaving.Count; i++) DestroyNow(leaving[i]);
        leaving.Clear();
    }

    public static void DestroyNow(GameObject it)
    {
        // A child marked as well as its parent may already have gone with it.
        if (it.IsGone) return;

        List<Component> all = ListBelow(it, withLeaving: true);
        foreach (Component component in all) Disable(component);
        foreach (Component component in all) Finish(component);
        PutBack(all);
        // Only the top object is unhooked; its children stay attached to it, so MarkGone still
        // reaches them.
        it.Detach();
        MarkGone(it);
    }

    /// <summary>Takes one component off its object at once.</summary>
    public static void Remove(Component it)
    {
        Finish(it);
        it.gameObject.Remove(it);
    }

    private static void Finish(Component it)
    {
        if (it.IsGone) return;
        Disable(it); // again, if somebody switched it on while he was disabled himself
        if (it.IsCreated)
            try { it.OnDestroy(); }
            catch (Exception error) { Log.Exception(error, it); }
        // Set after OnDestroy, so that Get still finds the component while the hook runs.
        it.IsGone = true;
    }

    private static void MarkGone(GameObject it)
    {
        it.IsGone = true;
        foreach (GameObject child in it.ChildList) MarkGone(child);
    }

    private static void Create(Component it)
    {
        // An earlier creation hook in the same pass may have switched this object off; creation
        // then waits for a later Refresh.
        if (it.IsCreated || it.IsGone || !it.gameObject.IsActive) return;
        it.IsCreated = true;
        try { it.OnCreate(); }
        catch (Exception error) { Log.Exception(error, it); }
    }

    private static void Enable(Component it)
    {
        if (it.IsLive) return;
        it.IsLive = true;
        try { it.OnEnable(); }
        catch (Exception error) { Log.Exception(error, it); }

        // If OnEnable switched the component off, Disable has already cleared the lists, and
        // adding it now would leave a disabled component in them.
        if (!it.IsLive) return;
        if (it.IsStarted) Subscribe(it);
        else Starts.Add(it);
    }

    private static void Disable(Component it)
    {
        if (!it.IsLive)
        {
            // Routines may run from the creation hook on, so a component that isn't live can still
            // have some.
            it.StopAllRoutines();
            return;
        }
        it.IsLive = false;
        Starts.Remove(it);
        PhysicsSteps.Remove(it);
        Frames.Remove(it);
        LateFrames.Remove(it);
        try { it.OnDisable(); }
        catch (Exception error) { Log.Exception(error, it); }
        it.StopAllRoutines();
    }

    private static void DisableAll(GameObject it)
    {
        List<Component> all = ListBelow(it, withLeaving: true);
        foreach (Component component in all) Disable(component);
        PutBack(all);
    }

    /// <summary>Whoever is there now, whatever the hooks do meanwhile. The list is lent.</summary>
    private static List<Component> ListBelow(GameObject it, bool withLeaving)
    {
        // Hooks can start a nested pass, so each pass takes its own list and returns it when its
        // loops are done.
        List<Component> all = spareLists.TryPop(out List<Component>? spare) ? spare : [];
        if (withLeaving) CollectWithLeaving(it, all);
        else it.Collect(all, includeInactive: false);
        return all;
    }

    private static void CollectWithLeaving(GameObject it, List<Component> all)
    {
        all.AddRange(it.ComponentList);
        foreach (GameObject child in it.ChildList) CollectWithLeaving(child, all);
    }

    private static void PutBack(List<Component> all)
    {
        all.Clear();
        spareLists.Push(all);
    }

    private static void Subscribe(Component it)
    {
        if (!it.IsLive) return;
        if ((it.Hooks & Hooks.PhysicsStep) != 0) PhysicsSteps.Add(it);
        if ((it.Hooks & Hooks.Frame) != 0) Frames.Add(it);
        if ((it.Hooks & Hooks.LateFrame) != 0) LateFrames.Add(it);
    }
}

namespace Skirmora.Services;

/// <summary>Brings what the players of a room share into this client's scene.</summary>
public sealed class SceneSync : ISceneCallbacks, IConnectionCallbacks
{
    private readonly SharedScene shared;
    private readonly Dictionary<NetworkObject, GameObject> objects = [];
    private int expected = -1;

    public SceneSync(RealtimeClient client)
    {
        shared = client.Scene;
        Scenes.Loaded += OnLoaded;
    }

    /// <summary>This client's copy.</summary>
    public GameObject? Find(NetworkObject? it) => it is null ? null : objects.GetValueOrDefault(it);

    void IConnectionCallbacks.OnDisconnected(DisconnectCause cause) => objects.Clear();

    void ISceneCallbacks.OnSceneChanged(int buildIndex)
    {
        objects.Clear();
        expected = buildIndex;
        Scenes.Load(buildIndex);
    }

    void ISceneCallbacks.OnObjectCreated(NetworkObject it, Vector3 position, Quaternion rotation)
    {
        // Others may send any name, but a window is nothing to share.
        if (Assets.Load<Template>(it.Template ?? "") is not { } template
            || template.Sample.GetBelow<ObjectPhotonView>(includeInactive: true) is null)
        {
            Log.Warning($"{it.Owner} created {it.Template}, which is nothing that players share.");
            return;
        }
        ObjectPhotonView? view = null;
        template.Instantiate(copy =>
        {
            copy.transform.Place(position, rotation);
            view = copy.GetBelow<ObjectPhotonView>(includeInactive: true)!;
            view.Network = it;
            objects[it] = copy;
        });
        view!.BeginIfMine();
    }

    void ISceneCallbacks.OnObjectDestroyed(NetworkObject it)
    {
        if (objects.Remove(it, out GameObject? copy) && copy.Exists()) copy.Destroy();
    }

    void ISceneCallbacks.OnRemoteCall(NetworkObject target, string name, object?[] arguments) =>
        OnlineService.Language.Receive(name, arguments);

    private void OnLoaded(Scene scene, SceneLoadMode mode)
    {
        if (scene.BuildIndex != expected) return;
        expected = -1;
        shared.ReportReady();
    }
}

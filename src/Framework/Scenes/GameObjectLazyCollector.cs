namespace Quillmark;

/// <summary>Deals with objects a moment later, when whoever still works with them has finished.</summary>
public sealed class GameObjectLazyCollector : Component
{
    private const float DisposeDelay = .01f;

    private static GameObjectLazyCollector? instance;

    public static bool IsInitialized => instance.Exists();

    /// <summary>The one of this scene.</summary>
    public static GameObjectLazyCollector Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            instance = new();
            new GameObject($"_TMP_{nameof(GameObjectLazyCollector)}_", instance).Enter();
            return instance;
        }
    }

    public void Enqueue(GameObject gameObject, Action<GameObject> collect) => StartRoutine(Routine(gameObject, collect));

    /// <summary>Never in the same frame, however long that is.</summary>
    private static IEnumerator Routine(GameObject gameObject, Action<GameObject> collect)
    {
        float timer = 0;
        do
        {
            timer += Time.Delta;
            for (long frame = Time.Frame; frame == Time.Frame;) yield return null;
        } while (timer < DisposeDelay);
        collect(gameObject);
    }
}

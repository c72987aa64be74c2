namespace Quillmark;

/// <summary>Deals with objects a moment later, when whoever still works with them has finished.</summary>
public sealed class GameObjectLazyCollector : Component
{
    private const float DisposeDelay = .01f;

    /// <summary>The one of this scene.</summary>
    public static GameObjectLazyCollector Instance
    {
        get
        {
            if (field.Exists()) return field;
            field = new();
            new GameObject($"_TMP_{nameof(GameObjectLazyCollector)}_", field).Enter();
            return field;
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

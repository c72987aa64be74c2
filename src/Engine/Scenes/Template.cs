namespace Skirmora.Engine;

/// <summary>Builds copies of one kind of object. The function builds a sleeping object, so no hook runs inside it.</summary>
public sealed class Template : Asset
{
    private readonly Func<GameObject> build;
    private GameObject? sample;

    public Template(string name, Func<GameObject> build)
    {
        this.build = build;
        Name = name;
        Assets.Register(this);
    }

    /// <summary>A copy that never wakes, to read what was authored.</summary>
    public GameObject Sample => sample ??= Build();

    public GameObject Instantiate(GameObject? parent = null) => Build().Enter(parent);

    public GameObject Instantiate(Vector3 position, Quaternion rotation, GameObject? parent = null) =>
        Instantiate(it => it.transform.Place(position, rotation), parent);

    /// <param name="prepare">Sees the finished object before any of its hooks runs.</param>
    public GameObject Instantiate(Action<GameObject> prepare, GameObject? parent = null)
    {
        GameObject it = Build();
        prepare(it);
        return it.Enter(parent);
    }

    /// <summary>A copy that still sleeps, for a template that differs only a little.</summary>
    public GameObject Build()
    {
        GameObject it = build();
        it.Name = Name;
        return it;
    }
}

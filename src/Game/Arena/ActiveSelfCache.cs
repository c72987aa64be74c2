namespace Skirmora.Game;

/// <summary>While its object is active it stands in a group, which others count without searching the scene.</summary>
public sealed class ActiveSelfCache : Component
{
    private static readonly Dictionary<int, List<GameObject>> groups = [];

    public int group;

    public static IReadOnlyList<GameObject> GetGroupGameObjects(int group) => groups.GetValueOrDefault(group) ?? [];

    public static int CountOf(int group) => GetGroupGameObjects(group).Count;

    /// <summary>Who is out of the game may still be there to look at.</summary>
    public void Unregister() => groups.GetValueOrDefault(group)?.Remove(gameObject);

    protected override void OnEnable()
    {
        if (!groups.TryGetValue(group, out List<GameObject>? members)) groups.Add(group, members = []);
        members.Add(gameObject);
    }

    protected override void OnDisable() => Unregister();
}

/// <summary>Says who may set off a trap, a door or a scene.</summary>
public abstract class AbstractGameObjectValidator : Asset
{
    public abstract bool Validate(GameObject it);
}

/// <summary>The local player's character, or every other one.</summary>
public sealed class LocalPlayerValidator : AbstractGameObjectValidator
{
    public bool isLocalPlayer = true;

    public override bool Validate(GameObject it) =>
        it.GetAbove<CharacterComponentHub>()?.Control.IsMyPlayer == isLocalPlayer;
}

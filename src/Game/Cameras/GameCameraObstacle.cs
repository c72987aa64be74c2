namespace Skirmora.Game;

/// <summary>
/// The space that something tall hides from the camera. While somebody stands there, the thing gives way: it is drawn as its
/// alternates.
/// </summary>
public sealed class GameCameraObstacle : Component
{
    public int targetLayer = Layer.Humanoid.ToLayerMask();

    /// <summary>Whom it gives way to; empty means everybody on those layers.</summary>
    public string[] targetTags = [];

    public Renderer[] renderers = [], alternates = [];

    /// <summary>Whom it counts. Whoever is taken out of the match no longer tells who he was.</summary>
    private readonly List<Collider> behind = [];
    private bool isForMeAlone;

    static GameCameraObstacle() => Contacts.Limit((int)Layer.ObstacleWatcher, Layer.Humanoid.ToLayerMask());

    /// <summary>How many stand there.</summary>
    public int CollisionStack
    {
        get;
        set
        {
            bool gaveWay = field > 0, givesWay = value > 0;
            field = value;
            if (gaveWay != givesWay) SetVisibility(!givesWay);
        }
    }

    /// <summary>Takes all that can be seen of the thing.</summary>
    public void Validate() =>
        renderers = [.. (gameObject.Parent ?? gameObject).AllBelow<Renderer>().Where(it => it.gameObject.IsLayer(Layer.Obstacle))];

    /// <summary>
    /// The camera never turns, so what it can't see doesn't either. A zombie would learn from it that somebody hides there: to him, it
    /// gives way only for himself.
    /// </summary>
    protected override void OnCreate()
    {
        transform.Rotation = Quaternion.Identity;
        isForMeAlone = DataHub.IsInitialized && DataHub.Account.ActiveCharacter.Data.profile.race.IsZombieRace;
    }

    protected override void OnEnable()
    {
        CollisionStack = 0;
        SetVisibility(true);
    }

    protected override void OnDisable()
    {
        behind.Clear();
        CollisionStack = 0;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Concerns(other)) return;
        behind.Add(other);
        CollisionStack++;
    }

    /// <summary>Who was there before it was switched on has never been counted.</summary>
    protected override void OnTriggerExit(Collider other)
    {
        if (behind.Remove(other)) StartRoutine(LetGo(other.GetCharacter()));
    }

    /// <summary>When the player falls or cheers, only his collider leaves.</summary>
    private IEnumerator LetGo(CharacterControl? who)
    {
        while (who.Exists() && who is { IsMyPlayer: true, State: > State.Alive }) yield return null;
        CollisionStack--;
    }

    private bool Concerns(Collider it) => Enabled && renderers.Length > 0 && (targetLayer >> it.gameObject.Layer & 1) != 0
        && (targetTags.Length == 0 || targetTags.Contains(it.gameObject.Tag))
        && (!isForMeAlone || it.GetCharacter() is { IsMyPlayer: true });

    private void SetVisibility(bool isWhole)
    {
        foreach (Renderer it in renderers) it.Enabled = isWhole;
        foreach (Renderer it in alternates) it.Enabled = !isWhole;
    }
}

/// <summary>What a parameter is to be while somebody is inside, for content that reads it.</summary>
public sealed class GameCameraCollider : Component
{
    public string[] targetTags = [];
    public string targetParamName = "";
    public float targetParamValueOnEnter, targetParamValueOnExit;
}

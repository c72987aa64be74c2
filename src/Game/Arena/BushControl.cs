namespace Skirmora.Game;

/// <summary>
/// Hides whoever stands in it from those outside. Each client decides for its own player, who sees through the leaves from
/// within.
/// </summary>
public sealed class BushControl : AbstractGameEventBaseComponent
{
    private const int InTheOpen = 0, Hidden = 1, InSight = 2;

    private static readonly List<BushControl> all = [];

    public required BushData data;

    /// <summary>In the order in which they came, without the local player.</summary>
    private readonly List<CharacterControl> characterList = [];
    private CharacterControl? player;

    public BushPhotonView PhotonView => field ??= gameObject.Need<BushPhotonView>();

    public bool IsActive { get => PhotonView.IsActive; set => PhotonView.IsActive = value; }

    /// <summary>The local player's own character is.</summary>
    public bool IsPlayerInside => player is not null;

    private MeshRenderer[] Leaves => field ??= [.. gameObject.AllBelow<MeshRenderer>(includeInactive: true)];

    protected override void OnCreate() => gameObject.SetParent(Containers.Bushes);

    protected override void OnEnable()
    {
        all.Add(this);
        base.OnEnable();
    }

    /// <summary>Whoever was away for a moment gets it anew, and somebody may have come out of it meanwhile.</summary>
    protected override void OnDisable()
    {
        all.Remove(this);
        base.OnDisable();
        foreach (CharacterControl? it in (CharacterControl?[])[player, .. characterList])
            if (it is { IsActiveAndEnabled: true }) it.StartRoutine(TellSoon(it));
    }

    protected override void OnTriggerEnter(Collider other) => OnTriggerStay(other);

    /// <summary>Somebody may have come alive only after he came in.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (other.GetCharacter() is not { } it) return;
        if (Holds(it)) Tell(it);
        else if (it.IsMyPlayer) SetPlayer(it, it);
        else
        {
            characterList.Add(it);
            Tell(it);
        }
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.GetCharacter() is not { } it || !Holds(it)) return;
        if (it.IsMyPlayer) SetPlayer(it, null);
        else
        {
            characterList.Remove(it);
            Tell(it);
        }
    }

    private void SetPlayer(CharacterControl who, CharacterControl? inside)
    {
        player = inside;
        foreach (MeshRenderer it in Leaves) it.isSeeThrough = IsPlayerInside;
        characterList.RemoveAll(static it => !it.Exists());
        Tell(who);
        for (int i = 0; i < characterList.Count; i++) Tell(characterList[i]);
    }

    private IEnumerator TellSoon(CharacterControl it)
    {
        yield return PhysicsStep.Next; // until then, the new one doesn't know who is inside
        Tell(it);
    }

    private bool Holds(CharacterControl it) => it == player || characterList.Contains(it);

    /// <summary>Bushes overlap, so all of them are asked. Whoever stays where he is hears nothing new.</summary>
    private void Tell(CharacterControl it)
    {
        int state = InTheOpen;
        foreach (BushControl bush in all)
            if (bush.Holds(it)) state = Math.Max(state, bush.IsPlayerInside ? InSight : Hidden);
        if (it.Exists() && it.IsAlive && state != it.Components.Renderer.BushIndex)
            BroadcastGameEvent(new IngameCharacterBushSet(it, state));
    }
}

/// <summary>What every client knows about a bush.</summary>
public sealed class BushPhotonView : ObjectPhotonView
{
    public bool IsActive { get => Int00 > 0; set => Int00 = value ? 1 : 0; }

    protected override void Begin() => IsActive = true;
}

/// <summary>A place to hide.</summary>
public sealed class BushData : Asset, IStringIdentity
{
    public Template playModel = null!;

    public string ID => Name;
}

public sealed class BushSettings : AbstractDataHubAssetSettings<BushSettings, BushData>;

namespace Skirmora.Game;

/// <summary>
/// Hides whoever stands in it from those outside. Each client decides for its own player, who sees through the leaves from
/// within.
/// </summary>
public sealed class BushControl : AbstractGameEventBaseComponent
{
    private const int InTheOpen = 0, Hidden = 1, InSight = 2;

    private readonly List<CharacterControl> others = [];
    private bool isPlayerInside;

    private MeshRenderer[] Leaves => field ??= [.. gameObject.AllBelow<MeshRenderer>(includeInactive: true)];

    /// <summary>Bushes overlap. What another one says of somebody who is in here too may be too little.</summary>
    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterBushSet>(
        it => it.stateIndex < (isPlayerInside ? InSight : Hidden) && Forget(it.control));

    protected override void OnTriggerEnter(Collider other) => OnTriggerStay(other);

    /// <summary>Whoever isn't known yet has come, or was forgotten.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (other.GetCharacter() is not { } it) return;
        if (it.IsMyPlayer)
        {
            if (!isPlayerInside) SetPlayer(it, isInside: true);
        }
        else if (!others.Contains(it))
        {
            others.Add(it);
            Tell(it, isPlayerInside ? InSight : Hidden);
        }
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.GetCharacter() is not { } it) return;
        if (!it.IsMyPlayer)
        {
            if (others.Remove(it)) Tell(it, InTheOpen);
        }
        else SetPlayer(it, isInside: false);
    }

    private void SetPlayer(CharacterControl player, bool isInside)
    {
        isPlayerInside = isInside;
        foreach (MeshRenderer it in Leaves) it.isSeeThrough = isInside;
        others.RemoveAll(static it => !it.Exists());
        Tell(player, isInside ? InSight : InTheOpen);
        for (int i = others.Count - 1; i >= 0; i--) Tell(others[i], isInside ? InSight : Hidden);
    }

    /// <summary>The next physics step finds them again, and tells everybody.</summary>
    private bool Forget(CharacterControl it)
    {
        if (!it.IsMyPlayer) return others.Remove(it);
        bool wasInside = isPlayerInside;
        isPlayerInside = false;
        return wasInside;
    }

    private void Tell(CharacterControl it, int state)
    {
        if (it.Exists()) BroadcastGameEvent(new IngameCharacterBushSet(it, state));
    }
}

public sealed class BushPhotonView : ObjectPhotonView;

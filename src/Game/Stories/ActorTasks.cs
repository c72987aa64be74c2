namespace Skirmora.Game;

/// <summary>Where somebody appears.</summary>
public abstract class SpawnTask : ActionTask
{
    public PositionReferenceMethod referenceMethod;
    public Variable<GameObject> pivot = new();
    public string hierarchyPath = "", gameObjectName = "";

    protected Vector3 PlaceOr(Vector3 position) => referenceMethod.ToPosition(pivot.Value, hierarchyPath, gameObjectName, position);

    protected Quaternion TurnOr(Quaternion rotation) => referenceMethod.ToRotation(pivot.Value, hierarchyPath, gameObjectName, rotation);

    protected abstract bool Spawn();

    protected sealed override BehaviourStatus OnUpdate() => Spawn() ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>Brings in one of the computer's characters. Only the room's master can.</summary>
public sealed class CreateBot : SpawnTask
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public required List<CharacterData> availableCharacterData;
    public Variable<GameObject> saveAs = new();

    /// <summary>Keeps those together who come together, for tasks that ask about all of them.</summary>
    public Variable<GameObject> parent = new();

    protected override bool Spawn()
    {
        CharacterControl? it = Manager_Game.I.Characters.InstantiateSceneObject(
            availableCharacterData.PickItem().enumFlag, PlaceOr(position), TurnOr(rotation));
        if (it is null) return false;
        if (parent.Value is { } group) it.gameObject.SetParent(group);
        saveAs.Value = it.gameObject;
        return true;
    }
}

/// <summary>Brings in the player's character, unless there is one.</summary>
public sealed class SpawnPlayerCharacter : SpawnTask
{
    protected override bool Spawn()
    {
        if (Manager_Game.I.Characters.MyCharacter is not null) return true;
        GameModeData mode = DataHub.Account.ActiveGameMode.Data;
        Vector3 place = PlaceOr(mode.PlayerGenPosition() ?? ProjectUtilities.Game.RandomPosition());
        return Manager_Game.I.Characters.Instantiate(place, TurnOr(mode.PlayerGenRotation())) is not null;
    }
}

/// <summary>Waits until somebody of that name is there.</summary>
public sealed class FindCharacter : StoryTask
{
    public CharacterReferenceMethod referenceMethod;
    public Variable<GameObject> gameObject = new();
    public string hierarchyPath = "", gameObjectName = "";
    public required Variable<GameObject> saveAs;

    protected override bool Do()
    {
        CharacterControl? found = CharacterOf(referenceMethod.ToGameObject(gameObject.Value, hierarchyPath, gameObjectName));
        if (found is null) return false;
        saveAs.Value = found.gameObject;
        return true;
    }
}

/// <summary>Does something with a character, and fails where there is none.</summary>
public abstract class CharacterTask : ActionTask
{
    public required Variable<GameObject> target;

    protected abstract BehaviourStatus Do(CharacterControl it);

    protected sealed override BehaviourStatus OnUpdate()
    {
        if (target.Value.Exists() && target.Value.GetAbove<CharacterComponentHub>() is { Control: var found })
            return found.State < State.Alive ? BehaviourStatus.Running : Do(found); // whoever has only just come hears nothing yet
        Log.Warning($"{GetType().Name} found nobody.", Tree);
        return BehaviourStatus.Failure;
    }
}

/// <summary>Shows somebody to zombies and on the map, for three seconds at least.</summary>
public sealed class RevealCharacter : CharacterTask
{
    public float duration;

    protected override BehaviourStatus Do(CharacterControl it)
    {
        GameEvent.Broadcast(new IngameCharacterIdentify(it.ViewID, Math.Max(duration, 3)));
        return BehaviourStatus.Success;
    }
}

/// <summary>Changes whom somebody goes for.</summary>
public sealed class SetCharacterTargetingMatrix : CharacterTask
{
    public required CharacterTargetingData matrix;

    protected override BehaviourStatus Do(CharacterControl it)
    {
        it.TargetingData = matrix;
        return BehaviourStatus.Success;
    }
}

public sealed class WarpCharacterPosition : CharacterTask
{
    public required Variable<GameObject> destination;
    public bool rotateTarget;

    protected override BehaviourStatus Do(CharacterControl it)
    {
        if (!destination.Value.Exists()) return BehaviourStatus.Failure;
        Transform there = destination.Value.transform;
        it.Components.NavMesh.Warp(there.Position);
        if (rotateTarget) it.transform.Rotation = there.Rotation;
        return BehaviourStatus.Success;
    }
}

public sealed class PlayCharacterAnimation : CharacterTask
{
    private const float End = .9f;

    public int layerIndex;
    public required string stateName;

    /// <summary>Seconds from what it does now into the new state.</summary>
    public float transitTime = .25f;
    public bool waitUntilFinish;

    private bool isUnderWay;

    protected override void OnStart() => isUnderWay = false;

    protected override BehaviourStatus Do(CharacterControl it)
    {
        Animator body = it.Components.Animator.Animator;
        if (!isUnderWay) body.CrossFade(stateName, Math.Max(transitTime, 0), layerIndex);
        isUnderWay = true;
        return !waitUntilFinish || body.GetState(layerIndex) is { NormalizedTime: >= End } state && state.Name == stateName
            ? BehaviourStatus.Success
            : BehaviourStatus.Running;
    }
}

/// <summary>Takes somebody out of everybody's hands, or gives him back. Without anybody it waits.</summary>
public sealed class ToggleCharacterCinematic : StoryTask
{
    public bool targetIsPlayerCharacter, value;
    public Variable<GameObject> target = new();

    protected override bool Do()
    {
        CharacterControl? it = targetIsPlayerCharacter ? Manager_Game.I.Characters.MyCharacter : CharacterOf(target.Value);
        if (it is null or { State: < State.Alive }) return false; // the mode has its say when he comes alive
        it.Property.State.IsCinematic = value;
        return true;
    }
}

public sealed class ToggleCharacterGroupCinematicAction : StoryTask
{
    public required Variable<GameObject> parent;
    public bool value;

    protected override bool Do()
    {
        foreach (CharacterControl it in CharactersBelow(parent.Value)) it.Property.State.IsCinematic = value;
        return true;
    }
}

/// <summary>Waits until nobody is left of those who stood there when it began.</summary>
public sealed class WaitCharacterGroupDefeatAction : StoryTask
{
    public required Variable<GameObject> parent;

    private Pilot[] group = [];

    protected override void OnStart() => group = [.. CharactersBelow(parent.Value).Select(static it => it.Property.Pilot).OfType<Pilot>()];

    // Whoever has only just come isn't alive yet, and counts.
    protected override bool Do() => !Manager_Game.I.Characters.Exists(it => it.State <= State.Alive && group.Contains(it.Property.Pilot));
}

/// <summary>Lets the player use a control or not, on the screen and with any other device.</summary>
public sealed class TogglePlayerInput : StoryTask
{
    /// <summary>Empty means every control.</summary>
    public string actionID = "";
    public bool value = true, alsoSetVisibility, alsoSetCinematicFlag;

    /// <summary>What the control then does to be noticed.</summary>
    public string pingTrigger = "";

    protected override bool Do()
    {
        CharacterControl? me = Manager_Game.I.Characters.MyCharacter;
        if (me is { State: < State.Alive }) return false; // he has no skills yet
        if (me is not null)
        {
            me.Behaviours.SetInteractableByActionID(actionID, value);
            if (alsoSetCinematicFlag) me.Property.State.IsCinematic = !value;
        }
        UIGamePadComponent.SetInteractableByActionID(actionID, value);
        if (alsoSetVisibility) UIGamePadComponent.SetVisibilityByActionID(actionID, value);
        UIGamePadComponent.PingByActionID(actionID, pingTrigger);
        return true;
    }
}

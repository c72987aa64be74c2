namespace Skirmora.Game;

/// <summary>Stands on a character's topmost object and knows its components, wherever below they are.</summary>
public sealed class CharacterComponentHub : ComponentHub
{
    public CharacterControl Control => field ??= Find<CharacterControl>();
    public CharacterPhotonView PhotonView => field ??= Find<CharacterPhotonView>();
    public CharacterAnimatorHelper Animator => field ??= Find<CharacterAnimatorHelper>();
    public CharacterRendererHelper Renderer => field ??= Find<CharacterRendererHelper>();
    public CharacterNavMeshHelper NavMesh => field ??= Find<CharacterNavMeshHelper>();
    public CharacterRigidbodyHelper Rigidbody => field ??= Find<CharacterRigidbodyHelper>();
    public CharacterNodeCanvasHelper NodeCanvas => field ??= Find<CharacterNodeCanvasHelper>();
    public CharacterScopeHelper Scope => field ??= Find<CharacterScopeHelper>();

    private T Find<T>() where T : class => gameObject.GetBelow<T>(includeInactive: true)
        ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name}.");
}

/// <summary>A component of a character.</summary>
public abstract class CharacterComponentAgent : ComponentAgent<CharacterComponentHub>
{
    public CharacterControl Control => Components.Control;
    public CharacterProperty Property => Control.Property;
}

/// <summary>Makes an object part of its character, and nothing more.</summary>
public sealed class _CharacterRendererHelper : CharacterComponentAgent;

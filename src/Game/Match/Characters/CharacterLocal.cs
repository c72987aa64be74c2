namespace Skirmora.Game.Match;

/// <summary>Whom a character has its eyes on. Every client judges for itself.</summary>
public sealed class CharacterLocal(CharacterControl owner) : CharacterPart(owner)
{
    private const float FocusDuration = 5;

    private static readonly Vector3 Chest = new(0, 1, 0);

    private float focusTimer;
    private bool isAimed;
    private Renderer_Targeter? targeter;

    /// <summary>Who attacked last. Nobody else takes the focus until that one has left off for some seconds.</summary>
    public CharacterControl? FocusedTarget
    {
        get;
        set
        {
            if (field is not null && value is not null && value != field) return;
            (field, focusTimer) = (value, FocusDuration);
        }
    }

    /// <summary>Whom the local player is about to strike: the nearest one, or the one aimed at.</summary>
    public CharacterControl? Target
    {
        get;
        set
        {
            field = value;
            if (targeter is not null) targeter.Target = value;
        }
    }

    /// <summary>The player aims: takes the one ahead, for as long as that one can be struck.</summary>
    public void SetTargetingOverride()
    {
        CharacterData data = Owner.data;
        Target = CharacterScope.FindForwardTarget(
            Owner, data.targetingRange, data.targetingAngle, Owner.TargetingData.avoidLayers);
        isAimed = Target is not null;
    }

    internal override void Initialize()
    {
        if (Owner.Property.Identity.IsMyPlayer) targeter = Owner.data.targeter?.Instantiate().Need<Renderer_Targeter>();
    }

    internal override void Update()
    {
        if (FocusedTarget is not null)
            if (focusTimer > 0 && FocusedTarget.Exists() && FocusedTarget.IsAlive) focusTimer -= Time.Delta;
            else FocusedTarget = null;

        if (!Owner.Property.Identity.IsMyPlayer) return;
        UpdateTarget();
        if (Camera.Main is { } camera) AimMouse(camera.WorldToViewport(Owner.transform.Position + Chest));
    }

    internal override void Deinitialize()
    {
        if (targeter.Exists()) targeter.gameObject.Destroy();
        targeter = null;
    }

    internal override void Disable() => Deinitialize();

    /// <summary>The mouse aims away from the character's place in the picture.</summary>
    private static void AimMouse(Vector3 place) => Input.AimFrom = new Vector2(place.X, 1 - place.Y) * Screen.Canvas;

    private void UpdateTarget()
    {
        (float range, float angle) = (Owner.data.targetingRange, Owner.data.targetingAngle);
        int layers = Owner.TargetingData.avoidLayers;
        if (isAimed && CharacterScope.IsTargetValid(Owner, Target, range, angle, layers)) return;
        Target = CharacterScope.FindNearestTarget(Owner, range, angle, layers);
        isAimed = false;
    }
}

namespace Skirmora.Game;

/// <summary>Whom a character has its eyes on. Every client judges for itself.</summary>
public sealed class CharacterLocal(CharacterControl owner) : CharacterPart(owner)
{
    private const float FocusDuration = 5;

    /// <summary>People point at bodies, not at feet.</summary>
    private const float ChestHeight = 0.8f;

    /// <summary>Degrees around an aim within which somebody is meant.</summary>
    internal const float AimAngle = 60;

    /// <summary>Whoever <see cref="CharacterScope.FindTargets"/> has found last, and nobody in the places after them.</summary>
    public CharacterControl?[] Targets { get; } = new CharacterControl?[10];

    private float focusTimer;

    /// <summary>What the local player sees on his target.</summary>
    public Renderer_Targeter? Targeter { get; set; }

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

    /// <summary>Whom one of the computer's characters goes for.</summary>
    public CharacterControl? Prey { get; set; }

    /// <summary>Whom the local player is about to strike: the nearest one, or the one aimed at.</summary>
    public CharacterControl? Target
    {
        get;
        set
        {
            field = value;
            if (Targeter is not null) Targeter.Target = value;
        }
    }

    /// <summary>The player has aimed at the target, and not just come near him.</summary>
    public bool IsAimed { get; private set; }

    /// <summary>The player aims: takes whom he sees ahead, for as long as that one can be struck, or leaves the target as it was.</summary>
    public void SetTargetingOverride()
    {
        CharacterData data = Owner.data;
        CharacterControl? ahead = CharacterScope.FindForwardTarget(
            Owner, data.targetingRange, MathF.Min(AimAngle, data.targetingAngle), Owner.TargetingData.avoidLayers);
        IsAimed = ahead is not null;
        Target = ahead ?? Target;
    }

    internal override void Initialize()
    {
        if (!Owner.IsMyPlayer) return;
        Targeter = Owner.data.targeter?.Instantiate().Need<Renderer_Targeter>();
        Input.MouseAim = AimOf;
        Owner.Components.Scope.Radius = MathF.Max(Owner.data.targetingRange, Owner.data.aggressiveRange);
    }

    internal override void Update()
    {
        if (FocusedTarget is not null)
            if (focusTimer > 0 && FocusedTarget.Exists() && FocusedTarget.IsAlive) focusTimer -= Time.Delta;
            else FocusedTarget = null;

        if (Owner.IsMyPlayer) UpdateTarget();
    }

    internal override void Deinitialize()
    {
        if (Targeter.Exists()) Targeter.gameObject.Destroy();
        Targeter = null;
        if (Input.MouseAim == AimOf) Input.MouseAim = null;
    }

    internal override void Disable() => Deinitialize();

    /// <summary>From the character to whatever the mouse points at, in metres.</summary>
    private Vector2 AimOf(Vector2 mouse)
    {
        if (Camera.Main is not { } camera) return default;
        Vector2 seen = mouse / Screen.Canvas;
        Vector3 way = camera.ViewportToWorld(new(seen.X, 1 - seen.Y), ChestHeight) - Owner.transform.Position;
        return new(way.X, -way.Z);
    }

    /// <summary>Each frame, and at once for whoever can't wait until the next.</summary>
    internal void UpdateTarget()
    {
        (float range, float angle) = (Owner.data.targetingRange, Owner.data.targetingAngle);
        int layers = Owner.TargetingData.avoidLayers;
        if (IsAimed && CharacterScope.IsTargetValid(Owner, Target, range, angle, layers) && Target.Components.Renderer.IsVisible) return;
        Target = CharacterScope.FindSeenTarget(Owner, range, angle, layers)
            ?? CharacterScope.FindNearestTarget(Owner, range, angle, layers);
        IsAimed = false;
    }
}

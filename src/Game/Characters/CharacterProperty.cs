namespace Skirmora.Game;

/// <summary>Who a character is, what has befallen it, and where this client sees it.</summary>
public sealed class CharacterProperty(CharacterControl owner) : CharacterPart(owner)
{
    private static readonly Vector3 nowhere = new(10000, 0, 0);

    public CharacterIdentity Identity { get; } = new(owner);

    public CharacterCondition State { get; } = new(owner);

    /// <summary>What all clients know of it.</summary>
    public CharacterPhotonView Network => Owner.Components.PhotonView;

    /// <summary>Whom it plays for, while it is in the scene.</summary>
    public Pilot? Pilot { get; private set; }

    /// <summary>This client lets its player see the character.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>Where it stands in the picture, from (0, 0) to (1, 1).</summary>
    public Vector3 ViewportPoint { get; private set; } = nowhere;

    public bool IsInCamera { get; private set; }

    /// <summary>Where its name hangs.</summary>
    public GameObject? HudPivot { get; internal set; }

    public Vector3 HudPivotViewportPoint { get; private set; } = nowhere;

    public bool HudPivotIsInCamera { get; private set; }

    /// <summary>Towards the next level. Every client counts for itself.</summary>
    public int Experience
    {
        get;
        set
        {
            int from = field;
            field = value;
            GameEvent.Broadcast(new IngameCharacterUpdateExp(Owner, from, value));
        }
    }

    internal void UpdateVisibility()
    {
        IsVisible = Owner.Components.Renderer.IsVisible;
        Camera? camera = Camera.Main;
        ViewportPoint = PlaceOf(Owner.gameObject);
        HudPivotViewportPoint = PlaceOf(HudPivot);
        IsInCamera = IsVisible && IsInside(ViewportPoint);
        HudPivotIsInCamera = IsVisible && IsInside(HudPivotViewportPoint);

        Vector3 PlaceOf(GameObject? it) =>
            camera is null || it is null ? nowhere : camera.WorldToViewport(it.transform.Position);
    }

    internal override void Enable()
    {
        if (Identity.IsUser)
        {
            Player player = Network.Owner!;
            Pilot = Manager_Game.I.Pilots.Find(it => it.Player.Is(player));
            if (Pilot is null) (Pilot = new()).Initialize(player);
        }
        else if (Manager_Game.I.Characters[Network.ViewID] is { } former) Replace(former);
        else (Pilot = new()).Initialize(Owner.data.enumFlag, Identity.IsCreep, Network.Network?.Name ?? "");
    }

    internal override void Initialize() => Pilot!.Activate(this);

    internal override void Deinitialize() => Pilot?.Deactivate(); // it may have been switched off before it ended

    internal override void Disable()
    {
        if (Pilot is { IsRetired: true, Character: not null }) Pilot.Deactivate(); // or its name would hang where the character was
        else if (!Identity.IsUser && Pilot is { IsRetired: false }) Pilot.Deinitialize();
        Pilot = null;
    }

    /// <summary>Whoever was away for a moment gets the computer's characters anew. For the player they have never left.</summary>
    private void Replace(CharacterControl former)
    {
        former.Property.Deinitialize();
        (Pilot, former.Property.Pilot) = (former.Property.Pilot, null);
        former.gameObject.SetActive(false);
    }

    private static bool IsInside(Vector3 point) => point is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
}

namespace Skirmora.Game;

/// <summary>What stands in a scene for one character, until a selector wants to see him.</summary>
public sealed class CharacterPreviewContainer : Component
{
    /// <summary>All there are, also those that nobody sees.</summary>
    public static readonly List<CharacterPreviewContainer> Buffer = [];

    public required CharacterData data;

    protected override void OnCreate() => Buffer.Add(this);

    protected override void OnDestroy() => Buffer.Remove(this);
}

/// <summary>Shows the containers of the character that it is about, and hides all others.</summary>
public sealed class CharacterPreviewSelector : AbstractGameEventBaseComponent
{
    /// <summary>It goes to where the character stands.</summary>
    public bool syncTransform = true;

    public CharacterInstance? Character => gameObject.Record<CharacterInstance>();

    public override void ForceRefresh()
    {
        CharacterData? shown = Character?.Data;
        foreach (CharacterPreviewContainer it in CharacterPreviewContainer.Buffer.ToArray())
        {
            bool isShown = it.data == shown;
            it.gameObject.SetActive(isShown);
            if (isShown && syncTransform) transform.Position = it.transform.Position;
        }
    }
}

// Where in a preview the figure stands, and where what is around it.
public sealed class CharacterPreviewModelPivot : AbstractGameEventBaseComponent;
public sealed class CharacterPreviewEnvironmentPivot : AbstractGameEventBaseComponent;

/// <summary>Only the cameras of menus see what stands here.</summary>
public sealed class DummyCharacterRenderer : Component
{
    protected override void OnCreate() => gameObject.SetLayer(Layer.HumanoidPreview);
}

/// <summary>Turns a figure as the player drags it, and back again when he has lost interest.</summary>
public sealed class CharacterPreviewRotator : Component
{
    /// <summary>Has the drag and the turn. Nobody sees it, unless somebody shows it again.</summary>
    public Label? debugger;

    /// <summary>What turns. It faces the player when it isn't turned.</summary>
    public required Transform targetTransform;

    /// <summary>Turns for a drag of 1.</summary>
    public float rotationSpeed = 3;

    /// <summary>Seconds until it turns back, and for which it does.</summary>
    public float idleDuration = .5f, resetDuration = 1;

    private Quaternion? initialRotation;
    private Quaternion cachedRotation;
    private float idleDelta, resetDelta;

    /// <summary>The player has let go.</summary>
    public bool IsIdle { get; set; }

    /// <summary>How far it is dragged; nothing at all when it isn't.</summary>
    public Vector2 RotationDelta { get; set; }

    protected override void OnFrame()
    {
        if (initialRotation is not { } rest)
        {
            initialRotation = targetTransform.Rotation;
            debugger?.gameObject.SetActive(false);
        }
        else if (RotationDelta != default)
        {
            targetTransform.LocalRotation = Transform.Turned(RotationDelta.X * 360 * rotationSpeed);
            cachedRotation = targetTransform.Rotation;
            (idleDelta, resetDelta, IsIdle) = (0, 0, false);
            if (debugger is not null) debugger.Text = $"{RotationDelta} => {cachedRotation}";
        }
        else if (!IsIdle) return;
        else if (idleDelta < idleDuration) idleDelta += Time.Delta;
        else if (resetDelta < resetDuration)
        {
            resetDelta += Time.Delta;
            targetTransform.Rotation = Quaternion.Lerp(cachedRotation, rest, Math.Min(1, resetDelta / resetDuration)); // the short way
        }
    }
}

/*
 * Describes the scoreboard window that is shown beside the match, and the slots that picture
 * single characters. A slot keeps its initialized and live flags in its animator's parameters, so
 * the code and the animation read the same state. Initialize fills in the icons and raises both
 * flags; after that, callers report attacks, damage, death and revival, which become triggers or
 * flag changes.
 */
namespace Skirmora.Game;

public readonly record struct OpenGameScoreboardWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>How everybody stands, beside the match.</summary>
public sealed class UIGameScoreboardWindow : AbstractUICanvas<UIGameScoreboardWindow, OpenGameScoreboardWindow>, IInitializable
{
    public override bool IsFullscreen => false;

    /// <summary>Its board works from its first frame on.</summary>
    void IInitializable.Initialize() { }
}

/// <summary>A small picture of somebody that lives, strikes and suffers with him.</summary>
public sealed class UIGameScoreboardSlot : Component
{
    public required Image iconOnLiveImage, iconOnDeadImage;
    public required Graphic frameImage, overlayImage;
    public required Animator mecanim;
    public string pingTriggerName = "Ping", attackTriggerName = "Attack", damageTriggerName = "Damage";
    public string isInitializedParamName = "Is Initialized", isLiveParamName = "Is Live";

    /// <summary>
    /// Has no field behind it: renaming the animator's parameter without changing
    /// isInitializedParamName breaks reading as well as writing.
    /// </summary>
    public bool IsInitialized
    {
        get => mecanim.GetBool(isInitializedParamName);
        private set => mecanim.SetBool(isInitializedParamName, value);
    }

    public bool IsLive
    {
        get => mecanim.GetBool(isLiveParamName);
        private set => mecanim.SetBool(isLiveParamName, value);
    }

    public void Initialize(CharacterControl control)
    {
        iconOnLiveImage.Sprite = control.data.decoration.iconSpriteAvailable;
        iconOnDeadImage.Sprite = control.data.decoration.iconSpriteUnavailable;
        IsInitialized = IsLive = true;
    }

    public void SetLocalPlayer() => mecanim.SetTrigger(pingTriggerName);
    public void OnAttack() => mecanim.SetTrigger(attackTriggerName);
    public void OnDamage() => mecanim.SetTrigger(damageTriggerName);
    public void SetLive() => IsLive = true;
    public void SetDead() => IsLive = false;
    /// <summary>
    /// Lowers both flags but leaves the sprites, which the next Initialize replaces.
    /// </summary>
    public void Deinitialize() => IsInitialized = IsLive = false;

    protected override void OnStart()
    {
        // Initialize may run before the first frame, so the icon is cleared only if no character
        // has been set.
        if (!IsInitialized) iconOnLiveImage.Sprite = null;
        overlayImage.Color = Color.Clear;
    }
}

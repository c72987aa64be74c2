namespace Skirmora.Game;

// What each window is opened with. The client is the button that asked for it, if it was one.
public readonly record struct OpenLobbyWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountNicknameWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenRosterWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCharacterWindow(CharacterInstance character, GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSkillWindow(SkillInstance skill, Template Prefab, CharacterInstance? character = null) : IUICanvasRegistry;
public readonly record struct OpenGameModeWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSettingsWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenMilestoneWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenShopWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenBattlePassWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenTechtreeWindow(CharacterInstance character, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCutsceneWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenTalentWindow(TalentInstance talent, Template Prefab) : IUICanvasRegistry;

/// <summary>A window that leads further, and to which players come back from there.</summary>
public interface IStopover
{
    /// <summary>Opens it again as it is now.</summary>
    Action Return { get; }
}

public interface IFullscreenWindow
{
    /// <summary>To where the player came from: the lobby, or a stopover on the way.</summary>
    void GoBack();
}

/// <summary>A window that takes the whole screen.</summary>
public abstract class FullscreenWindow<TCanvas, TCanvasRegistry> : AbstractUICanvas<TCanvas, TCanvasRegistry>, IFullscreenWindow
    where TCanvas : FullscreenWindow<TCanvas, TCanvasRegistry>
    where TCanvasRegistry : struct, IUICanvasRegistry
{
    /// <summary>Missing where it is the lobby.</summary>
    private Action? back;

    public sealed override bool IsFullscreen => true;

    public void GoBack()
    {
        if (back is null) DataHub.Account.OpenLobbyWindow(gameObject);
        else back();
    }

    protected override void OnCreate()
    {
        if (FullscreenBuffer.LastOrDefault() is IStopover last) back = last.Return;
        base.OnCreate();
    }

    /// <summary>Whoever comes back from here goes on from there as before.</summary>
    protected Action Again(Func<TCanvas> open)
    {
        Action? before = back;
        return () => open().back = before;
    }
}

/// <summary>Whoever comes back from a page finds the focus where he left it. After a choice or a match, he wants to play.</summary>
public sealed class UILobbyWindow : FullscreenWindow<UILobbyWindow, OpenLobbyWindow>
{
    private static Vector2? focusPlace;

    public override void Dispose()
    {
        focusPlace = gameObject.Get<Canvas>()?.FocusPlace;
        base.Dispose();
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Registry.client is not null && focusPlace is { } place) gameObject.Get<Canvas>()?.FocusNear(place);
    }
}

public sealed class UIAccountWindow : FullscreenWindow<UIAccountWindow, OpenAccountWindow>;
public sealed class UIGameModeWindow : FullscreenWindow<UIGameModeWindow, OpenGameModeWindow>;
public sealed class UIShopWindow : FullscreenWindow<UIShopWindow, OpenShopWindow>;
public sealed class UIBattlePassWindow : FullscreenWindow<UIBattlePassWindow, OpenBattlePassWindow>;

public sealed class UISettingsWindow : AbstractUICanvas<UISettingsWindow, OpenSettingsWindow>
{
    public override bool IsFullscreen => false;
}

/// <summary>Closes itself when the player has a new name.</summary>
public sealed class UIAccountNicknameWindow : AbstractUICanvas<UIAccountNicknameWindow, OpenAccountNicknameWindow>
{
    public override bool IsFullscreen => false;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmAccountNicknameUpdate>(_ => Dispose());
}

public sealed class UISkillWindow : AbstractUICanvas<UISkillWindow, OpenSkillWindow>
{
    /// <summary>What the window is about.</summary>
    public required Bound<SkillInstance> skill;

    /// <summary>Several may share a skill. Unless somebody else is named, it is about the chosen one.</summary>
    public required Bound<CharacterInstance> character;

    public override bool IsFullscreen => false;

    protected override void OnCreate()
    {
        (skill.Record, character.Record) = (Registry.skill, Registry.character ?? DataHub.Account.ActiveCharacter);
        base.OnCreate();
    }
}

/// <summary>All talents of one character.</summary>
public sealed class UITechtreeWindow : FullscreenWindow<UITechtreeWindow, OpenTechtreeWindow>
{
    public required Bound<CharacterInstance> character;

    protected override void OnCreate()
    {
        character.Record = Registry.character;
        base.OnCreate();
    }
}

public sealed class UITalentWindow : AbstractUICanvas<UITalentWindow, OpenTalentWindow>
{
    /// <summary>What the window is about.</summary>
    public required Bound<TalentInstance> talent;

    /// <summary>They celebrate; a new reason begins them anew.</summary>
    public AnimatorSequence[] sequenceOnUnlock = [], sequenceOnLevelUp = [];

    private Routine? sequenceRoutine;

    public override bool IsFullscreen => false;

    protected override void OnCreate()
    {
        talent.Record = Registry.talent;
        base.OnCreate();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<AnimationEventWrapper>(_ => true); // whatever the celebration has to say
        SubscribeGameEvent<ConfirmTalentUnlock>(_ => Celebrate(sequenceOnUnlock));
        SubscribeGameEvent<ConfirmTalentLevelUp>(_ => Celebrate(sequenceOnLevelUp));
    }

    private void Celebrate(AnimatorSequence[] sequence)
    {
        if (sequence.Length == 0) return;
        StopRoutine(sequenceRoutine);
        sequenceRoutine = StartRoutine(sequence.Play());
    }
}

namespace Skirmora.Game;

// What each window is opened with.
public readonly record struct OpenLobbyWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenAccountNicknameWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenRosterWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCharacterWindow(CharacterInstance character, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSkillWindow(SkillInstance skill, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenGameModeWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenSettingsWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenMilestoneWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenTechtreeWindow(CharacterInstance character, Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenCutsceneWindow(Template Prefab) : IUICanvasRegistry;
public readonly record struct OpenTalentWindow(TalentInstance talent, Template Prefab) : IUICanvasRegistry;

public sealed class UILobbyWindow : AbstractUICanvas<UILobbyWindow, OpenLobbyWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UIAccountWindow : AbstractUICanvas<UIAccountWindow, OpenAccountWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UIGameModeWindow : AbstractUICanvas<UIGameModeWindow, OpenGameModeWindow>
{
    public override bool IsFullscreen => true;
}

public sealed class UISettingsWindow : AbstractUICanvas<UISettingsWindow, OpenSettingsWindow>
{
    public override bool IsFullscreen => false;
}

/// <summary>Closes itself when the player has a new name.</summary>
public sealed class UIAccountNicknameWindow : AbstractUICanvas<UIAccountNicknameWindow, OpenAccountNicknameWindow>
{
    public override bool IsFullscreen => false;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmAccountNicknameUpdate>(_ =>
    {
        Dispose();
        return true;
    });
}

public sealed class UISkillWindow : AbstractUICanvas<UISkillWindow, OpenSkillWindow>
{
    /// <summary>What the window is about.</summary>
    public required Bound<SkillInstance> skill;

    public override bool IsFullscreen => false;

    protected override void OnCreate()
    {
        skill.Record = Registry.skill;
        base.OnCreate();
    }
}

/// <summary>All talents of one character.</summary>
public sealed class UITechtreeWindow : AbstractUICanvas<UITechtreeWindow, OpenTechtreeWindow>
{
    public required Bound<CharacterInstance> character;

    public override bool IsFullscreen => true;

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
        StopRoutine(sequenceRoutine);
        sequenceRoutine = StartRoutine(sequence.Play());
    }
}

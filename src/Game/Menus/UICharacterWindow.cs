namespace Skirmora.Game;

/// <summary>Everything about one character.</summary>
public sealed class UICharacterWindow : FullscreenWindow<UICharacterWindow, OpenCharacterWindow>, IStopover
{
    /// <summary>Whom the window is about.</summary>
    public required Bound<CharacterInstance> character;

    /// <summary>Celebrates a new level.</summary>
    public AnimatorSequence[] sequenceOnLevelUp = [];

    private Routine? sequenceRoutine;

    public Action Return
    {
        get
        {
            OpenCharacterWindow record = Registry with { client = null };
            return Again(() => Open(record));
        }
    }

    protected override bool WillBeInitializedByEnable => false;

    protected override void OnCreate()
    {
        character.Record = Registry.character;
        base.OnCreate();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<AnimationEventWrapper>(_ => true); // whatever the celebration has to say
        SubscribeGameEvent<CharacterOutGameLevelChanged>(OnCharacterOutGameLevelChanged);
        BroadcastGameEvent(new CharacterWindowOpened(Registry.character));
    }

    private void OnCharacterOutGameLevelChanged(CharacterOutGameLevelChanged change)
    {
        StopRoutine(sequenceRoutine);
        sequenceRoutine = StartRoutine(sequenceOnLevelUp.Play());
    }
}

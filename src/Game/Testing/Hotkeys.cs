namespace Skirmora.Game;

/// <summary>A key that does one thing in a match, once for each press.</summary>
public abstract class AbstractGameModeHotkeyHandler : AbstractGameMechanic
{
    public string inputName = MenuActions.Back;

    /// <summary>What has to be held at the same time, if anything.</summary>
    public string[] combinationInputNames = [];

    /// <summary>It has acted, and waits for the key to go up.</summary>
    public bool isConsumed;

    public override void SubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate += UpdateInput;

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= UpdateInput;

    public void UpdateInput()
    {
        if (!ValidateEnvironmentalConditions()) return;
        if (isConsumed) isConsumed = !ValidateInputUp();
        else if (ValidateInputDown())
        {
            isConsumed = true;
            OnInput();
        }
    }

    protected abstract bool ValidateEnvironmentalConditions();

    protected abstract void OnInput();

    /// <summary>A key that goes down under a window is meant for the window.</summary>
    protected virtual bool IsHeard => EventSystem.Window is null;

    protected virtual bool ValidateInputDown() =>
        IsHeard && RewiredInputController.Player.GetButtonDown(inputName) && AreOthersHeld();

    protected virtual bool ValidateInputUp() => !RewiredInputController.Player.GetButton(inputName);

    private bool AreOthersHeld()
    {
        foreach (string it in combinationInputNames)
            if (!RewiredInputController.Player.GetButton(it)) return false;
        return true;
    }
}

/// <summary>For every player, in the builds that are meant to have it. Without a list, all are.</summary>
public abstract class AbstractGameModeHotkeyHandler_PLAYER : AbstractGameModeHotkeyHandler
{
    public BuildRevision[] availableBuildRevisions = [];
    public BuildMode[] availableBuildModes = [];

    protected override bool ValidateEnvironmentalConditions() =>
        GameSession.IsInitialized && AppSettings.I.IsAmong(availableBuildRevisions, availableBuildModes);
}

public sealed class Input_BackToLobby : AbstractGameModeHotkeyHandler_PLAYER
{
    /// <summary>The settings show the key, so it works there, too.</summary>
    protected override bool IsHeard => true;

    protected override void OnInput() => Session.BroadcastGameEvent(new RequestActiveGameSessionExit(Session));
}

/// <summary>Buys from the kiosk whose window is open.</summary>
public sealed class Input_PurchaseKioskItemByIndex : AbstractGameModeHotkeyHandler_PLAYER
{
    /// <summary>From the left.</summary>
    public int index;

    protected override void OnInput() => UIGameKioskWindow.Instance?.SelectKioskItem(index);
}

/// <summary>For testers, while they have a character.</summary>
public abstract class AbstractGameModeHotkeyHandler_TESTER : AbstractGameModeHotkeyHandler
{
    /// <summary>The local player's own.</summary>
    public CharacterControl? Control { get => field.Exists() ? field : null; private set; }

    public bool IsActive => Control is not null;

    public override void SubscribeGameEvents(GameSession session)
    {
        base.SubscribeGameEvents(session);
        session.SubscribeGameEvent<IngameCharacterInitializationComplete>(it => OnCharacterInitialized(it.control));
        session.SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => OnCharacterDeinitialized(it.control));
    }

    protected sealed override void OnInput() => OnInput(Control!);

    protected abstract void OnInput(CharacterControl me);

    protected override bool ValidateEnvironmentalConditions() =>
        GameSession.IsInitialized && AppSettings.I.BuildMode != BuildMode.Release && IsActive;

    private bool OnCharacterInitialized(CharacterControl control)
    {
        if (control.IsMyPlayer) Control = control;
        return control.IsMyPlayer;
    }

    private bool OnCharacterDeinitialized(CharacterControl control)
    {
        if (control.IsMyPlayer) Control = null;
        return control.IsMyPlayer;
    }
}

namespace Skirmora.Game;

public readonly record struct OpenGameOverWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

public readonly record struct OpenGameClearWindow(
    GameObject? client, Template Prefab, IReadOnlyDictionary<string, int>? rewardData = null) : IUICanvasRegistry;

/// <summary>The end, and the ways back in. It closes when the player is back, whoever has seen to that.</summary>
public sealed class UIGameOverWindow : AbstractUICanvas<UIGameOverWindow, OpenGameOverWindow>
{
    public override bool IsFullscreen => true;

    protected override bool WillBeInitializedByEnable => false;

    protected override void SubscribeGameEvents()
    {
        // Between two segments there is nothing else to see while he waits.
        SubscribeGameEvent<ConfirmActiveGameSessionFreeContinue>(_ => Manager_Game.I.IsActive, _ => Close());
        SubscribeGameEvent<ConfirmActiveGameSessionPaidContinue>(_ => Manager_Game.I.IsActive, _ => Close());
        SubscribeGameEvent<SegmentHandler_NextSegmentConfirm>(_ => Close());
        SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer, _ => Close());
    }

    private void Close()
    {
        if (IsDisposed) return;
        Dispose();
        gameObject.SetActive(false); // or the picture that leaves would still tell of the next round
    }
}

public sealed class UIGameClearWindow : AbstractUICanvas<UIGameClearWindow, OpenGameClearWindow>
{
    public override bool IsFullscreen => true;

    protected override bool WillBeInitializedByEnable => false;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmActiveGameSessionReplay>(_ => Dispose());
}

/// <summary>
/// Opens the result when the match says that it is over. First it lets the player see how it came to that; whoever is back by
/// then needs no result.
/// </summary>
public sealed class GameSessionResultOpener : AbstractGameEventBaseComponent
{
    public required Template gameOverWindowPrefab, gameClearWindowPrefab;

    /// <summary>In seconds.</summary>
    public float delay = 1.2f;

    private bool isWon;
    private AbstractUICanvas? window;
    private Routine? opening;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmGameOver>(_ => Open(hasWon: false));
        SubscribeGameEvent<ConfirmGameClear>(_ => Open(hasWon: true));
    }

    /// <summary>The same end may be announced again and again.</summary>
    private bool Open(bool hasWon)
    {
        if (window.Exists() || opening is { IsDone: false } && isWon == hasWon) return false;
        StopRoutine(opening);
        isWon = hasWon;
        opening = StartRoutine(OpenLater());
        return true;
    }

    private IEnumerator OpenLater()
    {
        yield return new Seconds(delay);
        if (isWon) window = UIGameClearWindow.Open(new(gameObject, gameClearWindowPrefab));
        else if (Manager_Game.I.IsMyCharacterOut) window = UIGameOverWindow.Open(new(gameObject, gameOverWindowPrefab));
    }
}

/*
 * Turns events from the rest of the game into changes of one character's saved progress. The
 * request methods only broadcast, and the subscriptions made in SubscribeGameEvents pick out the
 * character that an event concerns. Handlers then write through the properties of the class, whose
 * setters clamp, save and announce the new value. A level-up or a story choice can be refused on
 * the way, while injections change the values without asking for a price.
 */
namespace Skirmora.Game;

/// <summary>What players, matches, chests and testers ask of a character.</summary>
public sealed partial class CharacterInstance
{
    public void RequestSelect() => BroadcastGameEvent(new RequestCharacterSelect(this, returnToLobby: true));
    public void RequestSilentSelect() => BroadcastGameEvent(new RequestCharacterSelect(this, returnToLobby: false));
    public void RequestLevelUp() => BroadcastGameEvent(new RequestCharacterLevelUp(this));
    public void RequestUnlock() => BroadcastGameEvent(new RequestCharacterUnlock(this, verbose: true));

    /// <summary>Of somebody who is still locked there is nothing to see.</summary>
    public void OpenCharacterWindow(GameObject? client = null)
    {
        if (IsUnlocked) UICharacterWindow.Open(new(this, client, CharacterSettings.I.characterWindowPrefab));
        else ShowUnderConstruction();
    }

    public void OpenTechtreeWindow() => UITechtreeWindow.Open(new(this, CharacterSettings.I.techtreeWindowPrefab));

    public override void SubscribeGameEvents()
    {
        // Characters listen to the same events, so without the filter one request would raise the
        // level of them all.
        SubscribeGameEvent<RequestCharacterLevelUp>(it => it.character == this, _ => LevelUp(), order: Turn.Records);
        SubscribeGameEvent<RequestCharacterUnlock>(it => it.instance == this && Unlock(it.verbose));
        SubscribeGameEvent<RequestCharacterScoreUpdate>(it => it.instance == this, it => AddScore(it.amount), order: Turn.Records);
        SubscribeGameEvent<RequestGameModeSelect>(OnRequestGameModeSelect);
        // Whether a level can be bought depends on the wallet too, and no setter of this class
        // notices when that changes.
        SubscribeGameEvent<CurrencyAmountChanged>(it => it.currency == LevelUpCurrencyInstance, _ => UpdateIsLevelUpPurchasable());

        SubscribeGameEvent<ConfirmCharacterUnlock>(it => it.instance == this, _ => HasUpdates = true);
        SubscribeGameEvent<CharacterWindowOpened>(it => it.instance == this, _ => HasUpdates = false);

        SubscribeGameEvent<CharacterLevelInjectionData>(it => it.character == this, OnLevelInjection);
        SubscribeGameEvent<CharacterPointInjectionData>(it => it.character == this, OnPointInjection);
        SubscribeGameEvent<CharacterScoreInjectionData>(it => it.character == this, OnScoreInjection);
    }

    private void LevelUp()
    {
        // Only the first obstacle is shown, looked for in the order locked, last level, points,
        // money.
        if (FindObstacle() is { } message) ShowMessage(message);
        else
        {
            int from = Level;
            // Points go before the level rises, because PointRequiredMax is read for the current
            // level. If level 0 asks 10 points and level 1 asks 20, a player with 25 keeps 15; the
            // other way round only 5 would be left.
            Point -= PointRequiredMax;
            Level++;
            BroadcastGameEvent(new ConfirmCharacterLevelUp(this, from, Level));
        }
    }

    /// <summary>The message that says why there is no next level yet.</summary>
    private string? FindObstacle() =>
        !IsUnlocked ? Data.decoration.notAvailableKey
        : IsMaximumLevel ? Data.decoration.maxLevelKey
        : Point < PointRequiredMax ? CharacterSettings.I.templateForCharacterPoint.decoration.messageKey_NotEnough
        : LevelUpCurrencyInstance?.CanPay(LevelUpCurrencyAmount) is not true
            ? CharacterOutgamePromotionTable.I.promotionCurrency.decoration.messageKey_NotEnough
        : null;

    private bool Unlock(bool verbose)
    {
        // A second request still gets true, but neither the event nor the message is repeated.
        if (IsUnlocked) return true;

        IsUnlocked = true;
        BroadcastGameEvent(new ConfirmCharacterUnlock(this));
        if (verbose) ShowMessage(Data.decoration.unlockMessageKey);
        return true;
    }

    /// <summary>
    /// The sum is made as a long, so a huge amount can't wrap around before it is clamped. A score
    /// of 30 and an amount of -50 give 0.
    /// </summary>
    private void AddScore(int amount) => Score = (int)Math.Clamp((long)Score + amount, 0, ScoreLimit);

    private bool OnRequestGameModeSelect(RequestGameModeSelect request)
    {
        // The request names a game mode and no character, so the protagonist decides whose it is.
        if (!request.gameMode.IsUnlocked || request.gameMode.Protagonist != this) return false;
        ActiveStoryMode = request.gameMode;
        return true;
    }

    private void OnLevelInjection(CharacterLevelInjectionData injection)
    {
        IsUnlocked = true;
        // The setter clamps this, so a level beyond the table ends at LevelLimit.
        Level = injection.level;
    }

    private void OnPointInjection(CharacterPointInjectionData injection)
    {
        Point = (int)Math.Clamp((long)Point + injection.amount, 0, PointLimit);
        if (injection.verbose) ShowGain(CharacterSettings.I.templateForCharacterPoint, injection.amount);
    }

    private void OnScoreInjection(CharacterScoreInjectionData injection)
    {
        AddScore(injection.amount);
        ShowGain(CharacterSettings.I.templateForCharacterScore, injection.amount); // nobody is given score in secret
    }

    /// <summary>Such as "Slugger Points +5". Both names are keys inside of the text.</summary>
    private void ShowGain(CurrencyData gain, int amount) =>
        ShowMessage($"{{{{{Data.decoration.nameKey}}}}} {{{{{gain.decoration.nameKey}}}}} {amount:+#;-#;#}");
}

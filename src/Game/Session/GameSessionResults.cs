namespace Skirmora.Game;

/// <summary>Confirms that the player is out, and lets him in again if he asks for it.</summary>
public sealed class GameSessionGameOverControl : AbstractGameSessionChildComponent
{
    private GameModeInstance Mode => Session.GameMode;

    /// <summary>Between two segments there is no life to buy: whoever asks for it is in the next one anyway.</summary>
    private int Price => Manager_Game.I.IsActive ? Mode.PurchasedContinueChargeAmount : 0;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestGameOver>(
            it => it.session == Session, _ => BroadcastGameEvent(new ConfirmGameOver(Session)), order: Turn.Last);
        SubscribeGameEvent<ConfirmGameOver>(it => it.session == Session, order: Turn.Last);
        SubscribeGameEvent<RequestActiveGameSessionFreeContinue>(_ => !Session.IsLeaving, it =>
        {
            if (FreeContinueRefusal() is { } refusal) Refuse(refusal);
            else BroadcastGameEvent(new ConfirmActiveGameSessionFreeContinue(it.client));
        });
        SubscribeGameEvent<RequestActiveGameSessionPaidContinue>(_ => !Session.IsLeaving, it =>
        {
            if (!Mode.PurchasedContinueEnabled || Mode.PurchasedContinueChargeCurrency is not { } wallet)
                Refuse(Mode.Data.decoration.messageKey_PaidContinueNotAllowed);
            else if (!wallet.CanPay(Price)) Refuse(wallet.MessageNotEnough);
            else BroadcastGameEvent(new ConfirmActiveGameSessionPaidContinue(it.client, wallet, Price));
        });
        SubscribeGameEvent<ConfirmActiveGameSessionFreeContinue>(_ => BringBack());
        SubscribeGameEvent<ConfirmActiveGameSessionPaidContinue>(_ => BringBack());
    }

    /// <summary>A ticket has to be there, but nobody takes it.</summary>
    private string? FreeContinueRefusal() =>
        !Mode.RewardedContinueEnabled ? Mode.Data.decoration.messageKey_FreeContinueNotAllowed
        : Mode.PrepaidContinueChargeAmount < 1 ? null
        : Mode.PrepaidContinueChargeCurrency is not { } wallet ? Mode.Data.decoration.messageKey_FreeContinueNotAllowed
        : wallet.Amount > 0 ? null
        : wallet.MessageNotEnough;

    private void Refuse(string reason) => BroadcastGameEvent(new SystemMessageRequest(reason));

    private void BringBack() => BroadcastGameEvent(new SegmentHandler_CharacterCreateRequest());
}

/// <summary>Confirms that the player has won, and ends the match when he has seen enough of it.</summary>
public sealed class GameSessionGameClearControl : AbstractGameSessionChildComponent
{
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestGameClear>(
            it => it.session == Session, _ => BroadcastGameEvent(new ConfirmGameClear(Session)), order: Turn.Last);
        SubscribeGameEvent<ConfirmGameClear>(it => it.session == Session, order: Turn.Last);
        SubscribeGameEvent<RequestActiveGameSessionReplay>(
            _ => Session.GameMode.ClearReplayEnabled, it => BroadcastGameEvent(new ConfirmActiveGameSessionReplay(it.client)));
        SubscribeGameEvent<ConfirmActiveGameSessionReplay>(_ => Session.Dispose());
    }
}

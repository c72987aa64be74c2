namespace Skirmora.Game;

// Why a player can't go on. These are keys of messages.
public sealed partial class GameSession
{
    public const string
        Message_Session_NotInitialized = "Session Not Initialized",
        Message_GlobalContinue_Disabled = "Total Continue Disabled.",
        Message_GlobalContinue_NotAvailable = "Total Continue Exceeded.",
        Message_PrepaidContinue_Disabled = "Prepaid Continue Disabled.",
        Message_PrepaidContinue_NotAvailable = "Prepaid Continue Exceeded.",
        Message_RewardedContinue_Disabled = "Rewarded Continue Disabled.",
        Message_RewardedContinue_NotAvailable = "Rewarded Continue Exceeded.",
        Message_PurchasedContinue_Disabled = "Purchased Continue Disabled.",
        Message_PurchasedContinue_NotAvailable = "Purchased Continue Exceeded.";
}

/// <summary>What a game mode asks for another life. A limit below 0 means without end.</summary>
public readonly record struct ContinueTerms(bool isEnabled, int countLimit, CurrencyInstance? wallet = null, int charge = 0)
{
    public bool Allows(int count) => countLimit < 0 || count < countLimit;
}

/// <summary>One way to go on after death, and how often the player has taken it in this match.</summary>
public abstract class GameSessionContinue(string disabled, string notAvailable, Func<GameModeInstance, ContinueTerms> terms)
    : Observable, IGameEventSubscriber
{
    public int Count { get; internal set => Set(ref field, value); }

    /// <summary>The match allows one more.</summary>
    public bool IsAvailable => GameSession.Context.GlobalContinueAvailable && Terms.Allows(Count);

    /// <summary>The player could also pay for it.</summary>
    public bool IsConsumable => IsAvailable && Terms is var it && it.wallet?.CanPay(it.charge) != false;

    /// <summary>Nothing speaks against it, and the player can pay.</summary>
    public bool IsOpen => Refusal() == "" && IsConsumable;

    private ContinueTerms Terms => GameSession.Context.GameMode is { } mode ? terms(mode) : default;

    /// <summary>Brings the local player back, or tells why not.</summary>
    public abstract void Request();

    /// <summary>Another way may have used up what this one had.</summary>
    internal void Refresh() => AnnounceAll();

    /// <summary>The key of a message; empty when nothing speaks against it.</summary>
    protected string Refusal() => GameSession.Context switch
    {
        { GameMode: not { GlobalContinueEnabled: true } } => GameSession.Message_GlobalContinue_Disabled,
        { GlobalContinueAvailable: false } => GameSession.Message_GlobalContinue_NotAvailable,
        _ when !Terms.isEnabled => disabled,
        _ when !IsAvailable => notAvailable,
        _ => "",
    };
}

public sealed class GameSessionContinue<TRequest, TConfirm> : GameSessionContinue where TRequest : struct where TConfirm : struct
{
    public GameSessionContinue(string disabled, string notAvailable, Func<GameModeInstance, ContinueTerms> terms)
        : base(disabled, notAvailable, terms)
    {
        GameEvent.Subscribe<TRequest, string>(this, Answer, order: Turn.First);
        GameEvent.Subscribe<TConfirm>(this, _ => GameSession.IsInitialized && Confirm());
    }

    public override void Request()
    {
        GameEvent.Broadcast<TRequest, string>(out List<GameEventValidResponse<string>>? answers);
        if (answers?.Find(it => !string.IsNullOrEmpty(it.response)) is { response: { } refusal }) GameEvent.Broadcast(new SystemMessageRequest(refusal));
        else GameEvent.Broadcast<TConfirm>();
    }

    private bool Answer(TRequest request, out string answer)
    {
        answer = GameSession.Instance is { IsLeaving: false } ? Refusal() : GameSession.Message_Session_NotInitialized;
        return GameSession.IsInitialized;
    }

    private bool Confirm()
    {
        Count++;
        GameSession.Context.UpdateContinueRelatedProperties();
        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        return true;
    }
}

namespace Skirmora.Game;

/// <summary>What a game mode asks for another life. A limit below 0 means without end.</summary>
public readonly record struct ContinueTerms(bool isEnabled, int countLimit, CurrencyInstance? wallet = null, int charge = 0)
{
    public bool Allows(int count) => countLimit < 0 || count < countLimit;
}

/// <summary>One way to go on after death, and how often the player has taken it in this match.</summary>
public abstract class GameSessionContinue(string name, Func<GameModeInstance, ContinueTerms> terms) : Observable, IGameEventSubscriber
{
    public int Count { get; internal set => Set(ref field, value); }

    /// <summary>The match allows one more.</summary>
    public bool IsAvailable => GameSession.Context.IsContinueAvailable && Terms.Allows(Count);

    /// <summary>The player could also pay for it.</summary>
    public bool IsConsumable => IsAvailable && Terms is var it && it.wallet?.CanPay(it.charge) != false;

    private ContinueTerms Terms => GameSession.Context.GameMode is { } mode ? terms(mode) : default;

    /// <summary>Brings the local player back, or tells why not.</summary>
    public abstract void Request();

    /// <summary>The key of a message; empty when nothing speaks against it.</summary>
    protected string Refusal() => GameSession.Context switch
    {
        { GameMode: not { GlobalContinueEnabled: true } } => "Total Continue Disabled.",
        { IsContinueAvailable: false } => "Total Continue Exceeded.",
        _ when !Terms.isEnabled => $"{name} Continue Disabled.",
        _ when !IsAvailable => $"{name} Continue Exceeded.",
        _ => "",
    };
}

public sealed class GameSessionContinue<TRequest, TConfirm> : GameSessionContinue where TRequest : struct where TConfirm : struct
{
    public GameSessionContinue(string name, Func<GameModeInstance, ContinueTerms> terms) : base(name, terms)
    {
        GameEvent.Subscribe<TRequest, string>(this, Answer, order: int.MinValue);
        GameEvent.Subscribe<TConfirm>(this, _ => GameSession.IsInitialized && Confirm());
    }

    public override void Request()
    {
        GameEvent.Broadcast<TRequest, string>(out List<GameEventValidResponse<string>>? answers);
        if (answers?.Find(it => it.response != "") is { response: { } refusal }) GameEvent.Broadcast(new SystemMessageRequest(refusal));
        else GameEvent.Broadcast<TConfirm>();
    }

    private bool Answer(TRequest request, out string answer)
    {
        answer = Refusal();
        return GameSession.IsInitialized;
    }

    private bool Confirm()
    {
        Count++;
        GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        return true;
    }
}

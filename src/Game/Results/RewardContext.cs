namespace Skirmora.Game;

/// <summary>A line of the result. It may wait until it is revealed, with a pulse of one frame for whatever that sets off.</summary>
public sealed class RewardContext(
    string rewardID, int rewardOrder, string currencyID, CurrencyInstance? rewardCurrency, int rewardAmount, string rewardMessage)
    : Observable
{
    /// <summary>Says the message again when the player changes the language. A total has none.</summary>
    public RewardData? Reward { get; init; }

    /// <summary>Empty for a total.</summary>
    public string RewardID { get; set => Set(ref field, value); } = rewardID;

    /// <summary>Its place among the others.</summary>
    public int Order { get; set => Set(ref field, value); } = rewardOrder;

    /// <summary>Ready to read, with tags.</summary>
    public string KeyMessage { get; set => Set(ref field, value); } = rewardMessage;

    /// <summary>For the currency's icon and the amount.</summary>
    public string ValueMessageFormat { get; set => Set(ref field, value); } = "<sprite name={0}> x {1}";

    public string CurrencyID { get; set => Set(ref field, value); } = currencyID;
    public CurrencyInstance? Currency { get; set => Set(ref field, value); } = rewardCurrency;
    public int Amount { get; set => Set(ref field, value); } = rewardAmount;

    public bool IsHidden { get; set => Set(ref field, value); }
    public bool TickTrigger { get; set => Set(ref field, value); }

    public void SetDecoratable() => IsHidden = true;

    /// <summary>Reveals the line, or strikes it once more.</summary>
    public void Tick()
    {
        if (IsHidden) IsHidden = false;
        if (!TickTrigger) TickTrigger = true;
    }

    public void OnEndOfFrame()
    {
        if (TickTrigger) TickTrigger = false;
    }
}

using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>How a match ends.</summary>
public static class Endings
{
    public static readonly Template[] Templates =
    [
        new("ui-result", () => new(new AfterMatch { window = Results.GameOver })),
        new("ui-victory", () => new(new AfterMatch { window = Results.GameClear })),
    ];

    /// <summary>The real window, with something to show.</summary>
    private sealed class AfterMatch : Component
    {
        public required Template window;

        private GameObject? shown;

        protected override void OnCreate()
        {
            if (!DataHub.IsInitialized) DataHub.Initialize();
            GameSessionContext match = GameSession.Context;
            match.RewardCollection.Clear();
            foreach ((string key, CurrencyData money, int amount) in ((string, CurrencyData, int)[])
                [("Reward.KnockOut", Money.Coins, 10), ("Reward.Finish", Money.Coins, 150), ("Reward.Rank", Money.Brains, 6)])
                match.RewardCollection.Add(new(
                    key, match.RewardCollection.Count, money.Name, DataHub.Currencies.Find(money), amount, Localization.Get(key)));
            (match.AccountExpBuffer, match.CharacterScoreBuffer) = (420, 38);
            GameEvent.Broadcast(new RequestAccountPointAdd(DataHub.Account, 420));
            GameEvent.Broadcast(new RequestCharacterScoreUpdate(DataHub.Account.ActiveCharacter, 38));
            shown = window.Instantiate();
        }

        protected override void OnDestroy() => shown?.Destroy();
    }
}

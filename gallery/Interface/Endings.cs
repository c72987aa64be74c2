/*
 * Shows the windows that follow a round or a match, filled with made-up results. AfterMatch first
 * writes rewards and scores into the shared GameSession.Context and the account, then instantiates
 * the window it was given, so that the window finds its figures there. It destroys the window
 * together with itself.
 */
using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>How a match ends.</summary>
public static class Endings
{
    public static readonly Template[] Templates =
    [
        new("ui-result", () => new(new AfterMatch { window = Results.GameOver })),
        new("ui-pause", () => new(new AfterMatch { window = Pauses.BetweenRounds })),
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
            // The context is shared and outlives this object. Without clearing, a second window
            // would list eight rewards instead of four.
            match.RewardCollection.Clear();
            match.RewardCollectionBuffer.Clear();
            foreach ((AbstractGameModeRewardHandler? who, string key, CurrencyData money, int amount) in
                ((AbstractGameModeRewardHandler?, string, CurrencyData, int)[])
                [
                    (null, "Reward.KnockOuts", Money.Coins, 30),
                    (Rules.NewLevel, "Reward.AccountLevel", Money.Diamonds, 5), (Rules.NewRank, "Reward.Rank", Money.Brains, 3),
                    (null, "Reward.Finish", Money.Coins, 60),
                ])
            {
                // A reward with a handler takes the handler's ID, the others take their text key:
                // the first coins get "Reward.KnockOuts", the diamonds the ID of Rules.NewLevel.
                var reward = new RewardData(default, who?.ID ?? key, RewardData.DefaultOrder, money.ID, amount, key, messageData: [2]); // the rank
                match.RewardCollection.Add(GameSessionContext.ToLine(reward));
                match.RewardCollectionBuffer.Enqueue(reward);
            }
            // The 420 here and the 138 below are repeated in the buffers that follow; change them
            // together, or account and window tell different stories.
            GameEvent.Broadcast(new RequestAccountPointAdd(DataHub.Account, 420));
            GameEvent.Broadcast(new RequestCharacterScoreUpdate(DataHub.Account.ActiveCharacter, 138));
            (match.AccountExpBuffer, match.AccountLevelBuffer) = (420, 1);
            (match.CharacterScoreBuffer, match.CharacterRankMaxBuffer, match.KillCount) = (138, 1, 12);
            shown = window.Instantiate();
            // A window without a timer is left as it is; one that has it counts 12 seconds by
            // itself.
            if (shown.Get<SimpleTimerInterface>() is { } timer) (timer.autoPlay, timer.duration) = (true, 12);
        }

        protected override void OnDestroy() => shown?.Destroy();
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Who is ahead in a match.</summary>
public static class Boards
{
    private const int Lines = 8;
    private const float LineHeight = 32;

    /// <summary>To be seen for a moment: what somebody has just won or lost.</summary>
    public static readonly AnimatorController TickMoves = Define<AnimatorController>("RankTickMoves", it =>
    {
        AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, 0)));
        AnimatorState tick = it.State("Tick", new AnimatorClip(1.5f).Animate(alpha, (0, 1), (1.2f, 1), (1.5f, 0)));
        it.Any.To(tick, it.Trigger("Tick"));
        tick.Then(idle);
    });

    private static readonly Template row = new("Rank", () =>
    {
        GameObject place = Tagged(""), score = Tagged(""), change = Tagged("").In(Theme.Bold(12).Outlined);
        GameObject news = Tagged("").In(Theme.Bold(13).Outlined);
        (PilotIcon icon, GameObject face, GameObject name) = Whoever(24);
        var moves = new Animator { Controller = TickMoves };
        string gain = Theme.Gain.ToHtml(), loss = Theme.Danger.ToHtml();
        var it = new GameSessionKillDeathLeaderboardItem
        {
            icon = icon, animateScore = true, animationCurve = Curve.Linear(0, 0, .3f, 1),
            overrideLocalPlayerNicknameColor = true, nicknameColorOnLocalPlayer = Theme.Ink,
            overrideFirstPlayerNicknameColor = false, nicknameColorOnRestPlayer = Theme.Text,
            scoreLabel = score.Need<Label>(), scoreFormat_inc = "{0}", scoreFormat_dec = "{0}",
            scoreTickLabel = news.Need<Label>(), scoreTickAnimators = [moves],
            scoreTickFormat_inc = $"<color=#{gain}>+{{0}}</color>", scoreTickFormat_dec = $"<color=#{loss}>-{{0}}</color>",
            diffLabel = change.Need<Label>(), diffFormat_non = "",
            diffFormat_inc = $"<color=#{loss}>▼{{0}}</color>", diffFormat_dec = $"<color=#{gain}>▲{{0}}</color>",
        };
        Binding<int> index = Binding.Watch(() => LineOf(it.LeaderboardIndex));
        place.Add(new Follower<int>(index, now => place.Need<Label>().Text = $"{now + 1}"));
        GameObject line = RankRow(
            place, face, name, Row(Row(moves, new CanvasGroup { Alpha = 0 }, news), change).Spaced(4), score, Binding.Watch(() => it.Pilot?.Identity.IsMyCharacter == true),
            Binding.Watch(() => it is { LeaderboardIndex: 0, LeaderboardScore: > 0 }));
        line.Add(it);
        line.Add(new Place(index, LineHeight));
        return line.At(Anchors.TopRight);
    });

    /// <summary>For modes in which several play.</summary>
    public static readonly Template Window = new("Scoreboard", () =>
    {
        GameObject rows = Layers().Fill();
        var all = new GameSessionKillDeathLeaderboard
        {
            entryValidator = Who.Players, entryLimit = int.MaxValue, container = rows.Need<Area>(), itemPrefab = row,
        };
        GameObject board = Layers(all, rows, new HudCover()).Sized(200, 1).At(Anchors.TopRight, 24, 16);
        board.Add(new Follower<int>(Binding.Watch(() => all.Table.Count), count => board.Sized(200, Math.Min(count, Lines) * LineHeight)));
        return new(new Canvas { Order = -19 }, new UIGameScoreboardWindow(), board);
    });

    /// <summary>Friends who have fallen stay on it, so the player may come ninth. Then the last line is his.</summary>
    private static int LineOf(int place)
    {
        const int Last = Lines - 1;
        if (place < Last) return place;
        return place == Math.Max(Last, Manager_Game.I.MyPilot?.Stat.LeaderboardIndex ?? 0) ? Last : -1;
    }
}

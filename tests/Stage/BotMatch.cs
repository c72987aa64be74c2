using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>
/// A match full of the computer's characters, without a window. It keeps an eye on whoever runs against a wall, turns
/// on the spot, or stands where nobody can stand.
/// </summary>
public sealed class BotMatch : IClientScript
{
    private readonly Dictionary<CharacterControl, Watch> watches = [];
    private readonly List<string> errors = [], oddities = [];
    private readonly string luck = TestLuck.Begin();
    private int deaths, blows, frames;
    private long lives;

    public BotMatch(string folder, string mode, int players, int pedestrians)
    {
        Profile.Use(folder);
        GameContent.Open();
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) errors.Add(line + trace);
        };
        GameModeData data = Assets.Load<GameModeData>(mode)!;
        SceneBalanceData balance = data.availableScenes[0].balance;
        (balance.pseudoPlayerCount, balance.creepCount) = (players, pedestrians);
        SlotDataCategory colors = data.slot.category!;
        colors.Database = [.. colors, .. Enumerable.Repeat(Color.White, Math.Max(players - colors.Count, 0))];

        DataHub.Initialize();
        _ = new PlayFabDirectedLogin(); // nobody is there to fill in a form
        Until(PlayFabSession.IsClientLoggedIn);
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Find(data)!);
        DataHub.Account.PlayActiveGameMode();
        Until(() => Manager_Game.I.Characters.All.Count >= (players + pedestrians) / 2); // some are always out, or wait for their turn

        var events = new GameEventSubscriptions();
        events.Add<IngameCharacterDieReceiveComplete>(_ => deaths++);
        events.Add<IngameCharacterDamageReceiveComplete>(_ => blows++);
    }

    public void Step(float seconds)
    {
        for (float time = 0; time < seconds; time += 1 / 60f)
        {
            Loop.Frame(1 / 60f);
            IReadOnlyList<CharacterControl> all = Manager_Game.I.Characters.All;
            lives += all.Count;
            frames++;
            for (int i = 0; i < all.Count; i++)
                if (all[i] is { IsAlive: true, Property.Identity.IsBot: true } it) Look(it);
        }
    }

    public object? Ask(string what) => what switch
    {
        "errors" => Report(errors),
        "oddities" => Report(oddities),
        "average" => lives / frames,
        "blows" => blows,
        "deaths" => deaths,
        _ => throw new ArgumentException(what),
    };

    private string Report(List<string> lines) => lines.Count == 0 ? "" : $"Again: {luck}\n{string.Join('\n', lines)}";

    private void Until(Func<bool> condition)
    {
        for (int seconds = 0; !condition(); seconds++)
        {
            if (seconds > 120) throw new TimeoutException(string.Join('\n', errors));
            Loop.Step(1);
        }
    }

    private void Look(CharacterControl it)
    {
        if (!watches.TryGetValue(it, out Watch? watch)) watches.Add(it, watch = new(it));
        if (watch.Ends() is { } oddity) oddities.Add($"{it.ElapsedTime,5:0.0} s, {it.data.Name} at {it.transform.Position}: {oddity}");
    }

    /// <summary>
    /// Two seconds of somebody's life, and whether the same was odd before: in a crowd anybody may have to wait for five.
    /// </summary>
    private sealed class Watch(CharacterControl who)
    {
        private const int Frames = 120, Patience = 3;

        private Vector3 start = who.transform.Position;
        private float yaw = who.transform.Yaw, turned, walked;
        private int frames, running, times;
        private string? before;

        public string? Ends()
        {
            running += who.Components.Animator is { Speed: > 0 } legs && legs.IsInState("Move") ? 1 : 0;
            turned += MathF.IEEERemainder(who.transform.Yaw - yaw, 360);
            yaw = who.transform.Yaw;
            walked = MathF.Max(walked, Vector3.Distance(start, who.transform.Position));
            if (++frames < Frames) return null;

            if (!Navigation.IsWalkable(who.transform.Position)) return "stands in a wall";
            string? oddity =
                running == Frames && walked < .5f ? "runs and gets nowhere"
                : MathF.Abs(turned) > 700 && walked < 1 ? "turns on the spot"
                : null;
            (start, turned, walked, frames, running) = (who.transform.Position, 0, 0, 0, 0);
            times = oddity == before ? times + 1 : 1;
            before = oddity;
            return times >= Patience ? oddity : null;
        }
    }
}

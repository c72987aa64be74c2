namespace Skirmora.Game;

/// <summary>
/// Shows who is ahead: a row for each participant, and as many of them as there is room for. Their order is the session's, so
/// all boards and all clients agree; each board numbers those whom it lists.
/// </summary>
public abstract class GameSessionAbstractLeaderboard<TBoard, TItem> : AbstractGameEventBaseComponent
    where TBoard : GameSessionAbstractLeaderboard<TBoard, TItem>
    where TItem : GameSessionAbstractLeaderboardItem<TBoard, TItem>
{
    /// <summary>Who has a row; everybody when missing.</summary>
    public GameSessionActionTargetData? entryValidator;

    public int entryLimit = 8;

    /// <summary>Rows that always show the local player.</summary>
    public TItem[] localPlayerEntry = [];

    /// <summary>Off, somebody else adds and removes participants.</summary>
    public bool updateUsingGameEvents = true;

    public required Area container;
    public required Template itemPrefab;

    private readonly List<TItem> table = [];

    /// <summary>The best first.</summary>
    public IReadOnlyList<TItem> Table => table;

    public bool IsDirty { get; private set; }

    /// <summary>A segment has only just begun: nobody gains or loses what is taken back.</summary>
    public bool IsSegmentStarted { get; private set; }

    /// <summary>Before the second one, nobody has lost a place to anybody.</summary>
    public int SegmentCount { get; private set; }

    public bool AddItem(Pilot pilot)
    {
        if (table.Exists(it => it.Pilot == pilot)) return false;
        TItem item = itemPrefab.Instantiate(container.gameObject).Need<TItem>();
        item.Initialize((TBoard)this, pilot);
        table.Add(item);
        if (pilot.Identity.IsMyCharacter)
            foreach (TItem it in localPlayerEntry) it.Initialize((TBoard)this, pilot);
        SetDirty();
        return true;
    }

    public bool RemoveItem(Pilot pilot)
    {
        if (table.Find(it => it.Pilot == pilot) is not { } item) return false;
        table.Remove(item);
        item.Dispose();
        SetDirty();
        return true;
    }

    /// <summary>Among the rows of this board, from 0 on.</summary>
    internal int IndexOf(Pilot pilot) => table.FindIndex(it => it.Pilot == pilot);

    public void SetDirty() => IsDirty = true;

    public override void ForceRefresh()
    {
        if (table.Count == 0) return;
        table.Sort(static (a, b) => a.Place.CompareTo(b.Place));
        for (int i = 0; i < table.Count; i++)
        {
            table[i].Refresh(false);
            table[i].gameObject.SiblingIndex = i;
            if (!table[i].Pilot!.Identity.IsMyCharacter) continue;
            foreach (TItem it in localPlayerEntry) it.Refresh(true);
        }
        container.Rebuild();
        IsDirty = false;
    }

    protected override void OnCreate() => container.gameObject.DestroyChildren();

    protected override void OnStart()
    {
        base.OnStart();
        foreach (Pilot it in Manager_Game.I.Pilots)
            if (Accepts(it)) AddItem(it);
        ForceRefresh();
    }

    protected override void SubscribeGameEvents()
    {
        if (!updateUsingGameEvents) return;
        SubscribeGameEvent<IngameSegmentStart>(_ =>
        {
            SegmentCount++;
            IsSegmentStarted = IsDirty = true;
        });
        SubscribeGameEvent<IngamePilotInitializationComplete>(it => Accepts(it.pilot) && AddItem(it.pilot));
        SubscribeGameEvent<IngamePilotDeinitializationBegin>(it => RemoveItem(it.pilot)); // whoever it was then
        SubscribeGameEvent<IngamePilotActivationComplete>(_ => SetDirty()); // now it has its place
        SubscribeGameEvent<IngamePilotLeaderboardScoreChanged>(_ => SetDirty());
    }

    protected override void OnLateFrame()
    {
        if (IsDirty) ForceRefresh();
        IsSegmentStarted = false;
    }

    private bool Accepts(Pilot it) => entryValidator?.Validate(it.Identity.Kind) != false;
}

/// <summary>A participant's place and score. The score may run after the real one.</summary>
public abstract class GameSessionAbstractLeaderboardItem<TBoard, TItem> : Component, IDisposable
    where TBoard : GameSessionAbstractLeaderboard<TBoard, TItem>
    where TItem : GameSessionAbstractLeaderboardItem<TBoard, TItem>
{
    /// <summary>One for each of the first places; the last one is for all others, too.</summary>
    public GameSessionLeaderboardItemIndexDecorator[] availableIndexDecorators = [];

    /// <summary>{0} is the place, from 1 on.</summary>
    public string indexFormat = "{0}.";

    public bool animateScore;

    /// <summary>How much of a change is seen after so many seconds; ends at 1.</summary>
    public Curve animationCurve = Curve.Linear(0, 0, 1, 1);
    public float animationInterval = .03f;

    private Routine? animation;
    private int destinationScore;
    private bool isLocalPlayer;

    public TBoard? Container { get; private set; }
    public Pilot? Pilot { get; private set; }
    public int LeaderboardScore { get; private set; }
    public int LeaderboardIndex { get; private set; } = -1;

    /// <summary>The session's, in the segment before; -1 if there was none.</summary>
    public int LastLeaderboardIndex { get; private set; } = -1;

    /// <summary>Who has none in this match comes behind everybody else.</summary>
    internal uint Place => (uint)Pilot!.Stat.LeaderboardIndex;

    public void Initialize(TBoard board, Pilot pilot)
    {
        (Container, Pilot) = (board, pilot);
        (LastLeaderboardIndex, LeaderboardIndex) = (pilot.Stat.LastLeaderboardIndex, pilot.Stat.LeaderboardIndex);
        LeaderboardScore = destinationScore = pilot.Stat.LeaderboardScore;
    }

    /// <param name="isLocalPlayer">One of the rows that always show him.</param>
    public void Refresh(bool isLocalPlayer)
    {
        this.isLocalPlayer = isLocalPlayer;
        bool isVisible = isLocalPlayer || Container!.IndexOf(Pilot!) < Container.entryLimit;
        gameObject.SetActive(isVisible);
        UpdateLeaderboardScore();
        UpdateLeaderboardIndex();
        if (!isVisible) return;
        Name = $"{LeaderboardIndex}.{LeaderboardScore}.{Pilot!.Identity.Nickname}";
        for (int i = 0; i < availableIndexDecorators.Length; i++)
        {
            availableIndexDecorators[i].SetIndex(string.Format(indexFormat, LeaderboardIndex + 1));
            availableIndexDecorators[i].gameObject.SetActive(i == Math.Clamp(LeaderboardIndex, 0, availableIndexDecorators.Length - 1));
        }
        OnRefresh(isLocalPlayer);
    }

    public virtual void Dispose()
    {
        StopAllRoutines(); // the score may still be running
        Pilot = null;
        gameObject.Destroy();
    }

    public virtual void UpdateLeaderboardIndex() =>
        (LeaderboardIndex, LastLeaderboardIndex) = (Container!.IndexOf(Pilot!), Pilot!.Stat.LastLeaderboardIndex);

    public virtual void UpdateLeaderboardScore()
    {
        int from = LeaderboardScore, to = Pilot!.Stat.LeaderboardScore;
        if (Container!.IsSegmentStarted)
        {
            StopRoutine(animation);
            LeaderboardScore = destinationScore = to;
            return;
        }
        if (to == destinationScore) return;
        int before = destinationScore; // the last change may still be counting
        destinationScore = to;
        StopRoutine(animation);
        if (animateScore && IsActiveAndEnabled) animation = StartRoutine(Count(from, to));
        else LeaderboardScore = to;
        OnScoreTick(before, to);
    }

    /// <summary>Whoever drops off the board stops counting, and comes back with the whole score.</summary>
    protected override void OnDisable() => LeaderboardScore = destinationScore;

    protected abstract void OnScoreTick(int fromScore, int toScore);

    protected abstract void OnRefresh(bool isLocalPlayer);

    /// <summary>Few points count faster.</summary>
    private IEnumerator Count(int from, int to)
    {
        int gap = Math.Abs(to - from), speed = gap is > 9 or 0 ? 1 : 10 / gap;
        float time = 0, pause = float.MaxValue;
        do
        {
            if (pause < animationInterval) pause += Time.Delta;
            else
            {
                pause = 0;
                LeaderboardScore = (int)float.Lerp(from, to, Math.Clamp(animationCurve.Evaluate(time), 0, 1));
                OnRefresh(isLocalPlayer);
                time += Time.Delta * speed;
            }
            yield return null;
        }
        while (LeaderboardScore != to);
    }
}

/// <summary>The badge of a place.</summary>
public sealed class GameSessionLeaderboardItemIndexDecorator : Component
{
    public required Label indexLabel;
    public Graphic? indexImage;

    public void SetIndex(string text) => indexLabel.Text = text;
}

public sealed class GameSessionKillDeathLeaderboard
    : GameSessionAbstractLeaderboard<GameSessionKillDeathLeaderboard, GameSessionKillDeathLeaderboardItem>;

/// <summary>Face, name and score; how the score has just changed, and the place since the last segment.</summary>
public sealed class GameSessionKillDeathLeaderboardItem
    : GameSessionAbstractLeaderboardItem<GameSessionKillDeathLeaderboard, GameSessionKillDeathLeaderboardItem>
{
    public required PilotIcon icon;

    /// <summary>Who has none of these has the colour of the own place.</summary>
    public bool overrideLocalPlayerNicknameColor, overrideFirstPlayerNicknameColor = true, overrideOtherPlayerNicknameColor = true;
    public Color nicknameColorOnLocalPlayer = new(0, 0, 1), nicknameColorOnFirstPlayer = new(1, .9215686f, .0156863f);
    public Color nicknameColorOnRestPlayer = Color.White;

    public required Label scoreLabel;
    public string scoreFormat_inc = "<color=red>{0}</color>", scoreFormat_dec = "<color=blue>{0}</color>", scoreFormat_non = "{0}";

    public Label? scoreTickLabel;
    public string scoreTickFormat_inc = "<color=red>+{0}</color>", scoreTickFormat_dec = "<color=blue>-{0}</color>";
    public string scoreTickFormat_non = "--";
    public Animator[] scoreTickAnimators = [];
    public string tickTriggerName = "Tick";

    /// <summary>Places further down count as more.</summary>
    public Label? diffLabel;
    public string diffFormat_inc = "<color=red>+{0}</color>", diffFormat_dec = "<color=blue>-{0}</color>", diffFormat_non = "--";

    protected override void OnScoreTick(int fromScore, int toScore)
    {
        if (scoreTickLabel is null) return;
        int change = toScore - fromScore;
        string format = Choose(change, scoreTickFormat_inc, scoreTickFormat_dec, scoreTickFormat_non);
        scoreTickLabel.Write(format, Math.Abs(change));
        if (!IsActiveAndEnabled) return; // or whoever comes back onto the board would bring old news
        foreach (Animator it in scoreTickAnimators) it.SetTrigger(tickTriggerName);
    }

    protected override void OnRefresh(bool isLocalPlayer)
    {
        PilotIdentity who = Pilot!.Identity;
        icon.Pilot = Pilot;
        if (overrideLocalPlayerNicknameColor && who.IsMyCharacter) icon.nickname.Color = nicknameColorOnLocalPlayer;
        else if (overrideFirstPlayerNicknameColor && LeaderboardIndex == 0) icon.nickname.Color = nicknameColorOnFirstPlayer;
        else if (overrideOtherPlayerNicknameColor) icon.nickname.Color = nicknameColorOnRestPlayer;

        int missing = Pilot.Stat.LeaderboardScore - LeaderboardScore;
        scoreLabel.Write(Choose(missing, scoreFormat_inc, scoreFormat_dec, scoreFormat_non), LeaderboardScore);

        if (diffLabel is null) return;
        bool isPlaced = Pilot.Stat.LeaderboardScore > 0; // nobody has won or lost a place by the order of arrival
        int way = !isPlaced || LastLeaderboardIndex < 0 || Container!.SegmentCount < 2
            ? 0 : Pilot.Stat.LeaderboardIndex - LastLeaderboardIndex;
        diffLabel.Write(Choose(way, diffFormat_inc, diffFormat_dec, diffFormat_non), Math.Abs(way));
    }

    private static string Choose(int change, string more, string less, string same) => change > 0 ? more : change < 0 ? less : same;
}

namespace Skirmora.Game;

/// <summary>
/// Hangs over whomever its participant plays, through all its lives. What it shows is watched rather than kept, so nothing is
/// left of the participant before.
/// </summary>
public sealed class UICharacterHud : AbstractGameEventBaseComponent
{
    /// <summary>Above the character's own place for it, in units of the canvas.</summary>
    private const float Rise = 11;

    public readonly ScoreTicker score = new();

    /// <summary>Two texts on top of each other can't be read: below this one, there is none.</summary>
    public Area? cover;

    /// <summary>Seconds in which it makes most of its way up or down.</summary>
    private const float LiftTime = .08f;

    private readonly CanvasGroup wrap = new() { Alpha = 0 };
    private float height;

    public Pilot? Pilot { get; private set; }

    /// <summary>Whom the participant plays, between coming alive and ending.</summary>
    public CharacterControl? Control => Pilot?.Character?.Owner is { IsInitialized: true } it ? it : null;

    /// <summary>The colours; none while it hangs over nobody.</summary>
    public CharacterRaceData? Race => Pilot?.Identity.LocalSample?.profile.race;

    public string Nickname => Pilot?.Identity.Nickname ?? "";

    public bool IsVisible => wrap.Alpha > 0;

    /// <summary>Where it belongs on the canvas, and how much higher it hangs to make room for others.</summary>
    public Vector2 Place { get; private set; }
    public float Lift { get; set; }

    /// <summary>The first on the board, once anybody has scored.</summary>
    public bool IsLeader => Pilot?.Stat is { LeaderboardIndex: 0, LeaderboardScore: > 0 };

    public bool ShowScore { get; private set; }

    // These stay as they were while the participant has nobody to play.
    public int Level { get; private set; }
    public int Health { get; private set; }
    public float HealthNormal { get; private set; }

    private bool IsLocalPlayerHud => Pilot?.Identity.IsMyCharacter == true;

    private SkillProperty.SkillStack? Magazine =>
        Control?.Behaviours[SkillSettings.I.categoryForAttack]?.Property.Stack is { IsRechargable: true } it ? it : null;

    /// <summary>Of an attack that reloads by itself; 0 for all others.</summary>
    public int MagazineSize => Magazine?.Limit ?? 0;

    /// <summary>Shots, and the part of the next one.</summary>
    public float Loaded => Magazine is { } it ? it.StackedRechargeNormal * it.Limit : 0;

    /// <summary>In the order in which they came.</summary>
    public CharmObject? Charm(int index) => Control?.Charms.All is { } all && index < all.Count ? all[index] : null;

    public void Initialize(Pilot pilot)
    {
        Pilot = pilot;
        ShowScore = DataHub.Account.ActiveGameMode.Data.characterHudScoreTarget?.Validate(pilot.Identity.Kind) == true;
        score.Reset(pilot.Stat.Score);
        Lift = height = wrap.Alpha = 0;
    }

    public void Dispose()
    {
        Pilot = null;
        wrap.Alpha = 0;
    }

    protected override void OnCreate() => gameObject.Add(wrap);

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterDieReceiveComplete>(it =>
    {
        if (Pilot is null || it.target.Property.Pilot != Pilot) return false;
        Health = 0;
        HealthNormal = 0;
        return true;
    });

    protected override void OnLateFrame()
    {
        if (Pilot is null) return;

        CharacterControl? control = Control;
        bool isSeen = IsLocalPlayerHud // also over whoever lies there
            ? Manager_Game.I.Characters.MyCharacter is not null
            : control is { Property.HudPivotIsInCamera: true };
        wrap.Alpha = isSeen ? 1 : 0;
        if (!IsVisible) return;
        score.Follow(Pilot.Stat.Score);
        if (control is null) return;
        (Level, Health, HealthNormal) = (control.Level, control.Health, control.HealthNormal);
        if (control.Property.HudPivot is not { } pivot) return;
        Area area = gameObject.Need<Area>();
        area.HoverOver(pivot.transform.Position, new(0, -Rise));
        Place = area.Shift;
        height = float.Lerp(Lift, height, MathF.Exp(-Time.Delta / LiftTime));
        area.Shift = Place - new Vector2(0, MathF.Round(height));
        if (cover?.Rect.Contains(area.Shift) == true) wrap.Alpha = 0;
    }
}

/// <summary>Counts a shown score towards the real one, in steps that the eye can follow, and says by how much it changed.</summary>
public sealed class ScoreTicker
{
    private const float Interval = .1f, NewsTime = 2;
    private const int BigStep = 11;

    private float pause, age;
    private int known;

    public int Shown { get; private set; }

    /// <summary>The last change.</summary>
    public int Change { get; private set; }

    /// <summary>It has changed only just now.</summary>
    public bool IsNews => Change != 0 && age < NewsTime;

    /// <summary>Above 0 while it climbs, below 0 while it falls.</summary>
    public int Direction { get; private set; }

    public void Reset(int score)
    {
        (Shown, known, pause, Direction, Change) = (score, score, 0, 0, 0);
    }

    public void Follow(int score)
    {
        age += Time.Delta;
        if (score != known && known != 0) (Change, age) = (score - known, 0);
        known = score;
        if (Shown == 0) Shown = score; // it has just become known
        int gap = score - Shown;
        Direction = Math.Sign(gap);
        if (gap == 0) return;
        if ((pause += Time.Delta) < Interval) return;
        pause = 0;
        Shown += Direction * (Math.Abs(gap) > BigStep ? BigStep : 1);
    }
}

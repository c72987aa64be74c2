using System.Text;

namespace Skirmora.Game;

/// <summary>
/// Hangs over whomever its participant plays, through all its lives. What it shows is watched rather than kept, so nothing is
/// left of the participant before.
/// </summary>
public sealed class UICharacterHud : AbstractGameEventBaseComponent
{
    /// <summary>Above the character's own place for it, in units of the canvas.</summary>
    private const float Rise = 11;

    /// <summary>Seconds in which it makes most of its way when others need room, and until it dares to come back.</summary>
    private const float GlideTime = .05f, Wariness = .3f;

    /// <summary>Whom the player aims at has a larger one.</summary>
    private const float TargetScale = 1.2f;

    private static readonly StringBuilder devConsole = new();
    private static readonly (CurrencyData name, Func<CharacterStats, float> value)[] statConsole =
    [
        (CharacterSettings.I.templateForCharacterPOW, static it => it.POW), (CharacterSettings.I.templateForCharacterHP, static it => it.HP),
        (CharacterSettings.I.templateForCharacterRGN, static it => it.RGN), (CharacterSettings.I.templateForCharacterDEX, static it => it.DEX),
        (CharacterSettings.I.templateForCharacterSPD, static it => it.SPD),
    ];

    public readonly ScoreTicker score = new();

    /// <summary>Hears the participant's place and score on the board under these names; an empty one says nothing.</summary>
    public Animator? crown;
    public string crownLeaderboardIndexPropertyName = "", crownLeaderboardScorePropertyName = "";

    /// <summary>Two texts on top of each other can't be read: below this one, there is none but the player's own.</summary>
    public Area? cover;

    private readonly CanvasGroup wrap = new() { Alpha = 0 };
    private Vector2 shift;
    private float freeTime;

    public Pilot? Pilot { get; private set; }

    /// <summary>Whom the participant plays, between coming alive and ending.</summary>
    public CharacterControl? Control => Pilot?.Character?.Owner is { IsInitialized: true } it ? it : null;

    /// <summary>The colours; none while it hangs over nobody.</summary>
    public CharacterRaceData? Race => Pilot?.Identity.LocalSample?.profile.race;

    public bool IsLocalPlayerHud => Pilot?.Identity.IsMyCharacter == true;

    public bool IsVisible => wrap.Alpha > 0;

    /// <summary>Where it belongs on the canvas, and how far from there others find it.</summary>
    public Vector2 Place { get; private set; }
    public Vector2 Room { get; private set; }

    /// <summary>The mode says whose name and whose score are to be seen.</summary>
    public bool ShowNickname { get; private set; }
    public bool ShowScore { get; private set; }

    /// <summary>For engineers: what the character's stats are now.</summary>
    public bool ShowDevTools { get; set; }

    public string Nickname => ShowNickname ? Pilot?.Identity.Nickname ?? "" : "";
    public Color NicknameTextColor => Pilot?.Identity.Color ?? default;

    /// <summary>While the score climbs or falls, it has other colours.</summary>
    public (Color text, Color outline) ScoreColors => Race?.hudScoreCounter is not { } it ? default : score.Direction switch
    {
        > 0 => (it.upTextColor, it.upOutlineColor),
        < 0 => (it.downTextColor, it.downOutlineColor),
        _ => (it.textColor, it.outlineColor),
    };

    // These stay as they were while the participant has nobody to play.
    public int Level { get; private set; }
    public int Health { get; private set; }
    public float HealthNormal { get; private set; }

    private SkillProperty.SkillStack? Magazine => !IsLocalPlayerHud ? null :
        Control?.Behaviours[SkillSettings.I.categoryForAttack]?.Property.Stack is { IsRechargable: true } it ? it : null;

    /// <summary>Of the player's own attack, if it reloads by itself; 0 for all others.</summary>
    public int MagazineSize => Magazine?.Limit ?? 0;

    /// <summary>Shots, and the part of the next one.</summary>
    public float Loaded => Magazine is { } it ? it.StackedRechargeNormal * it.Limit : 0;

    /// <summary>In the order in which they came.</summary>
    public CharmObject? Charm(int index) => Control?.Charms.All is { } all && index < all.Count ? all[index] : null;

    /// <summary>A line for each stat; empty unless somebody wants to see it.</summary>
    public string DevConsole
    {
        get
        {
            if (!ShowDevTools || Control is not { } control) return "";
            devConsole.Clear();
            foreach ((CurrencyData name, Func<CharacterStats, float> value) in statConsole)
                devConsole.Append($"{Localization.Get(name.decoration.nameKey)} : {value(control.Stats):0.###}\n");
            return devConsole.ToString();
        }
    }

    public void Initialize(Pilot pilot)
    {
        GameModeData mode = DataHub.Account.ActiveGameMode.Data;
        Pilot = pilot;
        ShowNickname = mode.characterHudNicknameTarget?.Validate(pilot.Identity.Kind) == true;
        ShowScore = mode.characterHudScoreTarget?.Validate(pilot.Identity.Kind) == true;
        ShowDevTools = false;
        score.Reset(pilot.Stat.Score);
        Room = shift = default;
        wrap.Alpha = 0;
        if (!IsLocalPlayerHud) gameObject.SiblingIndex = 0; // the player's own lies over all others
    }

    public void Dispose()
    {
        Pilot = null;
        wrap.Alpha = 0;
    }

    /// <summary>Glides away at once, and comes back when it has been safe for a moment.</summary>
    public void MakeRoom(Vector2 room)
    {
        bool isNeeded = room.LengthSquared() >= Room.LengthSquared();
        freeTime = isNeeded ? 0 : freeTime + Time.Delta;
        if (isNeeded || freeTime > Wariness) Room = room;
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
        wrap.Alpha = IsLocalPlayerHud || control is { Property.HudPivotIsInCamera: true } ? 1 : 0;
        if (!IsVisible) return;
        score.Follow(Pilot.Stat.Score);
        if (crown is not null)
        {
            if (crownLeaderboardIndexPropertyName != "") crown.SetInteger(crownLeaderboardIndexPropertyName, Pilot.Stat.LeaderboardIndex);
            if (crownLeaderboardScorePropertyName != "") crown.SetInteger(crownLeaderboardScorePropertyName, Pilot.Stat.LeaderboardScore);
        }
        if (control is null) return;
        (Level, Health, HealthNormal) = (control.Level, control.Health, control.HealthNormal);
        if (control.Property.HudPivot is { } pivot) Hang(pivot.transform.Position, control);
    }

    private void Hang(Vector3 point, CharacterControl control)
    {
        Area area = gameObject.Need<Area>();
        area.HoverOver(point, new(0, -Rise));
        Place = area.Shift;
        float late = MathF.Exp(-Time.Delta / GlideTime);
        shift = Vector2.Lerp(Room, shift, late);
        area.Shift = Place + Vector2.Round(shift);
        bool isTarget = control == Manager_Game.I.Characters.MyCharacter?.Local.Target;
        area.Scale = Vector2.Lerp(new(isTarget ? TargetScale : 1), area.Scale, late);
        if (!IsLocalPlayerHud && cover?.Rect.Contains(area.Shift) == true) wrap.Alpha = 0;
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

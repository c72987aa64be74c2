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

    /// <summary>Units a second when others need room, so that it keeps up with who runs; and seconds until it dares to come back.</summary>
    private const float GlideSpeed = 530, Wariness = .3f;

    /// <summary>Whom the player aims at has a larger one.</summary>
    private const float TargetScale = 1.2f, GrowTime = .05f;

    private static readonly StringBuilder devConsole = new();
    private static readonly (CurrencyData name, Func<CharacterStats, float> value)[] statConsole =
    [
        (CharacterSettings.I.templateForCharacterPOW, static it => it.POW),
        (CharacterSettings.I.templateForCharacterHP, static it => it.HP),
        (CharacterSettings.I.templateForCharacterRGN, static it => it.RGN),
        (CharacterSettings.I.templateForCharacterDEX, static it => it.DEX),
        (CharacterSettings.I.templateForCharacterSPD, static it => it.SPD),
    ];

    /// <summary>The player's own has these; all others have those of their race. The texts are the race's for everybody.</summary>
    public UICharacterHudHealthBarSettings localPlayerHealthBarSettings;
    public UICharacterHudLevelCounterSettings localPlayerLevelCounterSettings;

    public string scoreFormat = "{0}";

    /// <summary>What a change of the score looks like. {0} is the race's colour for it, {1} how much it is.</summary>
    public string scoreTickFormat_INC = "<color=#{0}>+{1:0}</color>", scoreTickFormat_DEC = "<color=#{0}>-{1:0}</color>";

    /// <summary>They hear of each change.</summary>
    public Animator[] scoreTickAnimators = [];
    public string scoreTickTriggerName = "Tick";

    /// <summary>For what befalls the character, in the order in which it came. What finds no slot isn't shown.</summary>
    public UICharacterHudCharm[] charms
    {
        get;
        set
        {
            field = value;
            if (Pilot is not null) RefreshCharmCollection();
        }
    } = [];

    /// <summary>All that stands above the name, as high as it happens to be. Others leave room for it.</summary>
    public Area? headdress;

    public readonly ScoreTicker score = new();

    /// <summary>Hears the participant's place and score on the board under these names; an empty one says nothing.</summary>
    public Animator? crown;
    public string crownLeaderboardIndexPropertyName = "", crownLeaderboardScorePropertyName = "";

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

    /// <summary>The player is about to strike whom it hangs over.</summary>
    public bool IsTarget => Control is { } it && it == Manager_Game.I.Characters.MyCharacter?.Local.Target;

    /// <summary>Where it belongs on the canvas, and how far from there others find it.</summary>
    public Vector2 Place { get; private set; }
    public Vector2 Room { get; private set; }

    /// <summary>The mode says whose name and whose score are to be seen.</summary>
    public bool ShowNickname { get; set; }
    public bool ShowScore { get; set; }

    /// <summary>For engineers: what the character's stats are now.</summary>
    public bool ShowDevTools { get; set; }

    public UICharacterHudHealthBarSettings HealthBar => Race?.hudHealthBar is not { } it ? default
        : IsLocalPlayerHud ? localPlayerHealthBarSettings with { textColor = it.textColor, outlineColor = it.outlineColor } : it;

    public UICharacterHudLevelCounterSettings LevelCounter =>
        IsLocalPlayerHud ? localPlayerLevelCounterSettings : Race?.hudLevelCounter ?? default;

    public string Nickname => ShowNickname ? Pilot?.Identity.Nickname ?? "" : "";
    public Color NicknameTextColor => Pilot?.Identity.Color ?? default;

    /// <summary>While the score climbs or falls, it has other colours.</summary>
    public (Color text, Color outline) ScoreColors => Race?.hudScoreCounter is not { } it ? default : score.Direction switch
    {
        > 0 => (it.upTextColor, it.upOutlineColor),
        < 0 => (it.downTextColor, it.downOutlineColor),
        _ => (it.textColor, it.outlineColor),
    };

    public string Score => string.Format(scoreFormat, score.Shown);

    /// <summary>The last change.</summary>
    public string ScoreTick => Race is not { } it || score.Change == 0 ? "" : score.Change > 0
        ? string.Format(scoreTickFormat_INC, it.hudScoreCounter.upTextColor.ToHtml()[..6], score.Change)
        : string.Format(scoreTickFormat_DEC, it.hudScoreCounter.downTextColor.ToHtml()[..6], -score.Change);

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
        GameModeData mode = GameSession.CurrentMode;
        Pilot = pilot;
        ShowNickname = mode.characterHudNicknameTarget?.Validate(pilot.Identity.Kind) == true;
        ShowScore = mode.characterHudScoreTarget?.Validate(pilot.Identity.Kind) == true;
        ShowDevTools = false;
        score.Reset(pilot.Stat.Score);
        Room = shift = default;
        wrap.Alpha = 0;
        RefreshCharmCollection();
        if (!IsLocalPlayerHud) gameObject.SiblingIndex = 0; // the player's own lies over all others
    }

    public void Dispose()
    {
        Pilot = null;
        wrap.Alpha = 0;
        RefreshCharmCollection();
    }

    /// <summary>Glides away at once, and comes back when it has been safe for a moment.</summary>
    /// <param name="isInTheWay">It can't stay where it is.</param>
    public void MakeRoom(Vector2 room, bool isInTheWay)
    {
        bool isNeeded = isInTheWay || room.LengthSquared() >= Room.LengthSquared();
        freeTime = isNeeded ? 0 : freeTime + Time.Delta;
        if (isNeeded || freeTime > Wariness) Room = room;
    }

    protected override void OnCreate() => gameObject.Add(wrap);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterDieReceiveComplete>(it => Is(it.target), _ => (Health, HealthNormal) = (0, 0));
        SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => Is(it.control), _ => RefreshCharmCollection());
        SubscribeGameEvent<IngamePilotActivationComplete>(it => it.pilot == Pilot, _ => RefreshCharmCollection());
        SubscribeGameEvent<IngameCharmInitializationComplete>(it => Control.Is(it.targetViewID), _ => RefreshCharmCollection());
        SubscribeGameEvent<IngameCharmDeinitializationComplete>(it => Control.Is(it.targetViewID), _ => RefreshCharmCollection());
    }

    protected override void OnLateFrame()
    {
        if (Pilot is null) return;

        CharacterControl? control = Control;
        wrap.Alpha = IsLocalPlayerHud || control is { Property.HudPivotIsInCamera: true } ? 1 : 0;
        if (!IsVisible) return;
        if (score.Follow(Pilot.Stat.Score) && scoreTickTriggerName != "")
            foreach (Animator it in scoreTickAnimators) it.SetTrigger(scoreTickTriggerName);
        if (crown is not null)
        {
            if (crownLeaderboardIndexPropertyName != "") crown.SetInteger(crownLeaderboardIndexPropertyName, Pilot.Stat.LeaderboardIndex);
            if (crownLeaderboardScorePropertyName != "") crown.SetInteger(crownLeaderboardScorePropertyName, Pilot.Stat.LeaderboardScore);
        }
        if (control is null) return;
        (Level, Health, HealthNormal) = (control.Level, control.Health, control.HealthNormal);
        foreach (UICharacterHudCharm it in charms) it.UpdateComponent();
        if (control.Property.HudPivot is { } pivot) Hang(pivot.transform.Position);
    }

    private void Hang(Vector3 point)
    {
        Area area = gameObject.Need<Area>();
        area.HoverOver(point, new(0, -Rise));
        Place = area.Shift;
        Vector2 way = Room - shift;
        shift += way * MathF.Min(1, GlideSpeed * Time.Delta / MathF.Max(way.Length(), 1));
        area.Shift = Place + Vector2.Round(shift);
        area.Scale = Vector2.Lerp(new(IsTarget ? TargetScale : 1), area.Scale, MathF.Exp(-Time.Delta / GrowTime));
        if (!IsLocalPlayerHud && HudCover.IsOver(HudRoom.Around(this))) wrap.Alpha = 0;
    }

    private bool Is(CharacterControl it) => Pilot is not null && it.Property.Pilot == Pilot;

    private void RefreshCharmCollection()
    {
        IReadOnlyList<CharmObject> all = Control?.Charms.All ?? [];
        for (int i = 0; i < charms.Length; i++)
            if (i < all.Count) charms[i].Initialize(all[i].Property);
            else charms[i].Dispose();
    }
}

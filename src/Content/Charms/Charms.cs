namespace Skirmora.Content;

/// <summary>
/// What can befall a character, for better or worse. Numbers are what the charm does before talents change it; a stat of
/// -0.3 is a third less.
/// </summary>
public static class Charms
{
    public static readonly CharmDataCategory
        Positive = Define<CharmDataCategory>("Positive", it => it.statusIconFrameColor = Palette.Green),
        Negative = Define<CharmDataCategory>("Negative", it => it.statusIconFrameColor = Palette.Danger);

    // They keep a character from doing things. Short, because nobody likes to watch.
    public static readonly CharmData Stunned = Bad<StunCharmData>("Stunned", "knocked-out-stars", seconds: .8f, sound: Sounds.Stun);
    public static readonly CharmData Silenced = Bad<SilenceCharmData>("Silenced", "silenced", seconds: 2, sound: Sounds.Silence);

    // They make it worse at something.
    public static readonly CharmData
        Slowed = Worse("Slowed", "snail", StatType.SPD, -.3f, seconds: 2),
        Sedated = Worse("Sedated", "night-sleep", StatType.SPD, -.04f, seconds: 3, stack: 3),
        Sticky = Worse("Sticky", "sticky-boot", StatType.SPD, -.2f, seconds: 1.5f),
        Deafened = Worse("Deafened", "human-ear", StatType.SPD, -.1f, seconds: 2, stack: 3),
        Limping = Worse("Limping", "footsteps", StatType.SPD, -.2f, seconds: 2),
        Numb = Worse("Numb", "hand", StatType.DEX, -.15f, seconds: 3),
        Weak = Worse("Weak", "cracked-shield", StatType.POW, -.2f, seconds: 3);

    // They hurt over their whole time.
    public static readonly CharmData Burning =
        Bad<BurnCharmData>("Burning", "small-fire", seconds: 4, sound: Sounds.Burn, fill: it => it.damage = 150);
    public static readonly CharmData Corroding =
        Bad<BurnCharmData>("Corroding", "acid", seconds: 3, sound: Sounds.Burn, fill: it => it.damage = 45);
    public static readonly CharmData Venom = Bad<PoisonCharmData>("Venom", "poison-bottle", seconds: 3, sound: Sounds.Poison, fill: it =>
    {
        it.damage_factor = .3f;
        (it.stack, it.stack_factor) = (3, .3f);
    });

    public static readonly CharmData Bleeding =
        Bad<BleedCharmData>("Bleeding", "droplets", seconds: 3, sound: Sounds.Bleed, fill: it => it.damage = 30);
    public static readonly CharmData Sniffles = Bad<SlowPoisonCharmData>("Sniffles", "drop", seconds: 3, it =>
    {
        (it.damage_factor, it.speed_factor) = (.5f, -.04f);
        (it.stack, it.stack_factor) = (3, .2f);
    });

    public static readonly CharmData
        Hasty = Better("Hasty", "running-shoe", StatType.SPD, .3f, seconds: 4),
        Afraid = Better("Afraid", "wingfoot", StatType.SPD, .15f, seconds: -1),
        Slippery = Better("Slippery", "slow-blob", StatType.SPD, .2f, seconds: 2),
        InRhythm = Better("InRhythm", "spinning-blades", StatType.DEX, .06f, seconds: 2.5f, stack: 4),
        Nimble = Better("Nimble", "dodging", StatType.DEX, .2f, seconds: 3),
        Strong = Better("Strong", "mighty-force", StatType.POW, .2f, seconds: -1),
        Mending = Better("Mending", "heart-plus", StatType.RGN, 4, seconds: -1);

    /// <summary>Only bushes give it, because whoever leaves one loses it.</summary>
    public static readonly CharmData Resting = Better("Resting", "night-sleep", StatType.RGN, 3, seconds: -1);

    /// <summary>Only quick feet from the kiosk give it: talents that gave the same would weaken or shorten what was paid for.</summary>
    public static readonly CharmData Fleet = Better("Fleet", "running-shoe", StatType.SPD, .3f, seconds: 4);

    public static readonly CharmData Emboldened =
        Good<ExtraDamageCharmData>("Emboldened", "fist", seconds: 5, it => it.factor = .4f);
    public static readonly CharmData Shielded =
        Good<ShieldCharmData>("Shielded", "shield", seconds: 6, sound: Sounds.Shield, fill: it => it.factor = .2f);
    public static readonly CharmData Untouchable = Good<InvincibleCharmData>("Untouchable", "invisible", seconds: 2, sound: Sounds.Shield);
    public static readonly CharmData Immune = Good<ImmuneCharmData>("Immune", "first-aid-kit", seconds: 4);

    /// <summary>For one human within reach, two, and so on. One alone makes nobody mad.</summary>
    public static readonly CharmData Frenzied = Good<FrenzyCharmData>("Frenzied", "fangs", seconds: 4, sound: Sounds.Frenzy, fill: it =>
    {
        it.range = 6;
        it.stack_pow_factor = [0, .05f, .08f, .1f];
        it.stack_dex_factor = [0, .03f, .05f, .07f];
        it.stack_rgn_factor = [0, 1, 1, 2];
        it.stack_spd_factor = [0, .03f, .05f, .07f];
    });

    public static readonly CharmSettings All = Define<CharmSettings>(it =>
    {
        it.Database = [.. Assets.All.OfType<CharmData>()];
        (it.categoryForPositiveCharm, it.categoryForNegativeCharm) = (Positive, Negative);
    });

    private static StatCharmData Worse(string name, string icon, StatType stat, float factor, float seconds, int stack = 1) =>
        Bad<StatCharmData>(name, icon, seconds, it => (it.statType, it.factor, it.stack) = (stat, factor, stack));

    private static StatCharmData Better(string name, string icon, StatType stat, float factor, float seconds, int stack = 1) =>
        Good<StatCharmData>(name, icon, seconds, it => (it.statType, it.factor, it.stack) = (stat, factor, stack));

    private static T Good<T>(string name, string icon, float seconds, Action<T>? fill = null, SoundManner? sound = null)
        where T : CharmData, new() => Charm(name, Positive, icon, Palette.Green, seconds, sound, fill);

    private static T Bad<T>(string name, string icon, float seconds, Action<T>? fill = null, SoundManner? sound = null)
        where T : CharmData, new() => Charm(name, Negative, icon, Palette.Danger, seconds, sound, fill);

    private static T Charm<T>(
        string name, CharmDataCategory category, string icon, Color color, float seconds, SoundManner? sound, Action<T>? fill)
        where T : CharmData, new() => Define<T>(name, it =>
    {
        (it.category, it.duration, it.rendering.soundManner) = (category, seconds, sound);
        (it.decoration.iconSprite, it.decoration.iconColor) = (icon, color);
        fill?.Invoke(it);
    });
}

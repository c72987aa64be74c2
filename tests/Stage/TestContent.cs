/*
 * Builds a small, complete set of game data in code: charms, skills, talents, races, characters,
 * currencies, chests, offers, modes and languages. Load hands the classes to Open, after which the
 * game finds their assets. Each class defines its assets in static fields and gathers most of them
 * in a settings object. Many assets refer to one another, some in circles, so a fill action may
 * only run once the fields that it reads have been assigned. Numbers are kept small and fitted to
 * each other, so that a test can reach both success and refusal in a few steps.
 */
using Skirmora.Content;
using static Skirmora.Engine.Assets;

namespace Skirmora.Tests.Stage;

/// <summary>The smallest content with which the game runs.</summary>
public static class TestContent
{
    /// <summary>
    /// TestArenas and TestClocks aren't listed; their assets are reached through the fields of
    /// TestPlayer. The language is set last, after the content is open.
    /// </summary>
    public static void Load()
    {
        Open(
            typeof(Gates), typeof(TestCharms), typeof(TestSkills), typeof(TestTalents), typeof(TestRaces),
            typeof(TestCast), typeof(TestMoney),
            typeof(TestChests), typeof(TestRewards), typeof(TestPlayer), typeof(TestLanguages),
            typeof(TestModels), typeof(TestItems), typeof(TestKiosks),
            typeof(CharacterAnimators), typeof(Appearance), typeof(AimAreas), typeof(EchoMarks));
        OnlineService.Language = MatchCalls.Language;
    }
}

/// <summary>
/// Two charms of one category, one that only lasts a while and one that also stacks.
/// </summary>
public static class TestCharms
{
    public static readonly CharmDataCategory Negative = Define<CharmDataCategory>("Negative", _ => { });

    public static readonly StunCharmData StunShort = Define<StunCharmData>("StunShort", it =>
    {
        it.category = Negative;
        it.duration = 1.5f;
    });

    public static readonly SlowPoisonCharmData SlowPoison = Define<SlowPoisonCharmData>("SlowPoison", it =>
    {
        it.category = Negative;
        it.duration = 4;
        it.stack = 3;
        it.damage_factor = 0.25f;
        it.stack_factor = 0.00001f;
        it.speed_factor = -2;
    });

    /// <summary>
    /// Names the same category object that both charms carry, so each of them counts as negative.
    /// </summary>
    public static readonly CharmSettings All = Define<CharmSettings>("CharmSettings", it =>
    {
        it.Database = [StunShort, SlowPoison];
        it.categoryForNegativeCharm = Negative;
    });
}

/// <summary>Skills and talents know each other.</summary>
public static class TestSkills
{
    public static readonly SkillDataCategory Own = Define<SkillDataCategory>("Own", _ => { });
    /// <summary>
    /// Bought, Attack and OfRace have no skill in them here. They exist because SkillSettings has
    /// to name a category for each purpose.
    /// </summary>
    public static readonly SkillDataCategory Bought = Define<SkillDataCategory>("Bought", _ => { });
    public static readonly SkillDataCategory Attack = Define<SkillDataCategory>("Attack", _ => { });
    public static readonly SkillDataCategory OfRace = Define<SkillDataCategory>("OfRace", _ => { });

    /// <summary>
    /// Dash names DashHeal, and DashHeal names Dash. If a fill ran while the static fields were
    /// still being set, one of the two would read null.
    /// </summary>
    public static readonly ActiveDashSkillData Dash = Define<ActiveDashSkillData>("Dash", it =>
    {
        it.category = Own;
        it.talents = [TestTalents.DashHeal];
    });

    public static readonly SkillSettings All = Define<SkillSettings>("SkillSettings", it =>
    {
        it.Database = [Dash];
        it.categoryForPurchasedSkill = Bought;
        (it.categoryForAttack, it.categoryForRaceActiveSkill, it.animatorControl) = (Attack, OfRace, AimAreas.Fade);
    });
}

/// <summary>
/// Two talents in a row, the second resting on the first. Both are paid in Brains, of which a
/// player starts with 15.
/// </summary>
public static class TestTalents
{
    /// <summary>
    /// Unlocking costs 5 and the first promotion 4, which leaves 6 of the 15 Brains, too few for
    /// the next at 7. There are three values and three table entries, and the last entry is 0, as
    /// in the other promotion tables here. Keep both lists equally long.
    /// </summary>
    public static readonly DashGetHealTalentData DashHeal = Define<DashGetHealTalentData>("DashHeal", it =>
    {
        it.skillRequirement = TestSkills.Dash;
        it.unlockChargeAmount = 5;
        it.values = [1.5f, 2.5f, 4];
        it.promotionTable = [4, 7, 0];
        it.decoration.messageFormat_NotFullfilled = "DashHeal first";
    });

    /// <summary>
    /// Needs DashHeal at 1 first. At 99 it is out of reach of the initial 15 Brains, so it can
    /// serve for a refusal.
    /// </summary>
    public static readonly DashIncreaseDamageTalentData DashDamage = Define<DashIncreaseDamageTalentData>("DashDamage", it =>
    {
        it.talentRequirements = [new(DashHeal, 1)];
        it.unlockChargeAmount = 99;
    });

    public static readonly TalentSettings All = Define<TalentSettings>("TalentSettings", it =>
    {
        it.Database = [DashHeal, DashDamage];
        (it.currencyForUnlock, it.currencyForPromotion) = (TestMoney.Brains, TestMoney.Brains);
    });
}

/// <summary>Races and characters know each other.</summary>
public static class TestRaces
{
    public static readonly CharacterRaceData Human = Define<CharacterRaceData>("Human", it =>
    {
        it.defaultCharacters[BuildRevision.Skirmora] = TestCast.Slugger;
        it.UserDataKey_LastActiveCharacterID = "LastHuman";
    });

    /// <summary>
    /// Unlike Human it names no default character, so a zombie has to be chosen explicitly, as
    /// Sleepwalker does.
    /// </summary>
    public static readonly CharacterRaceData Zombie = Define<CharacterRaceData>("Zombie", it =>
    {
        it.enumFlag = Race.Zombie;
        it.UserDataKey_LastActiveCharacterID = "LastZombie";
    });

    public static readonly CharacterRaceSettings All = Define<CharacterRaceSettings>("CharacterRaceSettings", it =>
    {
        it.Database = [Human, Zombie];
        it.defaultCharacterRaces[BuildRevision.Skirmora] = Human;
    });
}

/// <summary>
/// One fighter for each race and a creep. Slugger and Biter target each other's race, so a match
/// between them has a fight in it.
/// </summary>
public static class TestCast
{
    /// <summary>
    /// The only character here that is unlocked from the start, which suits its place as the
    /// default of the default race.
    /// </summary>
    public static readonly CharacterData Slugger = Define<CharacterData>("Slugger", it =>
    {
        it.profile.race = TestRaces.Human;
        it.enumFlag = Character.hSlugger;
        it.isUnlocked = true;
        (it.POW, it.HP, it.DEX, it.SPD, it.experience) = (100, 200, 100, 100, 60);
        it.skills = [TestSkills.Dash];
        (it.targetingRange, it.aggressiveRange, it.targeting.targetRaces) = (10, 10, [TestRaces.Zombie]);
        it.targeting.avoidLayers = Layer.Obstacle.ToLayerMask();
        it.rendering.playModel = TestModels.Slugger;
    });

    /// <summary>
    /// Left locked, so that the Cage chest has something to give. It regenerates, which Slugger
    /// isn't set to do.
    /// </summary>
    public static readonly CharacterData Biter = Define<CharacterData>("Biter", it =>
    {
        it.profile.race = TestRaces.Zombie;
        it.enumFlag = Character.zBiter;
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD, it.experience) = (80, 150, 2, 100, 100, 60);
        (it.aggressiveRange, it.targeting.targetRaces) = (10, [TestRaces.Human]);
        it.targeting.avoidLayers = Layer.Obstacle.ToLayerMask();
        it.rendering.playModel = TestModels.Biter;
    });

    /// <summary>
    /// Has no POW, no skills and no target races of its own: something to be attacked rather than
    /// an attacker.
    /// </summary>
    public static readonly CharacterData Pedestrian = Define<CharacterData>("Pedestrian", it =>
    {
        it.profile.race = TestRaces.Human;
        it.enumFlag = Character.hPedestrian;
        (it.isCreep, it.HP, it.DEX, it.SPD) = (true, 50, 100, 100);
        it.rendering.playModel = TestModels.Pedestrian;
    });

    public static readonly CharacterSettings All = Define<CharacterSettings>("CharacterSettings", it =>
    {
        it.Database = [Slugger, Biter, Pedestrian];
        it.newPlayerNicknameSettings.groups = [new() { availableMiddleNames = ["Rat"] }];
        it.botPlayerNicknameSettings.numericSuffixMax = 9; // few, so that everybody has to tell the others which it is
        (it.templateForCharacterPoint, it.templateForCharacterScore) = (TestMoney.Points, TestMoney.Score);
    });

    /// <summary>
    /// Six tiers with rankMax 0, 2, 4, 6, 8 and 10. Each fill has its own i, so the values hold
    /// even if it runs later.
    /// </summary>
    public static readonly CharacterTierData[] Tiers =
        [.. Enumerable.Range(0, 6).Select(i => Define<CharacterTierData>($"Tier.{i}", it => it.rankMax = i * 2))];

    public static readonly CharacterTierSettings TierSettings =
        Define<CharacterTierSettings>("CharacterTierSettings", it => it.Database = [.. Tiers]);

    /// <summary>
    /// A list of its own with the same six tier objects as TierSettings. A change to a tier shows
    /// in both, a change to one list doesn't.
    /// </summary>
    public static readonly CharacterTierTable TierTable =
        Define<CharacterTierTable>("CharacterTierTable", it => it.Database = [.. Tiers]);

    public static readonly CharacterRankTable Ranks = Define<CharacterRankTable>("CharacterRankTable",
        it => it.Database = [new(100, 120, 40), new(300, 120, 40), new(600, 120, 40)]);

    /// <summary>
    /// Levels within a match raise HP, while those kept between matches, in Levels below, raise POW
    /// and are paid for in Gold.
    /// </summary>
    public static readonly CharacterIngamePromotionTable IngameLevels =
        Define<CharacterIngamePromotionTable>("CharacterIngamePromotionTable", it =>
        {
            it.Database = [100, 150, 0];
            it.levelingFactors.HPFactor = 0.1f;
        });

    public static readonly CharacterOutgamePromotionTable Levels =
        Define<CharacterOutgamePromotionTable>("CharacterOutgamePromotionTable", it =>
        {
            it.Database = [new(10, 50), new(20, 100), new(0, 0)];
            it.promotionCurrency = TestMoney.Gold;
            it.levelingFactors.POWFactor = 0.1f;
        });
}

/// <summary>
/// The currencies and what a new player has of them. The deposits are matched to the prices
/// elsewhere, so a change here can turn a purchase that should work into a refusal, or the reverse.
/// </summary>
public static class TestMoney
{
    /// <summary>
    /// The initial 50 pays for one offer at 40 and leaves 10, so a second is refused unless more is
    /// earned. Only Gold has a limit, which a test can reach.
    /// </summary>
    public static readonly CurrencyData Gold = Currency("Gold", deposit: 50, limit: 1000);
    public static readonly CurrencyData Brains = Currency("Brains", deposit: 15);
    public static readonly CurrencyData Dust = Currency("Dust");

    /// <summary>These two only say how numbers are named.</summary>
    public static readonly CurrencyData Points = Currency("Points"), Score = Currency("Score");

    /// <summary>
    /// Points and Score are left out on purpose of the wallet: StrangeOffer relies on Points not
    /// being in this list.
    /// </summary>
    public static readonly CurrencySettings All = Define<CurrencySettings>("CurrencySettings", it => it.Database = [Gold, Brains, Dust]);

    /// <summary>
    /// Without further arguments a currency starts at 0 and is limited only by the range of int.
    /// The message key follows the name, such as "No Gold", so a test can tell which currency ran
    /// short.
    /// </summary>
    private static CurrencyData Currency(string name, int deposit = 0, int limit = int.MaxValue) => Define<CurrencyData>(name, it =>
    {
        (it.initialDeposit, it.amountLimit) = (deposit, limit);
        it.decoration.messageKey_NotEnough = $"No {name}";
    });
}

/// <summary>
/// Chests with a single content each, so that opening one has a known result. Fields further down,
/// lid and preview, are used by chests above them, which is one more reason why the fills must not
/// run at once.
/// </summary>
public static class TestChests
{
    /// <summary>
    /// Equal bounds make the random amount certain: 7 each time, so 50 Gold becomes 57 after one
    /// Purse.
    /// </summary>
    public static readonly ChestContentData_CurrencyAdd Coins = Define<ChestContentData_CurrencyAdd>("Coins", it =>
    {
        it.currency = TestMoney.Gold;
        (it.contentValueMin, it.contentValueMax) = (7, 7);
    });

    public static readonly ChestContentData_CharacterUnlock FreeBiter =
        Define<ChestContentData_CharacterUnlock>("FreeBiter", it => it.character = TestCast.Biter);

    public static readonly ChestContentSettings Contents =
        Define<ChestContentSettings>("ChestContentSettings", it => it.Database = [Coins, FreeBiter]);

    public static readonly ChestData Purse = Chest("Purse", Coins);

    /// <summary>Empty once the biter is free.</summary>
    public static readonly ChestData Cage = Chest("Cage", FreeBiter);

    /// <summary>Falls back on itself when it is empty.</summary>
    public static readonly ChestData Circle = Define<ChestData>("Circle", it =>
    {
        // Takes over the table of Cage, which must have been filled by then. Both chests therefore
        // run empty together, when the biter is unlocked.
        it.contentTable = Cage.contentTable;
        // Reads its own field, which is null until Define has returned. Whatever follows fallbacks
        // has to notice the circle, or it would go round forever.
        it.fallback = Circle;
    });

    public static readonly ChestSettings All = Define<ChestSettings>("ChestSettings", it => it.Database = [Purse, Cage, Circle]);

    private static readonly AnimatorController lid = Define<AnimatorController>("Lid", it =>
    {
        it.State("Closed");
        it.State("Play");
    });

    private static readonly Template preview = new("ChestPreview", () =>
    {
        var content = new Bound<ChestUnpackContentContext>();
        return new(content, new UIChestUnpackPreview { content = content });
    });

    /// <summary>
    /// One group with one content, both of weight 1, leaves nothing to chance. Filling the chest
    /// also writes the preview into the content, so a content has to be reachable through a filled
    /// chest before it can be shown.
    /// </summary>
    private static ChestData Chest(string name, ChestContentData content) => Define<ChestData>(name, it =>
    {
        it.contentTable = [new(1, new ChestContentGroupData(new ContentWeightPair(1, content)))];
        content.previewPrefab = preview;
        it.unpackWindowPrefab = new($"{name}Window", () =>
        {
            // The window and its object share these components, so a test that presses the button
            // or reads the animator on the object meets the ones the window uses.
            var (chest, button, animator) = (new Bound<ChestContext>(), new Button(), new Animator { Controller = lid });
            return new(chest, button, animator, new Area(),
                new UIChestUnpackWindow { chest = chest, button = button, grid = new GameObject().Enter(), animator = animator });
        });
    });
}

/// <summary>
/// Ways to get a chest: by buying, by reaching a score and by a season pass. They lead to the
/// chests of TestChests.
/// </summary>
public static class TestRewards
{
    public static readonly ShopItemData Cage = Offer("CageOffer", TestChests.Cage, TestMoney.Gold);
    public static readonly ShopItemData Circle = Offer("CircleOffer", TestChests.Circle, TestMoney.Gold);

    /// <summary>Nobody has a wallet for it.</summary>
    public static readonly ShopItemData Strange = Offer("StrangeOffer", TestChests.Purse, TestMoney.Points);

    public static readonly ShopSettings Shop = Define<ShopSettings>("ShopSettings", it => it.Database = [Cage, Circle, Strange]);

    /// <summary>
    /// Each goal pays a Purse, so reaching 200 passes two of them and is worth 14 Gold. The name
    /// Goal2 is also part of a key in TestLanguages; rename both together.
    /// </summary>
    public static readonly MilestoneSettings Milestones = Define<MilestoneSettings>("MilestoneSettings",
        it => it.Database = [Goal("Goal1", 100), Goal("Goal2", 200), Goal("Goal3", 500)]);

    /// <summary>
    /// One step with a Purse on either side. Both prices are in Gold, and no amounts are set here.
    /// </summary>
    public static readonly BattlePassSettings Seasons = Define<BattlePassSettings>("BattlePassSettings", it => it.Database =
    [
        new()
        {
            Name = "Winter", rewards = [new(TestChests.Purse, TestChests.Purse)],
            unlockPriceCurrency = TestMoney.Gold, purchasePriceCurrency = TestMoney.Gold,
        },
    ]);

    /// <summary>
    /// All offers cost 40, so they differ only in chest and currency.
    /// </summary>
    private static ShopItemData Offer(string name, ChestData chest, CurrencyData currency) => Define<ShopItemData>(name,
        it => (it.chest, it.priceCurrency, it.priceValue) = (chest, currency, 40));

    private static MilestoneItemData Goal(string name, int score) =>
        new() { Name = name, conditionValue = score, reward = TestChests.Purse };
}

/// <summary>
/// The account, its scenes and the modes it can play. Modes that are meant to be played go through
/// Mode, which gives them a session, a loader, slots and an arena; Locked and Story are defined
/// directly and have none of these.
/// </summary>
public static class TestPlayer
{
    /// <summary>Comes and goes, in a tenth of a second each.</summary>
    public static readonly AnimatorController Moves =
        AbstractAnimationSequencePlayer.DefineController("CoverMoves", new(0.1f), new(0.1f));

    /// <summary>It has a scene of its own in mind, which whoever puts it up has to replace.</summary>
    private static readonly Template cover = new("Cover", () =>
        new GameObject(new Animator { Controller = Moves }, new UISceneLoader { sceneBuildIndex = Lobby!.BuildIndex }));

    /// <summary>
    /// Stands below cover, whose factory reads it only when a cover is made. Scene makes a new
    /// reference at each call, so this one is kept in a field for the settings and the account to
    /// share.
    /// </summary>
    private static readonly SceneReferenceRegistry Lobby = Scene("Lobby");

    /// <summary>
    /// The chain evaluates new() once, so all four targets get the same value. Pseudo players have
    /// to count, because they are the opponents in Yard.
    /// </summary>
    public static readonly GameModeData Brawl = Mode("Brawl", TestArenas.Yard, it =>
    {
        it.ruleset = TestArenas.Rules;
        it.killCountTarget = it.deathCountTarget = it.accountPointGainTarget = it.characterScoreTradeTarget =
            new() { includePseudoPlayers = true };
    });

    /// <summary>Ten seconds to fight, two to breathe.</summary>
    public static readonly GameModeData Rounds = Mode("Rounds", TestArenas.Yard, it => it.ruleset = TestArenas.TimedRules);

    /// <summary>Each test gives it the rules that it is about.</summary>
    public static readonly GameModeData Own = Mode("Own", TestArenas.EmptyYard, it =>
        it.killCountTarget = new() { includePseudoPlayers = true });

    /// <summary>
    /// Nothing is filled in, so it stays locked and has no arena; it is there to be refused.
    /// </summary>
    public static readonly GameModeData Locked = Define<GameModeData>("Locked", _ => { });

    /// <summary>
    /// Ties the player to Biter, although that character isn't unlocked by its own data.
    /// </summary>
    public static readonly GameModeData Story = Define<GameModeData>("Story", it =>
    {
        it.isUnlocked = true;
        it.protagonist = TestCast.Biter;
    });

    /// <summary>
    /// A mode missing from this list can't be found through the settings, whatever its field says.
    /// </summary>
    public static readonly GameModeSettings Modes = Define<GameModeSettings>("GameModeSettings", it =>
    {
        it.Database = [Locked, Brawl, Rounds, Own, Story];
        it.defaultGameModes[BuildRevision.Skirmora] = Brawl;
        it.lobbyScene = Lobby;
        it.nextGameModeScene = TestArenas.Passage;
    });

    public static readonly AccountData Account = Define<AccountData>("Account", it =>
    {
        // The opening is limited to two plays.
        it.openingScene = Scene("Opening");
        it.openingScenePlayCountLimit = 2;
        it.titleScene = Scene("Title");
        it.lobbyScene = Lobby;
        it.defaultSceneLoaders = [cover];
    });

    public static readonly AccountSettings Accounts = Define<AccountSettings>("AccountSettings", it =>
    {
        (it.Database, it.templateForAccountScore) = ([Account], TestMoney.Score);
        it.lobbyWindowPrefab = new("LobbyWindow", () => new GameObject(new UILobbyWindow()));
    });

    /// <summary>
    /// Rises from 100 to 1000, with 0 as the last entry.
    /// </summary>
    public static readonly AccountPromotionTable Levels =
        Define<AccountPromotionTable>("AccountPromotionTable", it => it.Database = [100, 325, 550, 1000, 0]);

    public static readonly PreferenceData Preference = Define<PreferenceData>("Preference", _ => { });
    public static readonly PreferenceSettings Preferences =
        Define<PreferenceSettings>("PreferenceSettings", it => it.Database = [Preference]);

    /// <summary>
    /// The caller's fill runs last, so it can replace any of the common values set before it.
    /// </summary>
    private static GameModeData Mode(string name, SceneReferenceRegistry arena, Action<GameModeData> fill) =>
        Define<GameModeData>(name, it =>
    {
        (it.isUnlocked, it.sessionPrefab, it.sceneLoaderPrefab) = (true, TestArenas.Session, cover);
        (it.slot, it.availableScenes) = (TestArenas.Slots, [arena]);
        fill(it);
    });

    /// <summary>
    /// The scene has no objects; whatever a test needs in it has to be put there.
    /// </summary>
    private static SceneReferenceRegistry Scene(string name) => new() { Name = name, reference = Scenes.Define(name, () => []) };
}

/// <summary>
/// English knows one text and German none, so both a hit and a miss can be tried: any other key, or
/// any key in German, finds no entry.
/// </summary>
public static class TestLanguages
{
    public static readonly LocalizationSettings All = Define<LocalizationSettings>(LocalizationSettings.AssetBaseFileName,
        it => it.Database = new()
        {
            [SystemLanguage.English] = LocalizationVocabularyAsset.Read(
            SystemLanguage.English, ["Milestone.Goal2.OneshotTooltip = Look here!"]),
            [SystemLanguage.German] = new(),
        });
}

using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Skirmora.Tests.Content;

/// <summary>What has to hold for everything authored. Each rule names what breaks it.</summary>
public static partial class ContentRules
{
    private static readonly XElement icons = XElement.Load("Icons/icons.svg");

    private static readonly HashSet<string> pictures =
    [
        .. icons.Elements().Select(icon => icon.Attribute("id")!.Value),
        .. Assets.All.OfType<Photo>().Select(it => it.Name),
    ];

    public static IEnumerable<string> Complaints() =>
    [
        .. AuthoredValue.All().SelectMany(CheckValue).Distinct(),
        .. DerivedTexts().SelectMany(CheckText),
        .. CheckIcons(), .. CheckLists(), .. CheckSaves(), .. CheckTables(), .. CheckRaces(),
        .. CharacterSettings.I.SelectMany(CheckCharacter), .. SkillSettings.I.SelectMany(CheckSkill),
        .. TalentSettings.I.SelectMany(CheckTalent), .. CharmSettings.I.SelectMany(CheckCharm),
        .. CheckWorld(), .. GameModeSettings.I.SelectMany(CheckMode), .. ChestSettings.I.SelectMany(CheckChest),
    ];

    /// <summary>One that can't be drawn takes the whole interface with it.</summary>
    private static IEnumerable<string> CheckIcons() =>
        from icon in icons.Elements()
        where !Outline().IsMatch(icon.Elements().Single().Attribute("d")!.Value)
        select $"The icon {icon.Attribute("id")!.Value} has no outline";

    [GeneratedRegex(@"^\s*[Mm][-+.,\d\sEeMmLlHhVvCcSsQqTtAaZz]+$")]
    private static partial Regex Outline();

    private static IEnumerable<string> CheckValue(AuthoredValue it)
    {
        if (it.Value is null && it.IsRequired) yield return $"{it.Owner.Name}: {it.Place} is missing";
        if (it.Value is IEnumerable list and not string && list.Cast<object?>().Contains(null))
            yield return $"{it.Place} of {it.Owner.Name} has a hole";
        if (it.Value is not string text) yield break;

        bool isPicture = it.Name.EndsWith("Sprite") || it.Name.Contains("icon", StringComparison.OrdinalIgnoreCase);
        if (isPicture && !pictures.Contains(text)) yield return $"There is no picture {text} for {it.Owner.Name}";

        bool isKey = it.Name.EndsWith("Key") || it.Name.Contains("Key_") || it.Name.StartsWith("messageFormat_");
        if (!isKey || it.Name.StartsWith("UserDataKey") || text == "" && (IsNeverShown(it.Owner) || !it.IsRead)) yield break;
        foreach (string complaint in CheckText(text)) yield return $"{it.Owner.Name}: {complaint}";
    }

    /// <summary>Pedestrians are in no menu, and plain numbers can't be short of anything.</summary>
    private static bool IsNeverShown(Asset it) =>
        it is CharacterData { isCreep: true } || it is CurrencyData number && !CurrencySettings.I.Contains(number);

    private static IEnumerable<string> CheckText(string key) =>
        LocalizationSettings.Instance!.Where(it => !it.Value.ContainsKey(key)).Select(it => $"\"{key}\" has no text in {it.Key}");

    private static IEnumerable<string> DerivedTexts() =>
    [
        .. CharacterTierSettings.I.SelectMany(it => (string[])[it.NameKey, it.TooltipKey]),
        .. KioskItemSettings.I.SelectMany(it => (string[])[it.NameKey, it.NoteKey, it.AcceptedMessageKey]),
        .. MilestoneSettings.I.SelectMany(it => (string[])[it.NameKey, it.DescriptionKey]),
        .. TalentSettings.I.SelectMany(it => (string[])
            [it.LocalizationKey_StatName, it.LocalizationKey_StatValueFormat, it.LocalizationKey_StatValueDiffFormat]),
        .. Assets.All.OfType<DialogueTree>().SelectMany(it => TextsOf(it.Steps)),
    ];

    private static IEnumerable<string> TextsOf(IEnumerable<DialogueStep> dialogue) => dialogue.SelectMany(step => step switch
    {
        Subtitle line => [line.Statement.Text],
        Choice choice => choice.Options.SelectMany(it => TextsOf(it.Steps).Prepend(it.Statement.Text)),
        _ => Enumerable.Empty<string>(),
    });

    /// <summary>What is in no list doesn't exist for the game, however well it is filled.</summary>
    private static IEnumerable<string> CheckLists()
    {
        Asset[] listed =
        [
            .. CharacterSettings.I, .. GameModeSettings.I, .. ItemBundleSettings.I, .. KioskSettings.I,
            .. ShopSettings.I, .. MilestoneSettings.I,
            .. KioskItemSettings.I, .. CharmSettings.I, .. EchoSettings.I, .. ChestSettings.I,
            .. ChestContentSettings.I, .. SkillSettings.I,
            .. TalentSettings.I,
        ];
        Type[] kinds = [.. listed.Select(it => it.GetType()).Distinct()];
        return Assets.All.Where(it => kinds.Contains(it.GetType())).Except(listed).Select(it => $"{it.Name} is in no list");
    }

    /// <summary>Records save themselves under the names of their assets, so no two may share one.</summary>
    private static IEnumerable<string> CheckSaves()
    {
        AbstractDataHubAsset[] saved =
        [
            AccountSettings.I[0], PreferenceSettings.I[0], .. CharacterRaceSettings.I, .. CharacterSettings.I, .. SkillSettings.I,
            .. TalentSettings.I, .. CurrencySettings.I, .. GameModeSettings.I, .. ShopSettings.I, .. MilestoneSettings.I,
        ];
        string[] others =
        [
            "PlayMusic", "MusicVolume", "PlaySound", "SoundVolume", "UsePowerSaver", "UseScreenSaver", "TutorialModePlayed", "Milestone",
            .. CharacterRaceSettings.I.Select(race => race.UserDataKey_LastActiveCharacterID),
        ];
        return saved.Select(it => it.Name).Concat(others).GroupBy(name => name).Where(it => it.Count() > 1)
            .Select(it => $"{it.Key} is the name of more than one thing that is saved");
    }

    private static IEnumerable<string> CheckTables()
    {
        (string name, int[] table)[] tables =
        [
            ("The account's levels", AccountPromotionTable.I.GetExpTable()),
            ("The characters' levels", CharacterOutgamePromotionTable.I.GetExpTable()),
            ("The levels in a match", [.. CharacterIngamePromotionTable.I]), ("The ranks", CharacterRankTable.I.GetExpTable()),
        ];
        foreach ((string name, int[] table) in tables)
        {
            if (table is not [> 0, .., 0]) yield return $"{name} have to begin above 0 and end with a 0";
            if (table[..^1].Zip(table[1..^1]).Any(it => it.First >= it.Second)) yield return $"{name} don't rise";
            if (table.Sum(it => (long)it) > int.MaxValue) yield return $"{name} rise too high to be saved";
        }

        int highest = CharacterRankTable.I.Count - 1;
        for (int rank = 0; rank <= highest; rank++)
            if (CharacterTierTable.I.GetTier(rank) is not { } tier) yield return $"Rank {rank} has no tier";
            else if (tier.Index == 0 && !tier.isTrainingTier) yield return $"Players of rank {rank} would never meet anybody";
    }

    private static IEnumerable<string> CheckRaces()
    {
        foreach (BuildRevision revision in Enum.GetValues<BuildRevision>())
        {
            if (!CharacterRaceSettings.I.defaultCharacterRaces.ContainsKey(revision)) yield return $"{revision} has no race to begin with";
            if (!GameModeSettings.I.defaultGameModes.ContainsKey(revision)) yield return $"{revision} has no mode to begin with";
            if (!GameModeSettings.I.tutorialGameModes.ContainsKey(revision)) yield return $"{revision} has no tutorial";
            foreach (CharacterRaceData race in CharacterRaceSettings.I)
                if (race.defaultCharacters.GetValueOrDefault(revision) is not { isUnlocked: true } first || first.profile.race != race)
                    yield return $"{race.Name} needs an unlocked character of its own to begin with in {revision}";
        }
        if (CharacterSettings.I.Count(it => it.IsGameDefault) != 1) yield return "A new player has to begin with one certain character";
    }

    private static IEnumerable<string> CheckWorld()
    {
        if (ItemBundleSettings.I.Any(it => it.lifetime == 0 || it.value < 1)) yield return "A bundle would vanish at once";
        if (!Assets.All.OfType<CoinItemData>().Any(it => it.Name == Data_Player.Coin)) yield return "No coins outlive their owner";
        foreach (KioskData kiosk in KioskSettings.I)
        {
            if (kiosk.cooltime <= 0) yield return $"{kiosk.Name} never closes";
            if (kiosk is not SelectableKioskData shop) continue;
            foreach (CharacterRaceData race in CharacterRaceSettings.I)
                shop.PickItems(race, new KioskItemData?[shop.capacity]); // it says itself what is missing
        }
        foreach (EchoData echo in EchoSettings.I)
            if (echo is { size: <= 0 } or { expandSpeed: <= 0 } or { lifetimeAtVoid: <= 0 }) yield return $"{echo.Name} goes nowhere";
        foreach (SceneReferenceRegistry arena in SceneSettings.I)
            foreach (Race race in Enum.GetValues<Race>())
                if (arena.balance.pseudoPlayerCount > 0
                    && MathF.Abs(arena.balance.GetCharacterRatioFactorTable(race).Sum(it => it.ratio) - 1) > .001f)
                    yield return $"The chances of the {race}s in {arena.Name} don't add up to 1";
    }

    private static IEnumerable<string> CheckMode(GameModeData it)
    {
        if (it.availableScenes.Count == 0 || it.availableScenes.Except(SceneSettings.I).Any())
            yield return $"{it.Name} needs an arena that stands in Places.All";
        if (it.ruleset?.Any(rule => rule.GetType().Name.StartsWith("SegmentLifecycle")) != true) yield return $"{it.Name} never begins";
        if (it.slot.MaxPlayerCount <= it.slot.category?.localPlayerIndex) yield return $"{it.Name} has no place for the player";
        if (it.slot.MaxPlayerCount > Online.Limits.PlayersPerRoom) yield return $"{it.Name} has more players than a room holds";
        if (it.slot.slotTargets is not { includeLocalPlayer: true, includeOtherPlayers: true, includePseudoPlayers: true })
            yield return $"Not every player gets a place in {it.Name}";
        if (it.purchasedContinueEnabled && it is not { purchasedContinueChargeCurrency: not null, purchasedContinueChargeAmount: > 0 }
            || it.prepaidContinueEnabled && it is not { prepaidContinueChargeCurrency: not null, prepaidContinueChargeAmount: > 0 })
            yield return $"{it.Name} sells lives without a price";
    }

    private static IEnumerable<string> CheckChest(ChestData it)
    {
        if (it.contentTable.Count == 0 || it.contentTable.Any(row => row.weight <= 0 || row.contentGroups.Length == 0))
            yield return $"{it.Name} has an empty row";

        ChestData last = it;
        for (int i = 0; last.fallback is { } next && i < 10; i++) last = next;
        if (last.fallback is not null) yield return $"{it.Name} falls back on itself";
        if (last.contentTable.SelectMany(row => row.contentGroups)
            .Any(group => group.Contents.All(one => one.content is not ChestContentData_CurrencyAdd)))
            yield return $"{it.Name} may be empty for who has everything";
    }
}

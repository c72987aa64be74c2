namespace Skirmora.Tests.Game;

public sealed class CharacterDataTests
{
    private static CharacterRankTable Ranks => new() { Database = [new(100, 120, 40), new(300, 120, 40), new(600, 120, 40)] };

    [TestCase(100, 0.05f, 10, 163)]
    [TestCase(100, 0.05f, 0, 100)]
    [TestCase(100, 0.05f, -3, 100)]
    [TestCase(25, -0.5f, 1, 12)] // halves go to the even neighbour: 12.5
    [TestCase(27, -0.5f, 1, 14)] // and 13.5
    public void Stats_grow_with_the_level(int stat, float factor, int level, int expected)
    {
        var character = new CharacterData { POW = stat, RGN = 7 };

        Assert.That(character.ToCalculatedSpec(new() { POWFactor = factor }, level), Is.EqualTo(new Data_Stats(expected, 0, 0, 0, 7)));
    }

    [TestCase(0, 0)]
    [TestCase(3, 2)]
    [TestCase(10, 5)]
    [TestCase(11, null)]
    public void The_rank_gives_the_tier(int rank, int? tier) =>
        Assert.That(CharacterTierTable.I.GetTier(rank)?.Index, Is.EqualTo(tier));

    [TestCase(1, 2, new[] { 1, 2, 0, 3 })]
    [TestCase(5, 2, new[] { 5, 4, 3 })]
    [TestCase(3, 0, new[] { 3 })]
    public void Players_are_looked_for_in_ever_wider_circles(int tier, int allowance, int[] expected)
    {
        var data = new CharacterTierData { Name = $"Tier.{tier}", allowance = allowance };

        Assert.That(data.AllowanceTierIndexes, Is.EqualTo(expected));
    }

    [TestCase(5, "slow")]
    [TestCase(15, "brisk")]
    [TestCase(999, "fast")]
    public void A_speed_has_a_name(int speed, string name)
    {
        List<CharacterSpeedTierData> tiers =
        [
            new() { Name = "slow", rangeMax = 10 }, new() { Name = "brisk", rangeMin = 11, rangeMax = 20 },
            new() { Name = "fast", rangeMin = 21 },
        ];
        List<CharacterSpeedTierData> own = [new() { Name = "own", rangeMin = 50, rangeMax = 60 }];

        Assert.That(tiers.GetSpeedTierData(speed)?.Name, Is.EqualTo(name));
        Assert.That(tiers.GetSpeedTierData(speed, own)?.Name, Is.EqualTo("own"));
    }

    [TestCase(5, 8, 129)]
    [TestCase(5, 2, 111)]
    [TestCase(20, 1, 100)]
    public void A_kill_earns_more_from_stronger_victims(int killerLevel, int victimLevel, int score) =>
        Assert.That(Ranks.GetKillingScore(killerLevel, 0, victimLevel, 0, verbose: false), Is.EqualTo(score));

    [TestCase(9, 28)]
    [TestCase(20, 10)]
    [TestCase(2, 49)]
    public void A_death_costs_less_by_stronger_killers(int killerLevel, int score) =>
        Assert.That(Ranks.GetDyingScore(killerLevel, 0, 5, 0, verbose: false), Is.EqualTo(score));

    [TestCase(99, 0)]
    [TestCase(100, 1)]
    [TestCase(299, 1)]
    [TestCase(300, 2)]
    [TestCase(9999, 2)]
    public void The_score_gives_the_rank(int score, int rank) => Assert.That(Ranks.GetRank(score), Is.EqualTo(rank));

    [Test]
    public void A_race_says_who_new_players_start_with()
    {
        Assert.That(TestCast.Slugger.IsGameDefault);
        Assert.That(new CharacterData { profile = { race = TestRaces.Human } }.IsRaceDefault, Is.False);
        Assert.That(new CharacterData().IsGameDefault, Is.False);
    }

    [TestCase("", "Brave", "", "Brave ")]
    [TestCase("Big", "", "Cat", "Big  Cat")]
    [TestCase("Big", "Bad", "Cat", "Big Bad Cat")]
    public void A_nickname_joins_three_phrases(string prefix, string middle, string suffix, string name) =>
        Assert.That(Phrases(prefix, middle, suffix).GetNickname(), Is.EqualTo(name));

    [Test]
    public void A_number_makes_a_nickname_unlike_others()
    {
        var settings = new CharacterNicknameSettings { groups = [Phrases("", "Rat", "")], numericSuffixMin = 42, numericSuffixMax = 43 };

        Assert.That(settings.GetNickname(), Is.EqualTo("Rat #0042"));
    }

    [Test]
    public void Nobody_stays_without_a_nickname()
    {
        Assert.That(new CharacterNicknameSettings { addNumericSuffix = false }.GetNickname(), Is.Not.Empty);
        Assert.That(new CharacterNicknameSettings { groups = [Phrases("", "", "")] }.GetNickname(), Does.Match("^#[0-9]{4}$"));
    }

    private static CharacterNicknamePhraseSettings Phrases(string prefix, string middle, string suffix) =>
        new() { availablePrefixes = [prefix], availableMiddleNames = [middle], availableSuffixes = [suffix] };
}

using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

public sealed class AccountTests : RecordTest
{
    [Test]
    public void Another_start_shows_the_same_player()
    {
        Play();
        string[] before = Everything();

        Restart();

        Assert.That(Everything(), Is.EqualTo(before));
    }

    [Test]
    public void Another_run_of_the_program_shows_the_same_player()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using (var first = new Client(typeof(Run), folder)) first.Ask<int>("earn and quit");
        using (var second = new Client(typeof(Run), folder)) Assert.That(second.Ask<int>("quit"), Is.EqualTo(123));
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Clearing_everything_equals_a_first_start()
    {
        string[] first = Everything();
        Play();
        Assert.That(Everything(), Is.Not.EqualTo(first));

        Preferences.DeleteAll();
        Restart();

        Assert.That(Everything(), Is.EqualTo(first));
        Assert.That((Preferences.GetInt("Gold"), Gold.LastChange), Is.EqualTo((50, 50)), "the first deposit is one, also the second time");
    }

    [TestCase(50, 50, 0)]
    [TestCase(600, 600, 3)]
    [TestCase(int.MaxValue, 1975, 4)]
    [TestCase(-5, 0, 0)]
    public void Experience_brings_levels(int amount, int exp, int level)
    {
        GameEvent.Broadcast(new RequestAccountPointAdd(Account, amount));

        Assert.That((Account.Exp, Account.Level), Is.EqualTo((exp, level)));
    }

    [Test]
    public void A_deed_counts_for_whoever_is_played_and_by_the_race_of_the_other()
    {
        Biter.RequestUnlock();
        Biter.RequestSelect();
        GameCounter.Add(it => it.KillCount, TestRaces.Human);

        GameCounter[] all = [Account.Counter, Biter.Counter, Biter.Race.Counter, Account.ActiveGameMode.Counter];
        Assert.That(all.Select(it => (it.KillCount.Human, it.KillCount.Zombie, it.KillCount.Total)), Is.All.EqualTo((1, 0, 1)));
        Assert.That((Slugger.Counter.KillCount.Total, Slugger.Race.Counter.KillCount.Total), Is.EqualTo((0, 0)));
        Assert.That((Preferences.GetInt("Biter.KillCountHuman"), Preferences.HasKey("Account.ClearCountZombie")), Is.EqualTo((1, true)));
    }

    [Test]
    public void Locked_things_are_not_chosen_and_a_story_brings_its_hero()
    {
        Biter.RequestSelect();
        DataHub.GameModes.Get(TestPlayer.Locked).RequestSelect();
        Assert.That((Account.ActiveCharacter, Account.ActiveGameMode.ID), Is.EqualTo((Slugger, "Brawl")));
        Assert.That(Messages, Is.EqualTo(new[] { "Message.Character.NotAvailable", "Message.GameMode.NotAvailable" }));

        RequestGameModeSelect story = new(DataHub.GameModes.Get(TestPlayer.Story), returnToLobby: true);
        Assert.That(GameEvent.Broadcast(story), Is.EqualTo(2), "the account and the hero");
        Assert.That(Scenes.Find<UILobbyWindow>(), Is.Not.Null);
        Assert.That((Account.ActiveCharacter, Biter.ActiveStoryMode?.ID), Is.EqualTo((Biter, "Story")));
    }

    [Test]
    public void A_text_may_differ_by_the_character_that_is_played()
    {
        LocalizationSettings.Instance!.keyFilters = [new MessageKeyFilter()];
        string text = Localization.Get("Hello.{{ActiveCharacterID}}.{{Nobody}}");
        LocalizationSettings.Instance.keyFilters = [];
        Assert.That(text, Is.EqualTo($"Hello.{Slugger.ID}.Nobody"));
        Assert.That(new AccountInstance(Account.Data).ActiveCharacterID, Is.Empty, "the first texts come before the records are loaded");
    }

    [Test]
    public void Whoever_walked_out_of_the_lessons_goes_on_with_the_real_thing()
    {
        GameModeSettings.I.tutorialGameModes[BuildRevision.Skirmora] = TestPlayer.Story;
        Preferences.SetString("Account.ActiveGameModeID", "Story");
        Preferences.SetInt("TutorialModePlayed", 1);
        Restart();
        GameModeSettings.I.tutorialGameModes.Clear();

        Assert.That(Account.ActiveGameMode.ID, Is.EqualTo("Brawl"));
    }

    [Test]
    public void Saves_that_make_no_sense_count_as_a_new_players()
    {
        Preferences.SetString("Account.ActiveCharacterID", "Nobody");
        Preferences.SetString("Account.ActiveGameModeID", "Nowhere");
        Preferences.SetString("Goal1.AchieveDateTimeTick", "yesterday");
        Preferences.SetString("Slugger.Level", "many");
        Preferences.SetInt("Slugger.Score", -5);
        Preferences.SetInt("DashHeal.Level", 99);
        Preferences.SetInt("Winter.CurrentRewardIndex", 7);
        Restart();

        Assert.That((Account.ActiveCharacter, Account.ActiveGameMode.ID), Is.EqualTo((Slugger, "Brawl")));
        Assert.That((DataHub.Milestones[0].IsAchieved, Slugger.Level, Slugger.Score), Is.EqualTo((false, 0, 0)));
        Assert.That((DataHub.Talents[0].Level, DataHub.BattlePasses[0].CurrentRewardIndex), Is.EqualTo((2, 0)));
    }

    [Test]
    public void The_first_starts_show_a_cutscene()
    {
        Assert.That(new[] { Start(), Start(), Start() }, Is.EqualTo(new[] { "Opening", "Opening", "Title" }));

        static string? Start()
        {
            Account.LoadInitScene();
            Loop.Step(0.1f);
            return Scenes.Active?.Path;
        }
    }

    [Test]
    public void The_lobby_opens_behind_a_cover()
    {
        Account.LoadLobbyScene();
        for (int frame = 0; frame < 10; frame++) Loop.Step(0.1f);

        Assert.That(Scenes.Active?.Path, Is.EqualTo("Lobby"));
    }

    [Test]
    public void Clearing_the_data_also_forgets_the_language()
    {
        DataHub.Preference.SetNextLanguage();
        Assert.That(DataHub.Preference.Language, Is.EqualTo(SystemLanguage.German));

        Preferences.SetString("Server example.org:7788", "its key");
        DataHub.Preference.ClearUserData();
        DataHub.Initialize();

        Assert.That(DataHub.Preference.Language, Is.EqualTo(SystemLanguage.English));
        Assert.That(Preferences.GetString("Server example.org:7788"), Is.EqualTo("its key"), "or the next start would trust whoever answers");

        Application.Language = SystemLanguage.German;
        DataHub.Preference.ClearUserData();
        DataHub.Initialize();
        Assert.That(DataHub.Preference.Language, Is.EqualTo(SystemLanguage.German), "as at a first start");
        DataHub.Preference.Language = Application.Language = SystemLanguage.English;
    }

    private static void Play()
    {
        Account.UpdateNickname("Maestro");
        GameEvent.Broadcast(new RequestAccountPointAdd(Account, 400));
        Biter.RequestUnlock();
        Biter.RequestSelect();
        Gold.Amount = 500;
        GameEvent.Broadcast(new CharacterPointInjectionData(Slugger, 25));
        Slugger.RequestLevelUp();
        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, 250));
        GameEvent.Broadcast(new RequestCharacterScoreUpdate(Slugger, -100));
        DataHub.Milestones[0].RequestConsume();
        DataHub.Talents[0].RequestUnlock();
        GameCounter.Add(it => it.PlayCount, TestRaces.Zombie);
        DataHub.Preference.UsePowerSaver = true;
    }

    /// <summary>Every value of every record, except what is drawn by lot.</summary>
    private static string[] Everything() =>
    [
        .. new object[] { DataHub.Preference, Account }
            .Concat(DataHub.GameModes).Concat(DataHub.Currencies).Concat(DataHub.Races).Concat(DataHub.Talents)
            .Concat(DataHub.Characters).Concat(DataHub.ShopItems).Concat(DataHub.Milestones).Concat(DataHub.BattlePasses)
            .SelectMany(it => ValuesOf(it, $"{it} ")),
    ];

    private static IEnumerable<string> ValuesOf(object record, string path) => record.GetType().GetProperties()
        .Where(it => it.Name is not ("CustomID" or "LastChange") && (it.Name != "Nickname" || Account.Nickname == "Maestro"))
        .SelectMany(it => it.GetValue(record) switch
        {
            GameCounter or RaceCounter => ValuesOf(it.GetValue(record)!, $"{path}{it.Name}."),
            IStringIdentity other => [$"{path}{it.Name} = {other.ID}"],
            var value => [$"{path}{it.Name} = {value}"],
        });
}

/// <summary>The game from its start, on the saves of one folder.</summary>
internal sealed class Run : IClientScript
{
    public Run(string folder)
    {
        Profile.Use(folder);
        TestContent.Load();
        DataHub.Initialize();
    }

    public void Step(float seconds) => Loop.Step(seconds);

    /// <summary>Tells how much gold there was in the end.</summary>
    public object Ask(string what)
    {
        CurrencyInstance gold = DataHub.Currencies.Get(TestMoney.Gold);
        if (what.StartsWith("earn")) gold.Amount = 123;
        Application.Close();
        return gold.Amount;
    }
}

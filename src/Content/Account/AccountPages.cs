using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The player: a name, a level, and some deeds.</summary>
public static class AccountPages
{
    private const int LongestName = 16;
    private const float RoomForHero = 1250;

    public static readonly Template Window = new("Account", () =>
    {
        var it = new Bound<AccountInstance>(DataHub.Account);
        var hero = new Bound<CharacterInstance>(it.To(me => me.ActiveCharacter));
        return Screen(
            new UIAccountWindow(), it, hero,
            Backdrop(Backdrops.Street, .5f),
            Parts.Bar("Account.Title", Actions.OpenLobby),
            Row(
                WhenWide(RoomForHero, Row(CharacterPage.Portrait(hero).Sized(280, 440)).Padded(new(0, 0, 24, 0))),
                Row(Profile(it).Sized(440, 0), Column([.. DataHub.Races.Select(Deeds)]).Spaced(20).Sized(440, 0)).Spaced(24))
                .Spaced(0).At(Anchors.Middle, 0, 34).Sized(0, 440));
    });

    public static readonly Template Nickname = new("Nickname", () =>
    {
        GameObject field = TextField(DataHub.Account.Nickname, _ => { }, "Account.Nickname", LongestName);
        field.Need<InputField>().Submitted += Actions.Rename;
        return Kit.Window(
            new UIAccountNicknameWindow(), new Eager { field = field.Need<InputField>() },
            Title("Account.Rename"),
            Text("Account.Rename.Note").In(Theme.Running),
            field.First().Sized(400, 46),
            Row(
                Button("Account.AnotherName", new MenuAction(_ => field.Need<InputField>().Text = NewName())).Grow(),
                Button("Window.Done", new MenuAction(_ => field.Need<GenericInputField>().OnSubmit()), ButtonStyle.Primary).Grow())
                .Spaced(12)).OnBack(Actions.Close);
    });

    private static GameObject Profile(Bound<AccountInstance> it) => Panel(
        Row(
            Level(it.To(me => $"{me.LevelPlusOne}"), it.To(me => me.ExpPercent), 92),
            Column(
                Counters.AccountNicknameLabel(it).In(Theme.Name),
                Counters.AccountPointCounter(it, hideRequirement: DataHub.Account.IsMaximumLevel)).Spaced(2).Grow()).Spaced(20),
        Counters.ValueCounter(Numbers.Score, it.To(me => me.Score)).In(Theme.Bold(17)).WithIcon(Numbers.Score),
        Text("Account.BestScore", it.To(me => me.ScoreMax)).In(Theme.Bold(17, Theme.Gold)).WithIcon(Numbers.Score),
        Layers().Grow(),
        Button("Account.Rename", Actions.OpenAccountNickname, ButtonStyle.Primary).First(),
        While(PlayFabSession.CustomID != "", LoginKey())).Spaced(14);

    /// <summary>Only who is remembered here has one to copy.</summary>
    private static GameObject LoginKey() => Column(
        Button("Account.CopyKey", Actions.CopyLoginKey),
        Text("Account.CopyKey.Note").In(Theme.Note with { Fit = TextFit.Wrap })).Spaced(14).Grow();

    private static GameObject Deeds(CharacterRaceInstance race) => Panel(
        Title(race.Data.nameKey, Theme.Race(race.Data.IsHumanRace)),
        Deed("street-light", Counters.RacePlayCounter(race)),
        Deed("hooded-figure", Counters.RaceKillCount_Human(race)),
        Deed("death-skull", Counters.RaceKillCount_Zombie(race)),
        Deed("change", Counters.RaceKioskUsageCounter(race)))
        .Spaced(12).Grow();

    private static GameObject Deed(string icon, GameObject counter) =>
        Row(Icon(icon, 20).In(Theme.Muted), counter.In(Theme.Running)).Spaced(12);

    private static string NewName()
    {
        string name = CharacterSettings.I.newPlayerNicknameSettings.GetNickname();
        return name[..Math.Min(name.Length, LongestName)].TrimEnd();
    }

    /// <summary>Whoever has clicked his way here types next. With keys he is at the field already, and may as well go elsewhere.</summary>
    private sealed class Eager : Component
    {
        public required InputField field;

        protected override void OnStart()
        {
            if (Input.LastUsed == ControllerKind.Mouse) field.BeginEdit();
        }
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The player: a name, a level, and some deeds.</summary>
public static class AccountPages
{
    private const int LongestName = 16;

    public static readonly Template Window = new("Account", () =>
    {
        var it = new Bound<AccountInstance>(DataHub.Account);
        return Screen(
            new UIAccountWindow(), it,
            Backdrop(Backdrops.Street, .5f),
            Parts.Bar("Account.Title", Actions.OpenLobby),
            Row(
                Panel(
                    Row(
                        Level(it.To(me => $"{me.LevelPlusOne}"), it.To(me => me.ExpPercent), 92),
                        Column(
                            Text(it.To(me => me.Nickname)).In(Theme.Name),
                            Text("Account.Experience", it.To(me => me.Exp), it.To(me => me.ExpRequired)).In(Theme.Note)).Spaced(2).Grow())
                        .Spaced(20),
                    Kit.Bar(it.To(me => me.ExpPercent), Theme.HumanBar),
                    Text("Lobby.Score", it.To(me => me.Score)).In(Theme.Bold(17)),
                    Text("Account.BestScore", it.To(me => me.ScoreMax)).In(Theme.Bold(17, Theme.Gold)),
                    Layers().Grow(),
                    Button("Account.Rename", Actions.OpenAccountNickname, ButtonStyle.Primary).First(),
                    While(PlayFabSession.CustomID != "", LoginKey())).Spaced(14).Sized(440, 0),
                Column([.. DataHub.Races.Select(Deeds)]).Spaced(20).Sized(440, 0))
                .Spaced(24).At(Anchors.Middle, 0, 34).Sized(0, 440));
    });

    public static readonly Template Nickname = new("Nickname", () =>
    {
        GameObject field = TextField(DataHub.Account.Nickname, _ => { }, "Account.Nickname", LongestName);
        field.Need<InputField>().Submitted += Actions.Rename;
        return Kit.Window(
            new UIAccountNicknameWindow(),
            Title("Account.Rename"),
            Text("Account.Rename.Note").In(Theme.Running),
            field.First().Sized(400, 46),
            Row(
                Button("Account.AnotherName", new MenuAction(_ => field.Need<InputField>().Text = NewName())).Grow(),
                Button("Window.Done", new MenuAction(_ => Actions.Rename(field.Need<InputField>().Text)), ButtonStyle.Primary).Grow())
                .Spaced(12)).OnBack(Actions.Close);
    });

    /// <summary>Only who is remembered here has one to copy.</summary>
    private static GameObject LoginKey() => Column(
        Button("Account.CopyKey", Actions.CopyLoginKey),
        Text("Account.CopyKey.Note").In(Theme.Note with { Fit = TextFit.Wrap })).Spaced(14).Grow();

    private static GameObject Deeds(CharacterRaceInstance race) => Panel(
        Title(race.Data.nameKey, Theme.Race(race.Data.IsHumanRace)),
        Deed("street-light", "Counter.RacePlayCount.ValueFormat", race.Counter.PlayCount.To(it => it.Total)),
        Deed("hooded-figure", "Counter.RaceKillCountHuman.ValueFormat", race.Counter.KillCount.To(it => it.Human)),
        Deed("death-skull", "Counter.RaceKillCountZombie.ValueFormat", race.Counter.KillCount.To(it => it.Zombie)),
        Deed("two-coins", "Counter.RaceKioskUsageCount.ValueFormat", race.Counter.KioskUsageCount.To(it => it.Total)))
        .Spaced(12).Grow();

    private static GameObject Deed(string icon, string key, Binding count) =>
        Row(Icon(icon, 20).In(Theme.Muted), Text(key, count).In(Theme.Running)).Spaced(12);

    private static string NewName()
    {
        string name = CharacterSettings.I.newPlayerNicknameSettings.GetNickname();
        return name[..Math.Min(name.Length, LongestName)].TrimEnd();
    }
}

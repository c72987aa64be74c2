using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>What a new player begins with, and how the program is set until somebody changes it.</summary>
public static class NewPlayer
{
    private static readonly AccountData Account = Define<AccountData>("Account", static it =>
    {
        (it.titleScene, it.lobbyScene, it.defaultSceneLoaders) = (Places.Title, Places.Lobby, [Cover.Match]);
        (it.openingScene, it.openingScenePlayCountLimit) = (Places.Opening, 1);
    });

    private static readonly PreferenceData Preference = Define<PreferenceData>("Preference", it =>
    {
        it.musicVolume = .7f;
        (it.targetFfsOnDefault, it.targetFfsOnPowerSaver) = (60, 30);
        it.screenSaverPrefab = Everywhere.ScreenSaver;
    });

    public static readonly AccountSettings Accounts = Define<AccountSettings>(it =>
    {
        it.Database = [Account];
        (it.lobbyWindowPrefab, it.rosterWindowPrefab) = (Lobby.Window, Roster.Window);
        (it.accountWindowPrefab, it.accountNicknameWindowPrefab) = (AccountPages.Window, AccountPages.Nickname);
        (it.templateForAccountNickname, it.templateForAccountLevel) = (Numbers.Name, Numbers.Level);
        (it.templateForAccountPoint, it.templateForAccountScore) = (Numbers.Experience, Numbers.Score);
        (it.templateForAccountGrade, it.templateForAccountCounter) = (Numbers.Rank, Numbers.Deeds);
    });

    public static readonly PreferenceSettings Preferences = Define<PreferenceSettings>(it =>
        (it.Database, it.settingsWindowPrefab) = ([Preference], Settings.Window));

    /// <summary>There is no season yet.</summary>
    public static readonly BattlePassSettings Seasons = Define<BattlePassSettings>(it => it.battlePassWindowPrefab = SeasonWindow.Window);
}

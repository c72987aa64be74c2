namespace Skirmora.Game;

/// <summary>How the player has set the game on this machine.</summary>
public sealed class PreferenceInstance(PreferenceData data) : AbstractDataHubInstance<PreferenceData>(data)
{
    private GameObject? screenSaver;

    /// <summary>The settings also open in a match, which has music of its own. While the game starts, the title is next.</summary>
    private static PlayGameMusic MusicOfNow => (GameSession.IsInitialized ? SOUND.I.Asked : null)
        ?? new(SoundSettings.I, DataHub.IsInitialized ? GameMusicContext.Lobby : GameMusicContext.Title);

    public bool PlayMusic
    {
        get;
        set
        {
            SetUserData(ref field, "PlayMusic", value);
            if (value) BroadcastGameEvent(MusicOfNow);
            else BroadcastGameEvent(new StopGameMusic());
        }
    }

    /// <summary>Volumes go from 0 to 1.</summary>
    public float MusicVolume { get; set => SetUserData(ref field, "MusicVolume", value); }
    public bool PlaySound { get; set => SetUserData(ref field, "PlaySound", value); }
    public float SoundVolume { get; set => SetUserData(ref field, "SoundVolume", value); }

    public bool UsePowerSaver
    {
        get;
        set
        {
            SetUserData(ref field, "UsePowerSaver", value);
            Application.TargetFrameRate = value ? Data.targetFfsOnPowerSaver : Data.targetFfsOnDefault;
        }
    }

    public bool UseScreenSaver
    {
        get;
        set
        {
            SetUserData(ref field, "UseScreenSaver", value);
            if (value && !screenSaver.Exists())
            {
                screenSaver = Data.screenSaverPrefab?.Instantiate();
                screenSaver?.KeepAcrossScenes();
            }
            screenSaver?.SetActive(value);
        }
    }

    public SystemLanguage Language { get => Localization.Language; set => Localization.Language = value; }

    public string AppVersion => Application.Version;
    public string AppVersionText => $"v{AppVersion}";
    public BuildMode AppBuildMode => AppSettings.I.BuildMode;
    public BuildRevision AppBuildRevision => AppSettings.I.BuildRevision;

    public void SetNextLanguage() => Localization.SetNextLocalizationLanguage();

    public void SendFeedback() => Application.OpenUrl(PreferenceSettings.I.feedbackUrl);

    /// <summary>Begins again as a new player, who has yet to log in.</summary>
    public void ClearUserData()
    {
        BroadcastGameEvent(new ForgetAllClientCredentialsRequest());
        Preferences.DeleteAll(except: OnlineService.IsKeyOfServer);
        Localization.ResetLocalizationLanguage();
        Localization.Language = Application.Language; // without texts in it, the default stays
        DataHub.Dispose();
        RestartApp();
    }

    /// <summary>Settings and progress lie in one file, so one can't go without the other.</summary>
    public void ClearLocalData() => ClearUserData();

    public void RestartApp() => Scenes.Load(0);

    public override void InitializeReadWriteProperties()
    {
        PlayMusic = GetUserData("PlayMusic", Data.playMusic);
        MusicVolume = GetUserData("MusicVolume", Data.musicVolume);
        PlaySound = GetUserData("PlaySound", Data.playSound);
        SoundVolume = GetUserData("SoundVolume", Data.soundVolume);
        UsePowerSaver = GetUserData("UsePowerSaver", Data.usePowerSaver);
        UseScreenSaver = GetUserData("UseScreenSaver", Data.useScreenSaver);
    }

    public override void SubscribeGameEvents() => SubscribeGameEvent<LocalizationLanguageChanged>(_ => AnnounceAll());
}

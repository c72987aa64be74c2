using System.Globalization;
using System.Reflection;

namespace Skirmora.Engine;

/// <summary>The languages a player's system may speak; their names stand in saves.</summary>
public enum SystemLanguage
{
    English, Korean, Japanese, German, French, Spanish, Italian, Portuguese, Russian, Chinese, Unknown,
}

public enum Platform { Linux, Windows, MacOS, Android, IPhone, Other }

/// <summary>The running program and the machine below it.</summary>
public static class Application
{
    public static string ProductName { get; set; } = "Skirmora";

    public static string Version { get; set; } =
        typeof(Application).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()
            ?.InformationalVersion.Split('+')[0] ?? "0";

    /// <summary>Shows what only developers want to see.</summary>
    public static bool IsDebugBuild { get; set; }

    public static Platform Platform { get; set; } =
        OperatingSystem.IsAndroid() ? Platform.Android : OperatingSystem.IsIOS() ? Platform.IPhone
        : OperatingSystem.IsLinux() ? Platform.Linux : OperatingSystem.IsWindows() ? Platform.Windows
        : OperatingSystem.IsMacOS() ? Platform.MacOS : Platform.Other;

    /// <summary>Which of this version's builds it is; only equal ones play by the same rules.</summary>
    public static string Build { get; set; } = "";

    /// <summary>Frames a second that the window aims at.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>The player's folder: saves, logs, whatever must last.</summary>
    public static string DataPath => Profile.Folder;

    public static SystemLanguage Language { get; set; } = LanguageOf(
        Environment.GetEnvironmentVariable("LC_ALL") ?? Environment.GetEnvironmentVariable("LC_MESSAGES")
        ?? Environment.GetEnvironmentVariable("LANG") ?? CultureInfo.CurrentUICulture.Name);

    /// <summary>The window's program opens links; without a window nobody does.</summary>
    public static event Action<string>? UrlOpened;

    public static event Action? Quitting;

    public static bool IsQuitting { get; private set; }

    /// <summary>Whether the player's keys go to the window. Everybody hears of a change.</summary>
    public static bool HasFocus
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!value) Input.ReleaseAll(); // nobody will tell us which keys go up meanwhile
            TellAll(static component => component.OnFocus(HasFocus));
        }
    } = true;

    /// <summary>The system has suspended the program, as phones do. A minimised window plays on.</summary>
    public static bool IsPaused
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TellAll(static component => component.OnPause(IsPaused));
        }
    }

    /// <summary>Signs in to the machine's own service for players. No machine that we know has one, and the answer says so.</summary>
    public static void Authenticate(Action<bool> answer) => answer(false);

    public static void OpenUrl(string url) => UrlOpened?.Invoke(url);

    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>The last thing a program does: everybody hears of it, and what is unsaved is written.</summary>
    public static void Close()
    {
        IsQuitting = true;
        TellAll(static component => component.OnQuit());
        Quitting.RunEach();
        Preferences.Write();
        Profile.Release();
    }

    private static void TellAll(Action<Component> tell)
    {
        foreach (Component component in Scenes.FindAll<Component>(includeInactive: true))
            try { if (component.IsCreated) tell(component); }
            catch (Exception error) { Log.Exception(error, component); }
    }

    internal static SystemLanguage LanguageOf(string locale) => locale.Split('_', '-', '.')[0].ToLowerInvariant() switch
    {
        "ko" => SystemLanguage.Korean,
        "ja" => SystemLanguage.Japanese,
        "de" => SystemLanguage.German,
        "fr" => SystemLanguage.French,
        "es" => SystemLanguage.Spanish,
        "it" => SystemLanguage.Italian,
        "pt" => SystemLanguage.Portuguese,
        "ru" => SystemLanguage.Russian,
        "zh" => SystemLanguage.Chinese,
        "en" or "c" or "posix" or "" => SystemLanguage.English,
        _ => SystemLanguage.Unknown,
    };
}

using System.Globalization;
using System.Reflection;

namespace Skirmora.Engine;

/// <summary>The languages a player's system may speak; their names stand in saves.</summary>
public enum SystemLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese,
    Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian,
    Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish,
    Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown,
}

public enum Platform { Linux, Windows, MacOS, Android, IPhone, Other }

/// <summary>The running program and the machine below it.</summary>
public static class Application
{
    /// <summary>In the order of <see cref="SystemLanguage"/>.</summary>
    private static readonly string[] languageCodes = (
        "af ar eu be bg ca zh cs da nl en et fo fi fr de el he hu is id it ja ko lv lt no pl pt ro ru sh sk sl es sv th tr uk vi")
            .Split(' ');

    public static string ProductName { get; set; } = "Skirmora";

    public static string Version { get; set; } =
        typeof(Application).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()
            ?.InformationalVersion.Split('+')[0] ?? "0";

    /// <summary>Shows what only developers want to see.</summary>
    public static bool IsDebugBuild { get; set; } =
        typeof(Application).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()?.Configuration == "Debug";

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

    /// <summary>
    /// The player's language and country as the system names them: "de_AT.UTF-8". Where it says so nowhere, the window's program asks
    /// for them.
    /// </summary>
    public static string Locale
    {
        get;
        set => Language = LanguageOf(field = value);
    } =
        new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(it => it is not (null or ""))
        ?? CultureInfo.CurrentUICulture.Name;

    public static SystemLanguage Language { get; set; } = LanguageOf(Locale);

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
        Profile.Release();
    }

    private static void TellAll(Action<Component> tell)
    {
        foreach (Component component in Scenes.FindAll<Component>(includeInactive: true))
            try { if (component.IsCreated) tell(component); }
            catch (Exception error) { Log.Exception(error, component); }
    }

    /// <param name="locale">As the system names it: "de_AT.UTF-8" or "zh-TW".</param>
    internal static SystemLanguage LanguageOf(string locale)
    {
        string[] parts = locale.Split('_', '-', '.', '@');
        return parts[0].ToLowerInvariant() switch
        {
            "en" or "c" or "posix" or "" => SystemLanguage.English,
            "zh" when parts is [_, "TW" or "HK" or "MO" or "Hant", ..] => SystemLanguage.ChineseTraditional,
            "zh" when parts is [_, "CN" or "SG" or "Hans", ..] => SystemLanguage.ChineseSimplified,
            "nb" or "nn" => SystemLanguage.Norwegian,
            "sr" or "hr" or "bs" or "sh" => SystemLanguage.SerboCroatian,
            var code when Array.IndexOf(languageCodes, code) is >= 0 and var index => (SystemLanguage)index,
            _ => SystemLanguage.Unknown,
        };
    }
}

using System.Globalization;

namespace Skirmora.Game;

/// <summary>
/// The log on the screen, for developers and testers: a button opens it, a click on the text closes it, and another button keeps
/// it as a file in the player's folder. What it has heard outlasts scenes, and the console itself.
/// </summary>
public sealed class GUI_Debug : Component
{
    private const int MostLetters = 8000, KeptLetters = 7000;

    /// <summary>What is there while it is closed, and what while it is open.</summary>
    public required Button openButton, consoleArea, saveButton;
    public required Label openLabel, consoleLabel;

    private static BuildMode Build => AppSettings.I.BuildMode;

    public static bool IsAlphaMode => Build is BuildMode.Internal or BuildMode.Alpha;
    public static bool IsBetaMode => Build is BuildMode.Beta;
    public static bool IsRelaseMode => Build is BuildMode.Release;

    /// <summary>It listens.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>It is open.</summary>
    public static bool IsVisible { get => Engine.Log.IsConsoleVisible; private set => Engine.Log.IsConsoleVisible = value; }

    /// <summary>The newest line comes first.</summary>
    public static string consoleLog { get; private set; } = "";

    public void Initialize()
    {
        if (IsRelaseMode || IsInitialized) return;
        IsInitialized = true;
        Engine.Log.Written += Hear;
        Engine.Log.Cleared += Clear;
    }

    public void Deinitialize()
    {
        if (IsRelaseMode || !IsInitialized) return;
        IsInitialized = false;
        Engine.Log.Written -= Hear;
        Engine.Log.Cleared -= Clear;
    }

    public static void Log(string logString, string stackTrace, LogType type)
    {
        if (IsRelaseMode && type == LogType.Log) return;
        if (stackTrace != "") Add(stackTrace, type);
        Add(logString, type);
        if (consoleLog.Length > MostLetters) consoleLog = consoleLog[..KeptLetters];
    }

    protected override void OnCreate()
    {
        openButton.Clicked += _ => Show(true);
        consoleArea.Clicked += _ => Show(false);
        saveButton.Clicked += _ => Save();
    }

    protected override void OnEnable()
    {
        Initialize();
        Show(IsVisible);
    }

    protected override void OnDisable() => Deinitialize();

    protected override void OnLateFrame()
    {
        if (IsVisible) consoleLabel.Text = consoleLog;
    }

    /// <summary>Any thread may write to the log.</summary>
    private static void Hear(string message, string trace, LogType type) => MainThread.Post(() => Log(message, trace, type));

    private static void Clear() => consoleLog = "";

    private static void Add(string text, LogType type) =>
        consoleLog = string.Create(CultureInfo.InvariantCulture, $"[{type}][{Time.SinceStart:0000.0000}] {text}\n{consoleLog}");

    private void Show(bool isVisible)
    {
        IsVisible = isVisible;
        openLabel.Text = IsAlphaMode ? "DEBUG" : "";
        openButton.gameObject.SetActive(!isVisible);
        consoleArea.gameObject.SetActive(isVisible);
        saveButton.gameObject.SetActive(isVisible);
    }

    private void Save()
    {
        string file = Path.Combine(Application.DataPath, $"{Time.Date.ToLocalTime():yyMMdd.HHmm}.log");
        try { File.AppendAllText(file, consoleLog + Environment.NewLine); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The log can't be saved. {error.Message}", this);
        }
        Show(false);
    }
}

using System.ComponentModel;
using Skirmora.Desktop;
using Skirmora.Gallery;

// Without arguments, opens the gallery: Page Up and Page Down go from one exhibit to the next.
// --pictures FOLDER renders exhibits to files, --size 1920x1080, --language Korean and --device Gamepad vary them, --frames 200 waits
// longer; other words are names or sections.
// "match" starts a match at once; see QuickStart.
// "sounds" makes the sound files from their recipes: all, or those that are named.

if (args is ["sounds", .. var sounds])
{
    try { Recorder.Run("src/Content/Sound/Recorded", sounds); }
    catch (AggregateException error) when (error.InnerException is Win32Exception)
    {
        Console.Error.WriteLine("Sounds are written by oggenc: sudo apt-get install vorbis-tools");
        return 1;
    }
    return 0;
}

var options = new Dictionary<string, string> { ["--size"] = "1280x720", ["--frames"] = "60" };
List<string> wanted = [];
for (int i = 0; i < args.Length; i++)
    if (args[i].StartsWith("--")) options[args[i]] = args[++i];
    else wanted.Add(args[i]);

int[] size = [.. options["--size"].Split('x').Select(int.Parse)];
using Window? window = Window.Open(size[0], size[1]);
if (window is null)
{
    Console.Error.WriteLine("The gallery needs a display.");
    return 1;
}
if (options.TryGetValue("--language", out string? language)) Preferences.Save(LocalizationSettings.PreferencesKey_Language, language);
if (wanted is ["match", .. var names])
{
    QuickStart.Begin(names);
    for (int second = 0; options.TryGetValue("--pictures", out string? album) && second < 12; second++)
    {
        for (int i = 0; i < 60; i++) window.Frame();
        Directory.CreateDirectory(album);
        new Screenshot().Save(Path.Combine(album, $"match-{second:00}.png"));
    }
    if (!options.ContainsKey("--pictures")) window.Run();
    Application.Close();
    return 0;
}
Exhibits.Open();
if (options.TryGetValue("--device", out string? device))
{
    Controller used = Input.Connect(new(Enum.Parse<ControllerKind>(device), device));
    used.Set(Control.PadSelect, 1);
    window.Frame();
    used.Set(Control.PadSelect, 0);
}
Template[] exhibits =
[
    .. Exhibits.All.Where(it => wanted.Count == 0 || wanted.Contains(it.Name) || wanted.Contains(it.Name.Split('/')[0])),
];
if (exhibits.Length == 0)
{
    Console.Error.WriteLine($"There is no such exhibit. There are: {string.Join(", ", Exhibits.All.Select(it => it.Name.Split('/')[0]).Distinct())}");
    return 1;
}

if (options.TryGetValue("--pictures", out string? folder))
{
    window.SmoothsEdges = true; // as players with a graphics chip see it
    foreach (Template exhibit in exhibits)
    {
        exhibit.Instantiate();
        for (int i = int.Parse(options["--frames"]); i > 0; i--) window.Frame();
        string file = Path.Combine(folder, exhibit.Name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        new Screenshot().Save(file);
        Menus.CloseAll();
        window.Frame();
    }
    return 0;
}

new GameObject(new Tour { exhibits = exhibits }).Enter();
window.Run();
return 0;

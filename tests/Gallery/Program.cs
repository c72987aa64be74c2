using Skirmora.Content.Models;
using Skirmora.Desktop;
using Skirmora.Tests.Gallery;

// Arguments: a section, and a folder for its pictures. Without a folder the window stays open, and the arrow keys turn
// the pages.
var sections = new Dictionary<string, Func<IEnumerable<Exhibit>>>
{
    ["figures"] = FigureExhibits.Cast,
    ["motions"] = FigureExhibits.Motions,
};
if (args.Length == 0 || !sections.TryGetValue(args[0], out Func<IEnumerable<Exhibit>>? section))
{
    Console.Error.WriteLine($"Which section? There are: {string.Join(", ", sections.Keys)}.");
    return 1;
}

Assets.Open(typeof(CharacterAnimators));
Font.Standard = Font.Load("Fonts/PretendardJP-Regular.otf");
using Window? window = Window.Open(1600, 900);
if (window is null)
{
    Console.Error.WriteLine("The gallery needs a display, even a virtual one (xvfb-run -s \"-screen 0 1600x900x24\").");
    return 1;
}

window.Frame(); // now the screen has its size
Exhibit[] exhibits = [.. section()];
if (args.Length > 1) SavePictures(args[1]);
else
{
    new GameObject(new PageTurner { exhibits = exhibits }).Enter();
    window.Run();
}
return 0;

void SavePictures(string folder)
{
    Directory.CreateDirectory(folder);
    foreach (Exhibit exhibit in exhibits)
    {
        GameObject scene = exhibit.Create().Enter();
        window.Frame();
        for (float time = 0; time < exhibit.Seconds; time += 1 / 60f) Loop.Frame(1 / 60f);
        new Screenshot().Save(Path.Combine(folder, $"{exhibit.Name}.png"));
        scene.Destroy();
    }
}

using System.Xml.Linq;

namespace Skirmora.Engine;

/// <summary>Which pictures an <see cref="Image"/> may name: icons, and photos of the game's own models.</summary>
public static class Sprites
{
    private static HashSet<string> Icons => field ??= ReadNames(Path.Combine(AppContext.BaseDirectory, "Icons", "icons.svg"));

    public static bool Exists(string name) => Icons.Contains(name) || Assets.Load<Photo>(name) is not null;

    private static HashSet<string> ReadNames(string file) =>
        File.Exists(file) ? [.. XElement.Load(file).Elements().Select(icon => icon.Attribute("id")!.Value)] : [];
}

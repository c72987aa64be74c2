namespace Skirmora.Engine;

/// <summary>
/// The measures of a font file, so that a text is as wide without a window as with one. Lengths are shares of the text's
/// size. The file is read when something is first measured.
/// </summary>
public sealed class Font
{
    private static readonly Dictionary<string, Font?> known = [];

    private Font(string path) => Path = path;

    /// <summary>For labels that name no font. The program sets it before the first text.</summary>
    public static Font Standard
    {
        get => field ?? throw new InvalidOperationException("Font.Standard is not set.");
        set;
    }

    public string Path { get; }

    public float CapitalHeight => Measures.CapitalHeight;

    private FontMeasures Measures => field ??= new(Path);

    /// <summary>The font in a file, named in full or from the program's folder; null when there is no such file.</summary>
    public static Font? Find(string path)
    {
        string full = System.IO.Path.Combine(AppContext.BaseDirectory, path);
        if (!known.TryGetValue(full, out Font? font))
            known.Add(full, font = File.Exists(full) ? new Font(full) : null);
        return font;
    }

    public static Font Load(string path) => Find(path) ?? throw new FileNotFoundException($"There is no font {path}.");

    /// <summary>False for what the font could only draw as an empty box.</summary>
    public bool Has(int character) => Measures.Has(character);

    /// <summary>How far to go from one character to the next, which may nestle up to it.</summary>
    public float Advance(int character, int next = 0) => Measures.Advance(character, next);
}

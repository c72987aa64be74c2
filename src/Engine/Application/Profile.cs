namespace Skirmora.Engine;

/// <summary>
/// The folder of one player on this machine. A running game holds it: a second game takes the next one, unless
/// SKIRMORA_PROFILE names another.
/// </summary>
public static class Profile
{
    private static FileStream? hold;
    private static string? folder;

    public static string Folder => folder ??= Take();

    /// <summary>Takes a certain folder: for tests, and for programs that keep several players.</summary>
    public static void Use(string path)
    {
        Release();
        folder = Directory.CreateDirectory(path).FullName;
        hold = TryHold(folder) ?? throw new IOException($"Another game uses {path}.");
    }

    public static void Release()
    {
        hold?.Dispose();
        hold = null;
        folder = null;
    }

    private static string Take()
    {
        string home = Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "skirmora");
        string name = Environment.GetEnvironmentVariable("SKIRMORA_PROFILE") is { Length: > 0 } wanted
            ? string.Concat(wanted.Where(char.IsAsciiLetterOrDigit))
            : "player";

        for (int number = 1; ; number++)
        {
            string path = Path.Combine(home, number == 1 ? name : $"{name}{number}");
            Directory.CreateDirectory(path);
            hold = TryHold(path);
            if (hold is not null) return path;
        }
    }

    private static FileStream? TryHold(string path)
    {
        try
        {
            return new FileStream(Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) { return null; }
    }
}

using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32.SafeHandles;

namespace Skirmora.Engine;

/// <summary>
/// The folder of one player on this machine, closed to all others. A running game holds it: a second game takes one by whose
/// name nobody can go, unless SKIRMORA_PROFILE names another.
/// </summary>
public static class Profile
{
    /// <summary>This file tells somebody's own folder from those that second games had before: their names look alike.</summary>
    private const string Mark = "somebodys-own";

    /// <summary>How Linux, macOS and Windows say that another program holds a file.</summary>
    private static readonly int[] InUse = [11, 35, unchecked((int)0x80070020)];

    private static FileStream? hold;
    private static string? folder;

    /// <summary>Only the game itself takes the player's own. A test or a tool that names none begins with an empty one.</summary>
    public static string Folder => folder ??= Directory.CreateTempSubdirectory("skirmora-").FullName;

    /// <summary>False where the disk is full or nothing may be written. The game runs on, and keeps what it can in memory.</summary>
    public static bool CanSave { get; private set; } = true;

    /// <summary>Another game holds the player's own folder, so this one plays with the next.</summary>
    public static bool IsSpare { get; private set; }

    /// <summary>Where little is left on the disk, the player's progress needs it. What the game can do without stays in memory.</summary>
    public static bool HasRoom
    {
        get
        {
            const int Little = 1 << 20;
            try { return new DriveInfo(Path.GetFullPath(Folder)).AvailableFreeSpace >= Little; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return true; }
        }
    }

    /// <summary>Takes a certain folder: for tests, and for programs that keep several players.</summary>
    public static void Use(string path)
    {
        Release();
        folder = Path.GetFullPath(path);
        if (!TryHold(folder)) throw new IOException($"Another game uses {path}.");
    }

    /// <summary>Leaves the folder to others, with all in it that its player keeps.</summary>
    public static void Release()
    {
        if (folder is not null) Preferences.Write();
        hold?.Dispose();
        hold = null;
        folder = null;
    }

    /// <summary>Creates a file that only its owner can read.</summary>
    public static FileStream Create(string path)
    {
        FileStream file = File.Create(path);
        Protect(path);
        return file;
    }

    /// <summary>From now on only its owner can read this file.</summary>
    public static void Protect(string path)
    {
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    /// <summary>Puts a finished file in the place of an older one. Not even a power cut brings that one back.</summary>
    public static void Replace(string path, string with)
    {
        File.Move(with, path, overwrite: true);
        if (OperatingSystem.IsWindows()) return;
        using var place = new SafeFileHandle(OpenFolder(Path.GetDirectoryName(path)!, flags: 0), ownsHandle: true);
        if (!place.IsInvalid) RandomAccess.FlushToDisk(place);
    }

    /// <summary>Keeps a file that can't be read under another name, for whoever may still make sense of it.</summary>
    /// <returns>That name, unless there is no file, or it can't be moved.</returns>
    public static string? PutAside(string path)
    {
        if (!File.Exists(path)) return null;
        string aside = $"{path}.unreadable-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        try
        {
            File.Move(path, aside, overwrite: true);
            Log.Error($"What was there is kept as {aside}.");
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Error(error.Message); }
        return null;
    }

    /// <summary>Letters and digits of any script; the rest might lead out of the folder.</summary>
    public static string NameOf(string? wanted) =>
        string.Concat((wanted ?? "").Where(char.IsLetterOrDigit)) is { Length: > 0 } name ? name : "player";

    /// <summary>The player's own folder, or a spare one while another game holds it.</summary>
    public static void Take()
    {
        if (folder is not null) throw new InvalidOperationException("What was read from another folder would replace the player's own.");

        string home = Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "skirmora");
        string name = NameOf(Environment.GetEnvironmentVariable("SKIRMORA_PROFILE"));

        TryMark(Path.Combine(home, name));
        bool isFree = TryTake(name);
        IsSpare = !isFree;
        for (int number = 2; !isFree && Directory.Exists(Path.Combine(home, $"{name}{number}")); number++) // from an earlier version
            isFree = !File.Exists(Path.Combine(home, $"{name}{number}", Mark)) && TryTake($"{name}{number}");
        for (int number = 2; !isFree; number++) isFree = TryTake($"{name}-{number}");

        bool TryTake(string name) => TryHold(folder = Path.Combine(home, name));
    }

    /// <summary>False when another game holds it.</summary>
    private static bool TryHold(string path)
    {
        CanSave = true;
        try
        {
            Directory.CreateDirectory(path);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            hold = new(Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            Protect(hold.Name);
            hold.Write(new byte[4096]); // a full disk still takes empty files
            hold.Flush(flushToDisk: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (InUse.Contains(error.HResult)) return false;
            CanSave = false;
        }
        return true;
    }

    private static void TryMark(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            Create(Path.Combine(path, Mark)).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the next start makes up for it
    }

    [UnsupportedOSPlatform("windows")]
    [DllImport("libc", EntryPoint = "open")]
    private static extern int OpenFolder([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);
}

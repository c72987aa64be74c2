namespace Tarnwick;

/// <summary>Where the game may write files, such as its log.</summary>
public static class System
{
    /// <param name="isPersistent">On every system that the game runs on, both are the player's own folder.</param>
    public static string Path(bool isPersistent) => Application.DataPath;
}

public static class Extensions
{
    /// <summary>Also says no for what is destroyed and still known; <c>Exists()</c> says more.</summary>
    public static bool IsNull(this object? value) => value is null;
}

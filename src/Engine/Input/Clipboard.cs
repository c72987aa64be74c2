namespace Skirmora.Engine;

/// <summary>What was copied last. The window's program puts the system's clipboard behind it.</summary>
public static class Clipboard
{
    private static string copied = "";

    public static Func<string> Read { get; set; } = () => copied;
    public static Action<string> Write { get; set; } = text => copied = text;
}

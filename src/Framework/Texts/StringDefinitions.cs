using System.Text;

namespace Quillmark;

/// <summary>Which characters count as what.</summary>
public static class StringDefinitions
{
    public const char Space = ' ';
    public const string WordsSplitDelimiter = " ", CapitalizeFormat = "{0}{1}";

    /// <summary>As the game's own texts break their lines, on every system.</summary>
    public const string NewLine = "\n", Tab = "\t";

    public static readonly char[] Commas = [','], Periods = ['.'], WordsSplitPattern = [Space],
        InvalidFileNameCharacters = Path.GetInvalidFileNameChars(), InvalidDirectoryNameCharacters = Path.GetInvalidPathChars();
}

public static class StringUtility
{
    /// <summary>For the main thread to share. Clear it before use.</summary>
    public static readonly StringBuilder StringBuilder = new();
}

using System.Globalization;

namespace Skirmora.Game;

/// <summary>Makes up names for new players and for the computer's.</summary>
public sealed class CharacterNicknameSettings
{
    public List<CharacterNicknamePhraseSettings> groups = [];
    public bool addNumericSuffix = true;
    public string numericSuffixFormat = "#{0:D4}";

    /// <summary>The second one is never drawn.</summary>
    public int numericSuffixMin = 1, numericSuffixMax = 5000;

    public string GetNickname()
    {
        string name = groups.Count == 0 ? "" : groups.PickItem().GetNickname();
        if (addNumericSuffix)
        {
            int number = Luck.Random.Next(numericSuffixMin, numericSuffixMax);
            string format = numericSuffixFormat == "" ? "{0}" : numericSuffixFormat;
            name += string.Format(CultureInfo.InvariantCulture, format, number);
        }
        return name == "" ? "Nobody" : name;
    }
}

/// <summary>Phrases that go together. Each list gives one; a list may hold empty ones.</summary>
public sealed class CharacterNicknamePhraseSettings
{
    public List<string> availablePrefixes = [], availableMiddleNames = [], availableSuffixes = [];

    public string GetNickname()
    {
        List<string>[] lists = [availablePrefixes, availableMiddleNames, availableSuffixes];
        if (!lists.Any(list => list.Any(phrase => phrase != ""))) return "";

        string name = "";
        while (name == "")
            foreach (List<string> list in lists)
                if (list.Count > 0)
                    name += (name == "" ? "" : " ") + list.PickItem();
        return name;
    }
}

namespace Skirmora.Content;

/// <summary>Names for whoever has none yet. They are short, because they hang over heads.</summary>
public static class Nicknames
{
    public static readonly CharacterNicknameSettings NewPlayers = new()
    {
        addNumericSuffix = false,
        groups =
        [
            new()
            {
                availablePrefixes =
                    ["Damp", "Late", "Pale", "Odd", "Quiet", "Tired", "Lost", "Cold", "Spare", "Second", "Local", "Loose"],
                availableMiddleNames =
                    ["Owl", "Moth", "Rat", "Pigeon", "Uncle", "Tenant", "Ghost", "Crow", "Fox", "Aunt", "Cousin", "Noise"],
            },
            new()
            {
                availablePrefixes = ["Night", "Moon", "Lamp", "Street", "Fog", "Rain", "Cellar", "Attic"],
                availableMiddleNames = ["Shift", "Walker", "Snack", "Guest", "Club", "Bus", "Coat", "Post"],
            },
        ],
    };

    public static readonly CharacterNicknameSettings Bots = new()
    {
        addNumericSuffix = false,
        groups =
        [
            new()
            {
                availableMiddleNames =
                [
                    "Gravel", "Sirene", "Mistral", "Kettle", "Bo", "Dr Hum", "toothy_77", "Marrow", "Otto", "Mildred",
                    "Nan", "Crumb", "Velvet", "Ansel", "Grub", "Lady K", "Pickle", "Mothball", "Fern", "Hobnail", "Ida",
                    "Soot", "Wick", "Bramble", "Tin Man", "Olga", "Nettle", "Puddle", "Rust", "Dill", "Yeast", "Harrow",
                ],
            },
        ],
    };
}

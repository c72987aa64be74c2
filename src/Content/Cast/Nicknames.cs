namespace Skirmora.Content;

/// <summary>Names for whoever has none yet. Twelve letters fit over a head and on the board.</summary>
public static class Nicknames
{
    /// <summary>A thousand, so that hardly ever two on a board have the same.</summary>
    public static readonly CharacterNicknameSettings NewPlayers = new()
    {
        addNumericSuffix = false,
        groups =
        [
            new()
            {
                availablePrefixes =
                [
                    "Damp", "Late", "Pale", "Odd", "Quiet", "Tired", "Lost", "Cold", "Spare", "Third", "Local", "Loose", "Lucky", "Dusty",
                    "Shy", "Stray", "Calm", "Tiny", "Wry", "Snug", "Dim", "Night", "Moon", "Lamp", "Tram", "Fog", "Rain", "Attic", "Roof",
                    "Pier", "Alley", "Yard",
                ],
                availableMiddleNames =
                [
                    "Owl", "Moth", "Rat", "Pigeon", "Uncle", "Tenant", "Ghost", "Crow", "Fox", "Aunt", "Cousin", "Noise", "Cat", "Badger",
                    "Toad", "Heron", "Baker", "Porter", "Tailor", "Singer", "Shift", "Walker", "Snack", "Guest", "Club", "Bus",
                    "Coat", "Post", "Kettle", "Spoon", "Button", "Parcel",
                ],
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

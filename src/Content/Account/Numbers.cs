namespace Skirmora.Content;

/// <summary>How the numbers of accounts and characters are named and written. None of these is money.</summary>
public static class Numbers
{
    public static readonly CurrencyData
        Name = Number("Name", "hooded-figure"),
        Level = Number("Level", "upgrade", "Lobby.Level"),
        Experience = Number("Experience", "upgrade", "Account.Experience"),
        Points = Number("Points", "hooded-figure", "Character.Points", test: 50),
        Rank = Number("Rank", "rank-4", "Character.Rank"),
        Score = Number("Score", "rank-4", "Lobby.Score", test: 100),
        TalentLevel = Number("TalentLevel", "family-tree", "Number.OfRequired"),
        Deeds = Number("Deeds", "death-skull");

    public static readonly CurrencyData
        Health = Stat("Health", "hearts"),
        Power = Stat("Power", "fist"),
        Dexterity = Stat("Dexterity", "dodging"),
        Speed = Stat("Speed", "run"),
        Regeneration = Stat("Regeneration", "heart-plus");

    /// <summary>Whatever can't be paid is red.</summary>
    public static TextColorContextSource Colors(Color color)
    {
        return new(With(Palette.Text), With(color), With(Palette.Danger));

        static TextColorSetSource With(Color face) => new(face, Palette.Ink, Color.Clear);
    }

    private static CurrencyData Stat(string name, string icon) => Number(name, icon, tooltip: $"Number.{name}.Tooltip");

    private static CurrencyData Number(string name, string icon, string format = "Number.Value", string tooltip = "", int test = 0) =>
        Define<CurrencyData>(name, it => (it.testAmount, it.decoration) = (test, new()
        {
            nameKey = $"Number.{name}.Name", tooltipKey = tooltip,
            valueFormatKey = format, priceFormatKey = "Money.Price", updateFormatKey = "Number.Gain",
            messageKey_NotEnough = "Number.NotEnough",
            inlineIconTexture = icon, iconSprite = icon, headerSprite = icon, colors = Colors(Palette.Gold),
        }));
}

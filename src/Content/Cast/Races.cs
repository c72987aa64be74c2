using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>Humans see. Zombies hear.</summary>
public static class Races
{
    public static readonly CharacterRaceData Human = Define<CharacterRaceData>("Human", it =>
    {
        it.enumFlag = Race.Human;
        it.defaultCharacters = ForEveryRevision(Cast.Pip);
        it.killCountSlotIcon = "death-skull";
        it.surroundings = Surroundings.OfHuman;
        it.arrival = Echoes.HumanArrival;
        SetTexts(it);
        SetColors(it, Palette.Amber, Theme.HumanBar);
    });

    public static readonly CharacterRaceData Zombie = Define<CharacterRaceData>("Zombie", it =>
    {
        it.enumFlag = Race.Zombie;
        it.defaultCharacters = ForEveryRevision(Cast.Biter);
        it.killCountSlotIcon = "brain";
        it.surroundings = Surroundings.OfZombie;
        it.arrival = Echoes.ZombieArrival;
        SetTexts(it);
        SetColors(it, Palette.Acid, Theme.ZombieBar);
    });

    public static readonly CharacterRaceSettings All = Define<CharacterRaceSettings>(it =>
    {
        it.Database = [Human, Zombie];
        it.defaultCharacterRaces = ForEveryRevision(Human);
        it.templateForRaceName = it.templateForRaceTooltip = Numbers.Name;
        it.templateForRaceCounter = Numbers.Deeds;
    });

    internal static Dictionary<BuildRevision, T> ForEveryRevision<T>(T choice) =>
        Enum.GetValues<BuildRevision>().ToDictionary(revision => revision, _ => choice);

    private static void SetTexts(CharacterRaceData it)
    {
        it.UserDataKey_LastActiveCharacterID = $"LastActiveCharacter.{it.Name}";
        (it.nameKey, it.titleKey, it.tooltipKey) = ($"Race.{it.Name}", $"Race.{it.Name}.Title", $"Race.{it.Name}.Tooltip");
    }

    /// <summary>What hangs over their heads.</summary>
    private static void SetColors(CharacterRaceData it, Color color, Gradient bar)
    {
        it.hudNameplate = new(Palette.Text, Palette.Ink);
        it.hudHealthBar = new(bar, Palette.Ink.WithAlpha(.85f), Palette.Line, Palette.Text, Palette.Ink);
        it.hudLevelCounter = new(Palette.Text, color);
        it.hudScoreCounter = new(Palette.Text, Palette.Ink, Palette.Green, Palette.Ink, Palette.Danger, Palette.Ink);
    }
}

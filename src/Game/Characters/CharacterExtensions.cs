namespace Skirmora.Game;

public static class CharacterExtensions
{
    private const char Separator = '@';

    /// <summary>Whose body this is; most things are nobody's.</summary>
    public static CharacterControl? GetCharacter(this Collider it) => it.Get<CharacterRigidbodyHelper>()?.Control;

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, Character kind) => it?.data.enumFlag == kind;

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, Race race) =>
        it?.data.profile.race.enumFlag == race;

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, CharacterControl? other) =>
        it is not null && it == other;

    /// <summary>An empty id is nobody's.</summary>
    public static bool Is([NotNullWhen(true)] this CharacterControl? it, string viewID) =>
        it is not null && viewID != "" && it.ViewID == viewID;

    public static bool Is(this Race race, string name) => Enum.GetName(race) == name;

    public static bool IsNull([NotNullWhen(false)] this CharacterControl? it) => it is null;

    /// <summary>Whoever sees the object in a list knows which one it is for all players.</summary>
    public static void SetNameToViewID(this GameObject it, string viewID) => it.Name = $"{viewID}{Separator}{it.Name}";

    public static string GetViewIDFromName(this GameObject it) => it.Name.Split(Separator)[0];
}

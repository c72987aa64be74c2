namespace Skirmora.Game;

public static class CharacterExtensions
{
    /// <summary>Whose body this is; most things are nobody's.</summary>
    public static CharacterControl? GetCharacter(this Collider it) => it.Get<CharacterControl>();

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, Character kind) => it?.data.enumFlag == kind;

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, Race race) =>
        it?.data.profile.race.enumFlag == race;

    public static bool Is([NotNullWhen(true)] this CharacterControl? it, CharacterControl? other) =>
        it is not null && it == other;

    /// <summary>An empty id is nobody's.</summary>
    public static bool Is([NotNullWhen(true)] this CharacterControl? it, string viewID) =>
        it is not null && viewID != "" && it.ViewID == viewID;
}

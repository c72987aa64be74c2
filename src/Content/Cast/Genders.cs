namespace Skirmora.Content;

public static class Genders
{
    public static readonly CharacterGenderData Woman = Gender("Woman"), Man = Gender("Man"), Unknown = Gender("Unknown");

    private static CharacterGenderData Gender(string name) => Define<CharacterGenderData>(name, it =>
        (it.nameKey, it.tooltipKey) = ($"Gender.{name}.Name", $"Gender.{name}.Tooltip"));
}

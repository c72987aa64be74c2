namespace Skirmora.Content;

public static class Genders
{
    public static readonly CharacterGenderData
        Woman = Define<CharacterGenderData>("Woman", _ => { }),
        Man = Define<CharacterGenderData>("Man", _ => { }),
        Unknown = Define<CharacterGenderData>("Unknown", _ => { });
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Skirmora.Game;

/// <summary>The levels of a character's skills and talents, by name. Other players get them as text.</summary>
public sealed class Data_Behaviour
{
    private const int Locked = -1;

    public List<string> keyList { get; }
    public List<int> valueList { get; }

    /// <summary>The computer's characters have every skill and no talent.</summary>
    public Data_Behaviour(CharacterData data) : this([], [])
    {
        foreach (SkillData skill in data.skills)
        {
            Add(skill.ID, 1);
            foreach (TalentData talent in skill.talents) Add(talent.ID, Locked);
        }
    }

    public Data_Behaviour(CharacterInstance character) : this([], [])
    {
        foreach (SkillInstance skill in character.Skills)
        {
            Add(skill.ID, skill.Level);
            foreach (TalentInstance talent in skill.Talents) Add(talent.ID, talent.IsUnlocked ? talent.Level : Locked);
        }
    }

    [JsonConstructor]
    private Data_Behaviour(List<string> keyList, List<int> valueList) =>
        (this.keyList, this.valueList) = (keyList, valueList);

    /// <summary>A name that isn't listed has the first one's level.</summary>
    public int GetLevel(string name)
    {
        if (keyList.Count == 0) return Locked;
        return valueList[Math.Max(keyList.IndexOf(name), 0)];
    }

    public string ToJson() => JsonSerializer.Serialize(this);

    /// <summary>Null unless it names somebody's skills, each with its level.</summary>
    public static Data_Behaviour? Read(string json)
    {
        try
        {
            var it = JsonSerializer.Deserialize<Data_Behaviour>(json);
            return it is { keyList: { Count: > 0 } names, valueList: { } levels } && names.Count == levels.Count ? it : null;
        }
        catch (JsonException) { return null; }
    }

    private void Add(string name, int level)
    {
        keyList.Add(name);
        valueList.Add(level);
    }
}

namespace Skirmora.Game;

/// <summary>A character's skills, one for each category, and their talents. Each life makes them anew.</summary>
public sealed class CharacterBehaviours(CharacterControl owner) : CharacterPart(owner)
{
    private readonly Dictionary<SkillDataCategory, SkillObject> skills = [];
    private readonly List<TalentObject> talents = [];
    private Data_Behaviour levels = new(owner.data);

    public IReadOnlyCollection<SkillObject> All => skills.Values;

    public SkillObject? this[SkillDataCategory category] => skills.GetValueOrDefault(category);

    /// <summary>The first skill with this in its name.</summary>
    public SkillObject? this[string name]
    {
        get
        {
            foreach (SkillObject skill in skills.Values)
                if (skill.Data.ID.Contains(name, StringComparison.Ordinal)) return skill;
            return null;
        }
    }

    /// <summary>The skill of one kind.</summary>
    public T? Get<T>() where T : SkillObject
    {
        foreach (SkillObject skill in skills.Values)
            if (skill is T found) return found;
        return null;
    }

    /// <summary>-1 for a talent that the player doesn't have.</summary>
    public int GetBehaviourLevel(string name) => levels.GetLevel(name);

    /// <summary>Skills and talents come and go by themselves, when they are initialized and deinitialized.</summary>
    public void Add(SkillObject skill) => skills[skill.Data.category] = skill;

    public void Remove(SkillObject skill) => skills.Remove(skill.Data.category);
    public void Add(TalentObject talent) => talents.Add(talent);
    public void Remove(TalentObject talent) => talents.Remove(talent);

    /// <summary>The skill takes the place of the one of its category.</summary>
    public void ApplySkill(SkillObject skill)
    {
        this[skill.Data.category]?.Deinitialize();
        skill.Initialize(Owner);
    }

    /// <summary>Lets the skills of one control be used or not; an empty name means every single one.</summary>
    public void SetInteractableByActionID(string actionID, bool value)
    {
        foreach (SkillObject skill in skills.Values)
            if (actionID == "" || skill.Data.category.buttonID == actionID) skill.IsInteractable = value;
    }

    /// <summary>Breaks off whatever a skill is in the middle of.</summary>
    public void Reset()
    {
        foreach (SkillObject skill in skills.Values.ToArray()) skill.Reset();
        Owner.Components.Animator.ActionSwitch = false; // no skill here knows what a former owner has begun
    }

    internal override void Initialize()
    {
        // Without a list that can be read, a player has what the computer's characters have.
        if (Owner.Property.Network.Owner?.Properties.GetValueOrDefault(PhotonPlayerPropertyName.Skills) is string json)
            levels = Data_Behaviour.Read(json) ?? levels;

        foreach (SkillData data in Owner.data.skills)
        {
            SkillObject skill = data.ToScript();
            ApplySkill(skill);
            foreach (TalentData talent in data.talents) talent.ToScript().Initialize(Owner, skill);
        }
        if (Owner.IsMyPlayer) Manager_Game.I.PlayerData.RestoreSkill(this);
    }

    internal override void Deinitialize()
    {
        foreach (SkillObject skill in skills.Values.ToArray()) skill.Deinitialize();
        foreach (TalentObject talent in talents.ToArray()) talent.Deinitialize();
    }

    internal override void Disable() => Deinitialize();
}

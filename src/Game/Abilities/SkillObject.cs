namespace Skirmora.Game.Abilities;

/// <summary>One skill of one character. It is made anew for each life.</summary>
public abstract class SkillObject
{
    public SkillData Data { get; init; } = null!;

    /// <summary>Known while the skill is active.</summary>
    public CharacterControl Owner { get; private set; } = null!;

    public bool IsActive { get; private set; }

    public SkillProperty Property { get; } = new();

    public void Initialize(CharacterControl owner)
    {
        if (IsActive) return;
        IsActive = true;
        GameEvent.Broadcast(new IngameCharacterSkillInitializationBegin(this));
        Owner = owner;
        owner.Behaviours.Add(this);
        GameEvent.Broadcast(new IngameCharacterSkillInitializationComplete(this));
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        IsActive = false;
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationBegin(this));
        Owner.Behaviours.Remove(this);
        Owner = null!;
        GameEvent.Broadcast(new IngameCharacterSkillDeinitializationComplete(this));
    }

    /// <summary>Breaks off whatever it is in the middle of.</summary>
    public virtual void Reset() { }

    // What happens in the character's clips.
    public virtual void OnEnter() { }
    public virtual void OnSound() { }
    public virtual void OnHit(int index) { }
    public virtual void OnExit() { }
    public virtual void OnReload() { }
    public virtual void OnFoot(Foot foot) { }
}

/// <summary>What changes about a skill while it is used.</summary>
public sealed class SkillProperty
{
    public SkillStack Stack { get; } = new();

    public sealed class SkillStack
    {
        public int Current { get; set; }
    }
}

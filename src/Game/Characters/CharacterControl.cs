namespace Skirmora.Game;

/// <summary>
/// Somebody in the arena: the local player, another player, a pseudo player or a creep. Every client has its own copy of
/// everybody, and only the owner's copy decides.
/// </summary>
public sealed partial class CharacterControl : AbstractGameEventBaseComponent, IDependencyOwner
{
    public required CharacterData data;

    /// <summary>
    /// Amounts on their way. Skills, talents and charms rewrite them while the event with <c>Update</c> in its name is
    /// being broadcast.
    /// </summary>
    public int requestedHealAmount, receivedHealAmount, requestedDamageAmount, receivedDamageAmount;

    private readonly Dependencies dependencies = new();
    private SkillObject? currentSkill;
    private int killCount;

    public CharacterComponentHub Components => field ??= gameObject.Need<CharacterComponentHub>();

    public CharacterLocal Local => field ??= new(this);
    public CharacterProperty Property => field ??= new(this);
    public CharacterStats Stats => field ??= new(this);
    public CharacterInventory Inventory => field ??= new(this);
    public CharacterBehaviours Behaviours => field ??= new(this);
    public CharacterCharms Charms => field ??= new(this);

    private CharacterPart[] Parts => field ??= [Local, Property, Stats, Inventory, Behaviours, Charms];

    /// <summary>By this all clients know the character.</summary>
    public string ViewID => Property.Network.ViewID;

    /// <summary>This client decides what the character does and suffers.</summary>
    public bool IsMine => Property.Network.IsMine;

    /// <summary>This client's player plays it. A computer's character can be this client's, too.</summary>
    public bool IsMyPlayer => Property.Identity.IsMyPlayer;

    public bool IsAlive => State == State.Alive;

    /// <summary>Between coming alive and ending, whichever way.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Known as soon as this client hears of its death. A new master may not have yet, and says for a moment that it lives.</summary>
    public string? Killer { get; private set; }

    /// <summary>Seconds in the scene.</summary>
    public float ElapsedTime { get; private set; }

    // All clients share these. A write counts only on the owner's.
    public State State { get => Property.Network.State; set => Property.Network.State = value; }
    public int Level { get => Property.Network.Level; set => Property.Network.Level = value; }
    public int MaxHealth { get => Property.Network.MaxHealth; set => Property.Network.MaxHealth = value; }
    public int Health
    {
        get => Property.Network.Health;
        set => Property.Network.Health = Math.Clamp(value, 0, Math.Max(MaxHealth, 0));
    }

    /// <summary>
    /// In this life. Every client counts for itself, because it hears of a knock-out before it hears the owner's new number.
    /// </summary>
    public int KillCount
    {
        get => Math.Max(killCount, Property.Network.KillCount);
        set => Property.Network.KillCount = killCount = value;
    }

    public int Score { get => Property.Network.Score; set => Property.Network.Score = value; }
    public int LeaderboardScore
    {
        get => Property.Network.LeaderboardScore;
        set => Property.Network.LeaderboardScore = value;
    }

    public float HealthNormal => MaxHealth > 0 ? (float)Health / MaxHealth : 0;

    public int Experience { get => Property.Experience; set => Property.Experience = value; }

    /// <summary>What the game mode changes.</summary>
    public PropertyOverride PropertyOverride { get; set; }

    /// <summary>Stats above 0 replace the character's own. Set them before it comes alive.</summary>
    public Data_Stats StatOverride
    {
        get;
        set
        {
            field = value;
            Stats.ReadStats();
        }
    }

    public CharacterTargetingData TargetingData
    {
        get => PropertyOverride.targetingData ?? data.targeting;
        set => PropertyOverride = PropertyOverride with { targetingData = value };
    }

    /// <summary>This character's attacks and its eyes are for that one.</summary>
    public bool CanTarget(CharacterControl other) =>
        other != this && TargetingData.targetRaces.Contains(other.data.profile.race);

    /// <summary>From now on it lives no longer than this character, and is ticked while the character lives.</summary>
    public void AddDependency(IDependency it) => dependencies.Add(it);

    public void RemoveDependency(IDependency it) => dependencies.Remove(it);

    /// <summary>The skill that a clip means with a part of its name. One that has ended hears no more of its clip.</summary>
    internal SkillObject? CurrentSkill(string name)
    {
        if (currentSkill is null || !currentSkill.Data.ID.Contains(name, StringComparison.Ordinal))
            return currentSkill = Behaviours[name];
        return currentSkill.IsActive ? currentSkill : currentSkill = null;
    }

    /// <summary>Takes the character out of the match, for everybody.</summary>
    public void Destroy() => Property.Network.DestroyPhotonView();

    protected override void OnFrame()
    {
        ElapsedTime += Time.Delta;
        if (!IsAlive)
        {
            if (State > State.Alive) Components.Animator.StateIndex = (int)State; // its owner may have left before it fell
            return;
        }

        Property.UpdateVisibility();
        foreach (CharacterPart it in Parts) it.Update();
        dependencies.Update();
    }

    protected override void OnLateFrame()
    {
        if (IsAlive) dependencies.LateUpdate();
    }
}

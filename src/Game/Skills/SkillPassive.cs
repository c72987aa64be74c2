namespace Skirmora.Game;

/// <summary>A skill that changes what other skills do.</summary>
public abstract class SkillPassiveData<TScript> : SkillData<TScript> where TScript : SkillObject, new();

/// <summary>One that puts a charm on somebody.</summary>
public abstract class CharmPassiveSkillData : SkillData
{
    public CharmData? charm;
}

public abstract class CharmPassiveSkillData<TScript> : CharmPassiveSkillData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

/// <summary>A skill without a button. It waits for its moment.</summary>
public abstract class SkillPassive : SkillObject
{
    /// <summary>What it puts on somebody, as talents have changed it.</summary>
    public CharmInfo? CharmInfo { get; private set; }

    protected override void OnInitialize()
    {
        if (Data is CharmPassiveSkillData data) CharmInfo = data.charm?.ToInfo();
    }

    protected void GiveCharm(string targetViewID) => CharacterInteract.InitializeCharm(Owner, targetViewID, CharmInfo);

    protected void TakeCharm() => GiveCharm(Owner.ViewID);
}

/// <summary>One that adds to another skill of its character, and is of no use without it.</summary>
public abstract class SkillPassive<THost> : SkillPassive where THost : SkillActive
{
    public THost? ActiveSkill { get; private set; }

    protected sealed override void OnInitialize()
    {
        base.OnInitialize();
        ActiveSkill = Owner.Behaviours[HostPlace] as THost;
        if (ActiveSkill is not null) Attach(ActiveSkill);
    }

    /// <summary>Where its host has to be.</summary>
    protected virtual SkillDataCategory HostPlace => SkillSettings.I.categoryForAttack;

    protected abstract void Attach(THost host);
}

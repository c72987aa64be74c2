namespace Skirmora.Game;

/// <summary>Puts a charm on its own character.</summary>
public abstract class SkillActive_SelfCharm : SkillActive<SelfCharmSkillData>
{
    /// <summary>For talents with a charm of their own.</summary>
    public event Action? ActivateAction;

    public CharmInfo CharmInfo { get; private set; } = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        CharmInfo = Data.charm.ToInfo();
    }

    protected override void ActAtOnce()
    {
        CharacterInteract.InitializeCharm(Owner, Owner.ViewID, CharmInfo);
        ActivateAction.RunEach();
    }
}

public sealed class SkillActive_Haste : SkillActive_SelfCharm;
public sealed class SkillActive_Invincible : SkillActive_SelfCharm;

public sealed class SkillActive_Vaccine : SkillActive_SelfCharm
{
    /// <summary>Bots keep it until they need it.</summary>
    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (Owner.Property.State is { IsStun: true } or { IsSilent: true } || Owner.HealthNormal <= 0.5f) Activate();
    }
}

/// <summary>Takes away what others have put on the character.</summary>
public sealed class SkillActive_Cure : SkillActive<ActiveCureSkillData>
{
    protected override void ActAtOnce() => Owner.Charms.RequestCleanse();
}

/// <summary>Shows its player everybody around for a while.</summary>
public sealed class SkillActive_Roar : SkillActive<ActiveRoarSkillData>
{
    protected override int? Clip => 3;

    protected override void Hit(int index)
    {
        if (!Owner.Property.Identity.IsMyPlayer) return;
        foreach (CharacterControl it in CharacterScope.FindTargets(
            Owner, Data.visualDistance, 360, Owner.TargetingData.avoidLayers))
            GameEvent.Broadcast(new IngameCharacterIdentify(it.ViewID, CharacterInteract.RevealDuration));
    }
}

/// <summary>Shows others on its player's map for a while.</summary>
public sealed class SkillActive_RevealMinimap : SkillActive<ActiveMinimapBeaconOverrideSkillData>
{
    protected override void ActAtOnce() => Owner.StartRoutine(Reveal());

    /// <summary>Goes on when the skill itself is used up.</summary>
    private IEnumerator Reveal()
    {
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Data.stateOverride, Data.targetCategories));
        try
        {
            for (float timer = 0; timer < Data.duration && Owner.IsAlive; timer += Time.Delta) yield return null;
        }
        finally
        {
            GameEvent.Broadcast(new GenericMinimapBeaconOverride(MinimapBeaconState.Default, Data.targetCategories));
        }
    }
}

namespace Skirmora.Game;

/// <summary>A skill that its character uses at will.</summary>
public abstract class SkillActiveData : SkillData
{
    /// <summary>The local player turns towards the target by itself.</summary>
    public bool isAutoTargeting;
    public CharacterState unusableStates;

    /// <summary>How often a bot thinks of it, in seconds, and how likely it then uses it.</summary>
    public float checkInterval, activationProbability;
}

public abstract class SkillActiveData<TScript> : SkillActiveData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

/// <summary>A blow. The factor times the attacker's power is the damage; the range and the angle are where it strikes.</summary>
public readonly record struct HitInfo(Damage type, float factor, float range, float angle);

/// <summary>
/// What a shot costs the shooter: a pause, and some ground when it kicks. Bots also reload after so many shots.
/// </summary>
public readonly record struct RecoilData(
    float recoil_cooltime, float knockback_distance = 0, float knockback_speed = 0,
    float reload_cooltime = 0, int reload_stack = 0);

public sealed class ActiveAttackMeleeSkillData : SkillActiveData<SkillActive_AttackMelee>
{
    public HitInfo hit_First, hit_Second, hit_Third;
}

/// <summary>Something that flies as long and as fast as this.</summary>
public sealed class ActiveFullSwingSkillData : SkillActiveData<SkillActive_FullSwing>
{
    public Damage type;
    public float factor, speed, lifetime;
    public CharmData? charm;

    public float distance => speed * lifetime;
}

/// <summary>An attack that is aimed before it is let go.</summary>
public abstract class AimedAttackSkillData : SkillActiveData
{
    public Damage type;
    public float factor;
    public CharmData? charm;
    public RecoilData playerRecoil, aiRecoil;
}

public class ActiveAttackRangeSkillData : AimedAttackSkillData
{
    public float speed, lifetime;

    public float distance => speed * lifetime;

    public override SkillObject ToScript() => Script<SkillActive_AttackRange>();
}

/// <summary>Also hurts whoever stands near the one it hits.</summary>
public sealed class ActiveAttackRangeExplosiveSkillData : ActiveAttackRangeSkillData
{
    public Damage explosive_type;
    public float explosive_factor, explosive_radius;

    public override SkillObject ToScript() => Script<SkillActive_AttackRangeExplosive>();
}

public sealed class ActiveAttackShellSkillData : AimedAttackSkillData
{
    public float distance, angle;

    public override SkillObject ToScript() => Script<SkillActive_AttackShell>();
}

public sealed class ActiveChargeSkillData : SkillActiveData<SkillActive_Charge>
{
    public Damage type;
    public float factor, duration;
    public CharmData? charm;
}

public sealed class ActiveDashSkillData : SkillActiveData<SkillActive_Dash>
{
    public Damage type;
    public float factor, speed;
}

public sealed class ActiveFlashSkillData : SkillActiveData<SkillActive_Flash>
{
    public Damage type;
    public float factor, distance;
}

public sealed class ActiveSlamSkillData : SkillActiveData<SkillActive_Slam>
{
    public Damage type;
    public float factor, range;
    public CharmData? charm;
}

public sealed class ActiveRoarSkillData : SkillActiveData<SkillActive_Roar>
{
    public float visualDistance;
}

public sealed class ActiveTeleportSkillData : SkillActiveData<SkillActive_Teleport>
{
    public float distance;
}

/// <summary>Shows others on the map for a while.</summary>
public sealed class ActiveMinimapBeaconOverrideSkillData : SkillActiveData<SkillActive_RevealMinimap>
{
    public List<MinimapBeaconCategory> targetCategories = [];
    public MinimapBeaconState stateOverride = MinimapBeaconState.Visible;
    public float duration;
}

/// <summary>A skill that puts a charm on its own character.</summary>
public abstract class SelfCharmSkillData : SkillActiveData
{
    public CharmData charm = null!;
}

public abstract class SelfCharmSkillData<TScript> : SelfCharmSkillData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

public sealed class ActiveHasteSkillData : SelfCharmSkillData<SkillActive_Haste>;
public sealed class ActiveInvincibleSkillData : SelfCharmSkillData<SkillActive_Invincible>;
public sealed class ActiveVaccineSkillData : SelfCharmSkillData<SkillActive_Vaccine>;

public sealed class ActiveCureSkillData : SkillActiveData<SkillActive_Cure>;
public sealed class ActiveRollSkillData : SkillActiveData<SkillActive_Roll>;
public sealed class ActiveWarpSkillData : SkillActiveData<SkillActive_Warp>;

/// <summary>Walking.</summary>
public sealed class JoystickMoveSkillData : SkillData<SkillJoystick_Move>;

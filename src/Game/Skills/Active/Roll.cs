namespace Skirmora.Game;

public sealed class ActiveRollSkillData : SkillActiveData<SkillActive_Roll>;

/// <summary>Gets out of the way. Its clip carries the character; only talents make it more than that.</summary>
public sealed class SkillActive_Roll : SkillActive<ActiveRollSkillData>
{
    private static readonly float[] waysOut = [180, -135, -90, 135, 90, 0];

    protected override int? Clip => 1;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Range = 4;
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is not null) Owner.transform.Turn(WayOut());
        Activate();
    }

    /// <summary>Backwards, if there is room, or else to where there is the most.</summary>
    private float WayOut()
    {
        float best = 0, most = 0;
        foreach (float turn in waysOut)
        {
            Vector3 way = Space.Heading(Owner.transform.Yaw + turn);
            float room = Physics.Raycast(
                Owner.transform.Position + Vector3.UnitY, way, Range, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
                ? wall.Distance : Range;
            if (room > most) (best, most) = (turn, room);
        }
        return best;
    }
}

public sealed class RollGetAttackBonusTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class RollGetAttackBonusTalentData : CharmTalentData<RollGetAttackBonusTalent>;

public sealed class RollGetHasteCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));
public sealed class RollGetHasteCharmTalentData : CharmTalentData<RollGetHasteCharmTalent>;

public sealed class RollGetKeenCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));
public sealed class RollGetKeenCharmTalentData : CharmTalentData<RollGetKeenCharmTalent>;

/// <summary>Puts some shots back into the magazine.</summary>
public sealed class RollRechargeTalent()
    : TalentObject<SkillActive_Roll>(it => it.Skill.OnHitAction += _ =>
{
    SkillObject? attack = it.Owner.Behaviours[SkillSettings.I.categoryForAttack];
    if (attack is not null) attack.Property.Stack.Current += (int)it.Value;
});
public sealed class RollRechargeTalentData : TalentData<RollRechargeTalent>;

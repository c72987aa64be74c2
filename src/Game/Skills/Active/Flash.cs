namespace Skirmora.Game;

public sealed class ActiveFlashSkillData : SkillActiveData<SkillActive_Flash>
{
    public Damage type;
    public float factor, distance;
}

/// <summary>Strikes along a line, also through walls, and stands at its end.</summary>
public sealed class SkillActive_Flash : SkillActive_Rush<ActiveFlashSkillData>
{
    private const float BodyHalf = 0.5f;

    private static readonly Collider?[] struck = new Collider?[10];

    public float Factor { get; set; }

    protected override int? Clip => 1;

    protected override Vector3 Source => Owner.transform.Position + Owner.transform.Forward / 2;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (Factor, Range) = (Data.factor, Data.distance);
    }

    protected override void Enter()
    {
        Owner.ShowEffect(Data.rendering.startParticle, isLocal: true);
        Owner.ShowEffect(Data.rendering.middleParticle, isLocal: true);
        base.Enter();
    }

    protected override void Hit(int index)
    {
        if (!Owner.IsMine) return;
        Vector3 start = Owner.transform.Position, ahead = Owner.transform.Forward;
        StrikeAlong(start, ahead);

        float distance = Physics.Raycast(
            start + Vector3.UnitY * BodyHalf, ahead, Range, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
            ? wall.Distance - BodyHalf : Range;
        GameEvent.Broadcast(new IngameCharacterTeleport(Owner, start + ahead * distance));
        if (!IsStoppedBy(wall, ahead)) Animator.Walk(ahead * (Range - distance));
    }

    private void StrikeAlong(Vector3 start, Vector3 ahead)
    {
        int count = Physics.OverlapBox(
            start + Vector3.UnitY + ahead * ((Range - BodyHalf) / 2), new(1, 1, Range + BodyHalf),
            Owner.transform.Rotation, struck, Layer.Humanoid.ToLayerMask());
        for (int i = 0; i < count; i++)
            if (struck[i]!.GetCharacter() is { } victim && Owner.CanTarget(victim))
                Hurt(victim, Data.type, DamageOf(Factor), charm: null);
        Array.Clear(struck);
    }
}

public sealed class FlashGetAttackBonusTalent()
    : TalentObject<SkillActive_Flash>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class FlashGetAttackBonusTalentData : CharmTalentData<FlashGetAttackBonusTalent>;

public sealed class FlashGetHealTalent()
    : TalentObject<SkillActive_Flash>(it => it.HealOnHit(it.Skill.Data.type));
public sealed class FlashGetHealTalentData : TalentData<FlashGetHealTalent>;

public sealed class FlashIncreaseDamageTalent()
    : TalentObject<SkillActive_Flash>(it => it.Skill.Factor += it.Value);
public sealed class FlashIncreaseDamageTalentData : TalentData<FlashIncreaseDamageTalent>;

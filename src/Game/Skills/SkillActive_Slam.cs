namespace Skirmora.Game;

/// <summary>Strikes everybody around.</summary>
public sealed class SkillActive_Slam : SkillActive<ActiveSlamSkillData>
{
    public CharmInfo? CharmInfo { get; private set; }

    public float Factor { get; set; }

    protected override int? Clip => 1;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (CharmInfo, Factor, Range) = (Data.charm?.ToInfo(), Data.factor, Data.range);
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (IsInReach(target)) base.OnActivateOverride(target);
    }

    protected override void Hit(int index)
    {
        Owner.ShowEffect(Data.rendering.startParticle, isLocal: true);
        Owner.ShowEffect(Data.rendering.middleParticle, isLocal: true, Range);
        Owner.PlaySound(Data.sound.middleSoundManner);
        Strike(new(Data.type, Factor, Range, 360), CharmInfo);
    }
}

namespace Skirmora.Content;

/// <summary>Who stands next to him stays there: the cleaver sticks, and the oil is hot. Best in a crowd.</summary>
public static partial class Cast
{
    public static readonly CharacterData Cook = Human("Cook", Character.hCook, it =>
    {
        it.profile.age = 44;
        (it.POW, it.HP, it.RGN, it.DEX, it.SPD) = (78, 1120, 6, 96, 94);
        it.skills = [Skills.BootMove, CookAttack, CookSlam, CookStickyKnife];
    });

    private static readonly ActiveAttackMeleeSkillData CookAttack =
        Blow("CookAttack", "meat-cleaver", Echoes.HumanSwing, factor: 1, range: 1.7f, angle: 100);

    private static readonly ActiveSlamSkillData CookSlam = Active<ActiveSlamSkillData>("CookSlam", "boiling-bubbles", cooltime: 9, it =>
    {
        (it.type, it.factor, it.range) = (Damage.Slam, .9f, 2.8f);
        (it.charm, it.echo) = (Charms.Burning, Echoes.HumanSlam);
        it.talents = [CookSecondHelping, CookSlippery];
    });

    private static readonly PassiveStickyCleaverSkillData CookStickyKnife = Passive<PassiveStickyCleaverSkillData>("CookStickyKnife", "sticky-boot", it =>
    {
        it.charm = Charms.Sticky;
        it.talents = [CookCaramel, CookSlowFood, CookTenderiser];
    });

    private static readonly SlamIncreaseDamageTalentData CookSecondHelping =
        Talent<SlamIncreaseDamageTalentData>("CookSecondHelping", "saucepan", "Damage", [.08f, .15f, .22f, .28f, .35f]);
    private static readonly SlamGiveWeakCharmTalentData CookSlippery =
        Talent<SlamGiveWeakCharmTalentData>("CookSlippery", "hand", "Lasts", [1, 1.5f, 2, 2.5f, 3], it =>
        {
            it.charm = Charms.Numb;
            it.talentRequirements = [new(CookSecondHelping, 1)];
        });
    private static readonly StickyCleaverIncreaseSlowDurationTalentData CookCaramel =
        Talent<StickyCleaverIncreaseSlowDurationTalentData>("CookCaramel", "hourglass", "Lasts", [.2f, .35f, .5f, .65f, .8f]);
    private static readonly StickyCleaverIncreaseSlowEffectTalentData CookSlowFood =
        Talent<StickyCleaverIncreaseSlowEffectTalentData>("CookSlowFood", "snail", "Speed", [-.02f, -.04f, -.06f, -.08f, -.1f], it => it.talentRequirements = [new(CookCaramel, 1)]);
    private static readonly StickyCleaverGiveWeakCharmTalentData CookTenderiser =
        Talent<StickyCleaverGiveWeakCharmTalentData>("CookTenderiser", "cracked-shield", "Lasts", [.6f, .9f, 1.2f, 1.5f, 1.8f], it =>
        {
            it.charm = Charms.Weak;
            it.talentRequirements = [new(CookCaramel, 1)];
        });
}

using Skirmora.Content;
using static Skirmora.Tests.Game.TestAbilities;

namespace Skirmora.Tests.Game;

/// <summary>Passive skills and talents, which change what other skills do.</summary>
public sealed class TalentTests : AbilityTest
{
    private CharacterControl biter = null!;

    [SetUp]
    public void Meet() => biter = Enemy(0, 1.5f);

    private static IEnumerable<TestCaseData> Numbers()
    {
        var stat = new StatCharmData { duration = 2, stack = 2, factor = 0.5f };
        var poison = new PoisonCharmData { duration = 2, stack = 2, damage_factor = 0.5f };
        var slam = new ActiveSlamSkillData { factor = 1, charm = stat };
        var dash = new ActiveDashSkillData { factor = 1, speed = 10, cooltimeRequired = 4 };
        var swing = new ActiveFullSwingSkillData { lifetime = 2 };
        var temper = new PassiveEnduranceSkillData { condition = 0.25f, charm = stat };
        var hush = new PassiveSilenceRoarSkillData { charm = stat };
        var nails = new PassiveVileFingerSkillData { charm = poison };
        return
        [
            Row<SkillActive_Slam>(slam, new SlamIncreaseDamageTalentData(), it => it.Factor, 1.5f),
            Row<SkillActive_Slam>(slam, new SlamIncreaseSlowEffectTalentData(), it => it.CharmInfo!.Factor, 1),
            Row<SkillActive_Slam>(slam, new SlamIncreaseStunDurationTalentData(), it => it.CharmInfo!.Duration, 2.5f),
            Row<SkillActive_Dash>(dash, new DashIncreaseDamageTalentData(), it => it.Factor, 1.5f),
            Row<SkillActive_Dash>(dash, new DashIncreaseDistanceTalentData(), it => it.Speed, 15),
            Row<SkillActive_Dash>(dash, new AbstractDecreaseCooltimeTalentData(),
                it => it.Property.Cooltime.Required, 6),
            Row<SkillActive_FullSwing>(swing, new FullSwingIncreaseDistanceTalentData(), it => it.Lifetime, 3),
            Row<SkillPassive_Endurance>(temper, new EnduranceEaseConditionTalentData(), it => it.Condition, 0.75f),
            Row<SkillPassive_Endurance>(temper, new EnduranceIncreaseRegenEffectTalentData(),
                it => it.CharmInfo!.Factor, 1),
            Row<SkillPassive_SilenceRoar>(hush, new SilenceRoarGetCleanseTalentData(),
                it => it.CleansePercentage, 0.5f),
            Row<SkillPassive_VileFinger>(nails, new VileFingerIncreaseDamageTalentData(),
                it => it.CharmInfo!.Damage, 100),
        ];
    }

    private static TestCaseData Row<TSkill>(SkillData skill, TalentData talent, Func<TSkill, float> read, float after)
        where TSkill : SkillObject
    {
        Func<SkillObject, float> readAny = it => read((TSkill)it);
        return new TestCaseData(skill, talent, readAny, after).SetArgDisplayNames(talent.GetType().Name);
    }

    [TestCaseSource(nameof(Numbers))]
    public void A_talent_changes_its_skill_by_its_value(
        SkillData skill, TalentData talent, Func<SkillObject, float> read, float after)
    {
        (skill.Name, skill.talents) = ("Skill", [talent]);
        Assert.That(read(Learn(skill, value: 0.5f)), Is.EqualTo(after).Within(1e-5f));
    }

    [Test]
    public void The_computers_characters_have_no_talents()
    {
        var talent = new SlamIncreaseDamageTalentData { Name = "DashHeal", values = [9] };
        SkillObject slam = biter.Give((SkillData)new ActiveSlamSkillData { Name = "Slam", factor = 1 });
        CharacterControl bot = scene.SpawnBot(TestCast.Slugger);
        scene.Step();
        talent.ToScript().Initialize(bot, slam);

        Assert.That(((SkillActive_Slam)slam).Factor, Is.EqualTo(1));
    }

    [Test]
    public void Dirty_fingers_poison_whom_they_strike()
    {
        Learn(new PassiveVileFingerSkillData
        {
            Name = "Fingers", charm = Known(new PoisonCharmData { duration = 2, stack = 1, damage_factor = 0.3f }),
        });
        scene.Tap(Attack);
        scene.Step(3);

        Assert.That(biter.Health, Is.EqualTo(20)); // 100 at once, and 30 over two seconds
    }

    [TestCase(0, ExpectedResult = 50)]
    [TestCase(1, ExpectedResult = 30)]
    [TestCase(2, ExpectedResult = 30, Description = "one of them is over")]
    public int Who_is_stunned_suffers_more_as_long_as_any_stun_lasts(int stuns)
    {
        Learn(new PassiveStunComboSkillData { Name = "StunCombo", charm = Known(new StatCharmData { duration = 1 }) });
        slugger.Behaviours.Get<SkillPassive_StunCombo>()!.DamageToStunnedFactor = 1.2f;
        if (stuns > 0) CharacterInteract.InitializeCharm(slugger, biter.ViewID, TestCharms.StunShort.ToInfo());
        if (stuns > 1)
        {
            CharacterInteract.InitializeCharm(biter, biter.ViewID, TestCharms.StunShort.ToInfo());
            CharacterInteract.DeinitializeCharm(biter, biter.ViewID, TestCharms.StunShort.ID);
        }
        scene.Tap(Attack);
        scene.Step(1);
        return biter.Health;
    }

    [Test]
    public void A_combo_makes_faster_and_each_blow_counts()
    {
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Biter; // strikes three times
        Learn(new PassiveComboSkillData
        {
            Name = "Combo",
            charm = Known(new StatCharmData { duration = 5, stack = 4, statType = StatType.DEX, factor = 0.1f }),
        });
        scene.Tap(Attack);
        scene.Step(1.2f);

        Assert.That(slugger.Stats.DEX, Is.EqualTo(1.3f));
    }

    [TestCase(false)]
    [TestCase(true)] // at once, in place of gliding
    public void Whoever_has_learned_to_close_up_strikes_from_afar(bool isWarp)
    {
        biter.transform.Position = new(0, 0, 4);
        Learn(new PassiveDashAttackSkillData { Name = "Dash", distance = 3, speed = 0.4f, isWarp = isWarp });
        scene.Step();
        scene.Tap(Attack);
        scene.Step(0.6f);

        Assert.That((biter.Health, slugger.transform.Position.Z), Is.EqualTo((50f, 3f)).Within(0.2f));
    }

    [Test]
    public void Whoever_has_leapt_at_a_passer_by_strikes_him_where_he_is_by_then()
    {
        biter.transform.Position = new(0, 0, 3);
        Learn(new PassiveDashAttackSkillData { Name = "Dash", distance = 3, speed = 1, isWarp = true });
        scene.Step();
        scene.Tap(Attack);
        scene.Step(.1f);
        biter.transform.Position = new(1.2f, 0, 2.6f);
        scene.Step(.5f);

        Assert.That(biter.Health, Is.EqualTo(50));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Whoever_breaks_off_a_leap_goes_where_he_wants(bool isWarp)
    {
        biter.transform.Position = new(0, 0, 3);
        Learn(new PassiveDashAttackSkillData { Name = "Leap", distance = 3, speed = 1, isWarp = isWarp });
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Pip;
        slugger.Give(new ActiveDashSkillData { Name = "Dash", speed = 12, category = new() { Name = "Escape" } });
        scene.Step();
        scene.Tap(Attack);
        scene.Hold("Move Horizontal");
        scene.Tap(Skill);
        scene.Release("Move Horizontal");
        scene.Step(1);

        Assert.That(MathF.Abs(slugger.transform.Position.X), Is.GreaterThan(2));
    }

    [Test]
    public void Endurance_comes_and_goes_with_the_health()
    {
        var strong = Known(new StatCharmData { duration = -1, factor = 0.5f });
        Learn(new PassiveEnduranceSkillData { Name = "Endurance", condition = 0.3f, charm = strong });
        int[] power = [.. new[] { 60, 59, 60, 10 }.Select(health =>
        {
            slugger.Health = health;
            scene.Step();
            return slugger.Stats.POW;
        })];

        Assert.That(power, Is.EqualTo((int[])[100, 150, 100, 150]));
    }

    [TestCase(0, 120)]
    [TestCase(0.5f, 105)]
    [TestCase(2, 90)]
    public void A_patient_shot_hits_harder(float patience, int health)
    {
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Ranger;
        slugger.Give(new ActiveAttackRangeExplosiveSkillData
        {
            Name = "TestAttack", type = Damage.SingleHit, factor = 0.3f, speed = 20, lifetime = 0.5f,
            explosive_radius = 1, playerRecoil = new(0.2f),
        }.Aimed());
        Learn(new PassiveChargeHitSkillData { Name = "Patience", time = 1, factor = 2 });
        scene.Hold(Attack);
        scene.Step(patience);
        scene.Tap(Attack);
        scene.Step(1);

        Assert.That(biter.Health, Is.EqualTo(health).Within(2));
    }

    [Test]
    public void A_dash_heals_by_a_part_of_its_damage_and_of_nothing_else()
    {
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Pip;
        Learn(new ActiveDashSkillData
        {
            Name = "Dash", type = Damage.Dash, factor = 0.5f, speed = 5, talents = [new DashGetHealTalentData()],
        }, value: 0.25f);
        slugger.Health = 100;
        CharacterInteract.SendDamage(slugger, biter.ViewID, Damage.SingleHit, 40);
        Assert.That(slugger.Health, Is.EqualTo(100));

        scene.Tap(Skill);
        scene.Step(1);
        Assert.That((biter.Health, slugger.Health), Is.EqualTo((60, 112))); // 12.5 rounds to the even number
    }

    [Test]
    public void A_slam_weakens_whom_it_hurts_for_as_long_as_the_talent_says()
    {
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Chief;
        var weak = Known(new StatCharmData { duration = 9, factor = -0.5f });
        Learn(new ActiveSlamSkillData
        {
            Name = "Slam", type = Damage.Slam, factor = 0.1f, range = 3,
            talents = [new SlamGiveWeakCharmTalentData { charm = weak }],
        }, value: 1);
        CharacterInteract.SendDamage(slugger, biter.ViewID, Damage.SingleHit, 1);
        Assert.That(biter.Stats.POW, Is.EqualTo(80));

        scene.Tap(Skill);
        scene.Step(0.6f);
        Assert.That(biter.Stats.POW, Is.EqualTo(40));

        scene.Step(1);
        Assert.That(biter.Stats.POW, Is.EqualTo(80));
    }

    [Test]
    public void Nothing_of_a_talent_or_a_passive_acts_on_when_it_has_ended()
    {
        List<string> charms = [];
        scene.Listen<IngameCharmInitializationRequest>(it => charms.Add(it.info.Data.Name));
        var good = Known(new StatCharmData { duration = 1 });
        var bonus = new RollGetAttackBonusTalentData { Name = "Bonus", charm = good, values = [1] };
        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Ranger;
        SkillObject roll = Learn(new ActiveRollSkillData { Name = "Roll" });
        TalentObject talent = bonus.ToScript();
        talent.Initialize(slugger, roll);
        Roll();
        Assert.That(charms, Has.Count.EqualTo(1));

        talent.Deinitialize();
        Roll();
        Assert.That(charms, Has.Count.EqualTo(1));
        Assert.That((talent.Level, talent.Owner, talent.Skill), Is.EqualTo((0, (object?)null, (object?)null)));

        slugger.Components.Animator.Animator.Controller = CharacterAnimators.Slugger;
        SkillObject combo = Learn(new PassiveComboSkillData { Name = "Combo", category = new(), charm = good });
        combo.Deinitialize();
        scene.Tap(Attack);
        scene.Step(1);
        Assert.That(charms, Has.Count.EqualTo(1));

        void Roll()
        {
            scene.Tap(Skill);
            scene.Step(1);
        }
    }

    /// <summary>The slugger gets a skill with its talents.</summary>
    private SkillObject Learn(SkillData data, float value = 0)
    {
        SkillObject skill = slugger.Give(data);
        foreach (TalentData talent in data.talents)
        {
            talent.values = [value];
            talent.ToScript().Initialize(slugger, skill);
        }
        return skill;
    }
}

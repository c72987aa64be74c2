using static Skirmora.Tests.Game.TestAbilities;

namespace Skirmora.Tests.Game;

public sealed class SupportTests : AbilityTest
{
    private CharacterControl biter = null!;

    [SetUp]
    public void Meet() => biter = Enemy(0, 4);

    [Test]
    public void A_bought_skill_works_once_and_is_gone()
    {
        SkillActive skill = slugger.Give(new ActiveHasteSkillData
        {
            Name = "Haste", charm = Known(new StatCharmData { duration = 2, statType = StatType.SPD, factor = 0.5f }),
            stackLimit = 1, stackDefault = 1, disposeOnStackEmpty = true,
        });
        scene.Tap(Skill);

        Assert.That((slugger.Stats.SPD, skill.IsActive), Is.EqualTo((1.5f, false)));
        Assert.That(slugger.Behaviours[Own], Is.Null);
    }

    [Test]
    public void A_skill_without_a_charm_gives_none_and_is_used_up_all_the_same()
    {
        SkillActive skill = slugger.Give(new ActiveHasteSkillData { Name = "Haste", stackLimit = 1, stackDefault = 1, disposeOnStackEmpty = true });
        scene.Tap(Skill);
        slugger.Give(new PassiveVileFingerSkillData { Name = "Nails" });
        slugger.Give(new PassiveEnduranceSkillData { Name = "Temper", condition = .5f });
        foreach (int health in (int[])[1, slugger.MaxHealth])
        {
            slugger.Health = health;
            scene.Step();
        }

        Assert.That((skill.IsActive, slugger.Charms.All.Count), Is.EqualTo((false, 0)));
    }

    [Test]
    public void A_cure_takes_away_what_is_bad_whoever_sent_it()
    {
        CharmDataCategory bad = CharmSettings.I.categoryForNegativeCharm;
        biter.Charm(slugger, new SilenceCharmData { duration = -1, category = bad });
        slugger.Charm(slugger, new BurnCharmData { duration = 9, category = bad });
        slugger.Charm(slugger, new ShieldCharmData { duration = 9 });
        slugger.Give(new ActiveCureSkillData { Name = "Cure" });
        scene.Tap(Skill);

        Assert.That(slugger.Charms.All.Select(it => it.GetType()), Is.EqualTo((Type[])[typeof(ShieldCharm)]));
    }

    [TestCase(76, false)]
    [TestCase(75, true)]
    public void A_bot_keeps_its_vaccine_until_half_its_health_is_gone(int health, bool isUsed)
    {
        biter.Health = health;
        SkillActive vaccine = biter.Give(new ActiveVaccineSkillData
        {
            Name = "Vaccine", charm = Known(new ShieldCharmData { duration = 9, factor = 1 }),
        });
        vaccine.ActivateOverride(slugger);

        Assert.That(biter.Charms.All, Has.Count.EqualTo(isUsed ? 1 : 0));
    }

    [TestCase(8, 0, false)]
    [TestCase(14, 0, false, Description = "nobody watches so far")]
    [TestCase(14, 14, true)]
    public void A_roar_shows_its_player_who_is_near(float distance, float silence, bool reachesFar)
    {
        CharacterControl far = scene.SpawnBot(TestCast.Biter, at: new(0, 0, 12));
        slugger.Give(new ActiveRoarSkillData { Name = "Roar", category = TestSkills.OfRace, visualDistance = distance });
        if (silence > 0)
            slugger.Give((SkillData)new PassiveSilenceRoarSkillData
            {
                Name = "Hush", distance = silence, charm = Known(new SilenceCharmData { duration = 9 }),
            });
        scene.Step();
        scene.Tap(Skill);
        scene.Step(1);

        Assert.That(biter.Components.Renderer.ViewOverrideDuration, Is.InRange(1, 3));
        Assert.That(far.Components.Renderer.ViewOverrideDuration, reachesFar ? Is.InRange(1, 3) : Is.Zero);
        Assert.That(far.Property.State.IsSilent, Is.EqualTo(reachesFar));
    }

    [TestCase(false)]
    [TestCase(true)] // or until its player leaves
    public void A_flare_marks_others_on_the_map_for_a_while(bool isLeaving)
    {
        List<MinimapBeaconState> states = [];
        scene.Listen<GenericMinimapBeaconOverride>(it => states.Add(it.state));
        List<string> heard = [];
        scene.Listen<IngameEchoGenerationReceive>(it => heard.Add(it.casterViewID));
        EchoSettings.I.Database = [new() { Name = "Bang" }];
        slugger.Give(new ActiveMinimapBeaconOverrideSkillData
        {
            Name = "Flare", duration = 2, targetCategories = [new()], echo = EchoSettings.I[0],
        });
        scene.Tap(Skill);
        Assert.That(heard, Is.EqualTo(new[] { slugger.ViewID }), "it has no clip that would tell others");
        scene.Step(1.8f);
        Assert.That(states, Is.EqualTo((MinimapBeaconState[])[MinimapBeaconState.Visible]));

        if (isLeaving) slugger.Destroy();
        scene.Step(isLeaving ? 0.1f : 0.3f);
        Assert.That(states, Is.EqualTo((MinimapBeaconState[])[MinimapBeaconState.Visible, MinimapBeaconState.Default]));
    }

    [Test]
    public void Who_has_a_map_still_sees_the_others_after_a_flare()
    {
        MinimapBeaconCategory others = new(), strangers = new();
        Dictionary<MinimapBeaconCategory, MinimapBeaconState> states = [];
        scene.Listen<GenericMinimapBeaconOverride>(it =>
        {
            foreach (MinimapBeaconCategory kind in it.targetCategories) states[kind] = it.state;
        });
        Give("Map", 4, MinimapBeaconState.Visible, others);
        Give("Flare", 1, MinimapBeaconState.Ping, others, strangers);
        scene.Tap(Skill);
        Assert.That(states.Values, Is.All.EqualTo(MinimapBeaconState.Ping));
        scene.Step(3);
        Assert.That((states[others], states[strangers]), Is.EqualTo((MinimapBeaconState.Visible, MinimapBeaconState.Default)));
        scene.Step(2);
        Assert.That(states.Values, Is.All.EqualTo(MinimapBeaconState.Default));

        void Give(string name, float duration, MinimapBeaconState state, params MinimapBeaconCategory[] kinds) =>
            slugger.Give(new ActiveMinimapBeaconOverrideSkillData
            {
                Name = name, category = new() { Name = name }, duration = duration, stateOverride = state, targetCategories = [.. kinds],
            });
    }

    [Test]
    public void A_teleport_leads_a_few_steps_ahead_and_a_warp_to_where_characters_may_appear()
    {
        scene.Wall(new(0, 1, 2), new(3, 2, 1));
        slugger.Give(new ActiveTeleportSkillData { Name = "Teleport", distance = 5 });
        scene.Tap(Skill);
        Assert.That(slugger.transform.Position.Z, Is.EqualTo(5).Within(0.1f));

        Vector3 before = slugger.transform.Position;
        GameSceneFloor.Buffer.Single().boxes[0].size = new(2, 1, 2); // all the rest is ground where nobody may appear
        slugger.Give(new ActiveWarpSkillData { Name = "Warp" });
        scene.Tap(Skill);
        Assert.That(slugger.transform.Position.Length(), Is.LessThan(1.5f));
        Assert.That((slugger.transform.Position != before, slugger.Components.NavMesh.IsValid), Is.EqualTo((true, true)));
    }

    [TestCase(SkillObstacle.Stunned)]
    [TestCase(SkillObstacle.Silenced)]
    [TestCase(SkillObstacle.CoolingDown)]
    [TestCase(SkillObstacle.Cinematic)]
    public void A_skill_that_cant_be_used_says_why(SkillObstacle reason)
    {
        SkillActive cure = slugger.Give(new ActiveCureSkillData
        {
            Name = "Cure", unusableStates = CharacterState.Stun | CharacterState.Silent,
            cooltimeRequired = reason == SkillObstacle.CoolingDown ? 5 : 0,
        });
        CharacterCondition state = slugger.Property.State;
        (state.IsStun, state.IsSilent) = (reason == SkillObstacle.Stunned, reason == SkillObstacle.Silenced);
        state.IsCinematic = reason == SkillObstacle.Cinematic;
        int uses = 0;
        cure.OnSkillConsume.Add(() => uses++);
        scene.Tap(Skill);
        Assert.That((cure.Obstacle, uses), Is.EqualTo((reason, 0)));

        (state.IsStun, state.IsSilent, state.IsCinematic) = (false, false, false);
        scene.Step(6);
        Assert.That(uses, Is.Zero, "also not later");
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_key_that_goes_up_or_down_under_a_window_is_meant_for_the_window(bool isPressedThere)
    {
        int uses = 0;
        slugger.Give(new ActiveCureSkillData { Name = "Cure" }).OnSkillConsume.Add(() => uses++);
        if (!isPressedThere) scene.Hold(Skill);
        scene.Step();
        GameObject window = new GameObject(new Canvas { IsWindow = true }).Enter();
        scene.Step();
        if (isPressedThere) scene.Hold(Skill);
        scene.Step();
        window.Destroy();
        scene.Step(0.1f);
        scene.Release(Skill);
        scene.Step(0.1f);

        Assert.That(uses, Is.Zero);
    }

    [Test]
    public void What_has_no_limit_has_nothing_to_recharge()
    {
        SkillProperty.SkillStack stack = slugger.Give(new ActiveCureSkillData { Name = "Cure" }).Property.Stack;
        float before = stack.StackedRechargeNormal;
        scene.Tap(Skill);

        Assert.That((stack.Current, before, stack.StackedRechargeNormal), Is.EqualTo((-1, 0f, 0f)));
    }

    [Test]
    public void What_never_comes_back_is_not_on_its_way()
    {
        SkillProperty.SkillStack stack = slugger.Give(new ActiveCureSkillData { Name = "Cure", stackLimit = 4, stackDefault = 2 })
            .Property.Stack;
        scene.Step(1);

        Assert.That((stack.Current, stack.RechargeNormal, stack.StackedRechargeNormal), Is.EqualTo((2, 0f, 0.5f)));
    }

    [Test]
    public void A_cooldown_runs_from_use_to_use()
    {
        SkillActive cure = slugger.Give(new ActiveCureSkillData
        {
            Name = "Cure", cooltimeRequired = 2, cooltimeDefault = 1.5f,
        });
        scene.Step(0.6f);
        Assert.That(cure.IsAvailable, Is.True);

        scene.Tap(Skill);
        scene.Step(1.8f);
        Assert.That(cure.IsAvailable, Is.False);

        scene.Step(0.2f);
        Assert.That(cure.IsAvailable, Is.True);
    }
}

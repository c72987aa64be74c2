using Skirmora.Content;
using static Skirmora.Tests.Game.TestAbilities;

namespace Skirmora.Tests.Game;

/// <summary>The slugger has borrowed a gun. Its shots hurt by 50.</summary>
public sealed class ShootingTests : AbilityTest
{
    private const float Frame = 1 / 60f;

    private static readonly RecoilData recoil = new(recoil_cooltime: 0.2f, reload_cooltime: 2, reload_stack: 2);

    [SetUp]
    public void TakeAim() => slugger.Components.Animator.Animator.Controller = CharacterAnimators.Ranger;

    [Test]
    public void Letting_go_shoots_the_first_in_the_way()
    {
        CharacterControl first = Enemy(0, 4), second = Enemy(0, 6);
        slugger.Give(Rifle());
        scene.Hold(Attack);
        scene.Step(1);
        Assert.That(first.Health, Is.EqualTo(150));

        scene.Release(Attack);
        scene.Step(0.5f);
        Assert.That((first.Health, second.Health), Is.EqualTo((100, 150)));
    }

    [Test]
    public void The_sound_of_a_flight_rings_out_unless_it_is_a_loop([Values] bool isLoop)
    {
        Assets.Open(typeof(TestSounds));
        ActiveAttackRangeSkillData rifle = Rifle();
        rifle.sound.middleSoundManner = isLoop ? TestSounds.Hum : TestSounds.Ping;
        SOUND.I.StopAllSFX();
        var shot = new ProjectileControl { skill = slugger.Give(rifle), type = rifle.type, damage = 1 };
        shot.Throw(Vector3.UnitY, radius: .2f, speed: 1);
        shot.Deinitialize();

        Assert.That(AudioSource.All.Count(it => it is { IsPlaying: true, clip.Name: "Hum" or "Ping" }), Is.EqualTo(isLoop ? 0 : 1));
    }

    [TestCase(1)]
    [TestCase(3)]
    [TestCase(5)]
    public void Whoever_clicks_on_after_his_last_round_can_still_walk(int frames)
    {
        ActiveAttackRangeSkillData rifle = Rifle();
        (rifle.stackLimit, rifle.stackDefault, rifle.rechargeDuration, rifle.playerRecoil) = (1, 1, 60, default);
        slugger.Give(rifle);
        for (int i = 0; i < 8; i++)
        {
            scene.Hold(Attack);
            scene.Step(frames * Frame);
            scene.Release(Attack);
            scene.Step(frames * Frame);
        }
        scene.Hold("Move Vertical");
        scene.Step(1);
        Assert.That(slugger.transform.Position.Z, Is.LessThan(-1));
    }

    [TestCase(.8f, false, 100)]
    [TestCase(.8f, true, 150)]
    [TestCase(.4f, false, 150)]
    public void A_click_that_comes_a_little_early_still_shoots_whom_it_was_aimed_at(float after, bool opensWindow, int health)
    {
        CharacterControl atRight = Enemy(6, 0), inFront = Enemy(0, 4);
        ActiveAttackRangeSkillData slow = Rifle();
        slow.playerRecoil = new(recoil_cooltime: 1);
        slugger.Give(slow);
        scene.Tap(Attack);
        scene.Step(after);
        scene.Hold("Action Horizontal");
        scene.Tap(Attack);
        scene.Release("Action Horizontal");
        if (opensWindow) new GameObject(new Canvas { IsWindow = true }).Enter();
        for (int i = 0; i < 6; i++)
        {
            atRight.transform.Position += new Vector3(0, 0, -.5f);
            scene.Step();
        }
        scene.Step(1);
        Assert.That((inFront.Health, atRight.Health), Is.EqualTo((100, health)));
    }

    [TestCase(1, 150)]
    [TestCase(2, 100)] // the shooter sits in the same bush
    public void A_click_that_comes_a_little_early_betrays_nobody_who_hides_meanwhile(int bush, int health)
    {
        CharacterControl atRight = Enemy(6, 0), inFront = Enemy(0, 4);
        ActiveAttackRangeSkillData slow = Rifle();
        slow.playerRecoil = new(recoil_cooltime: 1);
        slugger.Give(slow);
        scene.Tap(Attack);
        scene.Step(.8f);
        scene.Hold("Action Horizontal");
        scene.Tap(Attack);
        scene.Release("Action Horizontal");
        atRight.transform.Position += new Vector3(0, 0, -3);
        atRight.Components.Renderer.SetBush(bush);
        scene.Step(1);
        Assert.That((inFront.Health, atRight.Health), Is.EqualTo((100, health)));
    }

    [Test]
    public void A_weapon_that_was_silenced_comes_down_without_a_shot()
    {
        CharacterControl biter = Enemy(0, 4);
        ActiveAttackRangeSkillData rifle = Rifle();
        rifle.unusableStates = CharacterState.Silent;
        slugger.Give(rifle);
        scene.Hold(Attack);
        scene.Step(1);
        slugger.Property.State.IsSilent = true;
        scene.Release(Attack);
        scene.Hold("Move Vertical");
        scene.Step(1);
        Assert.That((biter.Health, slugger.transform.Position.Z < -1), Is.EqualTo((150, true)));
    }

    [Test]
    public void A_window_takes_the_keys_and_nobody_is_left_with_a_raised_weapon()
    {
        slugger.Give(Rifle());
        scene.Hold(Attack);
        scene.Step(1);
        GameObject window = new GameObject(new Canvas { IsWindow = true }).Enter();
        scene.Release(Attack);
        scene.Hold("Move Vertical");
        scene.Step(1);
        Assert.That(slugger.transform.Position.Z, Is.Zero);

        window.Destroy();
        scene.Step(1);
        Assert.That(slugger.transform.Position.Z, Is.LessThan(-1));
    }

    [Test]
    public void A_finger_that_leaves_the_screen_behind_a_window_shoots_nobody()
    {
        CharacterControl biter = Enemy(0, 4);
        SkillActive rifle = slugger.Give(Rifle());
        rifle.TouchDownEvent();
        scene.Step(1);
        GameObject window = new GameObject(new Canvas { IsWindow = true }).Enter();
        scene.Step(0.5f);
        rifle.TouchUpEvent();
        window.Destroy();
        scene.Hold("Move Vertical");
        scene.Step(1);
        Assert.That((biter.Health, slugger.transform.Position.Z < -1), Is.EqualTo((150, true)));
    }

    [TestCase(1, 0, 100, 150)]
    [TestCase(0.3f, 0, 150, 100)] // hardly tilted, so the nearest one is meant
    public void The_stick_says_where_to_shoot(float x, float y, int right, int ahead)
    {
        CharacterControl atRight = Enemy(6, 0), inFront = Enemy(0, 4);
        slugger.Give(Rifle());
        scene.Hold("Action Horizontal", x);
        scene.Hold("Action Vertical", y);
        scene.Tap(Attack);
        scene.Step(1);

        Assert.That((atRight.Health, inFront.Health), Is.EqualTo((right, ahead)));
    }

    [Test]
    public void Nobody_shoots_through_the_wall_at_his_nose()
    {
        CharacterControl behind = Enemy(0, 3);
        scene.Wall(new(0, 1, 0.8f), new(6, 2, 0.4f));
        slugger.Give(Rifle());
        scene.Hold("Action Vertical", -1);
        scene.Tap(Attack);
        scene.Step(1);

        Assert.That(behind.Health, Is.EqualTo(150));
    }

    [Test]
    public void The_last_shot_of_who_falls_neither_hurts_nor_stuns()
    {
        CharacterControl enemy = Enemy(0, 4);
        ActiveAttackRangeSkillData rifle = Rifle();
        rifle.charm = Known(new StunCharmData { duration = 5 });
        slugger.Give(rifle);
        scene.Tap(Attack);
        for (int i = 0; i < 60 && !Scenes.Roots.Any(it => it.AllBelow<ProjectileControl>().Any()); i++) scene.Step();
        GameEvent.Broadcast(new IngameCharacterExit(slugger, State.Dead));
        scene.Step(.4f);
        Assert.That((enemy.Health, enemy.Property.State.IsStun), Is.EqualTo((150, false)));
    }

    [Test]
    public void An_explosion_spares_only_the_shooter_and_the_one_who_was_hit()
    {
        CharacterControl hit = Enemy(0, 4), near = Enemy(1.5f, 4), far = Enemy(4, 4);
        CharacterControl friend = scene.SpawnBot(TestCast.Slugger, at: new(-1.5f, 0, 4));
        scene.Step();
        slugger.Give(new ActiveAttackRangeExplosiveSkillData
        {
            Name = "TestAttack", type = Damage.SingleHit, factor = 0.5f, speed = 20, lifetime = 0.4f,
            explosive_type = Damage.Collateral, explosive_factor = 0.2f, explosive_radius = 2,
        }.Aimed());
        scene.Tap(Attack);
        scene.Step(1);

        Assert.That((hit.Health, near.Health, far.Health, friend.Health), Is.EqualTo((100, 130, 150, 180)));
    }

    [Test]
    public void A_magazine_empties_and_fills_up_with_time()
    {
        int shots = 0;
        scene.Listen<IngameCharacterDamageRequest>(_ => shots++);
        Enemy(0, 3);
        ActiveAttackRangeSkillData rifle = Rifle();
        (rifle.stackLimit, rifle.stackDefault, rifle.rechargeDuration) = (2, 2, 3);
        SkillActive skill = slugger.Give(rifle);
        for (int i = 0; i < 4; i++)
        {
            scene.Tap(Attack);
            scene.Step(0.6f);
        }
        Assert.That((shots, skill.Obstacle), Is.EqualTo((2, SkillObstacle.Empty)));

        scene.Step(1);
        Assert.That(skill.Property.Stack.Current, Is.EqualTo(1));
    }

    [Test]
    public void A_bot_aims_shoots_and_reloads()
    {
        int shots = 0;
        scene.Listen<IngameCharacterDamageRequest>(_ => shots++);
        CharacterControl bot = scene.SpawnBot(TestCast.Slugger, at: new(-3, 0, 0)), biter = Enemy(-3, 4);
        biter.Stats.InstantAdjustment(StatType.HP, 1);
        biter.Health = 300;
        bot.Components.Animator.Animator.Controller = CharacterAnimators.Ranger;
        SkillActive rifle = bot.Give(Rifle());

        int After(float seconds)
        {
            for (; seconds > 0; seconds -= Frame)
            {
                rifle.ActivateOverride(biter);
                scene.Step(Frame);
            }
            return shots;
        }
        Assert.That((After(2.2f), After(2)), Is.EqualTo((2, 4)));
    }

    [Test]
    public void A_bot_that_walks_off_while_it_aims_shoots_and_pauses_like_any_other()
    {
        CharacterControl bot = scene.SpawnBot(TestCast.Slugger, at: new(-3, 0, 0)), biter = Enemy(-3, 4);
        bot.Components.Animator.Animator.Controller = CharacterAnimators.Ranger;
        ActiveAttackRangeSkillData slow = Rifle();
        slow.aiRecoil = recoil with { recoil_cooltime = 1 };
        SkillActive rifle = bot.Give(slow);
        rifle.ActivateOverride(biter);
        scene.Step(0.3f);
        bot.Components.Animator.ActionSwitch = false;
        scene.Step(0.8f);
        rifle.ActivateOverride(biter);
        Assert.That((biter.Health, bot.Components.Animator.ActionSwitch), Is.EqualTo((100, false)));

        scene.Step(0.3f);
        rifle.ActivateOverride(biter);
        Assert.That(bot.Components.Animator.ActionSwitch);
    }

    [TestCase(0, 3)]
    [TestCase(1, 6)]
    public void Whoever_is_nimble_shoots_more_often(float more, int expected)
    {
        ActiveAttackRangeSkillData slow = Rifle();
        slow.playerRecoil = new(recoil_cooltime: 1);
        int shots = 0;
        slugger.Give(slow).OnSkillConsume.Add(() => shots++);
        slugger.Stats.InstantAdjustment(StatType.DEX, more);
        for (float time = 0; time < 3; time += .1f)
        {
            scene.Tap(Attack);
            scene.Step(.05f);
        }
        Assert.That(shots, Is.EqualTo(expected));
    }

    [TestCase(0, -1)]
    [TestCase(1.2f, 0)] // a wall a metre behind the slugger's back
    public void A_blast_strikes_a_sector_and_throws_the_shooter_back(float wall, float end)
    {
        CharacterControl ahead = Enemy(0, 2), beside = Enemy(1, 2), aside = Enemy(2, 1);
        if (wall > 0) scene.Wall(new(0, 1, -wall), new(6, 2, 0.4f));
        slugger.Give(new ActiveAttackShellSkillData
        {
            Name = "TestAttack", type = Damage.SingleHit, factor = 0.5f, distance = 4, angle = 60,
            playerRecoil = new(0.2f, knockback_distance: 1, knockback_speed: 0.2f),
        }.Aimed());
        scene.Hold("Action Vertical", -1);
        scene.Tap(Attack);
        scene.Step(0.5f);

        Assert.That((ahead.Health, beside.Health, aside.Health), Is.EqualTo((100, 100, 150)));
        Assert.That(slugger.transform.Position.Z, Is.EqualTo(end).Within(0.11f));
    }

    [Test]
    public void Who_stands_reloads_faster_but_may_walk_on_at_any_time()
    {
        Enemy(0, 2);
        var syringe = new ActiveAttackShellSkillData
        {
            Name = "TestAttack", distance = 4, angle = 60, stackLimit = 4, stackDefault = 4, rechargeDuration = 60,
            playerRecoil = new(0.2f, knockback_speed: 0.2f),
        };
        SkillActive skill = slugger.Give(syringe.Aimed());
        scene.Tap(Attack);
        scene.Step(0.6f);
        scene.Hold("Move Vertical");
        scene.Step(0.5f);
        Assert.That((skill.Property.Stack.Current, slugger.transform.Position.Z < -1), Is.EqualTo((3, true)));

        scene.Release("Move Vertical");
        scene.Step(1);
        Assert.That(skill.Property.Stack.Current, Is.EqualTo(4));
    }

    private static ActiveAttackRangeSkillData Rifle() => new ActiveAttackRangeSkillData
    {
        Name = "TestAttack", type = Damage.SingleHit, factor = 0.5f, speed = 20, lifetime = 0.5f,
        playerRecoil = recoil, aiRecoil = recoil,
    }.Aimed();
}

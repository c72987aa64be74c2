using System.Text.RegularExpressions;
using Skirmora.Content;

namespace Skirmora.Tests.Content;

/// <summary>The real cast in a small arena.</summary>
public class FightTests : OwnProfile
{
    [Test]
    public void Steps_are_heard_where_they_fall_and_a_crowd_leaves_voices_for_the_rest()
    {
        var scene = new TestScene(Cast.Brute);
        CharacterControl player = scene.Spawn(Cast.Brute);
        SOUND.I.StopAllSFX();
        scene.Hold("Move Vertical");
        for (int i = 0; i < 60 && Steps().Length == 0; i++) scene.Step();
        Assert.That(Steps().Select(it => Vector3.Distance(it.transform.Position, player.transform.Position)), Has.One.LessThan(1));

        Vector3 ear = AudioListener.Current!.transform.Position;
        for (int i = 0; i < 24; i++) SOUND.I.PlayStep(Sounds.BruteStep, ear + new Vector3(11, 0, 0));
        Assert.That(Steps(), Has.Length.EqualTo(1), "nobody hears so far");
        for (int i = 0; i < 24; i++) SOUND.I.PlayStep(Sounds.BruteStep, ear);
        Assert.That(Steps(), Has.Length.EqualTo(SOUND.MostSteps));

        static AudioSource[] Steps() => [.. AudioSource.All.Where(it => it.IsPlaying && it.clip!.Name == Sounds.BruteStep.audioClipName)];
    }

    [Test]
    public void A_loud_noise_finds_the_view_where_the_last_one_has_pushed_it()
    {
        var scene = new TestScene(Cast.Ranger);
        var noise = new IngameEchoGenerationReceive(scene.Spawn(Cast.Ranger).ViewID, Echoes.Rifle, default);
        GameCameraMain rig = Cameras.Following(new(40)).Enter().Need<GameCameraMain>();
        scene.Step();
        float calm = rig.FieldOfView;
        GameEvent.Broadcast(noise);
        scene.Step(1);
        float pushed = rig.FieldOfView;
        Assert.That(pushed, Is.GreaterThan(calm));

        GameEvent.Broadcast(noise);
        for (int i = 0; i < 30; i++)
        {
            scene.Step();
            Assert.That(rig.FieldOfView, Is.EqualTo(pushed).Within(.001f));
        }
        rig.gameObject.Destroy();
    }

    [TestCaseSource(typeof(Cast), nameof(Cast.Playable))]
    public void Everybody_can_use_all_skills_with_all_talents(CharacterData who)
    {
        var scene = new TestScene(who);
        string everything = Regex.Replace(new Data_Behaviour(who).ToJson(), "-1", "9");
        OnlineService.Realtime.LocalPlayer.SetProperties(new Dictionary<string, object?> { ["Skills"] = everything });
        CharacterControl player = scene.Spawn(who, at: new(0, 0, 5));
        CharacterData other = who.profile.race.IsHumanRace ? Cast.Brute : Cast.Slugger;
        CharacterControl enemy = scene.SpawnBot(other, at: new(0, 0, 6.4f));
        scene.Step();
        enemy.Components.NodeCanvas.Enabled = false;
        enemy.Stats.InstantAdjustment(StatType.HP, 9);
        enemy.Health = enemy.MaxHealth;
        enemy.Property.State.IsCinematic = true; // or it would not stand still for this

        int hits = 0;
        scene.Listen<IngameCharacterDamageReceive>(it => hits += player.ViewID == it.casterViewID ? 1 : 0);
        for (int i = 0; i < 4; i++) Tap(Controls.Attack, 0.8f);
        Assert.That(hits, Is.AtLeast(3));

        foreach (string button in (string[])[Controls.Skill, Controls.RaceSkill])
        {
            SkillObject skill = player.Behaviours.All.Single(it => it.Data.input?.action_actionName == button);
            Assert.That(skill.Property.Cooltime.IsReady, button);
            Tap(button, 1.2f);
            Assert.That(skill.Property.Cooltime.IsCoolingDown, button);
            Assert.That(player.Components.Animator.ActionSwitch, Is.False, $"No clip of {who.Name} ends {skill.Data.Name}: its figure has to name it.");
        }

        void Tap(string button, float pause)
        {
            scene.Hold(button);
            scene.Step(2 / 60f);
            scene.Release(button);
            scene.Step(pause);
        }
    }

    [Test]
    public void A_dazed_bot_still_has_its_vaccine()
    {
        var scene = new TestScene();
        CharacterControl medic = scene.SpawnBot(Cast.Medic);
        scene.SpawnBot(Cast.Brute, at: new(0, 0, 3));
        scene.Step();
        medic.Property.State.IsStun = true;

        int shields = 0;
        scene.Listen<IngameCharmInitializationRequest>(it => shields += it.info.Data == Charms.Shielded ? 1 : 0);
        for (int second = 0; second < 20 && shields == 0; second++)
        {
            medic.Health = medic.MaxHealth;
            scene.Step(1);
        }
        Assert.That(shields, Is.EqualTo(1));
    }

    [Test]
    public void A_bot_with_a_skill_to_spare_goes_on_shooting()
    {
        var scene = new TestScene();
        CharacterControl medic = scene.SpawnBot(Cast.Medic), enemy = scene.SpawnBot(Cast.Brute, at: new(0, 0, 3));
        scene.Step();
        enemy.Stats.InstantAdjustment(StatType.HP, 9);
        enemy.Health = enemy.MaxHealth;
        enemy.Property.State.IsCinematic = true; // only stands there

        int shots = 0;
        scene.Listen<IngameCharacterDamageReceive>(it => shots += medic.ViewID == it.casterViewID ? 1 : 0);
        scene.Step(20);
        Assert.That(shots, Is.AtLeast(6));
    }

    [TestCase(true, 7, 10, 20)]
    [TestCase(true, 18, 14, 30)] // runs after nobody
    [TestCase(false, 7, 0, 5)]
    public void Passers_by_run_from_a_distant_shooter_and_sleepwalkers_come(bool isHuman, float far, float least, float most)
    {
        var scene = new TestScene();
        CharacterControl victim = scene.SpawnBot(isHuman ? Cast.Pedestrian : Cast.TurnedPedestrian, at: new(0, 0, -far / 2)),
            shooter = scene.SpawnBot(isHuman ? Cast.Spitter : Cast.Ranger, at: new(0, 0, far / 2));
        scene.Step();
        shooter.Property.State.IsCinematic = true; // only stands there
        CharacterInteract.SendDamage(shooter, victim.ViewID, Damage.SingleHit, 1);
        scene.Step(2);
        Assert.That(Vector3.Distance(victim.transform.Position, shooter.transform.Position), Is.InRange(least, most));
    }

    [TestCase(0, .9f)] // a stall that everybody looks over
    [TestCase(1.2f, 2)] // a corner that a look just passes
    public void A_shooter_walks_around_whatever_would_stop_its_shots(float aside, float height)
    {
        var scene = new TestScene();
        scene.Wall(new(aside, height / 2, 0), new(2, height, 1));
        CharacterControl ranger = scene.SpawnBot(Cast.Ranger, at: new(0, 0, -3)), enemy = scene.SpawnBot(Cast.Brute, at: new(0, 0, 1.5f));
        scene.Step();
        enemy.Property.State.IsCinematic = true; // only stands there
        ranger.Local.FocusedTarget = enemy; // or she might stroll off before she sees it
        scene.Step(5);
        Assert.That(enemy.Health, Is.LessThan(enemy.MaxHealth));
    }

    [Test]
    public void A_click_strikes_the_one_it_points_at_and_not_the_nearest()
    {
        var scene = new TestScene(Cast.Pip);
        CharacterControl player = scene.Spawn(Cast.Pip);
        CharacterControl near = scene.SpawnBot(Cast.Brute, at: new(1, 0, 0)), far = scene.SpawnBot(Cast.Brute, at: new(-1, 0, -1));
        Camera camera = Cameras.Above(default).Enter().Need<Camera>();
        scene.Step();
        near.Property.State.IsCinematic = far.Property.State.IsCinematic = true; // or they would walk out of reach

        Vector3 place = camera.WorldToViewport(far.transform.Position + Vector3.UnitY);
        Input.MousePointer.OnCanvas = new Vector2(place.X, 1 - place.Y) * Screen.Canvas;
        Input.MousePointer.Press();
        scene.Step();
        Input.MousePointer.Press(false);
        scene.Step(0.5f);

        Assert.That((near.Health == near.MaxHealth, far.Health == far.MaxHealth), Is.EqualTo((true, false)));
    }

    [TestCase(0, 0, true)]
    [TestCase(1, 0, false)] // towards nobody
    [TestCase(0, -1, false)] // towards the bush
    public void A_blow_carries_nobody_where_he_does_not_aim_nor_to_whom_he_does_not_see(float right, float up, bool isHit)
    {
        var scene = new TestScene(Cast.Pip);
        scene.Spawn(Cast.Pip);
        CharacterControl seen = scene.SpawnBot(Cast.Brute, at: new(-2.4f, 0, 0)), hidden = scene.SpawnBot(Cast.Brute, at: new(0, 0, 2.2f));
        scene.Step();
        seen.Property.State.IsCinematic = hidden.Property.State.IsCinematic = true;
        hidden.Components.Renderer.SetBush(1);
        scene.Step(.5f);

        scene.Hold("Action Horizontal", right);
        scene.Hold("Action Vertical", up);
        scene.Hold(Controls.Attack);
        scene.Step();
        scene.Release(Controls.Attack);
        scene.Step(.5f);
        Assert.That((seen.Health < seen.MaxHealth, hidden.Health < hidden.MaxHealth), Is.EqualTo((isHit, false)));
    }

    [TestCase(0, true)]
    [TestCase(1, false)] // straight ahead, and the enemy is behind
    public void Who_only_hears_an_enemy_leaps_at_him_unless_he_aims_elsewhere(float ahead, bool isLeap)
    {
        var scene = new TestScene(Cast.Stalker);
        CharacterControl player = scene.Spawn(Cast.Stalker, yaw: 180), enemy = scene.SpawnBot(Cast.Slugger, at: new(0, 0, 2.6f));
        scene.Step();
        enemy.Property.State.IsCinematic = true;

        scene.Hold("Action Vertical", ahead);
        scene.Hold(Controls.Attack);
        scene.Step(.2f);
        Assert.That(Vector3.Distance(player.transform.Position, enemy.transform.Position) < 1.5f, Is.EqualTo(isLeap));
    }

    [Test]
    public void Whoever_aims_past_an_enemy_by_a_hair_hits_him_if_he_sees_him([Values] bool isSeen)
    {
        var scene = new TestScene(Cast.Biter);
        CharacterControl player = scene.Spawn(Cast.Biter), enemy = scene.SpawnBot(Cast.Slugger, at: new(.25f, 0, 2)),
            silent = scene.SpawnBot(Cast.Slugger, at: new(0, 0, 3));
        scene.Step();
        enemy.Property.State.IsCinematic = silent.Property.State.IsCinematic = true;
        if (isSeen) enemy.Components.Renderer.Reveal(9);

        scene.Hold("Action Vertical", -1);
        scene.Hold(Controls.Attack);
        scene.Step(.1f);
        Assert.That(player.transform.RelevantForwardAngle(enemy.transform.Position) < 1, Is.EqualTo(isSeen));
    }

    [Test]
    public void Somebody_silent_behind_an_enemy_draws_no_blow_away_from_him([Values(.1f, .3f)] float beside, [Values] bool isSomebodyThere)
    {
        var scene = new TestScene(Cast.Biter);
        scene.Spawn(Cast.Biter);
        CharacterControl meant = Stand(scene, new(beside, 0, 1.6f), isSeen: true), other = Stand(scene, new(1, 0, 0), isSeen: true);
        if (isSomebodyThere) Stand(scene, new(0, 0, 3), isSeen: false);
        AttackAhead(scene);
        Assert.That((meant.Health < meant.MaxHealth, other.Health < other.MaxHealth), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_mark_tells_nobody_of_somebody_silent([Values] bool isSomebodyThere)
    {
        var scene = new TestScene(Cast.Spitter);
        CharacterControl player = scene.Spawn(Cast.Spitter), aimedAt = Stand(scene, new(1, 0, 4), isSeen: true);
        Stand(scene, new(0, 0, -2), isSeen: true);
        if (isSomebodyThere) Stand(scene, new(0, 0, 5), isSeen: false);
        AttackAhead(scene);
        Assert.That(player.Local.Target, Is.SameAs(aimedAt));
    }

    /// <summary>Quick clicks, most of them early, at somebody of a crowd. Zombies see all but one.</summary>
    [TestCaseSource(typeof(Cast), nameof(Cast.Playable))]
    public void Every_blow_goes_to_whom_the_player_has_clicked(CharacterData who)
    {
        Random random = TestLuck.Random;
        var scene = new TestScene(who);
        CharacterControl player = scene.Spawn(who);
        CharacterControl[] crowd =
        [
            .. from i in Enumerable.Range(0, 4)
                select Stand(scene, Space.Heading(i * 90 + random.Next(30)) * (1.3f + random.NextSingle()), isSeen: i > 0),
        ];
        CharacterControl clicked = crowd[0], meant = clicked;
        Vector3 facing = default;
        List<float> straight = []; // 1 for a blow right at him, 0 for one past his side
        SkillObject attack = player.Behaviours.All.Single(it => it.Data.input?.action_actionName == Controls.Attack);
        attack.OnEnterAction.Add(() => meant = clicked);
        attack.OnHitAction.Add(_ =>
        {
            straight.Add(Vector3.Dot(facing, Vector3.Normalize(meant.transform.Position - player.transform.Position)));
            if (RewiredInputController.Aim != default) meant = clicked; // the next blow of a combo goes where he points by now
        });

        for (int click = 0; click < 20; click++)
        {
            clicked = crowd[random.Next(crowd.Length)];
            foreach (CharacterControl it in crowd) it.Health = it.MaxHealth;
            Vector3 way = Vector3.Normalize(clicked.transform.Position - player.transform.Position);
            scene.Hold("Action Horizontal", way.X);
            scene.Hold("Action Vertical", -way.Z);
            scene.Hold(Controls.Attack);
            Wait(.05f);
            foreach (string it in (string[])["Action Horizontal", "Action Vertical", Controls.Attack]) scene.Release(it);
            Wait(.2f + random.NextSingle() / 2);
        }
        Assert.That(straight, Has.Count.AtLeast(5).And.All.GreaterThan(.7f));

        void Wait(float seconds)
        {
            for (float time = 0; time < seconds; time += 1 / 60f)
            {
                facing = player.transform.Forward;
                scene.Step();
            }
        }
    }

    [Test]
    public void Once_a_blow_has_knocked_out_its_victim_the_next_goes_to_somebody_else()
    {
        var scene = new TestScene(Cast.Biter);
        scene.Spawn(Cast.Biter);
        CharacterControl victim = Stand(scene, new(0, 0, 1.5f), isSeen: true), next = Stand(scene, new(0, 0, -1.5f), isSeen: true);
        victim.Health = 1;
        Assert.That(AttackAhead(scene), Is.EqualTo(new[] { victim.ViewID, next.ViewID, next.ViewID }));
    }

    [Test]
    public void A_combo_follows_its_victim_also_if_a_zombie_has_only_heard_him(
        [Values] bool isSeen, [Values] bool isOtherSeen, [Values(-1.5f, 1.1f, 4)] float other)
    {
        var scene = new TestScene(Cast.Biter);
        scene.Spawn(Cast.Biter);
        CharacterControl victim = Stand(scene, new(0, 0, 1.5f), isSeen);
        Stand(scene, Space.Heading(-20) * other, isOtherSeen);
        scene.Listen<IngameCharacterDamageReceive>(_ => victim.transform.Position = new(1.5f, 0, 0));
        Assert.That(AttackAhead(scene).Count(it => it == victim.ViewID), Is.EqualTo(3));
    }

    [Test]
    public void Whom_a_zombie_strikes_by_ear_is_his_target_and_nobody_seen_elsewhere()
    {
        var scene = new TestScene(Cast.Brute);
        CharacterControl player = scene.Spawn(Cast.Brute), heard = Stand(scene, new(0, 0, 1.5f), isSeen: false);
        Stand(scene, new(0, 0, -3), isSeen: true);
        AttackAhead(scene);
        Assert.That(player.Local.Target, Is.SameAs(heard));
    }

    [Test]
    public void A_click_that_comes_early_is_not_charged_by_the_shot_before()
    {
        var scene = new TestScene(Cast.Ranger);
        scene.Spawn(Cast.Ranger);
        CharacterControl enemy = scene.SpawnBot(Cast.Brute, at: new(0, 0, 4));
        scene.Step();
        enemy.Property.State.IsCinematic = true;
        List<int> hits = [];
        scene.Listen<IngameCharacterDamageReceive>(it => hits.Add(it.amount));
        foreach (float held in (float[])[1.4f, .05f])
        {
            scene.Hold(Controls.Attack);
            scene.Step(held);
            scene.Release(Controls.Attack);
            scene.Step(.45f);
        }
        scene.Step(.5f);
        Assert.That(hits, Has.Count.EqualTo(2));
        Assert.That(hits[1], Is.LessThan(hits[0] * .7f));
    }

    [TestCase("Stalker", "Pip")]
    [TestCase("Pip", "Stalker")]
    [Repeat(8)] // half of the leaps would reach him by luck
    public void Nobody_outruns_a_leap(string who, string runner)
    {
        CharacterData leaper = Assets.Load<CharacterData>(who)!;
        var scene = new TestScene(leaper);
        scene.Spawn(leaper);
        CharacterControl enemy = scene.SpawnBot(Assets.Load<CharacterData>(runner)!, at: new(0, 0, 2.2f));
        scene.Step();
        enemy.Property.State.IsCinematic = true;
        enemy.Components.Animator.Speed = 1;
        scene.Step(.2f);

        scene.Hold(Controls.Attack);
        scene.Step(.1f);
        scene.Release(Controls.Attack);
        scene.Step(.3f);
        Assert.That(enemy.Health, Is.LessThan(enemy.MaxHealth));
    }

    /// <summary>Does nothing. Whoever comes is loud, so he comes elsewhere.</summary>
    private static CharacterControl Stand(TestScene scene, Vector3 at, bool isSeen)
    {
        bool isHuman = DataHub.Account.ActiveCharacter.Data.profile.race.IsHumanRace;
        CharacterControl it = scene.SpawnBot(isHuman ? Cast.Brute : Cast.Slugger, at: new(15, 0, 15));
        scene.Step();
        it.Property.State.IsCinematic = true;
        it.transform.Position = at;
        if (isSeen) it.Components.Renderer.Reveal(20);
        return it;
    }

    /// <returns>Whom the blows have struck.</returns>
    private static List<string> AttackAhead(TestScene scene)
    {
        List<string> struck = [];
        scene.Listen<IngameCharacterDamageReceive>(it =>
        {
            if (it.skillID != "") struck.Add(it.targetViewID); // venom has none
        });
        scene.Step(1);
        scene.Hold("Action Vertical", -1);
        scene.Hold(Controls.Attack);
        scene.Step(.1f);
        scene.Release("Action Vertical");
        scene.Release(Controls.Attack);
        scene.Step(1.2f);
        return struck;
    }
}

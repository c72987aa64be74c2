using Skirmora.Content;

namespace Skirmora.Tests.Content;

/// <summary>Each talent does what its player reads, at its first and at its last level, and leaves nothing behind.</summary>
public sealed class PromiseTests : OwnProfile
{
    private static IEnumerable<TestCaseData> Promises()
    {
        yield return Saves("FlareAgain", it => it.Wait(Controls.RaceSkill));
        yield return Adds("ColdFeetEarly", it => it.Threshold(Charms.Afraid));
        yield return Saves("RoarAgain", it => it.Wait(Controls.RaceSkill));

        yield return Stretches("PipLongLegs", it => it.Move(Controls.Skill));
        yield return Adds("PipElbows", it => it.Damage(Controls.Skill));
        yield return Adds("PipPlaster", it => it.Heal(Controls.Skill));
        yield return Adds("PipLongCut", it => it.CloseUp(2.4f));
        yield return Adds("PipFindersKeepers", it => it.HealByKill());
        yield return Adds("PipSweets", it => it.Heal(Controls.Attack));

        yield return Stretches("SluggerFollowThrough", it => it.Player.Behaviours.Get<SkillActive_FullSwing>()!.Lifetime);
        yield return Adds("SluggerGoodnight", it => it.Charm(Charms.Stunned, Controls.Skill).Duration);
        yield return Adds("SluggerWindKnockedOut", it => it.Charm(Charms.Weak, Controls.Skill).Duration);
        yield return Adds("SluggerTempo", it => it.Charm(Charms.InRhythm, Controls.Attack).Factor);
        yield return Adds("SluggerEncore", it => it.Charm(Charms.InRhythm, Controls.Attack).MaxStackExtraFactor);
        yield return Adds("SluggerFootwork", it => it.Charm(Charms.Hasty, Controls.Attack).Factor);
        yield return Adds("SluggerWarmUp", it => it.Charm(Charms.Nimble, Controls.Attack).Factor);

        yield return Adds("MedicThickPlaster", it => it.Charm(Charms.Shielded, Controls.Skill).Factor);
        yield return Adds("MedicCleanHands", it => it.Charm(Charms.Immune, Controls.Skill).Duration);
        yield return Saves("MedicNightShift", it => it.Wait(Controls.Skill));
        yield return Adds("MedicDeepSleep", it => it.Charm(Charms.Sedated, Controls.Attack).Factor);
        yield return Adds("MedicLullaby", it => it.Charm(Charms.Sedated, Controls.Attack).Stack);
        yield return Adds("MedicQuickHands", it => it.Player.Components.Animator.ReloadSpeed);
        yield return Adds("MedicSpareNeedles", it => it.SkillOf(Controls.Attack).Property.Stack.RechargeDuration);
        yield return Adds("MedicSideEffects", it => it.Charm(Charms.Nimble, Controls.Attack).Factor);

        yield return Adds("RangerLooseRounds", it => it.Rounds(Controls.Skill));
        yield return Adds("RangerHipShot", it => it.Charm(Charms.Emboldened, Controls.Skill).Factor);
        yield return Adds("RangerCalmPulse", it => -it.Player.Behaviours.Get<SkillPassive_ChargeHit>()!.MaxTime);
        yield return Adds("RangerBearSeason", it => it.Damage(Controls.Attack, hold: 1.5f) / 1.25f);
        yield return Adds("RangerBigGame", it => it.Charm(Charms.Stunned, Controls.Attack, hold: 1.5f).Duration);

        yield return Adds("ChiefShoulder", it => it.Damage(Controls.Skill));
        yield return Adds("ChiefKnockKnock", it => it.Charm(Charms.Stunned, Controls.Skill).Duration);
        yield return Adds("ChiefSpeechless", it => it.Charm(Charms.Silenced, Controls.Skill).Duration);
        yield return Stretches("ChiefSmokeBreak", it => it.DamageToStunned());
        yield return Stretches("ChiefSecondBreakfast", it => it.Damage(Controls.Attack));

        yield return Adds("CookSecondHelping", it => it.Damage(Controls.Skill));
        yield return Adds("CookSlippery", it => it.Charm(Charms.Numb, Controls.Skill).Duration);
        yield return Adds("CookCaramel", it => it.Charm(Charms.Sticky, Controls.Attack).Duration);
        yield return Adds("CookSlowFood", it => it.Charm(Charms.Sticky, Controls.Attack).Factor);
        yield return Adds("CookTenderiser", it => it.Charm(Charms.Weak, Controls.Attack).Duration);

        yield return Adds("BiterAppetite", it => it.Charm(Charms.Limping, Controls.Skill).Factor);
        yield return Adds("BiterLongTeeth", it => it.Damage(Controls.Skill));
        yield return Adds("BiterNeverWashed", it => it.Charm(Charms.Venom, Controls.Attack).Damage / it.Player.Stats.POW);
        yield return Sets("BiterLayersOfDirt", it => it.Charm(Charms.Venom, Controls.Attack).Stack);
        yield return Adds("BiterPinsAndNeedles", it => it.Charm(Charms.Numb, Controls.Attack).Factor);

        yield return Saves("SpitterMoreSaliva", it => it.Wait(Controls.Attack));
        yield return Adds("SpitterMomentum", it => it.Charm(Charms.Hasty, Controls.Skill).Duration);
        yield return Adds("SpitterShakenNotStirred", it => it.Charm(Charms.Nimble, Controls.Skill).Duration);

        yield return Adds("BruteHeavyBones", it => it.Damage(Controls.Skill));
        yield return Adds("BruteAftershock", it => it.Charm(Charms.Slowed, Controls.Skill).Duration);
        yield return Adds("BruteUnevenFloor", it => it.Charm(Charms.Slowed, Controls.Skill).Factor);
        yield return Adds("BruteShortFuse", it => it.Threshold(Charms.Strong));
        yield return Adds("BruteBoilingPoint", it => it.CharmInNeed(Charms.Strong).Factor);
        yield return Adds("BruteSecondWind", it => it.CharmInNeed(Charms.Mending).Factor);

        yield return Adds("StalkerSharpTurn", it => it.Damage(Controls.Skill));
        yield return Adds("StalkerSnack", it => it.Heal(Controls.Skill));
        yield return Adds("StalkerSurprise", it => it.Charm(Charms.Emboldened, Controls.Skill).Factor);
        yield return Adds("StalkerLongShadow", it => it.CloseUp(2.6f));
        yield return Adds("StalkerMidnightMeal", it => it.HealByKill());

        yield return Saves("WailerDeepBreath", it => it.Wait(Controls.Attack));
        yield return Stretches("WailerDraught", it => it.Move(Controls.Skill));
        yield return Adds("WailerColdFront", it => it.Charm(Charms.Emboldened, Controls.Skill).Factor);
        yield return Adds("WailerAwkwardPause", it => it.Charm(Charms.Silenced, Controls.RaceSkill).Duration);
        yield return Saves("WailerEncore", it => it.Wait(Controls.RaceSkill));
        yield return Adds("WailerGoodCry", it => it.Player.Behaviours.Get<SkillPassive_SilenceRoar>()!.CleansePercentage);
    }

    [TestCaseSource(nameof(Promises))]
    public void A_talent_does_what_its_player_reads(
        TalentData talent, Func<Trial, float> measure, Func<float, float, float> compare, float tolerance)
    {
        var trial = new Trial(talent);
        float Measure(int level)
        {
            trial.Live(level);
            return measure(trial);
        }

        float without = Measure(-1);
        int last = talent.promotionTable.Length - 1;
        Assert.That(compare(Measure(0), without), Is.EqualTo(talent.GetStatValue(0)).Within(tolerance), "first level");
        Assert.That(compare(Measure(last), without), Is.EqualTo(talent.GetStatValue(last)).Within(tolerance), "last level");
        Assert.That(Measure(-1), Is.EqualTo(without).Within(tolerance), "another life without it");
    }

    [TestCase("Pip")]
    [TestCase("Medic")]
    [TestCase("Biter")]
    [TestCase("Wailer")] // also makes the roar that all zombies share ready sooner
    public void A_skills_card_tells_how_long_its_player_waits(string name)
    {
        GameContent.Open();
        CharacterData hero = Cast.Playable.First(it => it.Name == name);
        var scene = new TestScene(hero);
        CharacterInstance who = DataHub.Characters.Get(hero);
        foreach (TalentInstance it in who.Skills.SelectMany(it => it.Talents)) TestGifts.TestTalentLevel(it);
        OnlineService.Realtime.LocalPlayer.SetProperties(new Dictionary<string, object?> { ["Skills"] = new Data_Behaviour(who).ToJson() });
        foreach (SkillActive it in scene.Spawn(hero).Behaviours.All.OfType<SkillActive>())
            Assert.That(
                DataHub.Skills.Get(it.Data).CooltimeOf(who), Is.EqualTo(it.Property.Cooltime.Required).Within(.001f), it.Data.Name);
    }

    [Test]
    public void Every_talent_promises_something() => Assert.That(
        TalentSettings.I.Except(Promises().Select(it => it.Arguments[0])), Is.Empty, "Each needs a line above that measures it.");

    private static TestCaseData Adds(string name, Func<Trial, float> measure) => Row(name, measure, (it, without) => it - without);

    private static TestCaseData Sets(string name, Func<Trial, float> measure) => Row(name, measure, (it, _) => it);

    private static TestCaseData Stretches(string name, Func<Trial, float> measure) => Row(name, measure, (it, without) => it / without - 1);

    private static TestCaseData Saves(string name, Func<Trial, float> measure) => Row(name, measure, (it, without) => 1 - it / without);

    /// <summary>The list of tests reads as players do.</summary>
    private static TestCaseData Row(string name, Func<Trial, float> measure, Func<float, float, float> compare)
    {
        GameContent.Open();
        TalentData it = TalentSettings.I.First(it => it.ID == name);
        string Read(int level) => Localization.Get(it.LocalizationKey_StatValueFormat, it.GetStatValue(level));
        string promise = $"{Localization.Get(it.decoration.nameKey)}: {Localization.Get(it.decoration.tooltipKey)} "
            + $"{Localization.Get(it.LocalizationKey_StatName)} {Read(0)} to {Read(it.promotionTable.Length - 1)}";
        return new TestCaseData(it, measure, compare, .012f).SetArgDisplayNames(promise);
    }

    /// <summary>The character who has the talent, and somebody to try it on.</summary>
    public sealed class Trial
    {
        private readonly TestScene scene;
        private readonly TalentData talent;
        private readonly CharacterData who;
        private readonly Dictionary<CharmData, CharmInfo> charms = [];
        private CharacterControl? enemy;
        private float damage, healing;

        public Trial(TalentData talent)
        {
            this.talent = talent;
            who = Cast.Playable.First(it => it.skills.Contains(talent.skillRequirement!));
            scene = new(who);
            scene.Listen<IngameCharacterDamageRequestSend>(it => damage += it.skillID != "" ? it.amount : 0);
            scene.Listen<IngameCharacterHealRequest>(it => healing += it.type == Game.Heal.Skill ? it.amount : 0);
            scene.Listen<IngameCharmInitializationReceive>(it => charms[it.info.Data] = it.info);
        }

        public CharacterControl Player { get; private set; } = null!;

        /// <summary>A new life, with all other talents locked.</summary>
        public void Live(int level)
        {
            var levels = new Data_Behaviour(who);
            levels.valueList[levels.keyList.IndexOf(talent.ID)] = level;
            OnlineService.Realtime.LocalPlayer.SetProperties(new Dictionary<string, object?> { ["Skills"] = levels.ToJson() });
            if (Player.Exists()) Player.Destroy();
            if (enemy.Exists()) enemy.Destroy();
            scene.Step(.1f);
            Player = scene.Spawn(who);
            enemy = scene.SpawnBot(who.profile.race.IsHumanRace ? Cast.Brute : Cast.Slugger, at: new(0, 0, 1.4f));
            scene.Step();
            enemy.Components.NodeCanvas.Enabled = false;
            enemy.Property.State.IsCinematic = true; // or it would not stand still for this
            enemy.Stats.InstantAdjustment(StatType.HP, 9);
            enemy.Health = enemy.MaxHealth;
            scene.Step(11); // all is ready
            (damage, healing) = (0, 0);
            charms.Clear();
        }

        public SkillActive SkillOf(string button) =>
            Player.Behaviours.All.OfType<SkillActive>().Single(it => it.Data.input?.action_actionName == button);

        /// <summary>A part of the character's power.</summary>
        public float Damage(string button, float hold = .05f)
        {
            Use(button, hold);
            return damage / Player.Stats.POW;
        }

        public float DamageToStunned()
        {
            CharmInfo stun = Charms.Stunned.ToInfo();
            stun.Duration = 5; // longer than the blow takes
            CharacterInteract.InitializeCharm(enemy, enemy!.ViewID, stun);
            return Damage(Controls.Attack);
        }

        /// <summary>A part of the damage.</summary>
        public float Heal(string button)
        {
            Use(button);
            return healing / damage;
        }

        public float HealByKill()
        {
            enemy!.Health = 1;
            Use(Controls.Attack);
            return healing / Player.Stats.POW;
        }

        /// <summary>What somebody got by it, or nothing.</summary>
        public CharmInfo Charm(CharmData charm, string button, float hold = .05f)
        {
            Use(button, hold);
            return charms.GetValueOrDefault(charm, new(charm));
        }

        public CharmInfo CharmInNeed(CharmData charm)
        {
            Threshold(charm);
            return charms.GetValueOrDefault(charm, new(charm));
        }

        /// <summary>The part of its health at which the character gets a charm by itself.</summary>
        public float Threshold(CharmData charm)
        {
            for (float part = .6f; part > .1f; part -= .005f)
            {
                Player.Health = (int)(part * Player.MaxHealth);
                scene.Step();
                if (charms.ContainsKey(charm)) return part;
            }
            return 0;
        }

        /// <summary>Seconds until all is as before.</summary>
        public float Wait(string button)
        {
            SkillActive skill = SkillOf(button);
            float seconds = 0;
            skill.OnSkillConsume.Add(() => seconds = 0);
            Use(button, pause: 0);
            for (int frames = 0; frames < 30 || !IsReady(skill.Property); frames++, seconds += 1 / 60f) scene.Step();
            return seconds;
        }

        private static bool IsReady(SkillProperty it) => it.Cooltime.IsReady && (it.Stack.IsMaximum || !it.Stack.IsConsumable);

        public float Rounds(string button)
        {
            SkillProperty.SkillStack magazine = SkillOf(Controls.Attack).Property.Stack;
            (magazine.Current, magazine.RechargeDelta) = (0, 0);
            Use(button, pause: .7f);
            return magazine.Current;
        }

        /// <summary>Metres, with nobody in the way.</summary>
        public float Move(string button, float pause = 1.3f)
        {
            Use(button, pause: pause);
            return Player.transform.Position.Length();
        }

        /// <summary>How far a blow carries its character, as a part of what it does without talents.</summary>
        public float CloseUp(float distance)
        {
            enemy!.Components.NavMesh.Warp(new(0, 0, 4.9f));
            scene.Step(.1f);
            return Move(Controls.Attack, pause: .2f) / distance;
        }

        private void Use(string button, float hold = .05f, float pause = 1.3f)
        {
            scene.Hold(button);
            scene.Step(hold);
            scene.Release(button);
            scene.Step(pause);
        }
    }
}

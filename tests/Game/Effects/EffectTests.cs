namespace Skirmora.Tests.Game;

/// <summary>Effects are played again and again by the same few objects.</summary>
public sealed class EffectTests
{
    private static readonly Template
        Puff = new("Puff", () => Effect(new ParticleSystem { duration = .1f, burst = 3, life = (.1f, .1f) })),
        Glimmer = new("Glimmer", () => Effect(new ParticleSystem { loops = true, rate = 20, life = (.2f, .2f) }));

    private static Manager_Game_Pool Pool => Manager_Game.I.Pool;

    private static int Playing => Scenes.FindAll<ParticleAgent>().Count;

    [Test]
    public void Stopping_an_old_play_leaves_the_next_one_alone()
    {
        var scene = new TestScene();
        GameObject first = new GameObject().Enter(), second = new GameObject().Enter();
        EffectPlay old = Pool.PlayPooledParticle(Glimmer, first);
        old.Stop();
        scene.Step(.5f);
        EffectPlay next = Pool.PlayPooledParticle(Glimmer, second);
        old.Stop();
        scene.Step(1);

        Assert.That((old.agent, old.IsPlaying, next.IsPlaying), Is.EqualTo((next.agent, false, true)));

        second.Destroy();
        scene.Step(.5f);
        Assert.That((next.IsPlaying, Playing), Is.EqualTo((false, 0)));
    }

    [Test]
    public void Steady_effects_need_no_new_objects_and_leave_no_garbage()
    {
        new TestScene();
        Allocate(200);
        int agents = Scenes.FindAll<ParticleAgent>(includeInactive: true).Count;
        Assert.That(Allocate(120), Is.Zero);
        Assert.That(Scenes.FindAll<ParticleAgent>(includeInactive: true), Has.Count.EqualTo(agents));

        static long Allocate(int frames)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (; frames > 0; frames--)
            {
                Pool.PlayPooledParticle(Puff, default, Quaternion.Identity, Vector3.One);
                Loop.Frame(1 / 60f);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Test]
    public void What_is_no_effect_is_not_shown_and_complained_about_once()
    {
        var scene = new TestScene();
        EffectSettings.I.Database = [Puff];
        int warnings = 0;
        Log.Written += Count;
        foreach (string name in (string[])["Nonsense", TestModels.Slugger.Name, "Puff"])
            GameEvent.Broadcast(new IngameEffectGenerationRequest(name, default, isLocal: true));
        Log.Written -= Count;

        Assert.That((Playing, warnings), Is.EqualTo((1, 1)));

        void Count(string line, string trace, LogType type) => warnings += type == LogType.Warning ? 1 : 0;
    }

    [Test]
    public void An_effect_betrays_nobody_whom_the_player_can_not_see()
    {
        var scene = new TestScene(TestCast.Biter);
        CharacterControl hidden = scene.SpawnBot(TestCast.Slugger);
        scene.Step(.1f);
        EffectPlay stars = Pool.PlayPooledParticle(Glimmer, hidden.gameObject);
        EffectPlay held = Pool.PlayPooledParticle(Glimmer, default, Quaternion.Identity, Vector3.One);
        scene.Step();
        held.MoveTo(default, hidden);
        Assert.That((stars.agent!.transform.LocalScale, held.agent!.transform.LocalScale), Is.EqualTo((Vector3.Zero, Vector3.Zero)));

        hidden.Components.Renderer.Reveal(3);
        scene.Step(.1f);
        Assert.That(stars.agent.transform.LocalScale, Is.EqualTo(Vector3.One));
    }

    [Test]
    public void Blows_that_are_no_business_of_the_players_look_fainter()
    {
        var scene = new TestScene();
        CharacterControl me = scene.Spawn(TestCast.Slugger), one = scene.SpawnBot(TestCast.Slugger),
            other = scene.SpawnBot(TestCast.Slugger);
        scene.Step(.1f);
        SkillData skill = TestSkills.Dash;
        EffectSettings.I.foreign = new() { [Puff] = Glimmer };
        skill.rendering.endParticle = Puff;
        List<string> seen = [];
        scene.Listen<IngameEffectGenerationRequest>(it => seen.Add(it.effectID));
        foreach ((CharacterControl from, CharacterControl to) in new[] { (one, other), (one, me), (me, one) })
            GameEvent.Broadcast(new IngameCharacterDamageReceive(from.ViewID, to.ViewID, skill.ID, 1));
        skill.rendering.endParticle = null;
        Assert.That(seen, Is.EqualTo(new[] { Glimmer.Name, Puff.Name, Puff.Name }));
    }

    /// <summary>The flags say what each variant is good for, and what was asked for.</summary>
    [TestCase(ParticleSize.Small, 0)]
    [TestCase(ParticleSize.Small | ParticleSize.Large, 1)]
    [TestCase(ParticleSize.Medium, -1)]
    public void An_effect_plays_the_first_variant_of_the_right_size(ParticleSize size, int expected)
    {
        var scene = new TestScene();
        var agent = Effect(new(), new(), new()).Enter().Need<ParticleAgent>();
        ParticleSize[] sizes = [ParticleSize.Small, ParticleSize.Small | ParticleSize.Large, ParticleSize.Small | ParticleSize.Large];
        for (int i = 0; i < sizes.Length; i++) agent.availableVariants[i].matchingSizes = sizes[i];
        agent.Initialize(new ParticleAgentData().SetVariantSelector(size));

        Assert.That(Array.IndexOf(agent.availableVariants, agent.CurrentVariant), Is.EqualTo(expected));
        Assert.That(Array.FindIndex(agent.availableVariants, it => it.gameObject.IsActive), Is.EqualTo(expected));
        Assert.That(agent.IsPlaying, Is.EqualTo(expected >= 0));
    }

    [Test]
    public void Chance_finds_every_variant_and_the_end_is_told_once()
    {
        var scene = new TestScene();
        var agent = Effect(new() { duration = .1f }, new() { duration = .1f }).Enter().Need<ParticleAgent>();
        HashSet<ParticleAgentChild?> seen = [];
        int ends = 0;
        for (int i = 0; i < 40; i++)
        {
            agent.OnParticleSystemStoppedEvent += _ => ends++;
            agent.Initialize(default);
            seen.Add(agent.CurrentVariant);
            scene.Step(.2f);
            agent.Stop();
            agent.Dispose();
        }
        Assert.That((seen.Count, ends), Is.EqualTo((2, 40)));
        Assert.Throws<InvalidOperationException>(
            () => new GameObject(new ParticleAgent()).Enter().Need<ParticleAgent>().Initialize(default));
    }

    private static GameObject Effect(params ParticleSystem[] looks)
    {
        ParticleAgentChild[] variants = [.. looks.Select(it => new GameObject(it, new ParticleAgentChild()).Need<ParticleAgentChild>())];
        return new([new ParticleAgent { availableVariants = variants }, .. variants.Select(it => it.gameObject)]);
    }
}

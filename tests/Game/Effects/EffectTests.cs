namespace Skirmora.Tests.Game;

/// <summary>Effects are played again and again by the same few objects.</summary>
public sealed class EffectTests
{
    private static readonly Template
        Puff = new("Puff", () => new(new ParticleSystem { duration = .1f, burst = 3, life = (.1f, .1f) })),
        Glimmer = new("Glimmer", () => new(new ParticleSystem { loops = true, rate = 20, life = (.2f, .2f) }));

    private static Manager_Game_Pool Pool => Manager_Game.I.Pool;

    private static int Playing => Manager_Game.I.gameObject.AllBelow<ParticleAgent>().Count;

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
        int agents = Manager_Game.I.gameObject.AllBelow<ParticleAgent>(includeInactive: true).Count;
        Assert.That(Allocate(120), Is.Zero);
        Assert.That(Manager_Game.I.gameObject.AllBelow<ParticleAgent>(includeInactive: true), Has.Count.EqualTo(agents));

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
        scene.Step();
        Assert.That(stars.agent!.transform.LocalScale, Is.EqualTo(Vector3.Zero));

        hidden.Components.Renderer.Reveal(3);
        scene.Step(.1f);
        Assert.That(stars.agent.transform.LocalScale, Is.EqualTo(Vector3.One));
    }
}

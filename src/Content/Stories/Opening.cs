using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What a newcomer sees before anything else: the market at night, and then the same minute as somebody else hears it.</summary>
public static class Opening
{
    /// <summary>How much of the usual distance the camera keeps.</summary>
    private const float Nearness = .8f;

    public static IEnumerable<GameObject> Build()
    {
        GameObject[] market = [.. NightMarket.Build().Where(static it => it.Name is "Environment" or "Moon" or "Night")];
        EnvironmentControl view = Arena.Furnish(market[0]).GetBelow<EnvironmentControl>()!;
        view.Enabled = false; // the story says whose eyes these are
        view.Show(isZombie: false);

        GameObject pip = Walker(Figures.Pip, Echoes.BootStep).At(-13, .3f, 90);
        GameObject[] people =
        [
            pip, Walker(Figures.Brute, Echoes.BruteStep, Echoes.Roar).At(-19.6f, .7f, 90),
            Walker(Figures.Medic, Echoes.HumanStep).At(9, -3.4f, -90), Walker(Figures.Biter, Echoes.ZombieStep).At(16, 4.6f, -90),
        ];
        GameObject camera = Cameras.Above(default);
        camera.transform.Position *= Nearness;
        var lens = new Follow { whom = pip, lead = 4 };
        camera.Add(lens);

        var hunt = new Hunt { view = view, people = people, lens = lens };
        var director = new CutsceneDirector
        {
            shots = [(Line("Story.Opening.Seen"), 5), (Line("Story.Opening.Heard", hunt), 6), (Line("Story.Opening.Choice"), 4)],
        };
        return
        [
            .. market, camera, .. people,
            Screen(new UIOpeningCutsceneWindow { titleScene = Places.Title },
            [
                director, new GameMusicPlayer { context = GameMusicContext.Title },
                Bar().At(Anchors.FillTop), Bar().At(Anchors.FillBottom), .. director.shots.Select(static it => it.shot),
                Button("Dialogue.Skip", new MenuAction(_ => director.Stop())).First().Sized(0, 44).At(Anchors.BottomRight, 24, 16),
            ]),
        ];
    }

    private static GameObject Bar() => Fill(Color.Black).Sized(0, 76);

    private static GameObject Line(string key, params ReadOnlySpan<EngineObject> with) =>
        new GameObject([new Area(), new Row { Align = new(.5f) }, Text(key).In(Theme.Title), .. with])
            .At(Anchors.Bottom, 0, 16).Sized(0, 44).Passes(Passage.Fade, delay: .3f);

    private static GameObject Walker(Figure figure, EchoData step, EchoData? call = null)
    {
        var animator = new Animator { Controller = Assets.Load<AnimatorController>(figure.Name)! };
        return new(
            animator, new FigureRenderer { figure = figure, animator = animator },
            new Walk { animator = animator, step = step, call = call });
    }

    /// <summary>Goes along with somebody, to the left or right of him.</summary>
    private sealed class Follow : Component
    {
        public required GameObject whom;
        public required float lead;

        protected override void OnLateFrame() =>
            transform.Position = transform.Position with { X = whom.transform.Position.X + lead };
    }

    /// <summary>Goes straight on. Once somebody listens, he is heard.</summary>
    private sealed class Walk : Component
    {
        public required Animator animator;
        public required EchoData step;
        public EchoData? call;

        public void BeHeard() => StartRoutine(MakeNoise());

        protected override void OnStart() => animator.SetFloat("Speed", .5f);

        private IEnumerator MakeNoise()
        {
            var pause = new Seconds(.5f);
            for (EchoData noise = call ?? step; ; noise = step)
            {
                Vector3 source = transform.Position;
                foreach (Echo_LineData line in EchoOutline.Find(source, noise))
                    new GameObject(new Renderer_LineEcho()).Enter().Need<Renderer_LineEcho>().StartLine(source, noise, line);
                yield return pause;
            }
        }
    }

    /// <summary>The lamps are gone, what is left is sound, and it comes from behind.</summary>
    private sealed class Hunt : Component
    {
        public required EnvironmentControl view;
        public required GameObject[] people;
        public required Follow lens;

        protected override void OnEnable()
        {
            lens.lead = -3;
            view.Show(isZombie: true);
            foreach (GameObject it in people)
            {
                FigureRenderer body = it.Need<FigureRenderer>();
                body.Material = Figures.Humans.Contains(body.figure) ? Appearance.HeardHuman : Appearance.HeardZombie;
                it.Need<Walk>().BeHeard();
            }
        }
    }
}

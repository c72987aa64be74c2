using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>The cast goes for a walk on the plaza. Tab shows it as the other race sees it.</summary>
public static class Promenade
{
    private static readonly Figure[] everybody = [.. Figures.Humans, .. Figures.Zombies];

    public static readonly Template Template = new("match-promenade", () => Create());

    public static GameObject Create(int people = 13) => new("Promenade",
    [
        new ViewSwitch(), Plaza.Scenery(), Plaza.Greenery(), Cameras.Above(default),
        .. Enumerable.Range(0, people).Select(i => Walker(everybody[i % everybody.Length], i)),
    ]);

    private static GameObject Walker(Figure figure, int number)
    {
        var animator = new Animator { Controller = Assets.Load<AnimatorController>(figure.Name)! };
        return new(new Stroll(), new NavigationAgent(), animator, new FigureRenderer { figure = figure, animator = animator })
        {
            transform = { Position = 3 * Space.Heading(number * 137.5f) },
        };
    }

    /// <summary>Walks from one place to the next and rests in between.</summary>
    private sealed class Stroll : Component
    {
        private readonly Seconds rest = new(1.2f);

        protected override void OnStart()
        {
            if (!Navigation.HasGround) GameSceneFloor.BuildNavigation();
            StartRoutine(Walk());
        }

        private IEnumerator Walk()
        {
            NavigationAgent agent = gameObject.Need<NavigationAgent>();
            Animator animator = gameObject.Need<Animator>();
            animator.MoveInstead = () => agent.NextPosition += animator.DeltaPosition;
            while (true)
            {
                yield return rest;
                agent.SetDestination(Navigation.RandomPlace() ?? default);
                animator.SetFloat("Speed", Luck.Random.NextSingle() < .5f ? .5f : 1);
                for (double end = Time.Now + 8; agent.RemainingDistance > .5f && Time.Now < end;)
                {
                    transform.LookAt(agent.SteeringTarget);
                    yield return null;
                }
                animator.SetFloat("Speed", 0);
            }
        }
    }

    private sealed class ViewSwitch : Component
    {
        private bool isZombie;

        protected override void OnFrame()
        {
            if (!Input.Keyboard.WentDown(Control.Tab) || Camera.Main is not { } camera) return;
            isZombie = !isZombie;
            camera.ambience = isZombie ? Ambience.Hunt : Ambience.Night;
            foreach (Renderer it in gameObject.AllBelow<Renderer>(includeInactive: true))
                if (it.gameObject.Layer is (int)Layer.Obstacle or (int)Layer.Floor) it.gameObject.SetActive(!isZombie);
            foreach (FigureRenderer it in gameObject.AllBelow<FigureRenderer>())
                it.Material =
                    !isZombie ? Material.Lit : Figures.Humans.Contains(it.figure) ? Appearance.HeardHuman : Appearance.HeardZombie;
        }
    }
}

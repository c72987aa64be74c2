namespace Skirmora.Content.Models;

/// <summary>How a character is put together, from its body to its mind.</summary>
public static class CharacterModel
{
    private const float Height = 1.8f, Radius = 0.4f;

    /// <param name="moves">One of <see cref="CharacterAnimators"/>.</param>
    public static Template Define(CharacterData data, Figure figure, AnimatorController moves, BehaviourGraph mind) =>
        new($"{data.Name}Model", () =>
    {
        var animator = new Animator { Controller = moves };
        var it = new GameObject(
            new CharacterComponentHub(),
            new CharacterControl { data = data },
            new CharacterPhotonView(),
            new SharedFigure(),
            animator,
            new CharacterAnimatorHelper(),
            new NavigationAgent { Radius = Radius },
            new CharacterNavMeshHelper(),
            new BehaviourTree { graph = mind },
            new CharacterNodeCanvasHelper(),
            new CapsuleCollider { center = new(0, Height / 2, 0), height = Height, radius = Radius },
            new GameObject("Appearance",
                new Animator { Controller = data.profile.race.IsHumanRace ? Appearance.OfHuman : Appearance.OfZombie },
                new CharacterRendererHelper(), new CharacterWeight(),
                new FigureRenderer { figure = figure, animator = animator }));
        it.SetLayer(Layer.Humanoid);
        return it;
    });
}

namespace Skirmora.Content;

/// <summary>How a character is put together, from its body to its mind.</summary>
public static class CharacterModel
{
    private const float Height = 1.8f, Radius = 0.4f;

    /// <param name="moves">One of <see cref="CharacterAnimators"/>.</param>
    public static Template Define(CharacterData data, Figure figure, AnimatorController moves, BehaviourGraph mind) =>
        new($"{data.Name}Model", () =>
    {
        var animator = new Animator { Controller = moves };
        bool isHuman = data.profile.race.IsHumanRace;
        var aura = new EffectRenderer { isBackground = true, alpha = 0 };
        aura.Brush.Pool(default, 1.3f, isHuman ? Palette.EchoOfHuman.WithAlpha(.45f) : Palette.Acid.WithAlpha(.2f));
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
            new GameObject("Body",
                new CharacterRigidbodyHelper(),
                new CapsuleCollider { center = new(0, Height / 2, 0), height = Height, radius = Radius })
            { Tag = data.profile.race.enumFlag.ToString() },
            new GameObject("Scope", new CharacterScopeHelper(), new SphereCollider { isTrigger = true }),
            new GameObject("Appearance",
                new Animator { Controller = isHuman ? Appearance.OfHuman : Appearance.OfZombie },
                new CharacterRendererHelper { aura = aura }, new CharacterWeight(),
                new FigureRenderer { figure = figure, animator = animator },
                aura));
        it.SetLayer(Layer.Humanoid);
        return it;
    });
}

using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>
/// Photos of the whole cast, by name: "Pip.Face" is the head in a disc, for lists and maps, "Pip.Bust" half the body, to
/// stand on a card.
/// </summary>
public static class Portraits
{
    public static readonly IReadOnlyList<Photo> All =
    [
        .. Figures.Humans.SelectMany(it => Of(it, isHuman: true)), .. Figures.Zombies.SelectMany(it => Of(it, isHuman: false)),
    ];

    private static IEnumerable<Photo> Of(Figure figure, bool isHuman)
    {
        Ambience light = Studio.LightFor(isHuman), disc = light with { Background = Hex(isHuman ? "5A4222" : "334422") };
        float head = figure.HeadRadius * figure.Scale;
        yield return new($"{figure.Name}.Face", new(56, 56), () => Scene(figure, disc, 2.9f * head, 0, 0, default))
        { IsRound = true };
        yield return new($"{figure.Name}.Bust", new(136, 150),
            () => Scene(figure, light, .75f + 1.8f * head, .1f + .4f * head, 17, Studio.IdleOf(figure).At(0)));
    }

    /// <summary>Looks at a point below the middle of the head, wherever the pose has put that.</summary>
    private static GameObject Scene(Figure figure, Ambience light, float visibleHeight, float lower, float yaw, in Pose pose)
    {
        var model = new FigureRenderer { figure = figure, detail = Detail.Menu };
        model.Strike(pose);
        var body = new GameObject(model) { transform = { LocalRotation = Transform.Turned(yaw) } };
        Vector3 head = model.PointOn(Bone.Head, figure.HeadCenter) - new Vector3(0, lower, 0);
        return Studio.Place(body, Studio.Lamp(), Studio.Framing(head, visibleHeight, 6, .25f, light));
    }
}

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
        yield return new($"{figure.Name}.Bust", new(136, 150), () => Bust(figure, light, head));
    }

    /// <summary>As close as the hat allows.</summary>
    private static GameObject Bust(Figure figure, Ambience light, float head)
    {
        const float Air = .05f;
        float height = .75f + 1.8f * head, lower = .1f + .4f * head;
        float hat = figure[Detail.Menu].Vertices.Where(static it => it.Bone == (byte)Bone.Head).Max(static it => it.Position.Y);
        float missing = Math.Max(0, (hat - figure.HeadCenter.Y) * figure.Scale + Air - (height / 2 - lower));
        return Scene(figure, light, height + missing, lower - missing / 2, 17, Studio.IdleOf(figure).At(0));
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

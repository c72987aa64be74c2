using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>The cast: side by side, each alone from all sides, and everything that it does.</summary>
internal static class FigureSheets
{
    private const int Moments = 8;

    private static readonly Figure[] everybody = [.. Figures.Humans, .. Figures.Zombies];

    public static readonly Template[] Templates =
    [
        new("figures/Cast", () => LineUp(pitch: 20, Detail.Menu)),
        new("figures/Cast in the match", () => LineUp(pitch: 54, Detail.Match)),
        .. everybody.Select(it => new Template($"figures/{it.Name}", () => AllSides(it))),
        .. everybody.Select(it => new Template($"motions/{it.Name}", () => AllMotions(it))),
    ];

    private static GameObject LineUp(float pitch, Detail detail)
    {
        var sheet = new Sheet(7, 2, pitch, 1.9f);
        foreach (Figure it in everybody)
            sheet.Add(it.Name, Standing(it, StatesOf(it)[0].Clip.Motion!.At(.3f), 20, detail));
        return sheet.ToScene();
    }

    private static GameObject AllSides(Figure it)
    {
        var sheet = new Sheet(4, 2, 20, 2);
        for (int i = 0; i < 8; i++)
            sheet.Add("", Standing(it, StatesOf(it)[0].Clip.Motion!.At(0), i * 45, i < 4 ? Detail.Menu : Detail.Match));
        return sheet.ToScene();
    }

    /// <summary>One row for each state of its animator, from the first moment to the last.</summary>
    private static GameObject AllMotions(Figure it)
    {
        AnimatorState[] states = [.. StatesOf(it).Where(state => state.Clip.Motion is not null)];
        var sheet = new Sheet(Moments * 2, (states.Length + 1) / 2, 24, 2.1f);
        foreach (AnimatorState state in states)
            for (int i = 0; i < Moments; i++)
            {
                float time = state.Clip.Length * i / (state.Clip.Loops ? Moments : Moments - 1);
                string caption = i == 0 ? state.Name : $"{time:0.00}";
                sheet.Add(caption, Standing(it, state.Clip.Motion!.At(time), 50, Detail.Menu));
            }
        return sheet.ToScene();
    }

    private static IReadOnlyList<AnimatorState> StatesOf(Figure it) =>
        Assets.Load<AnimatorController>(it.Name)!.Layers[0].States;

    private static GameObject Standing(Figure figure, Pose pose, float yaw, Detail detail)
    {
        var renderer = new FigureRenderer { figure = figure, detail = detail };
        renderer.Strike(pose);
        return new(renderer) { transform = { Yaw = yaw } };
    }
}

namespace Skirmora.Content;

/// <summary>Everybody who appears in the game. Each stands in the file of its body.</summary>
public static partial class Figures
{
    /// <summary>Without it, the lists could be asked for before anybody is in them.</summary>
    static Figures() { }

    public static IReadOnlyList<Figure> Humans => Wardrobe.humans;

    public static IReadOnlyList<Figure> Zombies => Wardrobe.zombies;

    public static Figure Of(string name) => Humans.Concat(Zombies).First(it => it.Name == name);

    /// <summary>Makes all bodies, beside the game: nobody's picture stands still when somebody new comes along.</summary>
    public static Task Prepare() => Task.Run(static () =>
    {
        foreach (Figure it in Humans.Concat(Zombies)) _ = (it[Detail.Match], it[Detail.Shadow], it[Detail.Menu]);
    });

    private static Figure Human(Body body) => Keep(Wardrobe.humans, body);

    private static Figure Zombie(Body body) => Keep(Wardrobe.zombies, body);

    private static Figure Keep(List<Figure> side, Body body)
    {
        Figure it = body.ToFigure();
        side.Add(it);
        return it;
    }

    /// <summary>A class of its own, because it has to be there before the first figure.</summary>
    private static class Wardrobe
    {
        public static readonly List<Figure> humans = [], zombies = [];
    }
}

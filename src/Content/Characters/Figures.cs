namespace Skirmora.Content;

/// <summary>Everybody who appears in the game.</summary>
public static class Figures
{
    public static readonly Figure Slugger = new Slugger().ToFigure();
    public static readonly Figure Ranger = new Ranger().ToFigure();
    public static readonly Figure Medic = new Medic().ToFigure();
    public static readonly Figure Chief = new Chief().ToFigure();
    public static readonly Figure Cook = new Cook().ToFigure();
    public static readonly Figure Pip = new Pip().ToFigure();
    public static readonly Figure Pedestrian = new Pedestrian().ToFigure();

    public static readonly Figure Biter = new Biter().ToFigure();
    public static readonly Figure Brute = new Brute().ToFigure();
    public static readonly Figure Stalker = new Stalker().ToFigure();
    public static readonly Figure Spitter = new Spitter().ToFigure();
    public static readonly Figure Wailer = new Wailer().ToFigure();
    public static readonly Figure TurnedPedestrian = new TurnedPedestrian().ToFigure();

    public static readonly IReadOnlyList<Figure> Humans = [Slugger, Ranger, Medic, Chief, Cook, Pip, Pedestrian];

    public static readonly IReadOnlyList<Figure> Zombies = [Biter, Brute, Stalker, Spitter, Wailer, TurnedPedestrian];

    public static Figure Of(string name) => Humans.Concat(Zombies).First(it => it.Name == name);
}

namespace Skirmora.Game;

/// <summary>A zombie feels the walls next to it, also when all is still.</summary>
public sealed class Touch : Component
{
    public float reach = 2.4f;

    private readonly Seconds pause = new(.15f);
    private readonly List<Echo_LineData> outline = [];

    protected override void OnStart() => StartRoutine(Feel());

    private IEnumerator Feel()
    {
        while (true)
        {
            CharacterEcho.FindLines(transform.Position with { Y = 0 }, reach, Layer.Obstacle.ToLayerMask(), outline);
            Manager_Game.I.Pool.Memory.Keep(transform.Position, outline);
            yield return pause;
        }
    }
}

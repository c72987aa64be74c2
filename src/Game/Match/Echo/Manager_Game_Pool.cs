namespace Skirmora.Game.Match;

/// <summary>
/// Shows what comes and goes often, with objects that it keeps: effects for everybody, noises and footprints for zombies.
/// </summary>
public sealed class Manager_Game_Pool : AbstractGameEventBaseComponent
{
    private readonly List<Renderer_LineEcho> lineList = [];

    private Renderer_Footstep footsteps = null!;

    protected override void OnCreate() => footsteps = Renderer_Footstep.Create(gameObject);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameEchoGenerationReceive>(it => IsZombie && DrawEcho(it.position, it.echo));
        SubscribeGameEvent<IngameFootstepGenerationReceive>(it =>
        {
            if (IsZombie) footsteps.Add(it.position, it.angle, it.type);
            return IsZombie;
        });
    }

    private static bool IsZombie => DataHub.Account.ActiveCharacter.Data.profile.race.enumFlag == Race.Zombie;

    private bool DrawEcho(Vector3 position, EchoData echo)
    {
        Renderer_LineEcho? free = lineList.Find(static it => !it.IsActive);
        if (free is null) lineList.Add(free = Renderer_LineEcho.Create($"LineEcho {lineList.Count:0000}", gameObject));
        free.StartLine(position with { Y = 0 }, echo);
        return true;
    }
}

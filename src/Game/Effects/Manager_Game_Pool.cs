namespace Skirmora.Game;

/// <summary>
/// Shows what comes and goes often, with objects that it keeps: effects for everybody, noises and footprints for zombies.
/// </summary>
public sealed class Manager_Game_Pool : AbstractGameEventBaseComponent
{
    /// <summary>From the middle of the picture. What is farther away, nobody would see before it is over.</summary>
    private const float Sight = 25;

    private readonly Dictionary<Template, List<ParticleAgent>> agents = [];
    private readonly List<Renderer_LineEcho> lines = [];
    private readonly Renderer_Footstep footsteps = new();
    private bool hasWarned;

    /// <summary>Of a zombie's own.</summary>
    public Renderer_Memory Memory { get; } = new();

    protected override void OnCreate()
    {
        new GameObject("Footsteps", footsteps).Enter(gameObject);
        new GameObject("Memory", Memory).Enter(gameObject);
    }

    /// <summary>It stays with the host until somebody stops it, or the host goes.</summary>
    public EffectPlay PlayPooledParticle(Template? effect, GameObject host) =>
        Draw(effect)?.Play(host.transform.Position, host.transform.Rotation, Vector3.One, host) ?? default;

    public EffectPlay PlayPooledParticle(Template? effect, Vector3 position, Quaternion rotation, Vector3 scale) =>
        Draw(effect)?.Play(position, rotation, scale) ?? default;

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameEffectGenerationReceive>(it =>
        {
            if (Find(it.effectID) is { } effect) PlayPooledParticle(effect, it.position, it.rotation, it.scale);
            return true;
        });
        SubscribeGameEvent<IngameEchoGenerationReceive>(it => IsZombie && DrawEcho(it.echo, it.position, it.casterViewID));
        SubscribeGameEvent<IngameFootstepGenerationReceive>(it => IsZombie && DrawFootstep(it));
    }

    private static bool IsZombie => DataHub.Account.ActiveCharacter.Data.profile.race.IsZombieRace;

    /// <summary>Other players may only ask for what is an effect.</summary>
    private Template? Find(string name)
    {
        foreach (Template it in EffectSettings.I.Database)
            if (it.Name == name) return it;

        if (!hasWarned) Debug.LogWarning($"There is no effect {name}.");
        hasWarned = true;
        return null;
    }

    private ParticleAgent? Draw(Template? effect)
    {
        if (effect is not null && IsZombie && EffectSettings.I.seenByZombies.TryGetValue(effect, out Template? other)) effect = other;
        if (effect is null) return null;

        if (!agents.TryGetValue(effect, out List<ParticleAgent>? all)) agents.Add(effect, all = []);
        foreach (ParticleAgent it in all)
            if (it.IsFree) return it;

        all.Add(Create(effect));
        return all[^1];
    }

    private ParticleAgent Create(Template effect)
    {
        var agent = new ParticleAgent();
        effect.Instantiate(it =>
        {
            it.Add(agent);
            it.SetActive(false);
        }, gameObject);
        return agent;
    }

    private static bool IsInSight(Vector3 position, float reach = 0) =>
        Camera.Main is not { } camera || Vector3.Distance(camera.Focus, position with { Y = 0 }) <= Sight + reach;

    private bool DrawEcho(EchoData echo, Vector3 position, string casterViewID)
    {
        if (!IsInSight(position, echo.Reach)) return true;
        if (Manager_Game.I.Characters[casterViewID] is { } caster) position = OnThisSide(caster.transform.Position, position);
        FreeLine().StartLine(position with { Y = 0 }, echo);
        return true;
    }

    private bool DrawFootstep(IngameFootstepGenerationReceive it)
    {
        if (IsInSight(it.position)) footsteps.Add(it.position, it.angle, it.type);
        return true;
    }

    /// <summary>A weapon may stick in a wall, and would be heard behind it.</summary>
    private static Vector3 OnThisSide(Vector3 caster, Vector3 source)
    {
        const float Clearance = .05f;
        Vector3 way = (source - caster) with { Y = 0 };
        return Physics.Raycast(caster with { Y = 0 }, way, way.Length() + Clearance, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
            ? wall.Point + wall.Normal * Clearance
            : source;
    }

    /// <summary>When all are busy, the one that is nearly over goes.</summary>
    private Renderer_LineEcho FreeLine()
    {
        Renderer_LineEcho? last = null;
        foreach (Renderer_LineEcho it in lines)
            if (!it.IsActive) return it;
            else if (last is null || it.Lifetime < last.Lifetime) last = it;

        if (last is not null && lines.Count >= EchoSettings.I.maxLineCount) return last;
        lines.Add(Renderer_LineEcho.Create($"LineEcho {lines.Count:0000}", gameObject, Memory));
        return lines[^1];
    }
}

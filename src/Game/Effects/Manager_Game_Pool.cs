namespace Skirmora.Game;

/// <summary>
/// Shows what comes and goes often, with objects that it keeps: effects for everybody, noises and footprints for zombies.
/// </summary>
public sealed partial class Manager_Game_Pool : AbstractGameEventBaseComponent
{
    /// <summary>From the middle of the picture. What is farther away, nobody would see before it is over.</summary>
    private const float Sight = 25;

    private readonly Shelf<ParticleAgent> particles = new("Container Particle");
    private readonly Shelf<Renderer_LineEcho> lines = new("Container LineEcho");
    private readonly Shelf<Renderer_SpriteEcho> sprites = new("Container SpriteEcho");
    private readonly Shelf<Renderer_Footstep> footsteps = new("Container Footstep");
    private readonly List<AbstractEchoRenderer> staying = [];
    private bool hasWarned;

    private static EchoSettings Echoes => EchoSettings.I;

    private static bool IsZombie => DataHub.Account.ActiveCharacter.Data.profile.race.IsZombieRace;

    /// <summary>It stays with the host until somebody stops it, or the host goes.</summary>
    public EffectPlay PlayPooledParticle(Template? effect, GameObject host) =>
        DrawPooledParticle(effect)?.Begin(host.transform.Position, host.transform.Rotation, Vector3.One, host) ?? default;

    public EffectPlay PlayPooledParticle(Template? effect, Vector3 position, Quaternion rotation, Vector3 scale) =>
        DrawPooledParticle(effect)?.Begin(position, rotation, scale, null) ?? default;

    /// <param name="value">The name of an effect that the settings know.</param>
    public EffectPlay PlayPooledParticle(string value, GameObject host) => PlayPooledParticle(Find(value), host);

    /// <inheritdoc cref="PlayPooledParticle(string, GameObject)"/>
    public EffectPlay PlayPooledParticle(string value, Vector3 position, Quaternion rotation, Vector3 scale) =>
        PlayPooledParticle(Find(value), position, rotation, scale);

    /// <summary>One that isn't playing.</summary>
    public ParticleAgent? DrawPooledParticle(string value) => DrawPooledParticle(Find(value));

    /// <summary>Null, like the others, when it is too far away to be seen.</summary>
    public Renderer_LineEcho? DrawPooledLine(Vector3 position, EchoData data, Echo_LineData lineData)
    {
        if (!IsInSight(position, data.Reach)) return null;
        CleanLine();
        Renderer_LineEcho line = lines.Idle() ?? PoolLine();
        line.StartLine(position, data, lineData);
        foreach (Renderer_LineEcho it in lines.All) it.GiveWayTo(line);
        return line;
    }

    public Renderer_SpriteEcho? DrawPooledSprite(Vector3 position, EchoData data)
    {
        if (!IsInSight(position, data.Reach)) return null;
        CleanSprite();
        Renderer_SpriteEcho sprite = sprites.Idle(data.prefab.Name) ?? PoolSprite(data);
        sprite.Activate(position, data);
        return sprite;
    }

    public Renderer_Footstep? DrawPooledFootstep(Foot type, Vector3 position, float angle)
    {
        if (!IsInSight(position)) return null;
        CleanFootstep();
        Renderer_Footstep foot = footsteps.Idle() ?? PoolFootstep();
        foot.Activate(position, Transform.Turned(angle), type);
        return foot;
    }

    /// <summary>Makes one more, which waits for its first turn. The same is true of the others.</summary>
    public Renderer_LineEcho PoolLine() => lines.Add(new GameObject($"LineEcho {lines.All.Count:0000}", new Renderer_LineEcho()));

    public Renderer_SpriteEcho PoolSprite(EchoData data) => sprites.Add(data.prefab);

    public Renderer_Footstep PoolFootstep() => footsteps.Add(Echoes.footPrefab, $"Echo.Foot.{footsteps.All.Count:0000}");

    public ParticleAgent? PoolParticle(string value) => Find(value) is { } effect ? particles.Add(effect) : null;

    /// <summary>When too many are there, the oldest begin to go. The same is true of the others.</summary>
    public void CleanLine() =>
        Clean(lines, Echoes.lineEchoSystem.maxLineCount, Echoes.lineEchoSystem.removeLineCount, static it => it.StopLine());

    public void CleanSprite() =>
        Clean(sprites, Echoes.lineEchoSystem.maxLineCount, Echoes.lineEchoSystem.removeLineCount, static it => it.StopSprite());

    public void CleanFootstep() =>
        Clean(footsteps, Echoes.footSystem.maxFootCount, Echoes.footSystem.maxFootCount, static it => it.StopFootstep());

    protected override void OnCreate()
    {
        GameObject container = new GameObject("Container Pool").Enter(Containers.Objects);
        particles.Enter(container);
        lines.Enter(container);
        sprites.Enter(container);
        footsteps.Enter(container);
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameEffectGenerationReceive>(it => PlayPooledParticle(it.effectID, it.position, it.rotation, it.scale));
        SubscribeGameEvent<IngameEchoGenerationReceive>(
            it => IsZombie && it.echo is { } echo && DrawEcho(echo, it.position, it.casterViewID));
        SubscribeGameEvent<IngameFootstepGenerationReceive>(_ => IsZombie, DrawFootstep);
        SubscribeGameEvent<IngameCharacterInitializationComplete>(it =>
            IsZombie && it.control.data.profile.race.arrival is { } arrival
                && DrawEcho(arrival, it.control.transform.Position, it.control.ViewID));
    }

    private void Clean<T>(Shelf<T> among, int most, int count, Action<T> stop) where T : AbstractEchoRenderer
    {
        staying.Clear();
        foreach (T it in among.All)
            if (it.IsStaying) staying.Add(it);
        if (staying.Count <= most) return;
        staying.Sort(static (a, b) => a.Timestamp.CompareTo(b.Timestamp));
        for (int i = 0; i < Math.Min(count, staying.Count); i++) stop((T)staying[i]);
    }

    /// <summary>Other players may only ask for what is an effect.</summary>
    private Template? Find(string name)
    {
        foreach (Template it in EffectSettings.I)
            if (it.Name == name) return it;

        if (!hasWarned) Debug.LogWarning($"There is no effect {name}.");
        hasWarned = true;
        return null;
    }

    private ParticleAgent? DrawPooledParticle(Template? effect)
    {
        if (effect is null) return null;
        ParticleAgent agent = particles.Idle(effect.Name) ?? particles.Add(effect);
        agent.OnParticleSystemStoppedEvent += OnParticleSystemStopped;
        return agent;
    }

    private static void OnParticleSystemStopped(ParticleAgent agent) => agent.gameObject.SetActive(false);

    private static bool IsInSight(Vector3 position, float reach = 0) =>
        Camera.Main is not { } camera || Vector3.Distance(camera.Focus, position with { Y = 0 }) <= Sight + reach;

    private bool DrawEcho(EchoData echo, Vector3 position, string casterViewID)
    {
        if (Manager_Game.I.Characters[casterViewID] is { } caster) position = OnThisSide(caster.transform.Position, position);
        position.Y = 0;
        if (Echoes.echoMode == EchoMode.Sprite) DrawPooledSprite(position, echo);
        else if (IsInSight(position, echo.Reach))
            foreach (Echo_LineData it in EchoOutline.Find(position, echo)) DrawPooledLine(position, echo, it);
        return true;
    }

    private void DrawFootstep(IngameFootstepGenerationReceive it) => DrawPooledFootstep(it.type, it.position with { Y = 0 }, it.angle);

    /// <summary>A weapon may stick in a wall, and would be heard behind it.</summary>
    private static Vector3 OnThisSide(Vector3 caster, Vector3 source)
    {
        const float Clearance = .05f;
        Vector3 way = (source - caster) with { Y = 0 };
        return Physics.Raycast(caster with { Y = 0 }, way, way.Length() + Clearance, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
            ? wall.Point + wall.Normal * Clearance
            : source;
    }
}

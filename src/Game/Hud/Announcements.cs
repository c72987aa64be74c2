namespace Skirmora.Game;

/// <summary>A place for news. So many stand there at a time, each until it destroys itself; the others wait for their turn.</summary>
public sealed class UIGameAnnouncementWindow : AbstractGameEventBaseComponent
{
    /// <summary>More than these don't wait: old news is no news.</summary>
    private const int MostWaiting = 3;

    /// <summary>What belongs here; everything when empty.</summary>
    public AnnouncementCategory[] availableCategories = [];

    public int bufferLimit = 1;

    /// <summary>Makes a line from a text with tags.</summary>
    public required Func<string, GameObject> item;

    private readonly Queue<GameObject> waiting = new();

    /// <param name="it">Not in the scene yet.</param>
    public void Show(GameObject it)
    {
        waiting.Enqueue(it);
        if (waiting.Count > MostWaiting) waiting.Dequeue();
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<AnnouncementData>(it =>
    {
        if (availableCategories.Length > 0 && !availableCategories.Contains(it.category)) return false;
        Show(item(it.ToString()));
        return true;
    });

    protected override void OnFrame()
    {
        while (gameObject.Children.Count < bufferLimit && waiting.TryDequeue(out GameObject? next)) next.Enter(gameObject);
    }
}

/// <summary>Tells the local player whom he has brought down, and who him.</summary>
public sealed class LocalPlayerKillDeathDisplay : AbstractGameEventBaseComponent
{
    public required UIGameAnnouncementWindow place;

    /// <summary>Whose ends, and whose blows, are worth a word.</summary>
    public required GameSessionActionTargetData victimValidator, killerValidator;

    /// <summary>Makes a line about a killer and a victim.</summary>
    public required Func<PilotIdentity, PilotIdentity, GameObject> item;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<IngameCharacterKillReceiveComplete>(it =>
    {
        PilotIdentity killer = it.caster.Property.Pilot!.Identity, victim = it.target.Property.Pilot!.Identity;
        if (!(killer.IsMyCharacter && victimValidator.Validate(victim.Kind))
            && !(victim.IsMyCharacter && killerValidator.Validate(killer.Kind))) return false;
        place.Show(item(killer, victim));
        return true;
    });
}

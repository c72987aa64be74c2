namespace Skirmora.Game;

/// <summary>Shows others on the map for a while.</summary>
public sealed class ActiveMinimapBeaconOverrideSkillData : SkillActiveData<SkillActive_RevealMinimap>
{
    public List<MinimapBeaconCategory> targetCategories = [];
    public MinimapBeaconState stateOverride = MinimapBeaconState.Visible;
    public float duration;
}

/// <summary>Shows others on its player's map for a while.</summary>
public sealed class SkillActive_RevealMinimap : SkillActive<ActiveMinimapBeaconOverrideSkillData>
{
    /// <summary>A flare may rise while its player has a street map, which goes on after it.</summary>
    private static readonly List<ActiveMinimapBeaconOverrideSkillData> running = [];

    protected override void ActAtOnce() => Owner.StartRoutine(Reveal());

    /// <summary>Goes on when the skill itself is used up.</summary>
    private IEnumerator Reveal()
    {
        running.Add(Data);
        GameEvent.Broadcast(new GenericMinimapBeaconOverride(Data.stateOverride, Data.targetCategories));
        try
        {
            for (float timer = 0; timer < Data.duration && Owner.IsAlive; timer += Time.Delta) yield return null;
        }
        finally
        {
            running.Remove(Data);
            // What somebody else still shows doesn't blink in between.
            GameEvent.Broadcast(new GenericMinimapBeaconOverride(
                MinimapBeaconState.Default, [.. Data.targetCategories.Except(running.SelectMany(it => it.targetCategories))]));
            foreach (ActiveMinimapBeaconOverrideSkillData it in running)
                GameEvent.Broadcast(new GenericMinimapBeaconOverride(it.stateOverride, it.targetCategories));
        }
    }
}

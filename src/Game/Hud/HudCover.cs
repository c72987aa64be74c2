namespace Skirmora.Game;

/// <summary>
/// Two texts on top of each other can't be read: below this part of a window, nothing hangs in the arena but the player's own.
/// </summary>
public sealed class HudCover : Component
{
    private static readonly List<HudCover> all = [];

    private Area area = null!;
    private CanvasGroup? group;

    public static bool IsOver(Rect place)
    {
        foreach (HudCover it in all)
            if (it.group is not { Alpha: 0 } && it.area.Rect.Overlap(place) is { Width: > 0, Height: > 0 }) return true;
        return false;
    }

    protected override void OnEnable()
    {
        (area, group) = (gameObject.Need<Area>(), gameObject.Get<CanvasGroup>());
        all.Add(this);
    }

    protected override void OnDisable() => all.Remove(this);
}

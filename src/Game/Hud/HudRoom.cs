namespace Skirmora.Game;

/// <summary>
/// Keeps what hangs over a heap of fighters apart. The local player's own stays where it is; others make room for it to the
/// side, and for each other upwards.
/// </summary>
internal sealed class HudRoom
{
    /// <summary>What each needs for itself, in units of the canvas.</summary>
    private const float Width = 96, Height = 36, OwnHeight = 44;

    /// <summary>The farthest way to the side, and what it leads upwards.</summary>
    private const float Aside = 64, Up = 8;

    /// <summary>Two who stand side by side don't trade places with every step.</summary>
    private const float Patience = 12;

    /// <summary>From the front to the back.</summary>
    private readonly List<UICharacterHud> all = [];

    private UICharacterHud? own;

    public void Add(UICharacterHud it)
    {
        if (it.IsLocalPlayerHud) own = it;
        else all.Add(it);
    }

    public void Remove(UICharacterHud it)
    {
        if (it == own) own = null;
        else all.Remove(it);
    }

    public void Arrange()
    {
        for (int i = 1; i < all.Count; i++)
            for (int j = i; j > 0 && all[j].Place.Y > all[j - 1].Place.Y + Patience; j--)
                (all[j], all[j - 1]) = (all[j - 1], all[j]);
        for (int i = 0; i < all.Count; i++)
            if (all[i].IsVisible) all[i].MakeRoom(FindRoom(i));
    }

    private Vector2 FindRoom(int index)
    {
        UICharacterHud it = all[index];
        Vector2 room = own is { IsVisible: true } ? Beside(own, it, index) : default;
        for (int i = own is null ? 0 : -1; i < index; i++)
        {
            UICharacterHud other = i < 0 ? own! : all[i];
            Vector2 away = it.Place + room - other.Place - other.Room;
            float height = i < 0 ? OwnHeight : Height;
            if (!other.IsVisible || MathF.Abs(away.X) >= Width - 1 || away.Y <= 1 - height || away.Y >= Height - 1) continue;
            room.Y -= away.Y + height;
            i = own is null ? -1 : -2; // there may be somebody else up there
        }
        return room;
    }

    private static Vector2 Beside(UICharacterHud own, UICharacterHud it, int index)
    {
        Vector2 away = it.Place - own.Place;
        if (away.Y <= -OwnHeight || away.Y >= Height) return default;
        float side = MathF.Abs(away.X) > Patience ? MathF.Sign(away.X)
            : it.Room.X != 0 ? MathF.Sign(it.Room.X)
            : index % 2 == 0 ? 1 : -1;
        float way = Math.Clamp(Width - away.X * side, 0, Aside);
        return new(side * way, -Up * way / Aside);
    }
}

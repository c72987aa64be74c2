namespace Skirmora.Game;

/// <summary>
/// Keeps what hangs over a heap of fighters apart. The local player's own plate stays where it is; others make room for it to the
/// side, and for each other upwards. Numbers make room for all of them.
/// </summary>
public sealed class HudRoom
{
    /// <summary>What each needs for itself, in units of the canvas, and how far it hangs above its place.</summary>
    private const float Width = 96, Height = 36, OwnHeight = 44, Rise = 9;

    /// <summary>The farthest way to the side, and what it leads upwards.</summary>
    private const float Aside = 64, Up = 8;

    /// <summary>The player's own body: nothing lies on it.</summary>
    private const float BodyWidth = 60, BodyHeight = 100;

    /// <summary>Two who stand side by side don't trade places with every step.</summary>
    private const float Patience = 12;

    /// <summary>From the front to the back.</summary>
    private readonly List<UICharacterHud> all = [];

    private readonly List<UIFloatingText> texts = [];
    private readonly List<Rect> taken = [];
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

    /// <summary>Finds a place for a text that has just come, as near as possible to where it belongs.</summary>
    public void Add(UIFloatingText it)
    {
        texts.Add(it);
        it.MakeRoom(FindWay(texts.Count - 1), atOnce: true);
    }

    public void Remove(UIFloatingText it) => texts.Remove(it);

    public void Arrange()
    {
        for (int i = 1; i < all.Count; i++)
            for (int j = i; j > 0 && all[j].Place.Y > all[j - 1].Place.Y + Patience; j--)
                (all[j], all[j - 1]) = (all[j - 1], all[j]);
        for (int i = 0; i < all.Count; i++)
            if (all[i].IsVisible) all[i].MakeRoom(FindRoom(i), IsInTheWay(i));
        for (int i = 0; i < texts.Count; i++) texts[i].MakeRoom(FindWay(i));
    }

    public static Rect Around(UICharacterHud it)
    {
        Vector2 place = it.Place + it.Room;
        return new(place.X - Width / 2, place.Y - Rise - HeightOf(it), Width, HeightOf(it));
    }

    private static float HeightOf(UICharacterHud it) =>
        (it.IsLocalPlayerHud ? OwnHeight : Height) + (it.headdress?.Rect.Height ?? 0);

    private bool IsInTheWay(int index)
    {
        Rect place = Around(all[index]);
        for (int i = 0; i < index; i++)
            if (all[i].IsVisible && Around(all[i]).Overlap(place) is { Width: > 1, Height: > 1 }) return true;
        return false;
    }

    private Vector2 FindRoom(int index)
    {
        UICharacterHud it = all[index];
        Vector2 room = own is { IsVisible: true } ? Beside(own, it, index) : default;
        for (int i = own is null ? 0 : -1; i < index; i++)
        {
            UICharacterHud other = i < 0 ? own! : all[i];
            Vector2 away = it.Place + room - other.Place - other.Room;
            float height = HeightOf(other);
            if (!other.IsVisible || MathF.Abs(away.X) >= Width - 1 || away.Y <= 1 - height || away.Y >= Height - 1) continue;
            room.Y -= away.Y + height;
            i = own is null ? -1 : -2; // there may be somebody else up there
        }
        return room;
    }

    private static Vector2 Beside(UICharacterHud own, UICharacterHud it, int index)
    {
        Vector2 away = it.Place - own.Place;
        if (away.Y <= -HeightOf(own) || away.Y >= Height + BodyHeight) return default;
        float side = MathF.Abs(away.X) > Patience ? MathF.Sign(away.X)
            : it.Room.X != 0 ? MathF.Sign(it.Room.X)
            : index % 2 == 0 ? 1 : -1;
        bool isOnBody = away.Y >= Height;
        float way = Math.Clamp((isOnBody ? (Width + BodyWidth) / 2 : Width) - away.X * side, 0, isOnBody ? Width : Aside);
        return new(side * way, -Up * way / Aside);
    }

    private Vector2 FindWay(int index)
    {
        Rect text = texts[index].Room;
        int side = texts[index].Side;
        taken.Clear();
        if (own is { IsVisible: true })
        {
            taken.Add(Around(own));
            taken.Add(new(own.Place.X - BodyWidth / 2, own.Place.Y - Rise, BodyWidth, BodyHeight));
        }
        foreach (UICharacterHud it in all)
            if (it.IsVisible) taken.Add(Around(it));
        for (int i = 0; i < index; i++) taken.Add(texts[i].Room);

        Vector2 way = default;
        for (int i = 0; i < taken.Count; i++)
        {
            Rect other = taken[i];
            if (other.Overlap(text with { X = text.X + way.X, Y = text.Y + way.Y }) is not { Width: > 1, Height: > 1 }) continue;
            way = side > 0 ? new(other.Right - text.X, 0) : side < 0 ? new(other.X - text.Right, 0) : new(0, other.Bottom - text.Y);
            i = -1; // there may be something else
        }
        return way;
    }
}

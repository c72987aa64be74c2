using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The walls around a human player, the kiosks, and whoever has just been lit up. Zombies have no use for it.</summary>
public static class StreetMap
{
    public const float PerMetre = 8;

    private const float Reach = 74;

    public static GameObject Create()
    {
        GameObject ground = Ground(Scenes.Roots), self = Self();
        return Map(
            ground, new GameObject(new Area(), new UIGameMinimapWindow
            {
                scale = PerMetre, reach = Reach, ground = ground.Need<Area>(), self = self.Need<Area>(), mark = Mark,
            }).Fill(), self);
    }

    /// <summary>All that is in the way, seen from above. The middle of the arena lies in the middle.</summary>
    public static GameObject Ground(IEnumerable<GameObject> arena)
    {
        List<GameObject> walls = [];
        foreach (BoxCollider it in arena.SelectMany(root => root.AllBelow<BoxCollider>()))
        {
            if (it.gameObject.Layer != (int)Layer.Obstacle) continue;
            Vector3 place = it.transform.Position + Vector3.Transform(it.center, it.transform.Rotation);
            Vector2 size = Vector2.Max(new(2.5f), new Vector2(it.size.X, it.size.Z) * PerMetre);
            GameObject wall = Fill(Color.Hex("5B7686")).Sized(size.X, size.Y).At(Anchors.Middle, place.X * PerMetre, place.Z * PerMetre);
            wall.Need<Area>().Angle = -it.transform.Yaw;
            walls.Add(wall);
        }
        return Layers([.. walls]).Fill();
    }

    public static GameObject Self() => Layers(
        new Disc { Color = Theme.Text.WithAlpha(.35f), Ring = 1.5f, Inset = -8 }, Icon("pointer", 13)).Sized(13, 13).At(Anchors.Middle);

    public static GameObject Mark(MinimapBeaconCategory kind) => (
        kind == MapMarks.Kiosk ? Layers(Fill(Theme.Gold).Fill(), Icon("two-coins", 9).In(Theme.Ink)).Sized(13, 13)
        : MapDot(kind == MapMarks.Pedestrian ? Theme.Muted : Theme.Race(kind == MapMarks.Human))).At(Anchors.Middle);
}

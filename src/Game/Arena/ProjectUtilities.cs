namespace Skirmora.Game;

/// <summary>Places in the arena, and what can be put there for everybody in the room.</summary>
public static class ProjectUtilities
{
    public static class Game
    {
        private const int Tries = 64;

        /// <summary>Anywhere on the ground.</summary>
        public static Vector3 RandomPosition() => Navigation.RandomPlace() ?? Complain(default);

        /// <summary>Somewhere near, more often closer than farther.</summary>
        public static Vector3 StirredPosition(Vector3 position, float radius)
        {
            for (int i = 0; i < Tries; i++)
            {
                Vector2 step = RandomUtility.InsideUnitCircle() * radius;
                Vector3 place = position + new Vector3(step.X, 0, step.Y);
                if (Navigation.IsWalkable(place)) return place;
            }
            return Complain(Navigation.Nearest(position) ?? position);
        }

        private static Vector3 Complain(Vector3 instead)
        {
            Debug.LogWarning($"There is no free ground where it was looked for; taking {instead}.");
            return instead;
        }
    }

    /// <summary>Belongs to this client, and goes with it.</summary>
    public static class LocalObject
    {
        public static CharacterControl? InstantiateCharacter(CharacterData data, Vector3 position, Quaternion rotation) =>
            Create<CharacterControl>(data.rendering.playModel, position, rotation, isOfRoom: false);
    }

    /// <summary>Belongs to the room. Only the master creates these; others get null, and then the object like everybody.</summary>
    public static class SceneObject
    {
        public static CharacterControl? InstantiateCharacter(CharacterData data, Vector3 position, Quaternion rotation) =>
            Create<CharacterControl>(
                data.rendering.playModel, position, rotation, name: data.isCreep ? "" : PilotIdentity.NewNickname());

        public static KioskControl? InstantitateKiosk(KioskData data, Vector3 position, Quaternion rotation) =>
            Create<KioskControl>(data.playModel, position, rotation);

        public static BushControl? InstantitateBush(BushData data, Vector3 position, Quaternion rotation) =>
            Create<BushControl>(data.playModel, position, rotation);

        public static ItemBundleControl? InstantiateItem(ItemBundleData bundle, Vector3 position, Quaternion rotation) =>
            Create<ItemBundleControl>(bundle.playModel, position, rotation);
    }

    private static T? Create<T>(Template model, Vector3 position, Quaternion rotation, bool isOfRoom = true, string name = "")
        where T : class =>
        OnlineService.Create(model, position, rotation, isOfRoom, name)?.GetBelow<T>();
}

namespace Skirmora.Game;

/// <summary>Places in the arena, what can be put there for everybody in the room, and how registers hold other values.</summary>
public static class ProjectUtilities
{
    /// <summary>Where blows and shots are seen to land.</summary>
    public static Bone[] ImpactBodyBones => [Bone.Chest, Bone.LeftThigh, Bone.RightThigh, Bone.LeftArm, Bone.RightArm];

    public static int ToInt(this Layer value) => (int)value;

    public static bool ToBool(this int value) => value > 0;

    public static int ToInt(this bool value) => value ? 1 : 0;

    public static double ToDouble(this int value) => value;

    /// <summary>Without its fraction.</summary>
    public static int ToInt(this double value) => (int)value;

    public static class Game
    {
        public static GameObject Container => Containers.Objects;

        public static Vector3 RandomPosition() => GameSceneFloor.GetRandomSurfacePoint();

        public static Vector3 StirredPosition(Vector3 position, float radius) => GameSceneFloor.GetSafeSurfacePoint(position, radius);
    }

    /// <summary>Belongs to this client, and goes with it.</summary>
    public static class LocalObject
    {
        public static CharacterControl? InstantiateCharacter(CharacterData data, Vector3 position) =>
            InstantiateCharacter(data, position, Quaternion.Identity);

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

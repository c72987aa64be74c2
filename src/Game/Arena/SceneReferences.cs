namespace Skirmora.Game;

/// <summary>How content names an object of the scene that it is not part of.</summary>
public enum GameObjectReferenceMethod { Reference, HierarchyPath, GameObjectName }

public enum PositionReferenceMethod { Reference, HierarchyPath, GameObjectName, DirectedByGameMode }

public enum CharacterReferenceMethod { LocalPlayer, Reference, HierarchyPath, GameObjectName }

/// <summary>Find what was named.</summary>
public static class GameObjectReferenceMethodExtensions
{
    public static GameObject? ToGameObject(
        this GameObjectReferenceMethod method, GameObject? gameObject, string hierarchyPath, string gameObjectName) =>
        method switch
        {
            GameObjectReferenceMethod.Reference => gameObject,
            GameObjectReferenceMethod.HierarchyPath => ToGameObjectInHierarchyPath(hierarchyPath),
            GameObjectReferenceMethod.GameObjectName => ToGameObjectInName(gameObjectName),
            _ => null,
        };

    public static GameObject? ToGameObjectInHierarchyPath(string hierarchyPath) => Scenes.Find(hierarchyPath.TrimEnd('/'));

    /// <summary>What stands before the last slash says only where it usually is.</summary>
    public static GameObject? ToGameObjectInName(string gameObjectName) => Scenes.Find(gameObjectName.Split('/')[^1]);

    /// <summary>Such as "/Arena/Floors/".</summary>
    public static string ToHierarchyPath(this GameObject gameObject) => $"/{gameObject.GetHierarchyPath()}/";
}

/// <summary>Find a place that was marked. Whoever asks for one that nothing marks gets no further.</summary>
public static class PositionReferenceMethodExtensions
{
    /// <param name="position">Where the game mode wants it.</param>
    public static Vector3 ToPosition(
        this PositionReferenceMethod method, GameObject? pivot, string hierarchyPath, string gameObjectName, Vector3 position) =>
        method == PositionReferenceMethod.DirectedByGameMode ? position
        : Find(method, pivot, hierarchyPath, gameObjectName)?.Position ?? default;

    /// <inheritdoc cref="ToPosition"/>
    public static Quaternion ToRotation(
        this PositionReferenceMethod method, GameObject? pivot, string hierarchyPath, string gameObjectName, Quaternion rotation) =>
        method == PositionReferenceMethod.DirectedByGameMode ? rotation
        : Find(method, pivot, hierarchyPath, gameObjectName)?.Rotation ?? Quaternion.Identity;

    /// <summary>Null for a method that there isn't.</summary>
    private static Transform? Find(PositionReferenceMethod method, GameObject? pivot, string hierarchyPath, string gameObjectName) =>
        !Enum.IsDefined(method) ? null
        : ((GameObjectReferenceMethod)method).ToGameObject(pivot, hierarchyPath, gameObjectName)?.transform
        ?? throw new InvalidOperationException($"Nothing marks this place: {method} {hierarchyPath}{gameObjectName}");
}

public static class CharacterReferenceMethodExtensions
{
    public static GameObject? ToGameObject(
        this CharacterReferenceMethod method, GameObject? gameObject, string hierarchyPath, string gameObjectName) =>
        method switch
        {
            CharacterReferenceMethod.LocalPlayer => Manager_Game.I.Characters.MyCharacter?.gameObject,
            CharacterReferenceMethod.Reference => gameObject,
            CharacterReferenceMethod.HierarchyPath => GameObjectReferenceMethodExtensions.ToGameObjectInHierarchyPath(hierarchyPath),
            CharacterReferenceMethod.GameObjectName => Manager_Game.I.Characters.All.Find(it => it.Name == gameObjectName)?.gameObject,
            _ => null,
        };
}

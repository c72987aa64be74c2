namespace Skirmora.Game;

/// <summary>How content names an object of the scene that it is not part of.</summary>
public enum GameObjectReferenceMethod { Reference, HierarchyPath, GameObjectName }

public enum PositionReferenceMethod { Reference, HierarchyPath, GameObjectName, DirectedByGameMode }

public enum CharacterReferenceMethod { LocalPlayer, Reference, HierarchyPath, GameObjectName }

/// <summary>Find what was named. Whoever needs it to be there says so in the log and gives up what he was about to do.</summary>
public static class GameObjectReferenceMethodExtensions
{
    public static GameObject? ToGameObject(
        this GameObjectReferenceMethod method, GameObject? reference, string hierarchyPath, string gameObjectName) =>
        method switch
        {
            GameObjectReferenceMethod.Reference => reference,
            GameObjectReferenceMethod.HierarchyPath => Scenes.Find(hierarchyPath),
            _ => Scenes.Find(gameObjectName.Split('/')[^1]),
        };

    /// <summary>A place; null, with a line in the log, when nothing marks it.</summary>
    /// <param name="directed">Where the game mode wants it.</param>
    public static (Vector3 position, Quaternion rotation)? ToPlace(
        this PositionReferenceMethod method, GameObject? pivot, string hierarchyPath, string gameObjectName,
        (Vector3, Quaternion) directed)
    {
        if (method == PositionReferenceMethod.DirectedByGameMode) return directed;
        if (((GameObjectReferenceMethod)method).ToGameObject(pivot, hierarchyPath, gameObjectName) is { } found)
            return (found.transform.Position, found.transform.Rotation);
        Debug.LogError($"Nothing marks this place: {method} {hierarchyPath}{gameObjectName}");
        return null;
    }

    public static GameObject? ToGameObject(
        this CharacterReferenceMethod method, GameObject? reference, string hierarchyPath, string gameObjectName) =>
        method switch
        {
            CharacterReferenceMethod.LocalPlayer => Manager_Game.I.Characters.MyCharacter?.gameObject,
            CharacterReferenceMethod.Reference => reference,
            CharacterReferenceMethod.HierarchyPath => Scenes.Find(hierarchyPath),
            _ => Manager_Game.I.Characters.All.Find(it => it.Name == gameObjectName)?.gameObject,
        };
}

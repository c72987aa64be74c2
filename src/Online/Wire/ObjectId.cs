namespace Skirmora.Online;

/// <summary>
/// Who creates an object numbers it: player 7 makes 7001, 7002 and so on. Numbers below 1000 belong to what stands in a
/// scene from the start.
/// </summary>
internal static class ObjectId
{
    public const int PerPlayer = 1000;

    public static bool IsOfScene(int id) => id < PerPlayer;

    public static int CreatorOf(int id) => id / PerPlayer;
}

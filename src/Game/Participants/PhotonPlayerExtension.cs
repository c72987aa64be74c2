namespace Skirmora.Game;

public static class PhotonPlayerExtension
{
    /// <summary>The same account. Whoever left and came back is another object.</summary>
    public static bool Is([NotNullWhen(true)] this Player? it, Player? other) => other is not null && it.Is(other.UserID);

    public static bool Is([NotNullWhen(true)] this Player? it, string? userID) =>
        it is not null && !string.IsNullOrEmpty(userID) && it.UserID == userID;
}

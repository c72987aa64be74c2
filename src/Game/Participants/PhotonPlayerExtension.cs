namespace Skirmora.Game;

/// <summary>What players tell the room about themselves.</summary>
public static class PhotonPlayerPropertyName
{
    public const string Focused = "Focused", Paused = Player.Paused, Latency = Player.Latency;

    /// <summary>Whom they play, and at which levels.</summary>
    public const string Character = "Character", Skills = "Skills";
}

public static class PhotonPlayerExtension
{
    /// <summary>The same account. Whoever left and came back is another object.</summary>
    public static bool Is([NotNullWhen(true)] this Player? it, Player? other) => other is not null && it.Is(other.UserID);

    public static bool Is([NotNullWhen(true)] this Player? it, string? userID) =>
        it is not null && !string.IsNullOrEmpty(userID) && it.UserID == userID;
}

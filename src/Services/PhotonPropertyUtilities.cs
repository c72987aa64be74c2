using Skirmora.Services;

namespace Quillmark.SimplePhoton;

/// <summary>Reads a player's properties by type, and writes them where the rules allow it.</summary>
public static class PhotonPlayerUtility
{
    private static RealtimeClient Client => OnlineService.Realtime;

    public static bool IsMasterClientOf(this Player player, Room room) => room.MasterActorNumber == player.ActorNumber;

    public static bool HasProperty(string key) => Client.IsConnected && HasProperty(Client.LocalPlayer, key);

    public static bool HasProperty(Player? player, string key) => player?.Properties.ContainsKey(key) ?? false;

    /// <summary>What this player has set, also before there is a room to tell.</summary>
    public static T GetProperty<T>(string key, T defaultValue) => GetProperty(Client.LocalPlayer, key, defaultValue);

    /// <exception cref="InvalidCastException">The property is of another type.</exception>
    public static T GetProperty<T>(Player? player, string key, T defaultValue) =>
        HasProperty(player, key) ? PropertyValue.As<T>(player!.Properties[key]) : defaultValue;

    public static void SetProperty(string key, object? value) => SetProperty(Client.LocalPlayer, key, value);

    public static void SetProperty(Player? player, string key, object? value)
    {
        bool isAllowed = Check(player).IsLocal || Client.LocalPlayer.IsMaster;
        Write(player!, new Dictionary<string, object?> { [key] = value }, isAllowed, $"Key: {key}, Value: {value}");
    }

    public static void SetProperties(IReadOnlyDictionary<string, object?> data) =>
        SetProperties(Client.LocalPlayer, data);

    public static void SetProperties(Player? player, IReadOnlyDictionary<string, object?> data)
    {
        bool isAllowed = Check(player).IsLocal
            || Client.LocalPlayer.IsMaster && Client.CurrentRoom!.Players.ContainsKey(player!.ActorNumber);
        Write(player!, data, isAllowed, $"Data: {BackendJson.Write(data)}");
    }

    private static Player Check(Player? player) =>
        !Client.IsConnected
            ? throw new InvalidOperationException($"Photon Not Connected To Master Server => Current: {Client.State}")
            : player ?? throw new InvalidOperationException("Photon Player Cannot Be Null");

    private static void Write(Player player, IReadOnlyDictionary<string, object?> data, bool isAllowed, string what)
    {
        if (!isAllowed)
            throw new InvalidOperationException(
                $"Photon Player Property Update Now Allowed => Target Player: {player.UserID}, {what}");
        player.SetProperties(data);
    }
}

/// <summary>The same for a room, which only its master may change.</summary>
public static class PhotonRoomUtility
{
    private static RealtimeClient Client => OnlineService.Realtime;

    public static T GetProperty<T>(string key, T defaultValue) => GetProperty(Client.CurrentRoom, key, defaultValue);

    /// <exception cref="InvalidCastException">The property is of another type.</exception>
    public static T GetProperty<T>(Room? room, string key, T defaultValue) =>
        room is not null && room.Properties.TryGetValue(key, out object? value)
            ? PropertyValue.As<T>(value)
            : defaultValue;

    public static void SetProperty(string key, object? value) => SetProperty(Current, key, value);

    public static void SetProperty(Room room, string key, object? value) =>
        Write(room, new Dictionary<string, object?> { [key] = value }, $"Key: {key}, Value: {value}");

    public static void SetProperties(IReadOnlyDictionary<string, object?> data) => SetProperties(Current, data);

    public static void SetProperties(Room room, IReadOnlyDictionary<string, object?> data) =>
        Write(room, data, $"Data: {BackendJson.Write(data)}");

    private static Room Current =>
        Client.CurrentRoom ?? throw new InvalidOperationException("There is no current room.");

    private static void Write(Room room, IReadOnlyDictionary<string, object?> data, string what)
    {
        if (!Client.LocalPlayer.IsMasterClientOf(room))
            throw new InvalidOperationException(
                $"Photon Room Property Update Now Allowed => Target Room: {room.Name}, {what}");
        if (!room.SetProperties(data))
            throw new InvalidOperationException(
                $"Photon Room Property Update Failed => Target Room: {room.Name}, {what}");
    }
}

internal static class PropertyValue
{
    /// <summary>The exact type, but an enumeration also comes out of its number, as which it travelled.</summary>
    public static T As<T>(object? value) => value switch
    {
        T exact => exact,
        null when default(T) is null => default!,
        null => throw new InvalidCastException($"A missing value is no {typeof(T).Name}."),
        _ when typeof(T).IsEnum && value.GetType() == Enum.GetUnderlyingType(typeof(T)) => (T)value,
        _ => throw new InvalidCastException($"A {value.GetType().Name} is no {typeof(T).Name}."),
    };
}

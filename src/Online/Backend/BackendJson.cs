using System.Text.Json;

namespace Skirmora.Online;

/// <summary>How the backend and its clients write down their values: by name, public fields included.</summary>
public static class BackendJson
{
    private static readonly JsonSerializerOptions options = new() { IncludeFields = true, RespectNullableAnnotations = true };

    public static string Write(object? value) =>
        JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), options);

    /// <exception cref="JsonException">The text holds something else.</exception>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);
}

using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Skirmora.Desktop;

/// <summary>Tells builds apart that play by different rules, wherever and whenever they were made.</summary>
internal static class Build
{
    private const int Length = 7;

    public static string Name { get; } = NameOf(typeof(Build).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(it => it.Key == "Sources").Value!);

    /// <summary>Each machine lists the files in an order of its own.</summary>
    private static string NameOf(string sources) => Convert.ToHexStringLower(SHA256.HashData(
        Encoding.UTF8.GetBytes(string.Concat(sources.Split(';').Order(StringComparer.Ordinal)))))[..Length];
}

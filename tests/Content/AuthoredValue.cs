using System.Reflection;

namespace Skirmora.Tests.Content;

/// <summary>One authored value: whose it is, where it stands, and what may stand there.</summary>
/// <param name="Declarer">The class that has the field.</param>
public readonly record struct AuthoredValue(Asset Owner, string Place, Type Declarer, string Name, object? Value, bool IsRequired)
{
    private const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;

    private static readonly NullabilityInfoContext nullability = new();

    /// <summary>The game does something with it.</summary>
    public bool IsRead => ReadMembers.OfGame.Contains(Declarer, Name);

    /// <summary>The keys that assets work out from their names.</summary>
    public static IEnumerable<AuthoredValue> Derived() =>
        from asset in Assets.All.ToArray()
        from it in asset.GetType().GetProperties()
        where it.Name.Contains("Key") && it.PropertyType == typeof(string) && it.SetMethod is null
        select new AuthoredValue(asset, it.Name, it.DeclaringType!, it.Name, it.GetValue(asset), IsRequired: false);

    /// <summary>Everything that all assets hold, down to the last field.</summary>
    public static IEnumerable<AuthoredValue> All() =>
        Assets.All.ToArray().Where(it => IsData(it.GetType())).SelectMany(asset => Below(asset, asset, asset.GetType().Name));

    private static IEnumerable<AuthoredValue> Below(Asset owner, object data, string path)
    {
        foreach ((Type declarer, string name, object? value, NullabilityInfo type) in MembersOf(data))
        {
            var it = new AuthoredValue(owner, $"{path}.{name}", declarer, name, value, type.ReadState == NullabilityState.NotNull);
            yield return it;
            foreach (object part in PartsOf(value))
                foreach (AuthoredValue below in Below(owner, part, it.Place))
                    yield return below;
        }
    }

    /// <summary>Other assets are walked by themselves.</summary>
    private static IEnumerable<object> PartsOf(object? value) => value switch
    {
        null or string or Asset => [],
        IDictionary map => map.Values.Cast<object?>().SelectMany(PartsOf),
        IEnumerable list => list.Cast<object?>().SelectMany(PartsOf),
        _ when IsData(value.GetType()) => [value],
        _ => [],
    };

    private static bool IsData(Type type) =>
        !type.IsEnum && type.Namespace is { } name && (name.StartsWith("Skirmora.Game") || name.StartsWith("Quillmark"));

    /// <summary>Whatever content can set.</summary>
    private static IEnumerable<(Type, string, object?, NullabilityInfo)> MembersOf(object data)
    {
        for (Type? type = data.GetType(); type is not null && type != typeof(Asset); type = type.BaseType)
        {
            foreach (FieldInfo it in type.GetFields(own)) yield return (type, it.Name, it.GetValue(data), nullability.Create(it));
            foreach (PropertyInfo it in type.GetProperties(own)
                .Where(it => it.SetMethod is { IsPublic: true } && it.GetIndexParameters().Length == 0))
                yield return (type, it.Name, it.GetValue(data), nullability.Create(it));
        }
    }
}

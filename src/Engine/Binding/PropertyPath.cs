using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Skirmora.Engine;

/// <summary>
/// The properties that a lambda reads one through the other, such as Profile and Nickname in <c>c => c.Profile.Nickname</c>.
/// They come from the lambda's source text, which the compiler has checked and hands over. So a lambda may use the whole
/// language, and reading a value is a plain call.
/// </summary>
internal sealed partial class PropertyPath(string[] names)
{
    /// <summary>The whole object is handed on, so whatever it holds may count.</summary>
    private const string Anything = "";

    private static readonly ConcurrentDictionary<string, PropertyPath[]> known = [];
    private static readonly ConcurrentDictionary<(Type type, string name), PropertyInfo?> properties = [];

    public static PropertyPath[] AllIn(string lambda) => known.GetOrAdd(lambda, static lambda =>
    {
        Match start = Parameter().Match(lambda);
        if (!start.Success) throw new ArgumentException($"A binding needs a lambda such as \"c => c.Level\", not \"{lambda}\".");
        return
        [
            .. Regex.Matches(lambda[start.Length..], $@"(?<![\w.]){start.Groups[1].Value}\b((\s*[?!]*\.\s*\w+)*)")
                .Select(path => Name().Matches(path.Groups[1].Value).Select(name => name.Value).ToArray())
                .Select(names => new PropertyPath(names is [] ? [Anything] : names)),
        ];
    });

    public PropertyPath Below(string name) => new([name, .. names]);

    /// <param name="name">Empty for any of them.</param>
    public bool Has(string name) => name == "" || names[^1] == Anything || Array.IndexOf(names, name) >= 0;

    /// <summary>Further properties are read through this one.</summary>
    public bool HasInside(string name) =>
        name == "" ? names.Length > 1 : Array.IndexOf(names, name) is >= 0 and var place && place < names.Length - 1;

    /// <summary>Adds the objects along the path, as far as it leads now.</summary>
    public void Collect(Observable root, List<Observable> found)
    {
        object? it = root;
        for (int i = 0; it is not null; i++)
        {
            if (it is Observable source && !found.Contains(source)) found.Add(source);
            if (i == names.Length - 1) break; // what the last one holds is the value, and not on the way to it
            it = properties.GetOrAdd((it.GetType(), names[i]), static of => of.type.GetProperty(of.name))?.GetValue(it);
        }
    }

    [GeneratedRegex(@"^\s*\(?\s*(\w+)\s*\)?\s*=>")]
    private static partial Regex Parameter();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Name();
}

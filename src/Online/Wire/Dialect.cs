using System.Security.Cryptography;

namespace Skirmora.Online;

/// <summary>One kind of remote call: its name, and the types of its arguments.</summary>
/// <param name="Actor">Which argument names who acts: only its owner may send it. Or else <see cref="Anybody"/> may, or only
/// <see cref="TheMaster"/>.</param>
public sealed record RemoteCall(string Name, int Actor, params ValueKind[] Arguments)
{
    public const int Anybody = -1, TheMaster = -2;

    /// <summary>Another argument whose owner may ask for it as well.</summary>
    public int OtherActor { get; init; } = Actor;
}

/// <summary>
/// The texts that a build of the game sends again and again, and the remote calls it knows. A client shows its dialect
/// on connecting; only clients with the same one meet, so a name travels as its number, and nobody can bend the rules
/// of a call for others.
/// </summary>
public sealed class Dialect
{
    private readonly Dictionary<string, int> indexes = [];

    public Dialect(IEnumerable<string> names, params RemoteCall[] calls) : this(Limits.ObjectsPerPlayer, names, calls) { }

    /// <param name="objectsPerPlayer">What each may have in a room beside what is the room's.</param>
    public Dialect(int objectsPerPlayer, IEnumerable<string> names, params RemoteCall[] calls)
    {
        ObjectsPerPlayer = objectsPerPlayer;
        Names = [.. names.Distinct().Order(StringComparer.Ordinal)];
        Calls = calls;
        for (int i = 0; i < Names.Count; i++) indexes.Add(Names[i], i);

        var writer = new WireWriter();
        Write(writer);
        Encoded = writer.Written.ToArray();
        Fingerprint = FingerprintOf(Encoded);
    }

    public int ObjectsPerPlayer { get; }

    public IReadOnlyList<string> Names { get; }

    public IReadOnlyList<RemoteCall> Calls { get; }

    internal byte[] Encoded { get; }

    internal string Fingerprint { get; }

    public int IndexOf(string name) => indexes.GetValueOrDefault(name, -1);

    internal int IndexOfCall(string name)
    {
        for (int i = 0; i < Calls.Count; i++)
            if (Calls[i].Name == name) return i;
        throw new ArgumentException($"There is no remote call {name}.");
    }

    internal static string FingerprintOf(ReadOnlySpan<byte> encoded) => Convert.ToHexString(SHA256.HashData(encoded));

    private void Write(WireWriter to)
    {
        to.Count(ObjectsPerPlayer);
        to.Count(Names.Count);
        foreach (string name in Names) to.Text(name);
        to.Count(Calls.Count);
        foreach (RemoteCall call in Calls)
        {
            to.Text(call.Name);
            to.Int(call.Actor);
            to.Int(call.OtherActor);
            to.Count(call.Arguments.Length);
            foreach (ValueKind kind in call.Arguments) to.Byte((byte)kind);
        }
    }

    internal static Dialect? Read(ReadOnlySpan<byte> encoded)
    {
        var from = new WireReader(encoded);
        int objectsPerPlayer = from.Count(Limits.ObjectsPerPlayer);
        var names = new string[from.Count(Limits.Names)];
        for (int i = 0; i < names.Length && !from.IsBroken; i++) names[i] = from.Text();

        var calls = new RemoteCall[from.Count(Limits.Calls)];
        for (int i = 0; i < calls.Length && !from.IsBroken; i++)
        {
            string name = from.Text();
            int actor = from.Int(), other = from.Int();
            var arguments = new ValueKind[from.Count(Limits.Arguments)];
            for (int j = 0; j < arguments.Length; j++) arguments[j] = (ValueKind)from.Byte();
            calls[i] = new(name, actor, arguments) { OtherActor = other };
            foreach (int each in (ReadOnlySpan<int>)[actor, other])
                if (each >= 0 && arguments.ElementAtOrDefault(each) != ValueKind.Object) from.Break();
        }
        return from.IsComplete ? new Dialect(objectsPerPlayer, names, calls) : null;
    }
}

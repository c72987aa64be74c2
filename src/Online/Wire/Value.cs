using System.Globalization;
using System.Numerics;

namespace Skirmora.Online;

/// <summary>What may travel as a property or as the argument of a remote call. The exact type arrives.</summary>
public enum ValueKind : byte
{
    Null, Bool, Byte, Int, Long, Float, Double, Text, Vector, Rotation, Texts, Numbers,

    /// <summary>The id of a networked object, as decimal text.</summary>
    Object,
}

internal static class Value
{
    /// <summary>Writes a value with its type. An enumeration travels as its number.</summary>
    public static void Write(WireWriter to, object? value)
    {
        ValueKind kind = KindOf(value);
        to.Byte((byte)kind);
        Write(to, kind, value);
    }

    public static object? Read(ref WireReader from) => Read(ref from, (ValueKind)from.Byte());

    /// <summary>Writes a value whose type the other end knows.</summary>
    /// <exception cref="ArgumentException">The value is of another type.</exception>
    public static void Write(WireWriter to, ValueKind kind, object? value)
    {
        switch (kind, Plain(value))
        {
            case (ValueKind.Null, null): break;
            case (ValueKind.Bool, bool it): to.Bool(it); break;
            case (ValueKind.Byte, byte it): to.Byte(it); break;
            case (ValueKind.Int, int it): to.Int(it); break;
            case (ValueKind.Long, long it): to.Signed(it); break;
            case (ValueKind.Float, float it): to.Float(it); break;
            case (ValueKind.Double, double it): to.Double(it); break;
            case (ValueKind.Text, string it): to.Text(it); break;
            case (ValueKind.Vector, Vector3 it): to.Vector(it); break;
            case (ValueKind.Rotation, Quaternion it): to.Rotation(it); break;
            case (ValueKind.Object, ""): to.Count(0); break;
            case (ValueKind.Object, string it): to.Count(int.Parse(it, CultureInfo.InvariantCulture)); break;
            case (ValueKind.Texts, IReadOnlyDictionary<string, string> it):
                to.Count(it.Count);
                foreach ((string key, string text) in it) { to.Text(key); to.Text(text); }
                break;
            case (ValueKind.Numbers, IReadOnlyDictionary<string, float> it):
                to.Count(it.Count);
                foreach ((string key, float number) in it) { to.Text(key); to.Float(number); }
                break;
            default:
                throw new ArgumentException($"A {value?.GetType().Name ?? "missing value"} can't travel as {kind}.");
        }
    }

    public static object? Read(ref WireReader from, ValueKind kind)
    {
        switch (kind)
        {
            case ValueKind.Null: return null;
            case ValueKind.Bool: return from.Bool();
            case ValueKind.Byte: return from.Byte();
            case ValueKind.Int: return from.Int();
            case ValueKind.Long: return from.Signed();
            case ValueKind.Float: return from.Float();
            case ValueKind.Double: return from.Double();
            case ValueKind.Text: return from.Text();
            case ValueKind.Vector: return from.Vector();
            case ValueKind.Rotation: return from.Rotation();
            case ValueKind.Object:
                int id = from.Count(int.MaxValue);
                return id == 0 ? "" : id.ToString(CultureInfo.InvariantCulture);
            case ValueKind.Texts: return ReadMap(ref from, static (ref WireReader it) => it.Text());
            case ValueKind.Numbers: return ReadMap(ref from, static (ref WireReader it) => it.Float());
            default:
                from.Break();
                return null;
        }
    }

    /// <summary>Only finds out whether it can be read.</summary>
    public static void Skip(ref WireReader from, ValueKind kind)
    {
        switch (kind)
        {
            case ValueKind.Text: from.SkipText(); break;
            case ValueKind.Object: from.Count(int.MaxValue); break;
            case ValueKind.Texts or ValueKind.Numbers:
                for (int left = from.Count(Limits.Entries); left > 0 && !from.IsBroken; left--)
                {
                    from.SkipText();
                    Skip(ref from, kind == ValueKind.Texts ? ValueKind.Text : ValueKind.Float);
                }
                break;
            case ValueKind.Int: from.Int(); break;
            case ValueKind.Float: from.Float(); break;
            case ValueKind.Vector: from.Vector(); break;
            case ValueKind.Rotation: from.Rotation(); break;
            default: Read(ref from, kind); break;
        }
    }

    private delegate T Reading<T>(ref WireReader from);

    private static Dictionary<string, T> ReadMap<T>(ref WireReader from, Reading<T> read)
    {
        int count = from.Count(Limits.Entries);
        var map = new Dictionary<string, T>(count);
        for (; count > 0 && !from.IsBroken; count--) map[from.Text()] = read(ref from);
        return map;
    }

    private static object? Plain(object? value) => value is Enum
        ? Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType()), CultureInfo.InvariantCulture)
        : value;

    private static ValueKind KindOf(object? value) => Plain(value) switch
    {
        null => ValueKind.Null,
        bool => ValueKind.Bool,
        byte => ValueKind.Byte,
        int => ValueKind.Int,
        long => ValueKind.Long,
        float => ValueKind.Float,
        double => ValueKind.Double,
        string => ValueKind.Text,
        Vector3 => ValueKind.Vector,
        Quaternion => ValueKind.Rotation,
        IReadOnlyDictionary<string, string> => ValueKind.Texts,
        IReadOnlyDictionary<string, float> => ValueKind.Numbers,
        var other => throw new ArgumentException($"A {other.GetType().Name} can't travel."),
    };
}

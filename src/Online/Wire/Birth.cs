using System.Numerics;

namespace Skirmora.Online;

/// <summary>How an object comes into a room.</summary>
internal readonly record struct Birth(
    string Template, string Name, bool IsOfRoom, Vector3 Position, Quaternion Rotation)
{
    public void Write(WireWriter to, int id)
    {
        to.Count(id);
        to.Text(Template);
        to.Text(Name);
        to.Bool(IsOfRoom);
        to.Vector(Position);
        to.Rotation(Rotation);
    }

    public static Birth Read(ref WireReader from) =>
        new(from.Text(Limits.Name), from.Text(Limits.Name), from.Bool(), from.Vector(), from.Rotation());
}

/// <summary>Registers travel together: a bit for each that changed, then those.</summary>
internal static class RegisterCode
{
    /// <param name="known">What the other end has already; null when it has nothing.</param>
    public static void Write(WireWriter to, ReadOnlySpan<int> registers, int[]? known)
    {
        int changed = 0;
        for (int i = 0; i < registers.Length; i++)
            if (registers[i] != (known?[i] ?? int.MinValue)) changed |= 1 << i;

        to.Byte(changed);
        for (int i = 0; i < registers.Length; i++)
            if ((changed & 1 << i) != 0) to.Int(registers[i]);
    }

    public static int Read(ref WireReader from, scoped Span<int> registers)
    {
        int changed = from.Byte();
        if (changed >= 1 << registers.Length) from.Break();
        for (int i = 0; i < registers.Length; i++)
            if ((changed & 1 << i) != 0) registers[i] = from.Int();
        return changed;
    }
}

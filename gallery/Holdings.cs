using System.Runtime.InteropServices;
using Skirmora.Desktop;

namespace Skirmora.Gallery;

/// <summary>What the running game holds. The graphics driver counts for itself, so nothing that we lost track of is missed.</summary>
/// <param name="Sounds">Unpacked recordings. A new one may be heard at any hour.</param>
/// <param name="Memory">In megabytes, of all our objects but those.</param>
public readonly record struct Holdings(int Textures, int Meshes, int Sounds, int Components, double Memory)
{
    private const int HighestName = 1 << 14;

    public static Holdings Count(Window window) => new(
        Count(glIsTexture), Count(glIsVertexArray), window.Sounds.Count,
        Scenes.Roots.Sum(static it => it.AllBelow<Component>(includeInactive: true).Count),
        (GC.GetTotalMemory(forceFullCollection: true) - window.Sounds.Bytes) / 1048576.0);

    /// <summary>
    /// Memory aside: that wavers. And a busy moment may have needed some more sound sources, which stay for the next one.
    /// </summary>
    public bool IsNoMoreThan(Holdings before) =>
        Textures <= before.Textures && Meshes <= before.Meshes && Components <= before.Components + 8;

    public override string ToString() =>
        $"{Textures} textures, {Meshes} meshes, {Sounds} sounds, {Components} components, {Memory:0.0} MB";

    /// <summary>The driver numbers its things from 1, and gives the numbers of deleted ones to new ones.</summary>
    private static int Count(Func<uint, byte> isThere) =>
        Enumerable.Range(1, HighestName).Count(name => isThere((uint)name) != 0);

    [DllImport("libGL.so.1")]
    private static extern byte glIsTexture(uint name);

    [DllImport("libGL.so.1")]
    private static extern byte glIsVertexArray(uint name);
}

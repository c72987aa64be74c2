using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Everything that never moves, in a few large pieces of geometry with its light in place. When lamps or walls come or go,
/// new light is computed beside the game; whatever has none yet is drawn as if it could move.
/// </summary>
internal sealed class Scenery : IDisposable
{
    /// <summary>An eleventh of the pixels.</summary>
    private const float Coarse = .3f;

    private readonly Shader solid = new("colored", "colored"), chequered = new("colored", "colored", "CHEQUERED");
    private readonly Shader ground = new("floor", "floor");
    private readonly Dictionary<MeshRenderer, Piece> pieces = [];
    private readonly Dictionary<FloorRenderer, Floor> floors = [];
    private readonly List<Block> blocks = [];
    private Task<Baked>? work;
    private int lightVersion;

    /// <summary>
    /// A new arena gets a coarse floor first, and the fine one while the game goes on. A slow machine would stand still for seconds,
    /// and the room doesn't wait for whoever falls silent. Walls have their light at once: nobody knows yet where the player will stand.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>Once a frame. A floor without any picture is worth waiting for.</summary>
    public void Update()
    {
        bool isMissingFloor = false, isIncomplete = false, isEmpty = true;
        for (int i = 0; i < Renderer.All.Count; i++)
            if (Renderer.All[i] is FloorRenderer floor)
            {
                isEmpty = false;
                isMissingFloor |= !floors.ContainsKey(floor);
            }
            else if (Renderer.All[i] is MeshRenderer { isStatic: true } mesh)
            {
                isEmpty = false;
                isIncomplete |= !pieces.ContainsKey(mesh);
            }

        if (isEmpty)
        {
            if (pieces.Count + floors.Count > 0) Clear();
            work = null;
            return;
        }
        bool isUrgent = IsHurried && isMissingFloor;
        if (isUrgent) Show(Prepare(Coarse)());
        if (isUrgent || work is null && (isMissingFloor || isIncomplete || lightVersion != Light.Version))
        {
            lightVersion = Light.Version;
            work = Task.Run(Prepare(detail: 1));
        }
        if (work is null || !work.IsCompleted && (isUrgent || !isMissingFloor)) return;
        Baked baked = work.Result;
        work = null;
        Show(baked);
    }

    /// <summary>Marks it to be drawn with the others. False when its light isn't ready.</summary>
    public bool TryShow(in Lens lens, MeshRenderer it)
    {
        if (!pieces.TryGetValue(it, out Piece? piece)) return false;
        if (lens.Sees(piece.Ball.Middle, piece.Ball.Radius)) piece.IsShown = true;
        return true;
    }

    /// <summary>Draws what was marked; neighbours in the geometry go together.</summary>
    public void Draw(in Lens lens)
    {
        solid.Use();
        solid["viewProjection"u8].Set(lens.ViewProjection);
        bool hasSeeThrough = false;
        foreach (Block block in blocks) hasSeeThrough |= Draw(block, isSeeThrough: false);
        if (hasSeeThrough)
        {
            chequered.Use();
            chequered["viewProjection"u8].Set(lens.ViewProjection);
            foreach (Block block in blocks) Draw(block, isSeeThrough: true);
        }
        foreach (Piece piece in pieces.Values) piece.IsShown = false;
    }

    /// <returns>Null when its light isn't ready.</returns>
    public Floor? DrawFloor(in Lens lens, FloorRenderer it)
    {
        if (!floors.TryGetValue(it, out Floor? floor)) return null;
        ground.Use();
        ground["viewProjection"u8].Set(lens.ViewProjection);
        ground["area"u8].Set(floor.Area);
        ground["picture"u8].Set(0, floor.Picture.Id);
        floor.Geometry.Draw();
        return floor;
    }

    public void Dispose()
    {
        Clear();
        solid.Dispose();
        chequered.Dispose();
        ground.Dispose();
    }

    private static bool Draw(Block block, bool isSeeThrough)
    {
        int start = 0, end = 0;
        bool hasOthers = false;
        foreach (Piece piece in block.Pieces)
        {
            if (!piece.IsShown) continue;
            if (piece.Renderer.isSeeThrough != isSeeThrough) hasOthers = true;
            else
            {
                if (piece.First != end)
                {
                    if (end > start) block.Geometry.Draw(start, end - start);
                    start = piece.First;
                }
                end = piece.First + piece.Renderer.mesh.Triangles.Length;
            }
        }
        if (end > start) block.Geometry.Draw(start, end - start);
        return hasOthers;
    }

    /// <summary>Hidden things get their light too, because they may appear at any time.</summary>
    private static Func<Baked> Prepare(float detail)
    {
        var bake = new LightBake();
        List<(MeshRenderer it, Matrix4x4 place)> meshes = [];
        foreach (MeshRenderer it in Scenes.FindAll<MeshRenderer>(includeInactive: true))
            if (it.isStatic) meshes.Add((it, it.transform.Matrix));
        List<(FloorRenderer it, FloorArea area)> areas = [];
        foreach (FloorRenderer it in Scenes.FindAll<FloorRenderer>()) areas.Add((it, new FloorArea(it, detail)));

        return () =>
        {
            var lit = new LitMesh[meshes.Count];
            Parallel.For(0, lit.Length, i =>
            {
                (MeshRenderer it, Matrix4x4 place) = meshes[i];
                lit[i] = new(it, Ball.Around<Vertex>(it.mesh.Vertices, place), bake.Paint(it.mesh, place));
            });
            return new(lit, [.. areas.Select(it => new LitFloor(it.it, it.area, bake.Paint(it.area, it.it.paint)))]);
        };
    }

    private void Show(Baked baked)
    {
        Clear();
        List<BrushCorner> corners = [];
        List<ushort> triangles = [];
        List<Piece> members = [];
        foreach (LitMesh it in baked.Meshes)
        {
            if (corners.Count + it.Corners.Length > ushort.MaxValue) Close();
            var piece = new Piece(it.Renderer, it.Ball, triangles.Count);
            pieces.Add(it.Renderer, piece);
            members.Add(piece);
            foreach (ushort index in it.Renderer.mesh.Triangles) triangles.Add((ushort)(index + corners.Count));
            corners.AddRange(it.Corners);
        }
        Close();
        foreach (LitFloor it in baked.Floors) floors.Add(it.Renderer, new(it.Renderer, it.Area, it.Pixels));

        void Close()
        {
            if (triangles.Count > 0)
                blocks.Add(new(new(CollectionsMarshal.AsSpan(corners), CollectionsMarshal.AsSpan(triangles)), members));
            (corners, triangles, members) = ([], [], []);
        }
    }

    private void Clear()
    {
        foreach (Block block in blocks) block.Geometry.Dispose();
        foreach (Floor floor in floors.Values) floor.Dispose();
        blocks.Clear();
        pieces.Clear();
        floors.Clear();
    }

    private sealed record Baked(LitMesh[] Meshes, LitFloor[] Floors);

    private sealed record LitMesh(MeshRenderer Renderer, Ball Ball, BrushCorner[] Corners);

    private sealed record LitFloor(FloorRenderer Renderer, FloorArea Area, uint[] Pixels);

    private sealed record Block(Geometry Geometry, List<Piece> Pieces);

    /// <summary>One thing within a block.</summary>
    private sealed record Piece(MeshRenderer Renderer, Ball Ball, int First)
    {
        public bool IsShown { get; set; }
    }
}

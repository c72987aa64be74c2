using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Everything that never moves, in a few large pieces of geometry with its light in place. When lamps or walls come or go,
/// new light is computed beside the game; whatever has none yet is drawn as if it could move.
/// </summary>
internal sealed class Scenery : IDisposable
{
    /// <summary>A sixteenth of the pixels.</summary>
    private const float Coarse = .25f;

    private readonly Shader solid = new("colored", "colored"), chequered = new("colored", "colored", "CHEQUERED");
    private readonly Shader ground = new("floor", "floor");
    private readonly Uniform solidView, chequeredView, groundView, groundArea, groundPicture;
    private readonly Dictionary<MeshRenderer, Piece> pieces = [];
    private readonly Dictionary<FloorRenderer, Floor> floors = [];
    private readonly List<Block> blocks = [];
    private Task<Dictionary<Spot, LitMesh>> things = Task.FromResult<Dictionary<Spot, LitMesh>>([]);
    private Task<Baked>? work;
    private int lightVersion;
    private bool isCoarse;

    public Scenery()
    {
        (solidView, chequeredView) = (solid["viewProjection"u8], chequered["viewProjection"u8]);
        (groundView, groundArea, groundPicture) = (ground["viewProjection"u8], ground["area"u8], ground["picture"u8]);
        Scenes.Loaded += OnSceneLoaded; // most of a new arena stands long before its first picture
    }

    /// <summary>
    /// A new arena gets a coarse floor first, and the fine one while the game goes on. A slow machine would stand still for seconds,
    /// and the room doesn't wait for whoever falls silent. Walls have their light at once: nobody knows yet where the player will stand.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>With more of them, the fine floor would come a little sooner, and a dozen frames too late.</summary>
    private static int SpareCores => Math.Max(1, GraphicsChip.IsThere ? Environment.ProcessorCount - 1 : Environment.ProcessorCount * 3 / 8);

    /// <summary>Once a frame. A floor without any picture is worth waiting for, unless it is hidden anyway.</summary>
    public void Update(bool isHidden)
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
        bool isUrgent = IsHurried && isMissingFloor && !isCoarse;
        if (isUrgent || work is null && (isMissingFloor || isIncomplete || isCoarse || lightVersion != Light.Version))
        {
            lightVersion = Light.Version;
            isCoarse = IsHurried && isMissingFloor;
            work = Bake(isCoarse ? Coarse : 1);
        }
        if (work is null || !work.IsCompleted && (isHidden || !isMissingFloor)) return;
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
        solidView.Set(lens.ViewProjection);
        bool hasSeeThrough = false;
        foreach (Block block in blocks) hasSeeThrough |= Draw(block, isSeeThrough: false);
        if (hasSeeThrough)
        {
            chequered.Use();
            chequeredView.Set(lens.ViewProjection);
            foreach (Block block in blocks) Draw(block, isSeeThrough: true);
        }
        foreach (Piece piece in pieces.Values) piece.IsShown = false;
    }

    /// <returns>Null when its light isn't ready.</returns>
    public Floor? DrawFloor(in Lens lens, FloorRenderer it)
    {
        if (!floors.TryGetValue(it, out Floor? floor)) return null;
        ground.Use();
        groundView.Set(lens.ViewProjection);
        groundArea.Set(floor.Area);
        groundPicture.Set(0, floor.Picture.ID);
        floor.Geometry.Draw();
        return floor;
    }

    public void Dispose()
    {
        Scenes.Loaded -= OnSceneLoaded;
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

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        if (mode == SceneLoadMode.Single) (work, isCoarse) = (null, false); // what was being lit is gone
        LightThings(new());
    }

    /// <summary>New light for everything, beside the game.</summary>
    private Task<Baked> Bake(float detail)
    {
        var bake = new LightBake { Cores = IsHurried && detail == 1 ? SpareCores : Environment.ProcessorCount };
        Task<Dictionary<Spot, LitMesh>> lit = LightThings(bake);
        List<(FloorRenderer it, FloorArea area)> areas = [];
        foreach (FloorRenderer it in Scenes.FindAll<FloorRenderer>()) areas.Add((it, new FloorArea(it, detail)));
        Task<LitFloor[]> floors = Task.Run(() => areas.Select(it => new LitFloor(it.it, it.area, bake.Paint(it.area, it.it.paint))).ToArray());
        return Task.Run(async () => new Baked(Join((await lit).Values), await floors));
    }

    /// <summary>
    /// Hidden things get their light too, because they may appear at any time. What stands in the same place with the same shape, to
    /// take turns, shares it. Whatever has nothing new around it keeps the light that it has.
    /// </summary>
    private Task<Dictionary<Spot, LitMesh>> LightThings(LightBake bake)
    {
        Task<Dictionary<Spot, LitMesh>> last = things;
        IGrouping<Spot, MeshRenderer>[] all =
        [
            .. Scenes.FindAll<MeshRenderer>(includeInactive: true).Where(static it => it.isStatic)
                .GroupBy(static it => new Spot(it.mesh, it.transform.Matrix)),
        ];
        return things = Task.Run(async () =>
        {
            Dictionary<Spot, LitMesh> before = await last;
            var lit = new LitMesh[all.Length];
            Parallel.For(0, lit.Length, i =>
            {
                (Mesh mesh, Matrix4x4 place) = all[i].Key;
                var ball = Ball.Around<Vertex>(mesh.Vertices, place);
                LightBake around = bake.Around(ball);
                bool isSame = before.TryGetValue(all[i].Key, out LitMesh? known) && known.Around.IsLike(around);
                lit[i] = new([.. all[i]], mesh.Triangles, ball, around, isSame ? known!.Corners : around.Paint(mesh, place));
            });
            return all.Zip(lit).ToDictionary(static it => it.First.Key, static it => it.Second);
        });
    }

    /// <summary>Few large pieces of geometry draw faster than many small ones.</summary>
    private static List<Pack> Join(IEnumerable<LitMesh> meshes)
    {
        List<Pack> packs = [];
        foreach (LitMesh it in meshes)
        {
            if (packs.Count == 0 || packs[^1].Corners.Count + it.Corners.Length > ushort.MaxValue)
                packs.Add(new(new(ushort.MaxValue), new(2 * ushort.MaxValue), []));
            Pack pack = packs[^1];
            foreach (MeshRenderer renderer in it.Renderers) pack.Pieces.Add(new(renderer, it.Ball, pack.Triangles.Count));
            foreach (ushort index in it.Triangles) pack.Triangles.Add((ushort)(index + pack.Corners.Count));
            pack.Corners.AddRange(it.Corners);
        }
        return packs;
    }

    private void Show(Baked baked)
    {
        Clear();
        foreach (Pack it in baked.Packs)
        {
            foreach (Piece piece in it.Pieces) pieces.Add(piece.Renderer, piece);
            blocks.Add(new(new(CollectionsMarshal.AsSpan(it.Corners), CollectionsMarshal.AsSpan(it.Triangles)), it.Pieces));
        }
        foreach (LitFloor it in baked.Floors) floors.Add(it.Renderer, new(it.Renderer, it.Area, it.Pixels));
    }

    private void Clear()
    {
        foreach (Block block in blocks) block.Geometry.Dispose();
        foreach (Floor floor in floors.Values) floor.Dispose();
        blocks.Clear();
        pieces.Clear();
        floors.Clear();
    }

    private sealed record Baked(List<Pack> Packs, LitFloor[] Floors);

    private readonly record struct Spot(Mesh Mesh, Matrix4x4 Place);

    private sealed record LitMesh(MeshRenderer[] Renderers, ushort[] Triangles, Ball Ball, LightBake Around, BrushCorner[] Corners);

    private sealed record Pack(List<BrushCorner> Corners, List<ushort> Triangles, List<Piece> Pieces);

    private sealed record LitFloor(FloorRenderer Renderer, FloorArea Area, uint[] Pixels);

    private sealed record Block(Geometry Geometry, List<Piece> Pieces);

    /// <summary>One thing within a block.</summary>
    private sealed record Piece(MeshRenderer Renderer, Ball Ball, int First)
    {
        public bool IsShown { get; set; }
    }
}

using SkiaSharp;

namespace Skirmora.Desktop;

/// <summary>A piece of a texture, in pixels.</summary>
internal readonly record struct Sprite(float X, float Y, float Width, float Height)
{
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);
}

/// <summary>
/// The one texture of the interface. Glyphs, icons, plates and portraits are painted when first needed, in white wherever
/// the colour comes with the quad, and packed in rows of similar height.
/// </summary>
internal sealed unsafe class Atlas : IDisposable
{
    private const int Gap = 2;
    private const float TallestFit = 1.35f;

    private readonly SKBitmap pixels;
    private readonly Texture texture;
    private readonly SKCanvas canvas;
    private readonly List<Row> rows = [];
    private int nextRow;

    public Atlas(int size)
    {
        Size = size;
        pixels = new(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        canvas = new(pixels);
        canvas.Clear(SKColors.Transparent);
        texture = new(size, size, (void*)pixels.GetPixels());
    }

    public int Size { get; }

    public int Texture => texture.ID;

    /// <summary>Something found no room. It is time for a new atlas, with only what is still in use.</summary>
    public bool IsFull { get; private set; }

    public Sprite Paint(int width, int height, Action<SKCanvas> paint)
    {
        if (FindRow(width + Gap, height + Gap) is not { } row)
        {
            IsFull = true;
            return default;
        }
        var place = new Sprite(row.Used, row.Top, width, height);
        row.Used += width + Gap;
        row.IsStale = true;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(place.X, place.Y, width, height));
        canvas.Translate(place.X, place.Y);
        paint(canvas);
        canvas.Restore();
        return place;
    }

    /// <summary>Hands new pictures to the graphics card.</summary>
    public void Upload()
    {
        foreach (Row row in rows)
        {
            if (!row.IsStale) continue;
            row.IsStale = false;
            texture.Change(row.Top, row.Height, (void*)pixels.GetAddress(0, row.Top));
        }
    }

    public void Dispose()
    {
        texture.Dispose();
        canvas.Dispose();
        pixels.Dispose();
    }

    private Row? FindRow(int width, int height)
    {
        int needed = (height + 3) / 4 * 4;
        if (Lowest(width, needed, needed * TallestFit + 4) is { } fitting) return fitting;
        if (nextRow + needed > Size) return Lowest(width, needed, Size);

        var row = new Row(nextRow, needed);
        nextRow += needed;
        rows.Add(row);
        return width <= Size ? row : null;
    }

    private Row? Lowest(int width, int shortest, float tallest)
    {
        Row? best = null;
        foreach (Row row in rows)
            if (row.Height >= shortest && row.Height <= tallest && row.Used + width <= Size && !(best?.Height <= row.Height))
                best = row;
        return best;
    }

    private sealed class Row(int top, int height)
    {
        public int Top => top;
        public int Height => height;
        public int Used;
        public bool IsStale;
    }
}

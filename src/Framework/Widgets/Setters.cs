namespace Quillmark.UISystem;

public static class RichTextExtensions
{
    public static void UpdateText(this Label label, string text) => label.Text = text;

    /// <summary>Without such a font file, the label keeps the one that it has.</summary>
    public static void UpdateFont(this Label label, string fontResourcePath)
    {
        if (Font.Find(fontResourcePath) is { } font) label.Font = font;
    }
}

/// <summary>Shows tags instead of obeying them. Any label can be used either way, so say which.</summary>
public static class PlainTextExtensions
{
    public static void UpdateText(Label label, string text) => (label.HasTags, label.Text) = (false, text);

    public static void UpdateFont(Label label, string fontResourcePath) => RichTextExtensions.UpdateFont(label, fontResourcePath);
}

public static class PlainImageExtensions
{
    /// <summary>The picture of that name, if it is among them.</summary>
    public static string? FindSprite(this IReadOnlyList<string> sprites, string target)
    {
        if (sprites.Contains(target)) return target;
        Log.Warning($"Sprite Not Found: {target}");
        return null;
    }

    /// <summary>Without such a picture, the image keeps the one that it has.</summary>
    public static void UpdateSprite(this Image image, string spriteResourcePath)
    {
        if (Sprites.Exists(spriteResourcePath)) image.Sprite = spriteResourcePath;
    }
}

/// <summary>For tools that concern no single widget. There are none yet.</summary>
public static class UITools;

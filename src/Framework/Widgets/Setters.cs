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

public static class PlainImageExtensions
{
    /// <summary>Without such a picture, the image keeps the one that it has.</summary>
    public static void UpdateSprite(this Image image, string spriteResourcePath)
    {
        if (Sprites.Exists(spriteResourcePath)) image.Sprite = spriteResourcePath;
    }
}

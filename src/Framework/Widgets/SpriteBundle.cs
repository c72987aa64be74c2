namespace Quillmark.SpriteTools;

/// <summary>Pictures that belong together, for running texts.</summary>
public sealed class SpriteBundle : Asset
{
    public string[] sprites = [];

    public bool CanUpdateBundle => sprites.Length > 0;

    /// <summary>Texts draw the pictures themselves, so there is nothing to prepare.</summary>
    public void UpdateBundle() { }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

public enum CharacterImageCategory { Icon, Head, Bust, Portrait, Torso, Fullshot }

public enum CurrencyImageCategory { Icon, Header }

/// <summary>Pictures and marks that follow a record.</summary>
public static class RecordPictures
{
    public static GameObject CharacterImage(Bound<CharacterInstance> it, CharacterImageCategory category, float size) =>
        Image(category switch
        {
            CharacterImageCategory.Head => it.To(who => who.Data.decoration.headSprite),
            CharacterImageCategory.Bust => Bust(it),
            CharacterImageCategory.Fullshot => it.To(who => who.Data.decoration.fullshotSprite),
            _ => it.To(who => who.Data.decoration.torsoSprite),
        }, size);

    /// <summary>Whoever isn't there yet has a picture of his own.</summary>
    public static Binding<string?> Bust(Bound<CharacterInstance> it) =>
        it.To(who => who.IsUnlocked ? who.Data.decoration.bustSpriteAvailable : who.Data.decoration.bustSpriteUnavailable);

    public static GameObject CurrencyImage(Bound<CurrencyInstance> it, CurrencyImageCategory category, float size) => Image(
        category == CurrencyImageCategory.Header
            ? it.To(own => own.Data.decoration.headerSprite) : it.To(own => own.Data.decoration.iconSprite), size);

    public static GameObject CharacterImageOnAvailable(
        Bound<CharacterInstance> it, string spriteOnAvailable, string spriteOnUnavailable, float size) =>
        Image(it.To(who => who.IsUnlocked ? spriteOnAvailable : spriteOnUnavailable), size);

    public static GameObject CharacterImageOnPromotable(
        Bound<CharacterInstance> it, string spriteOnPromotable, string spriteOnNotPromotable, float size) =>
        Image(it.To(who => who.IsLevelUpAvailable ? spriteOnPromotable : spriteOnNotPromotable), size);

    /// <summary>A locked character's picture is grey.</summary>
    public static GameObject CharacterImageDesaturator(this GameObject image, Bound<CharacterInstance> it, Color? disabledColor = null)
    {
        var picture = image.Need<Image>();
        Color enabled = picture.Color.Top;
        float grey = (enabled.R + enabled.G + enabled.B) * .33f;
        Color disabled = disabledColor ?? new(grey, grey, grey, enabled.A);
        image.Add(new Follower<bool>(it.To(who => who.IsUnlocked), isUnlocked => picture.Color = isUnlocked ? enabled : disabled));
        return image;
    }

    /// <summary>Seen as long as there is a higher level.</summary>
    public static GameObject CharacterPromotableOverlay(Bound<CharacterInstance> it, GameObject part) =>
        While(it.To(who => !who.IsMaximumLevel), part);

    /// <summary>Seen while somebody is locked.</summary>
    public static GameObject CharacterUnlockOverlay(Bound<CharacterInstance> it, GameObject part) =>
        While(it.To(who => !who.IsUnlocked), part);

    /// <summary>Names of things, each with a sentence about it.</summary>
    public static GameObject Explanation(params ReadOnlySpan<(string name, string words)> things)
    {
        GameObject it = Tooltip().Spaced(2).Padded(12);
        foreach ((string name, string words) in things)
        {
            Text(name).In(Theme.Bold(15)).SetParent(it, keepPlace: false);
            Text(words).In(Theme.Regular(14, Theme.Muted)).SetParent(it, keepPlace: false);
        }
        return it;
    }

    /// <summary>What it is good for.</summary>
    public static GameObject CurrencyTooltip(CurrencyData money) => Tooltip(
        Text(money.decoration.nameKey).In(Theme.Bold(15, money.decoration.ColorContext.enabled.face.rgba)),
        Text(money.decoration.tooltipKey).In(Theme.Regular(14))).Spaced(2).Padded(12);
}

using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What the buttons and windows of talents and skills are put together from. Each part tells one thing.</summary>
public static class TalentWidgets
{
    public static GameObject TalentButtonFrame(Bound<TalentInstance> it, float size) => Image(it.To(talent =>
        talent.IsUnlocked ? talent.Data.category.buttonFrameSpriteOnEnabled : talent.Data.category.buttonFrameSpriteOnDisabled), size);

    public static GameObject TalentButtonIcon(Bound<TalentInstance> it, float size) =>
        Image(it.To(talent => talent.Data.decoration.buttonIconSprite), size);

    /// <summary>Marks a talent that has a next level.</summary>
    public static GameObject TalentButtonFrameOnPromotable(
        Bound<TalentInstance> it, string? spriteOnPromotable, string? spriteOnNotPromotable, float size) =>
        Image(it.To(talent => talent.IsLevelUpAvailable ? spriteOnPromotable : spriteOnNotPromotable), size);

    public static GameObject TalentUnlockOverlay(Bound<TalentInstance> it, GameObject part) =>
        While(it.To(talent => !talent.IsUnlocked), part);

    public static GameObject TalentMaxLevelOverlay(Bound<TalentInstance> it, GameObject part) =>
        While(it.To(talent => talent.IsMaximumLevel), part);

    /// <param name="validOnAny">One of the states is enough.</param>
    public static GameObject TalentPromotableOverlay(
        Bound<TalentInstance> it, GameObject part, TalentState[] validations, bool validOnAny = true) =>
        While(it.To(talent => TalentStateExtensions.Validate(talent, validations, validOnAny)), part);

    /// <summary>How many steps it has gone up, of how many.</summary>
    public static GameObject TalentLevelCounter(Bound<TalentInstance> it) =>
        Counters.ValueCounter(TalentSettings.I.templateForTalentLevel, it.To(talent => talent.Level), it.To(talent => talent.LevelLimit));

    /// <summary>What the next step costs, in the money that pays it. After the last one there is none.</summary>
    public static GameObject TalentPromotionPriceCounter(Bound<TalentInstance> it, Color color) =>
        When(it.To(talent => (talent.IsUnlocked, talent.IsMaximumLevel)),
        now => now.IsMaximumLevel || it.Record is not { } talent ? Layers()
            : now.IsUnlocked
                ? Parts.Price(
                    it.To(of => of.LevelUpChargeAmount), talent.LevelUpChargeCurrency!, it.To(of => of.IsLevelUpPurchasable), color)
                : Parts.Price(
                    it.To(of => of.UnlockChargeAmount), talent.UnlockChargeCurrency!,
                    it.To(of => of.UnlockChargeCurrency!.CanPay(of.UnlockChargeAmount)), color));

    /// <param name="key">For a talent without a name.</param>
    public static GameObject TalentNameLabel(Bound<TalentInstance> it, string key = "") =>
        Localized(it.To(talent => talent.Data.decoration.nameKey is { Length: > 0 } own ? own : key));

    public static GameObject TalentTooltipLabel(Bound<TalentInstance> it, string key = "") =>
        Localized(it.To(talent => talent.Data.decoration.tooltipKey is { Length: > 0 } own ? own : key));

    public static GameObject SkillButtonFrame(Bound<SkillInstance> it, float size) =>
        Image(it.To(skill => skill.Data.category.buttonFrameSprite), size);

    public static GameObject SkillButtonIcon(Bound<SkillInstance> it, float size) =>
        Image(it.To(skill => skill.Data.decoration.buttonIconSprite), size);

    public static GameObject SkillNameLabel(Bound<SkillInstance> it, string key = "") =>
        Localized(it.To(skill => skill.Data.decoration.nameKey is { Length: > 0 } own ? own : key));

    public static GameObject SkillTooltipLabel(Bound<SkillInstance> it, string key = "") =>
        Localized(it.To(skill => skill.Data.decoration.tooltipKey is { Length: > 0 } own ? own : key));
}

namespace Skirmora.Content;

/// <summary>All skills and talents there are.</summary>
/// <remarks>They come up while their characters are filled, so this has to be opened last.</remarks>
public static class SkillLists
{
    public static readonly SkillSettings Skills = Define<SkillSettings>(it =>
    {
        it.Database = [.. Assets.All.OfType<SkillData>()];
        (it.categoryForMove, it.categoryForAttack) = (SkillPlaces.Move, SkillPlaces.Attack);
        it.categoryForPurchasedSkill = SkillPlaces.Bought;
        (it.skillWindowPrefab, it.animatorControl) = (SkillWindow.Window, AimAreas.Fade);
        (it.categoryForCharacterActiveSkill, it.categoryForCharacterPassiveSkill) = (SkillPlaces.Own, SkillPlaces.OwnPassive);
        (it.categoryForRaceActiveSkill, it.categoryForRacePassiveSkill) = (SkillPlaces.OfRace, SkillPlaces.PassiveOfRace);
    });

    public static readonly TalentSettings Talents = Define<TalentSettings>(it =>
    {
        it.Database = [.. Assets.All.OfType<TalentData>()];
        (it.currencyForUnlock, it.currencyForPromotion) = (Money.Vials, Money.Brains);
        (it.templateForTalentLevel, it.talentWindowPrefab) = (Numbers.TalentLevel, TalentWindow.Window);
    });
}

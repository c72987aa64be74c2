using System.Reflection;
using Skirmora.Content;

namespace Skirmora.Tests.Content;

// Characters, and what they can do.
public static partial class ContentRules
{
    private static IEnumerable<string> CheckCharacter(CharacterData it)
    {
        if (new[] { it.POW, it.HP, it.DEX, it.SPD, it.experience }.Min() <= 0) yield return $"{it.Name} lacks a stat";
        if (it.skills.DistinctBy(skill => skill.category).Count() < it.skills.Count) yield return $"{it.Name} has two skills for one place";
        if (!it.isCreep && !it.isUnlocked && !Shop.Invitations.ContainsKey(it))
            yield return $"Nobody can invite {it.Name}: the shop has no price";
        if (CharacterSettings.I.Count(other => other.enumFlag == it.enumFlag) != 1)
            yield return $"{it.enumFlag} is more than one character";

        CharacterRenderingData look = it.rendering;
        if (look is { walkSpeedFactor: 0 } or { runSpeedFactor: 0 } or { attackSpeedFactor: 0 } or { skillSpeedFactor: 0 })
            yield return $"{it.Name} would stand still";

        foreach (SkillData skill in it.skills)
        {
            // A clip calls a skill by what it is, and the first name that holds the word answers.
            string word = skill is { category: var place } && place == SkillPlaces.Attack ? "Attack" : KindOf(skill);
            if (skill is SkillActiveData && it.skills.Find(other => other.Name.Contains(word)) != skill && HasClip(skill))
                yield return $"The clips of {it.Name} would call another skill than {skill.Name}";

            if (HostOf(skill) is { } host && it.skills.FindIndex(host.IsInstanceOfType) is var at
                && (at < 0 || at > it.skills.IndexOf(skill)))
                yield return $"{skill.Name} builds on a skill that {it.Name} doesn't have before it";
        }
    }

    private static bool HasClip(SkillData it) => Overrides(it, "Clip");

    private static bool Overrides(SkillData it, string member) => it.ToScript() is SkillActive skill
        && skill.GetType().GetMember(member, BindingFlags.Instance | BindingFlags.NonPublic)[0].DeclaringType != typeof(SkillActive);

    private static Type? HostOf(SkillData it) => it switch
    {
        PassiveVileFingerSkillData or PassiveStickyCleaverSkillData or PassiveComboSkillData or PassiveStunComboSkillData
            or PassiveDashAttackSkillData =>
            typeof(ActiveAttackMeleeSkillData),
        PassiveAnesthesiaSkillData => typeof(ActiveAttackShellSkillData),
        PassiveChargeHitSkillData => typeof(ActiveAttackRangeExplosiveSkillData),
        PassiveSilenceRoarSkillData => typeof(ActiveRoarSkillData),
        _ => null,
    };

    /// <summary>"Dash" for an ActiveDashSkillData.</summary>
    private static string KindOf(SkillData it) =>
        it.GetType().Name.Replace("SkillData", "").Replace("Active", "").Replace("Passive", "").Replace("Joystick", "");

    private static IEnumerable<string> CheckSkill(SkillData it)
    {
        // Bots try whatever stands in these two places.
        bool isForBots = it.category == SkillPlaces.Attack || it.category == SkillPlaces.Own;
        if (isForBots && !Overrides(it, "OnActivateOverride")) yield return $"No bot could use {it.Name}";
        if (it.disposeOnStackEmpty && HasClip(it)) yield return $"{it.Name} would be gone before it has done anything";

        if (it is SkillActiveData && it.input is null) yield return $"No button uses {it.Name}";
        if (it.stackDefault > it.stackLimit) yield return $"{it.Name} begins with more than it can hold";
        if (it.category == SkillPlaces.Own && it is SkillActiveData { activationProbability: <= 0 })
            yield return $"Bots never use {it.Name}";
    }

    private static IEnumerable<string> CheckTalent(TalentData it)
    {
        if (it.promotionTable.Length == 0 || it.values.Length < it.promotionTable.Length)
            yield return $"{it.Name} has levels without a value";
        if (SkillSettings.I.Count(skill => skill.talents.Contains(it)) != 1 || it.skillRequirement is not { } skill)
        {
            yield return $"{it.Name} has to belong to one skill";
            yield break;
        }
        foreach (TalentRequirementData before in it.talentRequirements)
            if (before.level < 1 || before.level >= before.talent.promotionTable.Length || before.talent.skillRequirement != skill)
                yield return $"{it.Name} needs {before.talent.Name} {before.level}, which makes no sense";

        Type meant = it.ToScript().GetType().BaseType!.GenericTypeArguments[0];
        if (!meant.IsInstanceOfType(skill.ToScript())) yield return $"{it.Name} doesn't work on {skill.Name}";
        if (RechargedBy(it, skill) is { isRechargeDexRelated: true } magazine)
            yield return $"{it.Name} does nothing: {magazine.Name} recharges by dexterity alone";

        if (it is CharmTalentData { charm: var own }
            && SkillSettings.I.Any(other => other.category == SkillPlaces.Bought && CharmOf(other) == own))
            yield return $"{it.Name} takes the place of what its player has paid for: {own.Name}";

        string? number = ChangedNumber(it);
        if (number is not null && CharmOf(skill)?.ToInfo().ToDictionary().ContainsKey(number) != true)
            yield return $"{it.Name} changes {number}, which the charm of {skill.Name} doesn't have";
    }

    private static SkillData? RechargedBy(TalentData it, SkillData skill) => it switch
    {
        AbstractDecreaseCooltimeTalentData => skill,
        AnesthesiaReduceRechargeDurationTalentData => Cast.Playable.First(who => who.skills.Contains(skill))
            .skills.Find(other => other.category == SkillPlaces.Attack),
        _ => null,
    };

    /// <summary>What the talent looks for among the numbers of its skill's charm.</summary>
    private static string? ChangedNumber(TalentData it) => it switch
    {
        AnesthesiaIncreaseSlowEffectTalentData or ChargeIncreaseSlowEffectTalentData or SlamIncreaseSlowEffectTalentData
            or StickyCleaverIncreaseSlowEffectTalentData or ComboIncreaseAttackSpeedEffectTalentData
            or EnduranceIncreaseRegenEffectTalentData or VaccineIncreaseShieldEffectTalentData => "f",
        ComboIncreaseExtraAttackSpeedEffectTalentData => "msef",
        AnesthesiaIncreaseSlowStackTalentData or VileFingerAddStackOptTalentData => "stk",
        VileFingerIncreaseDamageTalentData => "dmg.f",
        ChargeIncreaseStunDurationTalentData or SlamIncreaseStunDurationTalentData or FullSwingIncreaseStunDurationTalentData
            or StickyCleaverIncreaseSlowDurationTalentData or SilenceRoarIncreaseDurationTalentData => "drt",
        _ => null,
    };

    private static CharmData? CharmOf(SkillData it) => it.GetType().GetField("charm")?.GetValue(it) as CharmData;

    private static IEnumerable<string> CheckCharm(CharmData it)
    {
        if (it.duration == 0 || it.IsDamaging && it.duration < 0) yield return $"{it.Name} needs a time";
        if (it.category == CharmSettings.I.categoryForNegativeCharm && !it.category.Name.Contains("Negative"))
            yield return "The category of bad charms has to be called Negative, or nobody can cure them";
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>One talent: what it does now, what the next step brings, and what that costs.</summary>
public static class TalentWindow
{
    public static readonly Template Window = new("Talent", () =>
    {
        var it = new Bound<TalentInstance>();
        return Kit.Window(new UITalentWindow { talent = it }, it, When(it.To(talent => talent.Data), _ => it.Record is { } talent ? Page(it, talent) : Layers()));
    });

    private static GameObject Page(Bound<TalentInstance> it, TalentInstance talent) => Row(
        Layers(
            new Plate { Color = new(Color.Hex("3E321F"), Color.Hex("1B1A1C")), Cut = 10, IsPointerTarget = false },
            SoundRings(.5f, .5f, 150, Theme.Amber.WithAlpha(.3f)),
            Talent(talent.Data.decoration.buttonIconSprite!, TalentTree.StageOf(it), it.To(now => now.LevelPlusOne),
                talent.LevelLimitPlusOne, "").At(Anchors.Middle).Larger(2)).Sized(212, 290),
        Column(
            Localized(talent.Data.decoration.nameKey).In(Theme.Name),
            talent.SkillRequirement is { } skill
                ? Row(Icon(skill.Data.decoration.buttonIconSprite!, 18).In(Theme.Muted), Text(skill.Data.decoration.nameKey).In(Theme.Regular(14, Theme.Muted))).Spaced(6)
                : Layers(),
            Localized(talent.Data.decoration.tooltipKey).In(Theme.Running).Sized(400, 0),
            Steps(it, talent),
            Row(
                Button(ButtonStyle.Secondary, Actions.Close, Text("Window.Close").In(Theme.Bold(17)), Key(MenuActions.Back)).OnBack(Actions.Close).Sized(140, 54),
                When(it.To(now => (now.IsUnlocked, now.IsMaximumLevel)), _ => NextStep(it)).Grow()).Spaced(12)).Spaced(12).Sized(414, 0)).Spaced(24);

    /// <summary>A column for each step: what is reached, what comes next, and what is still to come.</summary>
    private static GameObject Steps(Bound<TalentInstance> it, TalentInstance talent) => Column(
        new Plate { Color = Theme.Inset, Cut = 8, Border = Theme.Line, IsPointerTarget = false },
        Row(
            Text(talent.Data.LocalizationKey_StatName).In(Theme.Regular(14, Theme.Muted)).Grow(),
            Text("Talents.Level", it.To(now => now.IsUnlocked ? now.LevelPlusOne : 0), talent.LevelLimitPlusOne).In(Theme.Bold(14, Theme.Amber))),
        Row([.. Enumerable.Range(0, talent.LevelLimitPlusOne).Select(level => Step(it, talent, level).Grow())]).Spaced(5)).Padded(13).Spaced(5);

    private static GameObject Step(Bound<TalentInstance> it, TalentInstance talent, int level)
    {
        GameObject value = Text(talent.Data.LocalizationKey_StatValueFormat, (Binding<float>)talent.Data.GetStatValue(level)).In(Theme.Bold(15)).Aligned(.5f);
        GameObject bar = Fill(Theme.Ink).Sized(0, 9);
        Label words = value.Need<Label>();
        Plate face = bar.Need<Plate>();
        return Column(value, bar, new Follower<int>(it.To(now => now.IsUnlocked ? now.Level : -1), reached =>
        {
            words.Color = level <= reached ? Theme.Text : level == reached + 1 ? Theme.Gain : Theme.Disabled;
            face.Color = level <= reached ? Theme.AmberFace : level == reached + 1 ? Theme.Amber.WithAlpha(.4f) : Theme.Ink;
        })).Spaced(4);
    }

    /// <summary>The price is that of the step, in the currency that pays it. At the highest level there is none.</summary>
    private static GameObject NextStep(Bound<TalentInstance> it)
    {
        if (it.Record is not { IsMaximumLevel: false } talent) return Text("Talents.Highest").In(Theme.Bold(17, Theme.Gold));
        return talent.IsUnlocked
            ? Pay(Actions.LevelUpTalent, Text("Talents.Raise", it.To(now => now.LevelNextPlusOne)),
                it.To(now => now.LevelUpChargeAmount), talent.LevelUpChargeCurrency!, it.To(now => now.IsLevelUpPurchasable))
            : Pay(Actions.UnlockTalent, Text("Talents.Unlock"),
                it.To(now => now.UnlockChargeAmount), talent.UnlockChargeCurrency!, it.To(now => now.IsUnlockPurchasable));
    }

    private static GameObject Pay(MenuAction action, GameObject what, Binding<int> price, CurrencyInstance wallet, Binding<bool> canPay) => Button(
        ButtonStyle.Primary, action, what.In(Theme.Bold(17)).Grow(), Parts.Price(price, wallet, canPay, Theme.Ink)).OnlyIf(canPay).First().Grow().Sized(0, 54);

    private static GameObject Larger(this GameObject it, float scale)
    {
        it.Need<Area>().Scale = new(scale);
        return it;
    }
}

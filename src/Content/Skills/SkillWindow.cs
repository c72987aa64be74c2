using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>One skill: what it does, how often, and which key it has.</summary>
public static class SkillWindow
{
    public static readonly Template Window = new("Skill", () =>
    {
        var it = new Bound<SkillInstance>();
        var who = new Bound<CharacterInstance>();
        return Kit.Window(
            new UISkillWindow { skill = it, character = who }, it, who,
            Row(
                IconPlate(it.To(skill => skill.Data.decoration.buttonIconSprite), 76, 54),
                Column(
                    Localized(it.To(skill => skill.Data.decoration.nameKey)).In(Theme.Title),
                    When(it.To(skill => skill.Data.input), KeyFor)).Spaced(6)).Spaced(16),
            Localized(it.To(skill => skill.Data.decoration.tooltipKey)).In(Theme.Running).Sized(360, 0),
            While(it.To(skill => skill.Data.cooltimeRequired > 0),
                Text("Skill.Cooltime", who.To(user => it.Record!.CooltimeOf(user))).In(Theme.Note)),
            Row(
                Button("Lobby.Talents", Actions.OpenTalentsOfSkill, icon: "family-tree").Grow(),
                Button("Window.Close", Actions.Close, ButtonStyle.Primary).First().OnBack(Actions.Close).Grow()).Spaced(12));
    });

    /// <summary>Passive skills have none.</summary>
    private static GameObject KeyFor(SkillInputData? input) => input is { IsActionType: true }
        ? KeyHint(input.action_actionName, "Skill.Key")
        : Text("Skill.Passive").In(Theme.Note);
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>All about one character, for those who want to know more than the roster tells.</summary>
public static class CharacterWindow
{
    private const string NewLevel = "NewLevel";

    private static readonly AnimatedValue<Area, Vector2> scale = new(static (it, value) => it.Scale = value);

    private static readonly AnimatorController levelMoves = Define<AnimatorController>("LevelMoves", it =>
    {
        AnimatorState rest = it.State("Idle");
        it.State(NewLevel, new AnimatorClip(.3f).Animate(scale, Ease.Back, (0, new(1.5f)), (.3f, Vector2.One))).Then(rest);
    });

    public static readonly Template Window = new("Character", () =>
    {
        var it = new Bound<CharacterInstance>(DataHub.Account.ActiveCharacter);
        var celebration = new Animator { Controller = levelMoves, IsUnscaled = true };
        GameObject level = Counters.CharacterLevelCounter(it).In(Theme.Name).Pivoted(0, .5f);
        level.Add(celebration);
        return Screen(
            new UICharacterWindow { character = it, sequenceOnLevelUp = [new(0, NewLevel, celebration)] }, it,
            Backdrop(Backdrops.Street, .5f),
            Parts.Bar("Character.Title", Actions.GoBack),
            Stage(190).At(Anchors.Bottom, -320, 12),
            When(it.To(who => who.Data), who => Parts.Figure(who!, 2.05f, yaw: 20).Sized(520, 590)).At(Anchors.Bottom, -320, 24),
            Panel(
                Row(CharacterPage.Head(it).Grow(), CharacterPage.Stats(it).Sized(260, 0)).Spaced(24),
                Divider(),
                Scroll(Column(new UICharacterSkillPreviewPivot())),
                Divider(),
                Row(new Plate { Color = Color.Clear }, Text("Lobby.Talents").In(Theme.Bold(15)).Grow(),
                    Row(new UICharacterTalentPreviewPivot()), Icon("next", 16).In(Theme.Muted))
                    .Spaced(12).Does(Actions.OpenTechtree),
                Row(level.Grow(), CharacterPage.NextStep(it).Sized(300, 54)))
                .Spaced(14).At(Anchors.TopRight, 24, 84).Sized(624, 612));
    });
}

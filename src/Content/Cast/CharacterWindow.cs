using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>All about one character, for those who want to know more than the roster tells.</summary>
public static class CharacterWindow
{
    private const string NewLevel = "NewLevel";
    private const float PageWidth = 624;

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
            Figure(it),
            Panel(
                Row(CharacterPage.Head(it).Grow(), CharacterPage.Stats(it).Sized(260, 0)).Spaced(24),
                Divider(),
                Scroll(Column(new UICharacterSkillPreviewPivot())),
                Divider(),
                Row(new Plate { Color = Color.Clear }, Text("Lobby.Talents").In(Theme.Bold(15)).Grow(),
                    Row(new UICharacterTalentPreviewPivot()), Icon("next", 16).In(Theme.Muted))
                    .Spaced(12).Does(Actions.OpenTechtree),
                Row(Column(level, CharacterPage.Points(it)).Spaced(-4).Grow(), CharacterPage.NextStep(it).Sized(300, 54)))
                .Spaced(14).At(Anchors.TopRight, 24, 84).Sized(PageWidth, 612));
    });

    /// <summary>In the room beside the page, and no larger than that.</summary>
    private static GameObject Figure(Bound<CharacterInstance> it)
    {
        const float Page = PageWidth + 24, Width = 520;
        GameObject figure = Layers(
            Stage(190).At(Anchors.Bottom),
            When(it.To(who => who.Data), who => Parts.Figure(who!, 2.05f, yaw: 20, own: who!.decoration.modelPreviewPrefab)
                .Sized(Width, 590)).At(Anchors.Bottom, 0, 12))
                .Fill(new(0, 84, Page, 12));
        figure.Add(new Follower<float>(
            Binding.Watch(static () => Math.Min(1, (Engine.Screen.Canvas.X - Page) / Width)), size =>
                figure.Need<Area>().Scale = new(size)));
        return Layers(figure).Fill(); // which moves by itself when it comes
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>All about one character, for those who want to know more than the roster tells.</summary>
public static class CharacterWindow
{
    private const float PageWidth = 624;

    public static readonly Template Window = new("Character", () =>
    {
        var it = new Bound<CharacterInstance>(DataHub.Account.ActiveCharacter);
        GameObject level = LevelLabel.Create(it, Theme.Name);
        return Screen(
            new UICharacterWindow { character = it, sequenceOnLevelUp = [new(0, LevelLabel.Joy, level.Need<Animator>())] }, it,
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
                .Spaced(8).At(Anchors.TopRight, 24, 84).Sized(PageWidth, 612));
    });

    /// <summary>In the room beside the page, and no larger than that.</summary>
    private static GameObject Figure(Bound<CharacterInstance> it)
    {
        const float Page = PageWidth + 24, Width = 520;
        GameObject figure = Layers(
            Stage(190).At(Anchors.Bottom),
            When(it.To(who => who.Data), who => Parts.Figure(who!, new(Width, 590), 2.05f, yaw: 20, own: who!.decoration.modelPreviewPrefab))
                .At(Anchors.Bottom, 0, 12))
                .Fill(new(0, 84, Page, 12));
        figure.Add(new Follower<float>(
            Binding.Watch(static () => Math.Min(1, (Engine.Screen.Canvas.X - Page) / Width)), size =>
                figure.Need<Area>().Scale = new(size)));
        return Layers(figure).Fill(); // which moves by itself when it comes
    }
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>One street, and two ways to see it.</summary>
public static class Title
{
    public static IEnumerable<GameObject> Build() =>
    [
        Screen(
            new UITitleWindow(), new GameMusicPlayer { context = GameMusicContext.Title },
            new Plate { Color = Color.Clear }, // fingers may press anywhere
            Backdrop(Backdrops.Title), WordMark(),
            Button(
                ButtonStyle.Primary, Actions.EnterLobby,
                KeyText("Title.AnyKey", forFingers: "Title.Tap", onPad: "Title.AnyButton").In(Theme.Bold(17)))
                .First().Breathes().Sized(300, 52).At(Anchors.Bottom, 0, 64),
            Plain($"v{Application.Version} {Application.Build}").In(Theme.Note.Outlined).At(Anchors.BottomRight, 24, 14),
            Button("Language.Name", Actions.NextLanguage, icon: "world").Sized(0, 48).At(Anchors.BottomLeft, 24, 24)),
    ];
}

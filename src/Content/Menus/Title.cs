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
            Backdrop(Backdrops.Title), WordMark(),
            Button("Title.AnyKey", Actions.EnterLobby, ButtonStyle.Primary).First().Breathes().Sized(300, 52).At(Anchors.Bottom, 0, 64),
            Plain($"v{Application.Version} {Application.Build}").In(Theme.Note).At(Anchors.BottomLeft, 24, 14),
            Button("Language.Name", Actions.NextLanguage, icon: "world").Sized(0, 44).At(Anchors.BottomRight, 24, 24)),
    ];
}

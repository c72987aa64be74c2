using Skirmora.Content.Interface;
using Skirmora.Content.Models;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery.Interface;

/// <summary>Where a session begins, and how a match ends.</summary>
public static class TitleSample
{
    public static readonly Template[] Templates =
    [
        new("ui-title", () => new(
            new Canvas { IsWindow = true }, Backdrop(Backdrops.Title), WordMark(),
            Button("Title.AnyKey", null, ButtonStyle.Primary).Sized(300, 52).At(Anchors.Bottom, 0, 64))),
        new("ui-result", () => new(
            new Canvas { IsWindow = true }, Backdrop(Backdrops.Fallen(Figures.Pip)),
            Plain("GAME OVER").In(Theme.Headline).In(new Gradient(Color.Hex("FFB3A8"), Theme.Danger)).At(Anchors.Top, 0, 22))),
    ];
}

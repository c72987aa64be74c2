using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery.Interface;

/// <summary>Everything that lies over a match in full swing.</summary>
public static class MatchSample
{
    public static readonly Template Template = new("ui-match-hud", () => new(
        new Canvas(),
        Stick(new TouchStick(), 156, Color.White).At(Anchors.BottomLeft, 50, 62)));
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What developers and testers see more than players. It speaks English only.</summary>
public static class Testers
{
    /// <summary>Who fights, and how much money lies about.</summary>
    public static readonly Template Counts = new("Counts", () => new(
        new Canvas { Order = 800 }, new GUI_Manager(),
        Column(
            Line(label => new UIIngameCharacterCount { counter = label, race = Race.Human }),
            Line(label => new UIIngameCharacterCount { counter = label, race = Race.Zombie }),
            Line(label => new UIIngameItemBundleCount { counter = label, item = Items.Coin })).Spaced(0).At(Anchors.BottomLeft, 8, 4)));

    private static GameObject Line(Func<Label, Component> writer)
    {
        var label = new Label { HasTags = false };
        return new GameObject(new Area(), label, writer(label)).In(Theme.Regular(12).Outlined);
    }
}

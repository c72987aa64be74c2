using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What hangs over the players' heads.</summary>
public static class Plates
{
    private const int MostCharms = 4;

    public static readonly Template Other = new("Plate", () =>
    {
        var it = new UICharacterHud();
        return Layers(
            it,
            When(Binding.Watch(() => it.Race), race => race is null ? Layers() : Overhead(
                Binding.Watch(() => it.Nickname)!, LevelOf(it), Binding.Watch(() => it.HealthNormal), race).At(Anchors.TopLeft)),
            Crown(it).At(Anchors.TopLeft, 0, -58)).At(Anchors.TopLeft);
    });

    /// <summary>The player's own also tells what is loaded, what has befallen the character, and what a fight does to its score.</summary>
    public static GameObject Own(UICharacterHud it)
    {
        GameObject magazine = When(
            Binding.Watch(() => it.MagazineSize), size => Magazine(Binding.Watch(() => it.Loaded), size));
        GameObject charms = Row([.. Enumerable.Range(0, MostCharms).Select(i => Charm(it, i))]).Spaced(4);
        return Layers(
            it,
            OwnOverhead(
                Binding.Watch(() => it.Nickname)!, LevelOf(it), Binding.Watch(() => it.HealthNormal),
                Binding.Watch(() => it.Health).As(health => health > 0 ? $"{health}" : "")!, magazine, charms).At(Anchors.TopLeft),
            Crown(it).At(Anchors.TopLeft, -36, -44),
            While(Binding.Watch(() => it.ShowScore && it.score.IsNews), Row(
                Icon("rank-3", 18).In(Theme.Gold),
                Text(Binding.Watch(() => it.score.Shown).As(now => $"{now}")!).In(Theme.Bold(15, Theme.Gold).Outlined),
                Text(Binding.Watch(() => it.score.Change).As(change => $"{change:+#;-#}")!).In(Theme.Bold(13).Outlined)).Spaced(4))
                .At(Anchors.TopLeft, 54, -26)).At(Anchors.TopLeft);
    }

    private static Binding<string?> LevelOf(UICharacterHud it) => Binding.Watch(() => it.Level).As(level => $"{level}")!;

    private static GameObject Crown(UICharacterHud it) => While(Binding.Watch(() => it.IsLeader), Icon("queen-crown", 24).In(Theme.Gold)).Pivoted(.5f, .5f);

    private static GameObject Charm(UICharacterHud it, int index) => When(Binding.Watch(() => it.Charm(index)), charm =>
    {
        if (charm is null) return Layers();
        CharmDecorationData look = charm.Data.decoration;
        return StatusEffect(
            look.iconSprite!, look.iconColor, Binding.Watch(() => charm.Lifetime.Normal),
            Text(Binding.Watch(() => charm.Stack.Count).As(count => count > 1 ? $"{count}" : "")!)
                .In(Theme.Bold(11).Outlined).At(Anchors.BottomRight, -2, -2));
    });
}

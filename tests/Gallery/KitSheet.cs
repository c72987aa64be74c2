using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery;

public static class KitSheet
{
    public static readonly Template[] All = [new("ui-kit", () => new GameObject([new Canvas(), .. Sheet()]))];

    private static IEnumerable<EngineObject> Sheet()
    {
        yield return Fill(new Gradient(Color.Hex("10151C"), Color.Hex("0B0E13"))).Fill();
        yield return Title("Kit").At(Anchors.TopLeft, 24, 18);
        yield return Buttons().At(Anchors.TopLeft, 32, 104);
    }

    private static GameObject Buttons()
    {
        (string, string, string, ButtonStyle)[] rows =
        [
            ("Primary", "Play", "play", ButtonStyle.Primary),
            ("Secondary", "Talents", "family-tree", ButtonStyle.Secondary),
            ("Pay", "1,200", "two-coins", ButtonStyle.Pay),
            ("Danger", "Leave", "exit", ButtonStyle.Danger),
        ];
        return Column([.. rows.Select(it => Row(
        [
            Text(it.Item1).In(Theme.Label with { Size = 15 }).Sized(114, 0),
            .. new[] { SelectableState.Normal, SelectableState.Highlighted, SelectableState.Pressed, SelectableState.Disabled }
                .Select(state => Show(Button(it.Item2, null, it.Item4, it.Item3).Sized(180, 48), state))
        ]).Spaced(24))]).Spaced(20);
    }

    private static GameObject Show(GameObject button, SelectableState state)
    {
        button.Add(new Showing { state = state });
        return button;
    }

    private sealed class Showing : Component
    {
        public SelectableState state;
        protected override void OnStart() => gameObject.Need<ButtonLook>().Show(state, true);
    }
}

/*
 * Shows chest windows with a content chosen here instead of drawn by chance. Open packs the choice
 * into an Opener, which builds the chest when it starts and hands it to the window that belongs to
 * the chest's data.
 */
using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>Chests, before and after they open.</summary>
public static class Unpacking
{
    public static readonly Template[] Templates =
    [
        Open("ui-chest", Chests.Coffin, "Medic", 1, wait: 1000),
        Open("ui-chest-suitcase", Chests.Suitcase, "ManyCoins", 480, wait: 1000),
        Open("ui-chest-open", Chests.Coffin, "Medic", 1, wait: 0),
        Open("ui-chest-money", Chests.Suitcase, "ManyCoins", 480, wait: 0),
        Open("ui-chest-points", Chests.LunchBox, "PipPoints", 12, wait: 0),
    ];

    /// <summary>
    /// The wait decides which side of the opening is seen: 1000 keeps the chest shut for as long as
    /// anybody looks, 0 lets it go on without delay.
    /// </summary>
    private static Template Open(string name, ChestData data, string content, int value, float wait) =>
        new(name, () => new(new Opener { data = data, content = content, value = value, wait = wait }));

    private sealed class Opener : Component
    {
        public required ChestData data;
        public required string content;
        public int value;
        public float wait;

        protected override void OnStart()
        {
            if (!DataHub.IsInitialized) DataHub.Initialize();
            // The content is looked up by name and has to exist in the settings, because its name
            // and IDs are read right after.
            ChestContentData gift = ChestContentSettings.I.Find(it => it.Name == content)!;
            var chest = new ChestContext(data);
            chest.UnpackedContents.Add(new(gift, new(gift.Name, gift.ContentTypeID, gift.ContentID, value)));
            UIChestUnpackWindow.Instantiate(data.unpackWindowPrefab, chest).playStateYieldDuration = wait;
        }
    }
}

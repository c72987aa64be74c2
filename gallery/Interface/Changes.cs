/*
 * Templates that put the gallery through changes: loading scenes, showing a cover, listing texts
 * of the current language and sending a run of messages. Opens, Waiting and Chatter are components
 * that do their work once the template has started. The two scenes form a loop: street opens the
 * window of OnTheStreet, whose button loads yard, and the window there leads back. Scenes and
 * window templates refer to one another, so the order of the static fields matters.
 */
using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Gallery;

/// <summary>What happens between windows: scenes, covers, notices and languages change.</summary>
public static class Changes
{
    private readonly record struct OpenPlace(Template Prefab) : IUICanvasRegistry;

    private sealed class UIPlaceWindow : AbstractUICanvas<UIPlaceWindow, OpenPlace>
    {
        public override bool IsFullscreen => true;
    }

    /// <summary>
    /// The inner lambdas read OnTheStreet and InTheYard when a scene opens its window. Both are
    /// still null while this initialiser runs, hence the exclamation marks.
    /// </summary>
    private static readonly Scene
        street = Scenes.Define("Gallery street", () => [new(new Opens(() => UIPlaceWindow.Open(new(OnTheStreet!))))]),
        yard = Scenes.Define("Gallery yard", () => [new(new Opens(() => UIPlaceWindow.Open(new(InTheYard!))))]);

    /// <summary>
    /// Place gets its target scene as a plain argument, so street and yard have to be assigned
    /// before these calls run. Moved above them, the fields would pass on scenes that are not set
    /// yet.
    /// </summary>
    private static readonly Template
        OnTheStreet = Place("On the street", "Into the yard", yard, .9f),
        InTheYard = Place("In the yard", "To the street", street, .4f);

    public static readonly Template[] Templates =
    [
        new("changes/scenes", () => new(new Opens(() => Scenes.Load(street.BuildIndex)))),
        new("changes/opening", () => new(new Opens(() => Scenes.Load(Places.Opening.BuildIndex)))),
        new("changes/cover", () => new(new Waiting())),
        new("changes/language", () => new(
            new Canvas { IsWindow = true }, Backdrop(Backdrops.Street, .3f),
            Panel(
                Title("Settings.Title"),
                Grid(240, 30, [.. LocalizationSettings.Instance![SystemLanguage.English].Keys.Where(IsSimple).Select(it => Text(it))])
                    .Sized(760, 0),
                Button("Language.Name", Actions.NextLanguage, ButtonStyle.Primary, "world").First()).At(Anchors.Middle))),
        new("changes/toasts", () => new(new Canvas(), Backdrop(Backdrops.Street), new Chatter())),
    ];

    /// <summary>
    /// The "or" belongs to the pattern and binds tighter than &amp;&amp;, so the brace test holds
    /// for all three prefixes. A text with a placeholder is left out because Text(it) gets no
    /// values to fill it with.
    /// </summary>
    private static bool IsSimple(string key) =>
        key.Split('.')[0] is "Lobby" or "Settings" or "Roster" && !Localization.Get(key).Contains('{');

    /// <summary>Says how much there is, so that whatever stays behind shows.</summary>
    private static Template Place(string name, string button, Scene next, float brightness) => new(name, () => Screen(
        new UIPlaceWindow(), Backdrop(Backdrops.Street, brightness),
        Panel(
            Plain(name).In(Theme.Title),
            Row(Amount(Binding.Watch(() => Scenes.Roots.Count)), Plain("things are here")),
            Button(ButtonStyle.Primary, new LoadSceneAction { loaderPrefab = Cover.Match, sceneBuildIndex = next.BuildIndex },
                Plain(button)).First())
            .At(Anchors.Middle).Sized(320, 0)));

    private sealed class Opens(Action open) : Component
    {
        protected override void OnStart() => open();
    }

    /// <summary>For a match, for example.</summary>
    private sealed class Waiting : Component
    {
        /// <summary>
        /// The cover is instantiated without a parent, so it does not hang on this object;
        /// OnDestroy sends the message that ends it.
        /// </summary>
        protected override void OnStart() => Cover.Match.Instantiate().Need<UISceneLoader>().IsSceneEnteringLoader = true;

        protected override void OnDestroy() => GameEvent.Broadcast(new DestroySceneLoader());
    }

    /// <summary>Four in a row: the oldest makes room.</summary>
    private sealed class Chatter : Component
    {
        private static readonly string[] said =
            ["Message.Abstract.UnderConstruction", "Login.Unreachable", "Account.CopyKey.Done", "Login.Refused"];

        protected override void OnStart() => StartRoutine(Talk());

        /// <summary>
        /// One round is four messages with .3 seconds after each and 4 seconds on top, so a key
        /// comes again after 4 × .3 + 4 = 5.2 seconds.
        /// </summary>
        private static IEnumerator Talk()
        {
            while (true)
            {
                foreach (string key in said)
                {
                    GameEvent.Broadcast(new SystemMessageRequest(key));
                    yield return new Seconds(.3f);
                }
                yield return new Seconds(4);
            }
        }
    }
}

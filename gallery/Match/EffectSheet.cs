/*
 * Lays out particle effects in a grid on a plain floor and replays them without end. The effects
 * come from EffectSettings, skills and charms; each gets a Replay, which replaces its last
 * instance with a new one at a fixed interval.
 */
using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>All effects at once, each again and again, by their names from left to right and from the back to the front.</summary>
internal static class EffectSheet
{
    private const int Columns = 7;

    public static readonly Template Template = new("match-effects", () =>
    {
        var sheet = new GameObject(Cameras.Above(new(0, 0, .4f)), new GameObject(
            new FloorRenderer { size = new(30, 20), paint = static (_, _) => Color.Hex("#747384") }));
        // OfType drops skills and charms without a particle, and Distinct keeps an effect that
        // several of them share from appearing twice.
        Template[] effects =
        [
            .. EffectSettings.I
                .Concat(Assets.All.OfType<SkillData>().Select(it => it.rendering.middleParticle).OfType<Template>())
                .Concat(Assets.All.OfType<CharmData>().Select(it => it.rendering.particle).OfType<Template>())
                .Distinct().OrderBy(it => it.Name),
        ];
        for (int i = 0; i < effects.Length; i++)
            new GameObject(new Replay { effect = effects[i] })
            {
                // Columns are centred on zero: index 0 lies at 2.6 × (0 - 3) = -7.8 and index 6 at
                // 7.8. The row is a whole-number division, so index 7 starts the second one, at
                // 2.6 - 5 = -2.4.
                transform = { LocalPosition = new(2.6f * (i % Columns - (Columns - 1) / 2f), 0, 2.6f * (i / Columns) - 5) },
            }.SetParent(sheet, keepPlace: false);
        return sheet;
    });

    private sealed class Replay : Component
    {
        private const float Pause = .7f;

        public required Template effect;

        private GameObject? shown;
        /// <summary>
        /// Starts full, so the effect appears in the first frame instead of after a pause.
        /// </summary>
        private float waited = Pause;

        protected override void OnFrame()
        {
            waited += Time.Delta;
            if (waited < Pause) return;
            waited = 0;
            if (shown.Exists()) shown.Destroy();
            shown = effect.Instantiate(gameObject);
            shown.Need<ParticleAgent>().Initialize(default);
        }
    }
}

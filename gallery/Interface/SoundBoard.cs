/*
 * Makes a grid with one button for each entry in Recipe.All. A button carries a Hear, which plays
 * the clip that has the recipe's name.
 */
using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Gallery;

/// <summary>Every sound on a button of its own. Music stops when it is pressed again.</summary>
public static class SoundBoard
{
    public static readonly Template Template = new("soundboard", () => new(
        new Canvas(),
        Fill(Theme.Raised).Fill(),
        Grid(170, 38, [.. Recipe.All.Select(it => Button(it.Name, new Hear { sound = it }))])
            .At(Anchors.TopLeft, 16, 12).Sized(1250, 700)));

    private sealed class Hear : AbstractGameObjectInvokerAsset
    {
        public required Recipe sound;

        public override void Invoke(GameObject button)
        {
            // The source is added at the first press and found again at later ones, so a button
            // keeps one source and can tell whether it is playing.
            AudioSource source = button.Get<AudioSource>() ?? button.Add(new AudioSource
            {
                clip = Assets.Load<SoundClip>(sound.Name), isLoop = sound.IsLoop,
            });
            // A loop that is playing stops; a short sound pressed again is played again instead.
            if (source.IsPlaying && sound.IsLoop) source.Stop();
            else source.Play();
        }
    }
}

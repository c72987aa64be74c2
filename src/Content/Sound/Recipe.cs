using System.Runtime.CompilerServices;
using Skirmora.Content.Synthesis;

namespace Skirmora.Content;

/// <summary>How a sound was made. The game plays the files that <c>gallery sounds</c> makes of it.</summary>
/// <param name="Make">The sound for one ear or for both.</param>
/// <param name="Recordings">For what is heard all the time: so many versions, each a little different.</param>
public sealed record Recipe(string Name, Func<Wave[]> Make, int Recordings, bool IsLoop)
{
    private static readonly List<Recipe> all = [];

    public static IReadOnlyList<Recipe> All => all;

    public IEnumerable<string> Files =>
        Recordings == 1 ? [$"{Name}.ogg"] : Enumerable.Range(1, Recordings).Select(number => $"{Name}{number}.ogg");

    /// <param name="name">That of the field which holds it.</param>
    public static SoundManner Sound(
        float volume, Func<Wave> make, int recordings = 1, [CallerMemberName] string name = "") =>
        Define(new(name, () => [make()], recordings, IsLoop: false), volume);

    /// <summary>Music, and whatever else goes on until somebody stops it.</summary>
    public static SoundManner Loop(float volume, Func<Wave[]> make, [CallerMemberName] string name = "") =>
        Define(new(name, make, Recordings: 1, IsLoop: true), volume);

    private static SoundManner Define(Recipe recipe, float volume)
    {
        all.Add(recipe);
        Assets.Define<SoundClip>(recipe.Name,
            it => it.recordings = [.. recipe.Files.Select(file => new Recording($"Sounds/{file}"))]);
        return Assets.Define<SoundManner>(recipe.Name, it =>
            (it.audioClipName, it.volume, it.isLoop) = (recipe.Name, volume, recipe.IsLoop));
    }
}

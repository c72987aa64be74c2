using Skirmora.Content.Models;

namespace Skirmora.Tests.Game.Match;

/// <summary>The cast of the tests in flesh and blood.</summary>
public static class TestModels
{
    public static readonly EchoSettings Echoes = Assets.Define<EchoSettings>("EchoSettings", _ => { });

    private static readonly BehaviourGraph Idle = new("Idle", _ => new Wait { seconds = 1 });

    public static readonly Template Slugger = CharacterModel.Define(
        "SluggerModel", TestCast.Slugger, Figures.Slugger, CharacterAnimators.Slugger, Appearance.OfHuman, Idle);

    public static readonly Template Biter = CharacterModel.Define(
        "BiterModel", TestCast.Biter, Figures.Biter, CharacterAnimators.Biter, Appearance.OfZombie, Idle);

    public static readonly Template Pedestrian = CharacterModel.Define(
        "PedestrianModel", TestCast.Pedestrian, Figures.Pedestrian, CharacterAnimators.Pedestrian, Appearance.OfHuman, Idle);
}

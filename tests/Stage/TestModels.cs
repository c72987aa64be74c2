using Skirmora.Content;

namespace Skirmora.Tests.Stage;

/// <summary>The cast of the tests in flesh and blood.</summary>
public static class TestModels
{
    public static readonly EchoSettings Echoes = Assets.Define<EchoSettings>("EchoSettings", it =>
    {
        (it.floorPrefab, it.footPrefab, it.footstepColor) = (EchoMarks.Ground, EchoMarks.Footprint, Color.White);
        it.lineEchoLook.frontCore = it.lineEchoLook.wallCore = new(.05f, 1);
    });
    public static readonly EffectSettings Effects = Assets.Define<EffectSettings>(_ => { });

    private static readonly BehaviourGraph Idle = new("Idle", _ => new Wait { seconds = 1 });

    public static readonly Template
        Slugger = CharacterModel.Define(TestCast.Slugger, Figures.Slugger, CharacterAnimators.Slugger, Idle),
        Biter = CharacterModel.Define(TestCast.Biter, Figures.Biter, CharacterAnimators.Biter, Idle),
        Pedestrian = CharacterModel.Define(TestCast.Pedestrian, Figures.Pedestrian, CharacterAnimators.Pedestrian, Idle);
}

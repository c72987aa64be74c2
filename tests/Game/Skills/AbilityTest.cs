namespace Skirmora.Tests.Game;

/// <summary>The slugger stands in the middle, armed, and looks along +z, towards the camera.</summary>
public abstract class AbilityTest
{
    protected TestScene scene = null!;
    protected CharacterControl slugger = null!;

    [SetUp]
    public void Begin()
    {
        scene = new();
        slugger = scene.Spawn(TestCast.Slugger);
        scene.Step();
        slugger.Arm();
    }

    /// <summary>A biter with 150 health that doesn't heal.</summary>
    protected CharacterControl Enemy(float x, float z)
    {
        CharacterControl it = scene.SpawnBot(TestCast.Biter, at: new(x, 0, z));
        scene.Step();
        it.Stats.InstantAdjustment(StatType.RGN, -1);
        return it;
    }
}

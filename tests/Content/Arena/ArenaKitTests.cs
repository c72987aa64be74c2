using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class ArenaKitTests
{
    /// <summary>Zombies switch off what they can't see, and still hear the walls.</summary>
    [Test]
    public void Sounds_come_back_from_walls_that_nobody_sees()
    {
        GameObject wall = ArenaKit.Wall(4).At(0, -2).Enter();
        foreach (MeshRenderer it in wall.AllBelow<MeshRenderer>())
        {
            Assert.That(it.gameObject.IsLayer(Layer.Obstacle));
            it.gameObject.SetActive(false);
        }

        bool isHeard = Physics.Raycast(default, -Vector3.UnitZ, 10, Layer.Obstacle.ToLayerMask(), out RaycastHit echo);
        wall.Destroy();
        Loop.Frame(0);

        Assert.That(isHeard);
        Assert.That(echo.Distance, Is.EqualTo(1.78f).Within(.001f));
        Assert.That(echo.Normal, Is.EqualTo(Vector3.UnitZ));
    }
}

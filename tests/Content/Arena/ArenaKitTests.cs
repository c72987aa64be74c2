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

    [Test]
    public void Nobody_strikes_through_a_shop([Values] bool isMachine)
    {
        GameObject shop = isMachine ? Arena.Machine(0, 3) : Arena.Shop(Kiosks.NightKiosk, 0, 2);
        shop.Need<Pivot_Kiosk>().Enabled = false; // there is no match that would open it
        shop.Enter();
        bool isBlocked = Physics.Raycast(Vector3.UnitY, Vector3.UnitZ, 4, CharacterScope.DefaultAvoidLayerMask);
        shop.Destroy();
        Loop.Frame(0);

        Assert.That(isBlocked);
    }
}

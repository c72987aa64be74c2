using Skirmora.Content;

namespace Skirmora.Gallery;

/// <summary>Kiosks and machines, open and closed, and what a customer sees.</summary>
public static class Shopping
{
    public static readonly Template[] Templates =
    [
        new("match-kiosk", () => Street(isHunt: false)), new("match-kiosk-zombie", () => Street(isHunt: true)),
        new("ui-kiosk", () => new(Street(isHunt: false), new Customer())),
        new("ui-kiosk-poor", () => new(Street(isHunt: false), new Customer { change = 5 })),
    ];

    private static GameObject Street(bool isHunt)
    {
        GameObject camera = Cameras.Above(new(.15f, 0, -.15f)), plaza = Plaza.Scenery();
        if (isHunt)
        {
            camera.Need<Camera>().ambience = Ambience.Hunt;
            foreach (Renderer it in plaza.AllBelow<Renderer>())
                if (it.gameObject.Layer is (int)Layer.Obstacle or (int)Layer.Floor) it.gameObject.SetActive(false);
        }
        return new("Shopping",
            camera, plaza,
            Kiosk(KioskObject.Counter(Kiosks.NightKiosk), isOpen: false).At(-4, -2.6f, 4),
            Kiosk(KioskObject.Counter(Kiosks.NightKiosk), isOpen: true).At(2.2f, -2.6f, -4),
            Kiosk(KioskObject.Machine(Kiosks.VendingMachine), isOpen: true).At(-1.6f, 2.6f),
            Kiosk(KioskObject.Machine(Kiosks.VendingMachine), isOpen: false).At(1.4f, 2.6f),
            new GameObject(new FigureRenderer { figure = Figures.Medic }).At(3, -.6f, 200),
            new GameObject(new FigureRenderer { figure = Figures.Pip }).At(-.2f, .4f, 30));
    }

    /// <summary>In no room, nobody opens or closes it.</summary>
    private static GameObject Kiosk(GameObject it, bool isOpen)
    {
        it.Need<KioskControl>().Enabled = false;
        foreach (KioskRendererHelper look in it.AllBelow<KioskRendererHelper>(includeInactive: true))
            look.gameObject.SetActive(look.state == 1 == isOpen);
        if (it.GetBelow<SimpleTimerInterface>() is { } timer) (timer.autoPlay, timer.duration) = (true, 20);
        return it;
    }

    private sealed class Customer : Component
    {
        public int change = 95;

        protected override void OnStart()
        {
            if (!DataHub.IsInitialized) DataHub.Initialize();
            var me = new CharacterControl { data = Cast.Pip };
            me.Inventory.SetItemAmount(Items.Change.ID, change);
            UIGameKioskWindow.Open(new(gameObject, KioskWindow.Template, me, new KioskControl { data = Kiosks.NightKiosk },
                [Kiosks.HotSoup, Kiosks.QuickFeet, Kiosks.Whetstone, Kiosks.StreetMap]));
        }
    }
}

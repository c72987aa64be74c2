using Skirmora.Content;
using Skirmora.Content.Interface;
using Skirmora.Desktop;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Tests.Desktop.GameWindow;

namespace Skirmora.Tests.Desktop;

public class InterfaceTests
{
    private static readonly Color red = new(1, 0, 0), green = new(0, 1, 0);

    [Test]
    public void Plates_cover_lights_add_and_masks_hide()
    {
        GameObject back = Fill(red).At(Anchors.TopLeft, 100, 100).Sized(200, 100);
        GameObject light = Fill(green).At(Anchors.TopLeft, 250, 100).Sized(100, 100);
        light.Need<Plate>().IsLight = true;
        GameObject plate = Layers(new Plate { Color = Color.White, Cut = 30 }).At(Anchors.TopLeft, 400, 100).Sized(200, 100);
        GameObject hole =
            Layers(new Mask(), Fill(red).At(Anchors.TopLeft, -50, 0).Sized(500, 40)).At(Anchors.TopLeft, 700, 100).Sized(100, 100);

        Screenshot picture = Show(new GameObject(new Canvas(), back, light, plate, hole));

        AssertColor(picture[120, 120], red);
        AssertColor(picture[270, 120], new(1, 1, 0));
        AssertColor(picture[330, 120], green);
        AssertColor(picture[500, 150], Color.White);
        AssertColor(picture[405, 105], Color.Black, "the corner is cut");
        AssertColor(picture[595, 105], Color.White, "this one is not");
        AssertColor(picture[790, 120], red);
        AssertColor(picture[810, 120], Color.Black, "outside of the mask");
    }

    [Test]
    public void What_moves_leaves_no_trace()
    {
        GameObject glass = Fill(green.WithAlpha(.5f)).At(Anchors.TopLeft, 100, 120).Sized(200, 100);
        Area area = glass.Need<Area>();
        Show(new GameObject(new Canvas(), Fill(red).At(Anchors.TopLeft, 200, 100).Sized(300, 80), glass));
        for (int i = 0; i < 10; i++)
        {
            (area.Shift, area.Angle) = (area.Shift + new Vector2(20.3f, 1.7f), area.Angle + 7);
            Frame();
        }
        Screenshot moved = Look();

        GameObject camera = new GameObject(new Camera()).Enter(); // has everything drawn anew
        Frame();
        camera.Destroy();
        Frame();
        Screenshot whole = Look();
        for (int x = 0; x < whole.Width; x++)
            for (int y = 0; y < whole.Height; y++)
                if (moved[x, y] != whole[x, y]) Assert.Fail($"{moved[x, y]} instead of {whole[x, y]} at {x}, {y}");
    }

    [Test]
    public void Over_a_match_layers_look_the_same_once_they_are_merged()
    {
        GameObject map = Map(Fill(red).Sized(150, 90)), text = Plain("12").In(Theme.Bold(30).Outlined);
        var camera = new Camera { ambience = Ambience.Night with { Background = new(.5f, .4f, .3f) } };
        Screenshot before = Show(new GameObject(camera), new GameObject(
            new Canvas(), map.At(Anchors.TopLeft, 30, 20), Stick(new TouchStick(), 156, new(Theme.Amber, Theme.Ink)).At(Anchors.BottomLeft, 50, 62),
            Layers(Fill(red).Fill(), Fill(green.WithAlpha(.5f)).Fill(), text).Sized(80, 50).At(Anchors.TopRight, 150, 100), // worth merging
            Fill(green.WithAlpha(.3f)).At(Anchors.BottomLeft, 60, 70).Sized(90, 50)));
        Compare(before, Wait());

        text.Need<Label>().Text = "34";
        Screenshot changed = Look();
        Assert.That(Differences(before, changed), Is.GreaterThan(50), "the new number is seen at once");
        Compare(changed, Wait());

        static Screenshot Wait()
        {
            for (int i = 0; i < 60; i++) Frame();
            return Look();
        }

        static void Compare(Screenshot a, Screenshot b) => Assert.That(Differences(a, b), Is.Zero, "pixels differ by more than rounding");

        static int Differences(Screenshot a, Screenshot b)
        {
            const float Rounding = 3.5f / 255;
            int count = 0;
            for (int y = 0; y < a.Height; y++)
                for (int x = 0; x < a.Width; x++)
                {
                    Color one = a[x, y], other = b[x, y];
                    var difference = Vector3.Abs(new Vector3(one.R, one.G, one.B) - new Vector3(other.R, other.G, other.B));
                    if (Math.Max(difference.X, Math.Max(difference.Y, difference.Z)) > Rounding) count++;
                }
            return count;
        }
    }

    [Test]
    public void Everything_stays_in_place_and_sharp_at_any_scale()
    {
        Show(new GameObject(
            new Canvas(), Icon("play", 40).At(Anchors.BottomRight, 20, 20),
            Plain("■").In(Theme.Bold(40)).At(Anchors.TopLeft, 20, 20), Fill(red).At(Anchors.Middle).Sized(2, 2)));
        foreach ((int width, int height) in (ReadOnlySpan<(int, int)>)[(640, 360), (1280, 720)])
        {
            Resize(width, height);
            for (int i = 0; i < 30; i++) Frame(); // sizes have to rest before anything is painted anew
            Screenshot picture = Look();
            float scale = height / 720f;
            AssertColor(picture[(int)(1240 * scale), (int)(680 * scale)], Theme.Text, $"the icon at {width}");
            AssertColor(picture[width / 2, height / 2], red);
        }
    }

    [Test]
    public void Portraits_are_photographed_when_first_seen()
    {
        Assets.Open(typeof(CharacterAnimators), typeof(Portraits));
        Show(new GameObject(new Canvas(), Image("Pip.Bust").In(Color.White).At(Anchors.TopLeft).Sized(272, 300)));
        for (int i = 0; i < 3; i++) Frame();

        Color coat = Look()[136, 280];
        Assert.That(coat.R, Is.GreaterThan(.5f));
        Assert.That(coat.R, Is.GreaterThan(2 * coat.B), "the raincoat is yellow");
    }

    [Test]
    public void A_quiet_screen_allocates_nothing()
    {
        Show(new GameObject(
            new Canvas(),
            Panel(Title("Lobby.Characters"), Bar(.5f, Theme.HumanBar), Button("Lobby.Play", null, ButtonStyle.Primary, "play")),
            HealthBar(.4f, Theme.HumanBar), Wallet("two-coins", Theme.Gold, 12480)));
        for (int i = 0; i < 120; i++) Frame();

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) Frame();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private static void AssertColor(Color seen, Color wanted, string? what = null)
    {
        float difference = MathF.Abs(seen.R - wanted.R) + MathF.Abs(seen.G - wanted.G) + MathF.Abs(seen.B - wanted.B);
        Assert.That(difference, Is.LessThan(.05f), $"{what} is {seen}, not {wanted}");
    }
}

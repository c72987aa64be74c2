using Skirmora.Content;
using Skirmora.Gallery;

namespace Skirmora.Tests.Desktop;

/// <summary>A short version of the benchmark "scenes".</summary>
public class EveningTests
{
    [Test]
    public void Nothing_is_left_of_a_match_and_the_menus()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        Profile.Use(folder);
        GameContent.Open();
        GameWindow.Window.KeepsPace = false;
        (int width, int height) = (Screen.Width, Screen.Height);
        GameWindow.Resize(width / 2, height / 2); // it takes a third of the time, and leaves behind the same
        var evening = new Evening(GameWindow.Window);
        evening.Round();
        Holdings before = Look();
        evening.Round();
        Holdings after = Look();

        GameWindow.Window.KeepsPace = true;
        GameWindow.Resize(width, height);
        GameWindow.Show();
        DataHub.Dispose();
        Profile.Release();
        Directory.Delete(folder, recursive: true);
        Assert.That(after.IsNoMoreThan(before), $"{before} became {after}");

        Holdings Look()
        {
            evening.Rest();
            return Holdings.Count(GameWindow.Window);
        }
    }
}

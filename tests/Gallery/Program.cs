using Skirmora.Desktop;
using Skirmora.Engine;

// dotnet run --project tests/Gallery [-- folder [--size 1920x1080] [exhibit ...]]
using Window? window = Window.Open();
if (window is null) return 1;
string folder = args[0];
foreach (Template exhibit in Skirmora.Tests.Gallery.KitSheet.All)
{
    GameObject it = exhibit.Instantiate();
    for (int i = 0; i < 30; i++) window.Frame();
    new Screenshot().Save(Path.Combine(folder, exhibit.Name + ".png"));
    it.Destroy();
    window.Frame();
}
return 0;

using Skirmora.Content;
using Skirmora.Gallery;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Desktop;

public class ExhibitTests
{
    [Test]
    public void Every_exhibit_opens_without_a_word()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var visitor = new Client(typeof(Visitor), folder);
        for (int i = visitor.Ask<int>("exhibits"); i > 0; i--) visitor.Step(1);
        Assert.That(visitor.Ask<string>("errors"), Is.Empty);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Looks at one exhibit after the other, without a window.</summary>
    public sealed class Visitor : IClientScript
    {
        private readonly List<string> errors = [];
        private int next;

        public Visitor(string folder)
        {
            Profile.Use(folder);
            GameContent.Open();
            Log.Written += (line, trace, type) =>
            {
                if (type is LogType.Error or LogType.Exception) errors.Add($"{Exhibits.All[next].Name}: {line}{trace}");
            };
            foreach (Template it in AppSettings.I.persistantGameObjects) it.GetInstance<Component>().gameObject.KeepAcrossScenes();
        }

        public void Step(float seconds)
        {
            Menus.CloseAll();
            Exhibits.All[next].Instantiate();
            Loop.Step(seconds);
            next++;
        }

        public object? Ask(string what) => what == "errors" ? string.Join('\n', errors) : Exhibits.All.Length;
    }
}

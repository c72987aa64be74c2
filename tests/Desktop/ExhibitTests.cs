using Skirmora.Content;
using Skirmora.Gallery;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Desktop;

public class ExhibitTests
{
    [Test]
    public void Every_exhibit_opens_without_a_word_and_menus_follow_the_language()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var visitor = new Client(typeof(Visitor), folder);
        for (int i = visitor.Ask<int>("exhibits"); i > 0; i--) visitor.Step(1);
        Assert.That(visitor.Ask<string>("errors"), Is.Empty);
        Assert.That(visitor.Ask<string>("leftovers"), Is.Empty);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Looks at one exhibit after the other, without a window.</summary>
    public sealed class Visitor : IClientScript
    {
        private static readonly LocalizationSettings languages = LocalizationSettings.Instance!;

        /// <summary>What lies open while somebody is in the settings.</summary>
        private static readonly string[] menus = ["menus/", "ui-kiosk", "ui-chest"];

        private readonly List<string> errors = [], leftovers = [];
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
            Localization.Language = SystemLanguage.English;
            Exhibits.All[next].Instantiate();
            Loop.Step(seconds);
            Localization.Language = SystemLanguage.Korean;
            Loop.Frame(0);
            if (Array.Exists(menus, Exhibits.All[next].Name.StartsWith))
                leftovers.AddRange(Scenes.FindAll<Label>().Where(IsOnlyEnglish).Select(it => $"{Exhibits.All[next].Name}: {it.Text}"));
            next++;
        }

        public object? Ask(string what) => what switch
        {
            "errors" => string.Join('\n', errors),
            "leftovers" => string.Join('\n', leftovers),
            _ => Exhibits.All.Length,
        };

        /// <summary>Notices are spoken once; only what stays has to follow.</summary>
        private static bool IsOnlyEnglish(Label it) => it.gameObject.GetAbove<UINotificationWindow>() is null
            && languages[SystemLanguage.English].Values.Contains(it.Text) && !languages[SystemLanguage.Korean].Values.Contains(it.Text);
    }
}

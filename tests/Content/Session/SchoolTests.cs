using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

public sealed class SchoolTests
{
    [Test]
    public void Whoever_quits_at_school_is_himself_the_next_time([Values("on the way to", "on")] string where)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        string chosen, atSchool;
        using (var pupil = new Client(typeof(Pupil), folder))
        {
            chosen = pupil.Ask<string>("who");
            pupil.Ask<object>($"{where} the other side");
            atSchool = pupil.Ask<string>("who");
            pupil.Ask<object>("quit");
        }
        using var again = new Client(typeof(Pupil), folder);
        Assert.That((atSchool != chosen, again.Ask<string>("who")), Is.EqualTo((true, chosen)));
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>Has next to nothing to learn on the own side.</summary>
public sealed class Pupil : IClientScript
{
    public Pupil(string folder)
    {
        Profile.Use(folder);
        GameContent.Open();
        Rules.School.lessons = [new(Race.Human, Exercise.Read, .1f, "Lesson.Hit"), new(Race.Zombie, Exercise.Read, 99, "Lesson.Hunt")];
        DataHub.Initialize();
    }

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "who": return DataHub.Account.ActiveCharacterID;
            case "quit": Application.Close(); break;
            case "on the way to the other side":
                _ = new PlayFabDirectedLogin();
                Until(PlayFabSession.IsClientLoggedIn);
                DataHub.GameModes.Get(Modes.FirstNight).RequestSilentSelect();
                DataHub.Account.PlayActiveGameMode();
                Until(() => GameSession.NextGameMode is not null && !GameSession.IsInitialized);
                break;
            case "on the other side":
                Ask("on the way to the other side");
                Until(() => GameSession.Instance is { IsSceneLoaded: true });
                break;
        }
        return null;
    }

    private static void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            if (frames > 3600) throw new TimeoutException();
            Loop.Step(1 / 60f);
        }
    }
}

using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Content;

public sealed class SchoolTests
{
    [Test]
    public void Whoever_vanishes_at_school_is_himself_the_next_time([Values("on the way to", "on")] string where)
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        string chosen, atSchool;
        using (var pupil = new Client(typeof(Pupil), folder))
        {
            chosen = pupil.Ask<string>("who");
            pupil.Ask<object>($"{where} the other side");
            atSchool = pupil.Ask<string>("who");
            pupil.Ask<object>("vanish");
        }
        using var again = new Client(typeof(Pupil), folder);
        Assert.That((atSchool != chosen, again.Ask<string>("who")), Is.EqualTo((true, chosen)));
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Poison_strikes_no_blows_for_whoever_has_to_learn_it()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var pupil = new Client(typeof(Pupil), folder);
        pupil.Ask<object>("on the other side");
        Assert.That(pupil.Ask<float>("scratch once"), Is.EqualTo(1 / 3f));
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Whoever_waits_for_somebody_at_school_is_not_left_alone()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        using var pupil = new Client(typeof(Pupil), folder);
        Assert.That(pupil.Ask<int>("wait for zombies"), Is.AtLeast(2));
        Assert.That(pupil.Ask<float>("listen for humans"), Is.LessThan(11)); // they turn back at 10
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
        Rules.School.lessons = [new(Race.Human, Exercise.Read, .1f, "Lesson.Hit"), new(Race.Zombie, Exercise.Hit, 3, "Lesson.Hunt")];
        DataHub.Initialize();
    }

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;

    private static IEnumerable<float> MetresToOthers =>
        Manager_Game.I.Characters.All.Where(it => it != Me).Select(it => Vector3.Distance(it.transform.Position, Me.transform.Position));

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "who": return DataHub.Account.ActiveCharacterID;
            case "vanish": Profile.Release(); break; // as when the power fails
            case "wait for zombies":
                Rules.School.lessons.Insert(0, new(Race.Human, Exercise.Hit, 1, "Lesson.Hit") { isTold = true });
                Begin();
                Until(() => Rules.School.Lesson?.exercise == Exercise.Hit);
                Loop.Step(20);
                return MetresToOthers.Count(it => it < 2);
            case "listen for humans":
                CharacterInteract.SendDamage(Me, Manager_Game.I.Characters.All.First(it => it != Me).ViewID, Damage.Editor, 1);
                Until(() => Manager_Game.I?.Characters.MyCharacter is { IsAlive: true } me && me.Is(Race.Zombie) && MetresToOthers.Any());
                foreach (CharacterControl it in Manager_Game.I.Characters)
                    if (it != Me) it.Components.NavMesh.Agent.Warp(new(13, 0, 8)); // they have fled
                Loop.Step(20);
                return MetresToOthers.Max();
            case "on the way to the other side":
                Begin();
                Until(() => GameSession.NextGameMode is not null && !GameSession.IsInitialized);
                break;
            case "on the other side":
                Ask("on the way to the other side");
                Until(() => GameSession.Instance is { IsSceneLoaded: true });
                break;
            case "scratch once":
                Until(() => Manager_Game.I.Characters.MyCharacter is { IsAlive: true } && Rules.School.Lesson is not null);
                Loop.Step(1);
                CharacterControl victim =
                    ProjectUtilities.SceneObject.InstantiateCharacter(Cast.Brute, Me.transform.Position, Quaternion.Identity)!;
                Loop.Step(.1f);
                CharacterInteract.SendDamage(Me, victim.ViewID, "BiterAttack", Damage.ComboHit_First, 1);
                Loop.Step(3.5f);
                return Rules.School.Progress;
        }
        return null;
    }

    private static void Begin()
    {
        _ = new PlayFabDirectedLogin();
        Until(PlayFabSession.IsClientLoggedIn);
        DataHub.GameModes.Get(Modes.FirstNight).RequestSilentSelect();
        DataHub.Account.PlayActiveGameMode();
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

using System.Runtime.CompilerServices;
using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class ContentTests
{
    /// <summary>Templates and scenes that are still to be built. Whoever builds one takes its line out.</summary>
    private static readonly string[] unbuilt =
    [
    ];

    [Test]
    public void Everything_is_there_and_fits()
    {
        string[] complaints = [.. ContentRules.Complaints()];
        string[] surprises = [.. complaints.Where(it => !unbuilt.Any(place => IsAbout(it, place)))];
        Assert.That(surprises, Is.Empty, () => string.Join('\n', surprises));
        Assert.That(unbuilt.Where(place => !complaints.Any(it => IsAbout(it, place))), Is.Empty,
            "These are built by now, so their lines above can go.");

        static bool IsAbout(string complaint, string place) => complaint.EndsWith($": {place} is missing");
    }

    [Test]
    public void No_class_defines_something_that_the_game_never_opens()
    {
        foreach (Type type in typeof(GameContent).Assembly.GetTypes().Where(it => !it.ContainsGenericParameters))
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        Assert.That(Assets.All.Except(TestSetup.Opened), Is.Empty, "Their classes have to stand in GameContent.");
    }

    [Test]
    public void Players_meet_every_kind_of_skill_and_talent()
    {
        SkillData[] skills =
        [
            .. Cast.Playable.SelectMany(it => it.skills),
            .. KioskItemSettings.I.Select(it => it.action).OfType<KioskItemActionSkillData>().Select(it => it.skillData),
        ];
        IEnumerable<Type> met = skills.Concat<Asset>(skills.SelectMany(it => it.talents)).Select(it => it.GetType());
        IEnumerable<Type> all = typeof(SkillData).Assembly.GetTypes()
            .Where(it => !it.IsAbstract && (it.IsSubclassOf(typeof(SkillData)) || it.IsSubclassOf(typeof(TalentData))));

        Assert.That(all.Except(met), Is.Empty, "Nobody has these.");
    }
}

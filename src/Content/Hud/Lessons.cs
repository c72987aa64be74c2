using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Game.RewiredInputController;

namespace Skirmora.Content;

/// <summary>What a new player should do next, and with which keys.</summary>
public static class Lessons
{
    /// <summary>Where others have a clock: below it is the plate of whoever stands at the arena's far end.</summary>
    public static readonly Template Window = new("Lessons", () => new(
        new Canvas { Order = -19 },
        When(Binding.Watch(() => Rules.School.Lesson), it => it is null ? Layers() : Card(it)).At(Anchors.Top, 0, 8)));

    private static GameObject Card(Lesson it) => Panel(
        new SoundAgent { soundManner = Sounds.Toast },
        Row([.. KeysFor(it.exercise), Text(it.messageKey).In(Theme.Bold(17)), Done()]).Spaced(7),
        Bar(Binding.Watch(() => Rules.School.Progress), Theme.HumanBar).Sized(0, 8)).Spaced(8).Padded(new(20, 12, 20, 12)).Passes(Passage.Toast);

    private static GameObject Done() => While(Binding.Watch(() => Rules.School.IsDone), Row(
        new SoundAgent { soundManner = Sounds.Buy }, Icon("check", 22).In(Theme.Gain)).Passes(Passage.SmallWindow)).Sized(22, 22);

    private static GameObject[] KeysFor(Exercise it) => it switch
    {
        Exercise.Walk =>
        [
            Key(leftYAxisActionName, 26), Key(leftXAxisActionName, 26, isBackwards: true),
            Key(leftYAxisActionName, 26, isBackwards: true), Key(leftXAxisActionName, 26),
        ],
        Exercise.Hit or Exercise.KnockOut => [Key(Controls.Attack, 26), PictureOf(SkillPlaces.Attack)],
        Exercise.Reveal => [Key(Controls.RaceSkill, 26), PictureOf(SkillPlaces.OfRace)],
        _ => [],
    };

    /// <summary>Who plays with his fingers looks for it on the controls.</summary>
    private static GameObject PictureOf(SkillDataCategory place)
    {
        GameObject picture = Image(Manager_Game.I.Characters.MyCharacter?.Behaviours[place]?.Data.Preview, 26).In(Theme.Amber);
        picture.Add(new Follower<bool>(
            Binding.Watch(static () => Input.LastUsed == ControllerKind.Touch), isTouch => picture.Need<Area>().Enabled = isTouch));
        return picture;
    }
}

/*
 * Builds the animator controller of one character from how it holds things, how it attacks and the
 * one skill of its own. Fill declares the parameters first, then the states, then the transitions,
 * because each step uses the handles made before it. Going turns the named moments of a motion
 * into calls on IHearCharacterClips, and Acting adds a call at the beginning and the end for moves
 * that run out by themselves. Looping moves that a skill must hear about use Telling instead.
 */
namespace Skirmora.Content;

/// <summary>How a character plays a skill.</summary>
/// <param name="Name">A part of the skill's own name, by which its events find it.</param>
/// <param name="Travel">Metres that it carries the character forward.</param>
public sealed record SkillMove(string Name, Motion Motion, float Travel = 0);

/// <summary>What tells one character's animator from another's.</summary>
public sealed record Manner(Carry Carry, Motion Attack, SkillMove Skill)
{
    /// <summary>
    /// Metres covered by one loop of two steps, so the speed at a pace factor of 1 hangs on the
    /// length of the motion in Steps: walking does 1.2 m in .8 s, or 1.5 m/s, and running 2.3 m in
    /// .52 s, or about 4.4 m/s. Whoever changes the length of a loop changes the speed unless the
    /// stride changes with it.
    /// </summary>
    private const float WalkStride = 1.2f, RunStride = 2.3f, ChargeStride = 2.9f;

    private static readonly AnimatedValue<FigureRenderer, float> Fade = new((it, value) => it.fade = value);

    /// <summary>Metres that an attack carries the character forward.</summary>
    public float Lunge { get; init; }

    /// <summary>For who shoots: held as long as the button is.</summary>
    public Motion? Aim { get; init; }

    /// <summary>
    /// Null leaves the Reload state out altogether. Its moments are told to the skill called
    /// "Attack", for that is the name Fill gives it.
    /// </summary>
    public Motion? Reload { get; init; }

    public void Fill(AnimatorController it)
    {
        it.Blend = .12f;
        // Life 0 is the value that lets a stun in; 1 leads to Dead, 2 to Defeat, 3 to Cheering.
        // Effect 1 stuns and 0 lets go again.
        IntegerParameter life = it.Integer("State Index"), effect = it.Integer("Effect Index");
        // 0 strikes, 1 plays the character's own skill, 2 charges, 3 roars, and each counts only
        // while "Action Switch" is on.
        IntegerParameter action = it.Integer("Action Index");
        it.Integer("Attack Index");
        BoolParameter isActing = it.Bool("Action Switch"), isEmpty = it.Bool("Reload Switch");
        FloatParameter speed = it.Float("Speed");
        FloatParameter walkPace = it.Float("WalkSpeed Factor", 1), runPace = it.Float("RunSpeed Factor", 1);
        FloatParameter attackPace = it.Float("AttackSpeed Factor", 1), skillPace = it.Float("SkillSpeed Factor", 1);
        FloatParameter reloadPace = it.Float("ReloadSpeed Factor", 1);

        AnimatorState idle = it.State("Idle", new(Steps.Idle(Carry)), "Move");
        AnimatorState walk = it.State("Walk", Going("Move", Steps.Walk(Carry), WalkStride), "Move", factor: walkPace);
        AnimatorState run = it.State("Run", Going("Move", Steps.Run(Carry), RunStride), "Move", factor: runPace);
        AnimatorState attack = it.State("Attack_Activate", Acting("Attack", Attack, Lunge), "Attack", factor: attackPace);
        AnimatorState skill = it.State(
            "Skill_Activate", Acting(Skill.Name, Skill.Motion, Skill.Travel), "Skill", factor: skillPace);
        AnimatorState charge = it.State(
            "Skill_Charge", Going("Charge", Steps.Charge(), ChargeStride), "Skill", factor: skillPace)
            .Runs(() => new Telling("Charge"));
        AnimatorState roar = it.State("Skill_Roar", Acting("Roar", Moods.Roar()), "Skill", factor: skillPace);
        AnimatorState stunned = it.State("Stunned", new(Moods.Stunned()), "InEffect");

        AnimatorState strike = attack;
        if (Aim is not null)
        {
            // With an aim, pressing the button leads here, and the attack waits until "Action
            // Switch" goes off, so that letting go is what shoots.
            strike = it.State("Attack_Prepare", new(Aim), "Attack");
            strike.To(attack, !isActing);
        }
        AnimatorState[] whileFree = [idle, walk, run];
        // Has to stay the last element, because the pattern further down finds it by place and
        // name. Being in this list also lets an attack or a skill break off the reload.
        if (Reload is not null)
            whileFree = [.. whileFree, it.State("Reload", Going("Attack", Reload), "Move", factor: reloadPace)];
        foreach (AnimatorState free in whileFree)
            free.To(strike, isActing & action.Is(0), blend: .05f).To(skill, isActing & action.Is(1), blend: .05f)
                .To(charge, isActing & action.Is(2)).To(roar, isActing & action.Is(3));
        // Run comes before walk because a speed of .8 meets both conditions.
        idle.To(run, speed > .6f, blend: .06f).To(walk, speed > 0, blend: .06f); // a key press is felt at once
        walk.To(run, speed > .6f).To(idle, speed <= 0);
        // Here idle comes first, since a speed of 0 is also no more than .6.
        run.To(idle, speed <= 0, blend: .09f).To(walk, speed <= .6f);
        foreach (AnimatorState busy in (ReadOnlySpan<AnimatorState>)[attack, skill, roar]) busy.Then(idle);
        // The charge loops and has no end to wait for, so it is the switch going off that ends it.
        charge.To(idle, !isActing);
        if (whileFree is [.., { Name: "Reload" } reload])
        {
            // Idle is the one way in. A reload cut short by walking starts over at the next idle
            // if "Reload Switch" is still on.
            idle.To(reload, isEmpty);
            reload.To(run, speed > .6f).To(walk, speed > 0); // nobody has to stand still for it
            reload.Then(idle);
        }

        it.Any.To(Leaving("Dead", Moods.Dead()), life.Is(1));
        it.Any.To(Leaving("Defeat", Moods.Defeat(Carry).Repeated(2)), life.Is(2));
        it.Any.To(Leaving("Cheering", Moods.Cheering().Repeated(4)), life.Is(3));
        it.Any.To(stunned, life.Is(0) & effect.Is(1));
        stunned.To(idle, effect.Is(0));

        AnimatorState Leaving(string name, Motion motion)
        {
            var clip = new AnimatorClip(motion);
            // Fades over the last .6 s. Dead lasts 2.6 s, so it fades from 2 s on, just while the
            // body sinks; a motion shorter than .6 s would put the first key before its start.
            clip.Animate(Fade, (motion.Length - .6f, 1), (motion.Length, 0));
            return it.State(name, clip.AtEnd<IHearCharacterClips>(it => it.Leave(1)), "Exit");
        }
    }

    /// <summary>Begins and ends with a word to its skill.</summary>
    private static AnimatorClip Acting(string skill, Motion motion, float travel = 0) =>
        Going(skill, motion, travel)
            .At<IHearCharacterClips>(0, it => it.Enter(skill))
            .AtEnd<IHearCharacterClips>(it => it.Exit(skill));

    /// <summary>Tells its skill of every moment that the motion names.</summary>
    private static AnimatorClip Going(string skill, Motion motion, float travel = 0)
    {
        var clip = new AnimatorClip(motion) { Travel = new(0, 0, travel) };
        // Keys without a moment only shape the movement. The "Hit" of Dash at .3 s, for instance,
        // becomes Hit("Dash") at that time.
        foreach (KeyPose key in motion.Keys)
            if (key.Moment is { } moment) clip.At(key.Time, Tell(moment, skill));
        return clip;
    }

    /// <summary>For a clip that goes on and on, so that it has neither a first word nor a last one of its own.</summary>
    private sealed class Telling(string skill) : StateBehaviour
    {
        public override void OnEnter(Animator animator) => animator.gameObject.Need<IHearCharacterClips>().Enter(skill);

        /// <summary>
        /// Tied to leaving the state and not to a time in the clip, so Exit comes both when the
        /// button is let go and when a stun takes over.
        /// </summary>
        public override void OnExit(Animator animator) => animator.gameObject.Need<IHearCharacterClips>().Exit(skill);
    }

    /// <summary>
    /// The switch runs while the clip is being built, so a misspelt moment throws when the
    /// controller is filled and not in the middle of a fight.
    /// </summary>
    private static Action<IHearCharacterClips> Tell(string moment, string skill) => moment switch
    {
        "Sound" => it => it.Sound(skill),
        "Hit" => it => it.Hit(skill),
        "Hit_Second" => it => it.Hit_Second(skill),
        "Hit_Third" => it => it.Hit_Third(skill),
        "Reload" => it => it.Reload(skill),
        "FootL" => it => it.FootL(skill),
        "FootR" => it => it.FootR(skill),
        _ => throw new ArgumentException($"Characters don't know the moment \"{moment}\"."),
    };
}

using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The level of a character. It jumps and rings when there is a new one.</summary>
public sealed class LevelLabel : AbstractGameEventBaseComponent
{
    /// <summary>What its animator plays then.</summary>
    public const string Joy = "NewLevel";

    private const float JumpTime = .3f, RingTime = .45f;

    private static readonly AnimatedValue<Area, Vector2> size = new(static (it, value) => it.Scale = value);
    private static readonly AnimatedValue<Area, Vector2> ringSize = new(static (it, value) => it.Scale = value, "Ring");
    private static readonly AnimatedValue<CanvasGroup, float> ring = new(static (it, value) => it.Alpha = value, "Ring");

    private static readonly AnimatorController moves = Define<AnimatorController>("LevelMoves", it =>
    {
        AnimatorState rest = it.State("Idle", new AnimatorClip(0).Animate(ring, (0, 0)));
        it.State(Joy, new AnimatorClip(RingTime)
            .Animate(size, Ease.Back, (0, new(1.5f)), (JumpTime, Vector2.One))
            .Animate(ringSize, Ease.Out, (0, new(.5f)), (RingTime, new(1.6f))).Animate(ring, (0, 1), (RingTime, 0))).Then(rest);
    });

    private readonly Bound<CharacterInstance> character;

    private LevelLabel(Bound<CharacterInstance> character) => this.character = character;

    /// <summary>For a window that celebrates by itself.</summary>
    public static GameObject Create(Bound<CharacterInstance> it, TextStyle style)
    {
        float width = style.Size * 2; // of the few letters that a level has
        GameObject label = Counters.CharacterLevelCounter(it).In(style).Pivoted(0, .5f);
        label.Add(new Animator { Controller = moves, IsUnscaled = true });
        Layers(new CanvasGroup { Alpha = 0 }, new Disc { Color = Theme.Amber, IsLight = true, Ring = 3, IsPointerTarget = false })
            .Named("Ring").At(Anchors.Left, -width * .1f).Sized(width * 1.2f, width * 1.2f).SetParent(label, keepPlace: false);
        return label;
    }

    public static GameObject CreateAlive(Bound<CharacterInstance> it, TextStyle style)
    {
        GameObject label = Create(it, style);
        label.Add(new LevelLabel(it));
        return label;
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmCharacterLevelUp>(
        it => it.character == character.Record, _ => gameObject.Need<Animator>().Play(Joy));
}

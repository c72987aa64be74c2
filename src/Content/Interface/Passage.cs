namespace Skirmora.Content.Interface;

/// <summary>A short way between being there and being gone.</summary>
/// <param name="Shift">From where it comes, or where it goes.</param>
/// <param name="Scale">Its size at that end of the way.</param>
/// <param name="FadeTime">Seconds until it is fully seen, or gone; 0 takes the whole way.</param>
public sealed record Glide(
    float Seconds, Func<float, float> Ease, Vector2 Shift = default, float Scale = 1, float FadeTime = 0);

/// <summary>How a kind of thing comes and goes.</summary>
public sealed record Passage(Glide In, Glide Out)
{
    public static readonly Passage Window = new(new(.24f, Ease.Out, new(0, 16)), new(.14f, Ease.In, new(0, 8)));
    public static readonly Passage Fade = new(new(.24f, Ease.Out), new(.14f, Ease.In));
    public static readonly Passage SmallWindow = new(new(.18f, Ease.Back, Scale: .94f, FadeTime: .1f), new(.1f, Ease.In));
    public static readonly Passage Kiosk = new(new(.26f, Ease.Back, new(0, 60)), new(.16f, Ease.In, new(0, 60)));
    public static readonly Passage Toast = new(new(.22f, Ease.Back, new(0, -24)), new(.18f, Ease.In, new(0, -12)));
    public static readonly Passage Headline = new(new(.35f, Ease.Back, Scale: 1.6f), new(.2f, Ease.In));
    public static readonly Passage Announcement = new(new(.2f, Ease.Out, Scale: .5f), new(.2f, Ease.In));
    public static readonly Passage Reward = new(new(.2f, Ease.Out, new(8, 0)), new(.1f, Ease.In));
}

/// <summary>Brings its object in when it is switched on, and out again when asked to.</summary>
public sealed class Passing : Component
{
    public required Passage passage;
    public required CanvasGroup group;
    public float delay;

    /// <summary>Seconds after which it leaves by itself.</summary>
    public float stay = float.PositiveInfinity;

    /// <summary>Only lent out: it is out of sight then, and whoever lent it takes it back.</summary>
    public bool isLent;

    /// <summary>Seconds between one sibling and the next.</summary>
    public float stagger;

    private Vector2 scale;

    /// <summary>Is there at once, if it was still on its way.</summary>
    public void Arrive()
    {
        if (!float.IsInfinity(stay)) return;
        StopAllRoutines();
        Move(passage.In, 1, 0);
        group.Interactable = true;
    }

    /// <summary>Destroys the object when it is out of sight.</summary>
    public void Leave()
    {
        StopAllRoutines();
        group.Interactable = false;
        StartRoutine(Go());
    }

    protected override void OnCreate() => scale = gameObject.Need<Area>().Scale;

    protected override void OnEnable() => StartRoutine(Come());

    private IEnumerator Come()
    {
        Move(passage.In, 0, 1);
        yield return Tween.Pause(delay + stagger * gameObject.SiblingIndex);
        yield return Tween.Over(passage.In.Seconds, static t => t, t => Move(passage.In, t, 1 - passage.In.Ease(t)));
        if (float.IsInfinity(stay)) yield break;
        yield return Tween.Pause(stay);
        yield return Go();
    }

    private IEnumerator Go()
    {
        yield return Tween.Over(passage.Out.Seconds, static t => t, t => Move(passage.Out, 1 - t, passage.Out.Ease(t)));
        if (!isLent) gameObject.Destroy();
    }

    /// <param name="seen">The part of the time for which it is being seen.</param>
    /// <param name="away">How far it is from its place; springs go beyond it.</param>
    private void Move(Glide way, float seen, float away)
    {
        Area area = gameObject.Need<Area>();
        area.Shift = way.Shift * away;
        area.Scale = scale * float.Lerp(1, way.Scale, away);
        group.Alpha = way.FadeTime > 0 ? Math.Min(1, seen * way.Seconds / way.FadeTime) : Math.Clamp(1 - away, 0, 1);
    }
}

/// <summary>Grows and shrinks a little, for the one thing that there is to do.</summary>
public sealed class Breathing : Component
{
    private const float Length = 1.8f, Growth = .02f;

    private float time;

    protected override void OnFrame()
    {
        time = (time + Time.UnscaledDelta) % Length; // what only grew would stand still after some days
        gameObject.Need<Area>().Scale = new(1 + Growth * (.5f - MathF.Cos(time * MathF.Tau / Length) / 2));
    }
}

public static class PassageExtensions
{
    public static GameObject Breathes(this GameObject it)
    {
        it.Add(new Breathing());
        return it;
    }

    /// <summary>
    /// Lets a window go with a motion. The window itself is gone at once, and with it all that it could do; what leaves is its
    /// last picture.
    /// </summary>
    public static void Leaves(this AbstractUICanvas window, Passage passage) =>
        window.Closing += () => window.gameObject.LeavePicture(passage);

    /// <summary>What is seen of a window, or of a part of one, goes out of sight by itself.</summary>
    public static void LeavePicture(this GameObject part, Passage passage)
    {
        Canvas canvas = part.GetAbove<Canvas>()!;
        var picture = new GameObject(new Canvas { Order = canvas.Order }, new Afterimage(canvas, part));
        picture.Passes(passage).Enter().Need<Passing>().Leave();
    }

    /// <summary>Lets it come and go with a motion. Parts of a list may follow each other.</summary>
    public static GameObject Passes(
        this GameObject it, Passage passage, float delay = 0, float stagger = 0, float stay = float.PositiveInfinity)
    {
        CanvasGroup group = it.Get<CanvasGroup>() ?? it.Add(new CanvasGroup());
        it.Add(new Passing { passage = passage, group = group, delay = delay, stagger = stagger, stay = stay });
        return it;
    }
}

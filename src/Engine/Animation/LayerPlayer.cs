namespace Skirmora.Engine;

/// <summary>One layer of one animator: the state it is in, how far it has come, and what it is blending over from.</summary>
internal sealed class LayerPlayer
{
    private readonly Animator animator;
    private readonly AnimatorLayer layer;
    private readonly int index;
    private readonly StateBehaviour[] ofLayer;
    private readonly StateBehaviour[][] ofStates;

    private AnimatorState state;
    private float time, ahead;
    private int rounds, nextEvent, visit;
    private long enteredIn, advancedIn;
    private bool hasBegun;

    private AnimatorState before;
    private float beforeTime, blend, blended;

    public LayerPlayer(Animator animator, AnimatorLayer layer, int index)
    {
        (this.animator, this.layer, this.index) = (animator, layer, index);
        ofLayer = [.. layer.Behaviours.Select(create => create())];
        ofStates = [.. layer.States.Select(BehavioursOf)];
        state = before = layer.States[0];
    }

    public AnimatorStateInfo Info => new(
        state.Name, state.Tag, Clip.Length / (state.Speed * FactorOf(state)), Progress, state.Speed,
        FactorOf(state), Clip.Loops);

    public MotionBlend Motion => new(before.Clip.Motion, beforeTime, Clip.Motion, time, Part);

    /// <summary>Its state, for a copy that may have missed how it got there.</summary>
    public AnimatorEntry Entry => new(
        index, state.Index, Blend: 0, LeftAt: 0, Ago: PaceOf(state) is > 0 and var pace ? Progress * Clip.Length / pace : 0);

    /// <summary>How often the clip has played through.</summary>
    public float Progress => Clip.Length > 0 ? rounds + time / Clip.Length : 1;

    private AnimatorClip Clip => state.Clip;

    private float Part => blended < blend ? blended / blend : 1;

    private bool IsOver => !Clip.Loops && time >= Clip.Length;

    public AnimatorState? Find(string name) => layer.Find(name);

    /// <summary>The animator wakes: whatever state it is in begins now.</summary>
    public void Start()
    {
        Tell(ofLayer, static (it, animator) => it.OnLayerStart(animator));
        Announce(leftAt: 0);
        Begin();
    }

    /// <summary>The animator sleeps, and will wake in its first state.</summary>
    public void End()
    {
        Tell(ofStates[state.Index], static (it, animator) => it.OnExit(animator));
        Tell(ofLayer, static (it, animator) => it.OnLayerEnd(animator));
        Switch(layer.States[0], 0);
    }

    public void Enter(AnimatorState next, float blend)
    {
        float leftAt = Progress;
        if (animator.IsLive) Tell(ofStates[state.Index], static (it, animator) => it.OnExit(animator));
        Switch(next, blend);
        Announce(leftAt);
        if (animator.IsLive) Begin();
    }

    public void Replay(AnimatorEntry entry, float age, bool isUnderWay)
    {
        if (isUnderWay && hasBegun && entry.State == state.Index) return;
        hasBegun = true;

        // The owner may have come a little further in the state that it left: what happened there happens here too.
        float behind = Clip.Length * MathF.Min(entry.LeftAt - Progress, 1);
        if (behind > 0) Advance(behind);

        Enter(layer.States[entry.State], entry.Blend);
        // The next tick plays what has passed since; a late message never makes a clip race through rounds and rounds.
        ahead = MathF.Min((age - Time.Delta) * animator.Speed, 1);
        if (isUnderWay) Skip(age * animator.Speed * PaceOf(state));
    }

    public void TakeTransition(Span<int> values)
    {
        if (enteredIn == Time.Frame || FindWay(values) is not { } way) return;
        way.When?.UseTriggers(values);
        Enter(way.Next, way.Blend ?? animator.Controller.Blend);
    }

    /// <summary>Goes on in the clip, and tells how far the figure gets by that.</summary>
    public Vector3 Tick(float seconds)
    {
        hasBegun |= !animator.IsCopy; // whoever hands it over still sees it go on
        if (!hasBegun) return Vector3.Zero; // or it would run ahead of its owner

        advancedIn = Time.Frame;
        bool isSettled = IsOver && Part == 1;
        Vector3 way = Vector3.Zero;
        if (Part < 1)
        {
            float from = beforeTime;
            beforeTime += seconds * PaceOf(before);
            if (!before.Clip.Loops) beforeTime = MathF.Min(beforeTime, before.Clip.Length);
            way = TravelOf(before.Clip, beforeTime - from);
            blended += seconds;
        }

        int now = visit;
        way = Vector3.Lerp(way, TravelOf(Clip, Advance((seconds + ahead) * PaceOf(state))), Part);
        if (visit != now) return way;
        ahead = 0;

        if (!isSettled) WriteTracks();
        Tell(ofStates[state.Index], static (it, animator) => it.OnUpdate(animator));
        return way;
    }

    private StateBehaviour[] BehavioursOf(AnimatorState it) =>
        it.Behaviours.Count == 0 ? ofLayer : [.. ofLayer, .. it.Behaviours.Select(create => create())];

    private static Vector3 TravelOf(AnimatorClip clip, float seconds) =>
        clip.Length > 0 ? clip.Travel * (seconds / clip.Length) : Vector3.Zero;

    private float FactorOf(AnimatorState it) => it.Factor is { } factor ? animator.Read(factor) : 1;

    private float PaceOf(AnimatorState it) => MathF.Max(it.Speed * FactorOf(it), 0);

    private AnimatorTransition? FindWay(ReadOnlySpan<int> values)
    {
        // A switch that stays on must not start its state again every frame; a trigger may.
        foreach (AnimatorTransition way in layer.Any.Ways)
            if (IsOpen(way, values) && (way.Next != state || way.When is { HasTrigger: true })) return way;

        if (Clip.HasEndEvent && !IsOver) return null;
        foreach (AnimatorTransition way in state.Ways)
            if (IsOpen(way, values)) return way;
        return Clip.HasEndEvent && state.Ways.Count > 0 ? state.Ways[0] : null;
    }

    private bool IsOpen(AnimatorTransition way, ReadOnlySpan<int> values) =>
        Progress >= way.After && (way.When is null || way.When.Holds(values));

    private void Switch(AnimatorState next, float blend)
    {
        // Broken off in its first half, a blend goes on from where it came: that is nearer to what is seen.
        if (Part >= 0.5f) (before, beforeTime) = (state, time);
        (this.blend, blended) = (blend, 0);

        state = next;
        time = ahead = 0;
        rounds = nextEvent = 0;
        enteredIn = Time.Frame;
        visit++;
    }

    /// <summary>Goes on from a later point, without what happened up to there.</summary>
    private void Skip(float seconds)
    {
        ahead = -Time.Delta * animator.Speed;
        blended = blend;
        if (Clip.Loops) rounds = (int)(seconds / Clip.Length);
        time = MathF.Min(seconds - rounds * Clip.Length, Clip.Length);
        while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].Time <= time) nextEvent++;
    }

    private void Announce(float leftAt)
    {
        bool isStillToAdvance = animator.IsStarted && advancedIn != Time.Frame;
        animator.Announce(new(index, state.Index, blend, leftAt, isStillToAdvance ? Time.Delta : 0));
    }

    private void Begin()
    {
        foreach (ClipTrack track in Clip.Tracks) track.Begin(animator);
        WriteTracks();
        Tell(ofStates[state.Index], static (it, animator) => it.OnEnter(animator));
    }

    private void WriteTracks()
    {
        foreach (ClipTrack track in Clip.Tracks) track.Write(animator, time, Part);
    }

    /// <summary>Moves on in the clip and calls what comes up, until one of the calls leads into another state.</summary>
    private float Advance(float seconds)
    {
        float from = time;
        time += seconds;
        if (!Clip.Loops) time = MathF.Min(time, Clip.Length);
        float gone = time - from;

        int now = visit;
        while (true)
        {
            while (nextEvent < Clip.Events.Count && Clip.Events[nextEvent].Time <= time)
            {
                Clip.Events[nextEvent++].Call(animator.gameObject);
                if (visit != now) return gone;
            }
            if (!Clip.Loops || time < Clip.Length) return gone;
            time -= Clip.Length;
            rounds++;
            nextEvent = 0;
        }
    }

    private void Tell(StateBehaviour[] behaviours, Action<StateBehaviour, Animator> what)
    {
        foreach (StateBehaviour behaviour in behaviours)
            try { what(behaviour, animator); }
            catch (Exception error) { Log.Exception(error, animator); }
    }
}

namespace Skirmora.Engine;

/// <param name="Length">Seconds that the state takes at its present speed.</param>
/// <param name="NormalizedTime">How often the clip has played through; stays at 1 when it doesn't loop.</param>
public readonly record struct AnimatorStateInfo(
    string Name, string Tag, float Length, float NormalizedTime, float Speed, float SpeedFactor, bool Loops);

/// <summary>A state was entered: enough for a copy on another machine to do the same.</summary>
/// <param name="LeftAt">The normalized time that the state before had reached.</param>
/// <param name="Ago">Game seconds before now at which it counts as entered.</param>
public readonly record struct AnimatorEntry(int Layer, int State, float Blend, float LeftAt, float Ago = 0);

/// <summary>What a figure's renderer shows: a motion and its time, or two while one gives way to the other.</summary>
/// <param name="Part">How much the second has taken over.</param>
public readonly record struct MotionBlend(Motion? From, float FromTime, Motion? To, float ToTime, float Part)
{
    public Pose Pose =>
        Part >= 1 || From is null ? To?.At(ToTime) ?? default
        : Pose.Lerp(From.At(FromTime), To?.At(ToTime) ?? default, Part);
}

/// <summary>Plays a controller on its object. It needs no window.</summary>
public sealed class Animator : Component
{
    internal static readonly TickList Running = new(static it => ((Animator)it).Tick());

    private LayerPlayer[] layers = [];
    private int[] values = [];

    /// <summary>What this animator may do. Setting another starts that one from its beginning.</summary>
    public AnimatorController Controller
    {
        get;
        set
        {
            if (IsLive) EndLayers();
            field = value;
            Targets.Clear();
            values = [.. value.Parameters.Select(it => it.Initial)];
            layers =
            [
                .. value.Layers.TakeWhile(it => it.States.Count > 0).Select((it, i) => new LayerPlayer(this, it, i)),
            ];
            if (IsLive) StartLayers();
        }
    } = AnimatorController.Empty;

    public float Speed { get; set; } = 1;

    /// <summary>Menus move while the game stands still, and no slow frame swallows their motion.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>
    /// Another player owns the original. Then no transition, <see cref="Play"/> or <see cref="CrossFade"/> counts here,
    /// only what <see cref="Replay"/> brings, and the motion doesn't move the object.
    /// </summary>
    public bool IsCopy { get; set; }

    /// <summary>A state was entered here, whatever led to it.</summary>
    public event Action<AnimatorEntry>? Entered;

    /// <summary>Metres that this frame's motion covers, in the world.</summary>
    public Vector3 DeltaPosition { get; private set; }

    /// <summary>Called every frame in place of moving the object by <see cref="DeltaPosition"/>.</summary>
    public Action? MoveInstead { get; set; }

    /// <summary>The bits of all parameters, in the controller's order, to send to copies.</summary>
    public ReadOnlySpan<int> Parameters => values;

    /// <summary>The components that clips change, by the value they change.</summary>
    internal Dictionary<object, object> Targets { get; } = [];

    /// <summary>Seconds that a state of speed 1 goes on in this frame.</summary>
    internal float Delta => (IsUnscaled ? Math.Min(Time.UnscaledDelta, Tween.LongestStep) : Time.Delta) * Speed;

    public AnimatorStateInfo GetState(int layer = 0) =>
        layer < layers.Length ? layers[layer].Info : new("", "", 0, 0, 0, 0, false);

    /// <summary>What <see cref="Replay"/> needs to bring a copy to where this one is, with everything up to there over.</summary>
    public IEnumerable<AnimatorEntry> Entries => layers.Select(static it => it.Entry);

    public MotionBlend GetMotion(int layer = 0) => layer < layers.Length ? layers[layer].Motion : default;

    /// <summary>Switches at once: what reads the state next finds the new one at time 0.</summary>
    public void Play(string state, int layer = 0) => CrossFade(state, 0, layer);

    /// <summary>The same, while the figure takes some seconds to get from the old motion into the new one.</summary>
    public void CrossFade(string state, float seconds, int layer = 0)
    {
        if (IsCopy) return;
        if (layer < layers.Length && layers[layer].Find(state) is { } next) layers[layer].Enter(next, seconds);
        else Controller.ReportMissing($"state {state} in layer {layer}", this);
    }

    /// <summary>Back to the beginning: first states, initial parameters.</summary>
    public void Rebind()
    {
        for (int i = 0; i < values.Length; i++) values[i] = Controller.Parameters[i].Initial;
        for (int i = 0; i < layers.Length; i++) layers[i].Enter(Controller.Layers[i].States[0], 0);
    }

    /// <summary>Does what the owner's animator did.</summary>
    /// <param name="age">Game seconds since the owner entered the state.</param>
    /// <param name="isUnderWay">For who joins later: events that are over stay over.</param>
    public void Replay(AnimatorEntry entry, float age, bool isUnderWay = false) =>
        layers[entry.Layer].Replay(entry, age, isUnderWay);

    public bool HasParameter(string name) => Controller.Find<AnimatorParameter>(name) is not null;

    public float GetFloat(string name) => BitConverter.Int32BitsToSingle(Get<FloatParameter>(name));

    public int GetInteger(string name) => Get<IntegerParameter>(name);

    public bool GetBool(string name) => Get<BoolParameter>(name) != 0;

    public void SetFloat(string name, float value) => Set<FloatParameter>(name, BitConverter.SingleToInt32Bits(value));

    public void SetInteger(string name, int value) => Set<IntegerParameter>(name, value);

    public void SetBool(string name, bool value) => Set<BoolParameter>(name, value ? 1 : 0);

    public void SetTrigger(string name) => Set<TriggerParameter>(name, 1);

    /// <summary>Takes back what no transition has used yet.</summary>
    public void ResetTrigger(string name) => Set<TriggerParameter>(name, 0);

    /// <summary>What the owner's <see cref="Parameters"/> hold at the same place.</summary>
    public void SetParameter(int index, int bits) => values[index] = bits;

    internal float Read(FloatParameter it) => BitConverter.Int32BitsToSingle(values[it.Index]);

    internal void Announce(AnimatorEntry entry)
    {
        if (!IsCopy) Entered.RunEach(entry);
    }

    protected internal override void OnEnable()
    {
        StartLayers();
        if (IsStarted) Running.Add(this);
    }

    protected internal override void OnStart() => Running.Add(this);

    protected internal override void OnDisable()
    {
        Running.Remove(this);
        EndLayers();
        foreach (AnimatorParameter parameter in Controller.Parameters)
            if (parameter is TriggerParameter) values[parameter.Index] = 0;
    }

    private void StartLayers()
    {
        foreach (LayerPlayer layer in layers) layer.Start();
    }

    private void EndLayers()
    {
        foreach (LayerPlayer layer in layers) layer.End();
    }

    private void Tick()
    {
        Vector3 way = Vector3.Zero;
        for (int i = 0; i < layers.Length && IsLive; i++)
        {
            if (!IsCopy) layers[i].TakeTransition(values);
            Vector3 covered = layers[i].Tick(Delta);
            if (i == 0) way = covered;
        }
        if (!IsLive) return;

        DeltaPosition = way == Vector3.Zero ? way : Vector3.Transform(way, transform.Rotation);
        if (IsCopy) return;
        if (MoveInstead is { } move) move();
        else if (DeltaPosition != Vector3.Zero) transform.Position += DeltaPosition;
    }

    private int Get<T>(string name) where T : AnimatorParameter
    {
        if (Controller.Find<T>(name) is { } parameter) return values[parameter.Index];
        Controller.ReportMissing($"{typeof(T).Name} {name}", this);
        return 0;
    }

    private void Set<T>(string name, int value) where T : AnimatorParameter
    {
        if (Controller.Find<T>(name) is { } parameter) values[parameter.Index] = value;
        else Controller.ReportMissing($"{typeof(T).Name} {name}", this);
    }
}

namespace Skirmora.Game;

/// <summary>What a bar needs to know.</summary>
public class SliderContext : Observable
{
    public float FromValue { get; set => Set(ref field, value); }
    public float ToValue { get; set => Set(ref field, value); } = 1;
    public float MinValue { get; set => Set(ref field, value); }
    public float MaxValue { get; set => Set(ref field, value); } = 1;
    public float Value { get; set => Set(ref field, value); }
    public float NormalizedValue { get; set => Set(ref field, value); }

    /// <summary>Never less than where it began, as <see cref="float.Lerp"/> may be by its rounding.</summary>
    /// <param name="progress">From 0 to 1; what goes beyond is left out.</param>
    protected float At(float progress) => FromValue + (ToValue - FromValue) * Math.Clamp(progress, 0, 1);

    /// <summary>The part of the bar that is full. One without any room is so as soon as there is anything at all.</summary>
    protected float Normalize() => MaxValue != MinValue ? (Value - MinValue) / (MaxValue - MinValue) : Value > 0 ? 1 : 0;
}

/// <summary>For a total with levels. They count from 0.</summary>
public class LevelSliderContext : SliderContext
{
    public int FromLevel { get; set => Set(ref field, value); }
    public int ToLevel { get; set => Set(ref field, value); }

    public int Level
    {
        get;
        set
        {
            Set(ref field, value);
            LevelPlusOne = value + 1;
        }
    }

    public int LevelPlusOne { get; set => Set(ref field, value); }
}

/// <summary>Something that can be shown at any point of its way.</summary>
public interface IPlayableContext : IDisposable
{
    /// <param name="deltaTime">How far it is, from 0 to 1. No time, whatever its name says.</param>
    void Update(float deltaTime);
}

public sealed class PlayableSliderContext : SliderContext, IPlayableContext
{
    public PlayableSliderContext(float FromValue, float ToValue, Action? OnTick = null)
    {
        (this.FromValue, MinValue, this.ToValue, MaxValue) = (FromValue, FromValue, ToValue, ToValue);
        this.OnTick = OnTick;
        Update(0);
    }

    /// <summary>For whoever plays it.</summary>
    public Action? OnTick { get; private set; }

    public void Update(float deltaTime)
    {
        Value = At(deltaTime);
        NormalizedValue = Normalize();
    }

    public void Dispose() => OnTick = null;
}

/// <summary>Fills up level after level.</summary>
public sealed class PlayableLevelSliderContext : LevelSliderContext, IPlayableContext
{
    /// <param name="table">The total at which each level ends. Without one, there is only this level.</param>
    public PlayableLevelSliderContext(int[]? table, float startValue, float targetValue)
    {
        Table = table ?? [(int)targetValue];
        (FromValue, ToValue) = (startValue, targetValue);
        (FromLevel, ToLevel) = (LevelOf(startValue), LevelOf(targetValue));
        Update(0);
    }

    public int[] Table { get; }

    public void Update(float deltaTime)
    {
        float amount = At(deltaTime);
        Level = LevelOf(amount);
        MinValue = Level > 0 ? Table[Level - 1] : 0;
        MaxValue = Table.Length > 0 ? Math.Max(Table[Level], MinValue) : 0; // a 0 only closes the table
        Value = amount;
        float normal = Normalize();
        NormalizedValue = normal + 1; // so that a bar hears of each update, also of one that changes nothing
        NormalizedValue = normal;
    }

    public void Dispose() { }

    private int LevelOf(float amount) => ExpTableUtility.GetLevel(Table, (int)amount);
}

/// <summary>Plays its record, if that can be played.</summary>
public class PlayableContextHolder(SliderContext? record = null) : Bound<SliderContext>(record)
{
    /// <summary>As soon as there is something to play.</summary>
    public bool playOnInitialize;

    /// <summary>In seconds.</summary>
    public float animationDelay;

    /// <summary>How far it is after so many seconds.</summary>
    public Curve animationCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    public event Action? OnAnimationBegin, OnAnimationTick, OnAnimationComplete;

    public IPlayableContext? PlayableContext { get; set; }
    public bool IsInitialized { get; private set; }
    public bool IsPlaying { get; private set; }
    public bool IsComplete { get; private set; }
    public float AnimationLifetime { get; private set; }

    /// <summary>Since it plays.</summary>
    public float AnimationTime { get; private set; }

    /// <summary>How far it was last.</summary>
    public float AnimationDelta { get; private set; }

    /// <summary>Once for each record.</summary>
    public void Play()
    {
        if (!IsInitialized || IsPlaying || IsComplete) return;
        (IsPlaying, AnimationTime) = (true, 0);
        OnAnimationBegin.RunEach();
    }

    /// <summary>Right before and after each step.</summary>
    protected virtual void PreUpdate() { }
    protected virtual void PostUpdate() { }

    protected override void OnCreate() => OnRecordChanged();

    protected override void OnRecordChanged()
    {
        if (PlayableContext != Record) PlayableContext?.Dispose();
        PlayableContext = Record as IPlayableContext;
        (IsInitialized, IsPlaying, IsComplete) = (PlayableContext is not null, false, false);
        (AnimationLifetime, AnimationTime) = (animationCurve.Keys[^1].Time, 0);
        if (playOnInitialize) Play();
    }

    protected override void OnFrame()
    {
        if (!IsInitialized || !IsPlaying || IsComplete) return;
        PreUpdate();
        Tick(Time.Delta);
        PostUpdate();
    }

    private void Tick(float seconds)
    {
        AnimationTime += seconds;
        if (AnimationTime >= animationDelay) AnimationDelta = animationCurve.Evaluate(AnimationTime - animationDelay);
        PlayableContext!.Update(AnimationDelta);
        OnAnimationTick.RunEach();
        if (AnimationTime < animationDelay + AnimationLifetime) return;
        IsComplete = true;
        OnAnimationComplete.RunEach();
    }
}

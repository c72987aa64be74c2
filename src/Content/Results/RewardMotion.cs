using Skirmora.Content.Interface;

namespace Skirmora.Content;

/// <summary>A soft light at the end of a bar, for as long as that moves.</summary>
public sealed class BarTip(Binding<float> value) : Setter<float>(value)
{
    private const float FadeTime = .3f;

    private readonly Disc light = new() { IsLight = true, Blur = 6, Inset = 6, Color = Color.Clear, IsPointerTarget = false };
    private bool isPlaced;

    protected override void OnCreate() => gameObject.Add(light);

    protected override void Apply(float value)
    {
        gameObject.Need<Area>().Anchors = Anchors.At(value, .5f);
        StopAllRoutines();
        if (isPlaced) StartRoutine(Tween.Over(FadeTime, Ease.In, t => light.Color = Theme.Amber.WithAlpha(.5f * (1 - t))));
        isPlaced = true;
    }
}

/// <summary>Jumps at each new level, and sends out a ring.</summary>
public sealed class Promotion(Binding<int> level) : Setter<int>(level)
{
    private const float JumpTime = .3f, RingTime = .45f, Reach = 26;

    private readonly Disc ring = new() { Ring = 3, IsPointerTarget = false, Color = Color.Clear };

    /// <summary>So far.</summary>
    public required int highest;

    protected override void OnCreate() => gameObject.Add(ring);

    protected override void Apply(int value)
    {
        if (value <= highest) return;
        highest = value;
        Sounds.LevelUp.Play();
        Area area = gameObject.Need<Area>();
        StartRoutine(Tween.Over(JumpTime, Ease.Back, t => area.Scale = new(float.Lerp(1.25f, 1, t))));
        StartRoutine(Tween.Over(RingTime, Ease.Out, t => (ring.Inset, ring.Color) = (-Reach * t, Theme.Amber.WithAlpha(1 - t))));
    }
}

/// <summary>
/// Lets a line of the result come, or strikes it once more: it flashes, counts up and rings, each a little higher than the last.
/// </summary>
public sealed class RewardStrike(Binding<bool> trigger) : Setter<bool>(trigger)
{
    private const float SlideTime = .2f, FlashTime = .3f, CountTime = .4f, Semitone = 1.0595f;
    private const int Highest = 12;

    private readonly CanvasGroup group = new();

    public required RewardContext reward;
    public required Color tint;
    public required Label amount;

    private Plate plate = null!;
    private bool isShown;

    protected override void OnCreate()
    {
        plate = gameObject.Need<Plate>();
        gameObject.Add(group);
        gameObject.Add(new Follower<bool>(reward.To(it => it.IsHidden), isHidden => group.Alpha = isHidden ? 0 : 1));
    }

    protected override void Apply(bool isStruck)
    {
        if (!isStruck) return;
        StopAllRoutines();
        int place = Math.Min(gameObject.SiblingIndex, Highest);
        SoundManner coin = Sounds.Coin;
        SOUND.I.PlaySFX(new SoundManner { audioClipName = coin.audioClipName, volume = coin.volume, pitch = MathF.Pow(Semitone, place) });
        gameObject.GetAbove<ScrollList>()?.Reveal(gameObject.Need<Area>());
        StartRoutine(Tween.Over(FlashTime, Ease.Out, Flash));
        StartRoutine(Tween.Over(CountTime, Ease.Out, t => amount.Text = $"+{reward.Amount * t:N0}"));
        if (isShown) Slide(1); // it may still have been on its way
        else StartRoutine(Tween.Over(SlideTime, Ease.Out, Slide));
        isShown = true;
    }

    private void Flash(float t)
    {
        plate.Border = Color.Lerp(tint, Theme.Line, t);
        plate.Color = new(
            Color.Lerp(Theme.Dark(tint, .55f), Theme.Inset.Top, t), Color.Lerp(Theme.Dark(tint, .75f), Theme.Inset.Bottom, t));
    }

    private void Slide(float t)
    {
        group.Alpha = t;
        gameObject.Need<Area>().Shift = new(8 * (1 - t), 0);
    }
}

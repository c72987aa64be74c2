namespace Skirmora.Game;

/// <summary>A line of the result that counts up. Once it is there, any key shows the end.</summary>
public sealed class UIGameResultScoreFormula : AbstractAnimationSequencePlayer
{
    public required Label nameComponent, valueComponent;

    /// <summary>Seconds before it comes.</summary>
    public float playDelay = .3f;

    public float valueAnimationPerSecond = 10;

    /// <summary>At most rates, a frame brings less than 1.</summary>
    private double counted;

    public string nameText { get; set; } = "";

    /// <summary>{0}: an icon, {1}: the value.</summary>
    public string valueFormat { get; set; } = "";
    public string currencySpriteName { get; set; } = "";

    public int value { get => (int)counted; set => counted = value; }
    public int startValue { get; set; }
    public int targetValue { get; set; }

    public override bool IsDone => value >= targetValue;

    protected override bool AutoStart => false;

    /// <summary>It stays when the count is over.</summary>
    protected override AnimationSequencePlayerDisposeMode DisposeMode => AnimationSequencePlayerDisposeMode.None;

    public static UIGameResultScoreFormula CreateInstance(
        GameObject container, Template template, string nameKey, string valueFormat, string currencySpriteName, int value)
    {
        var it = template.Instantiate(container).Need<UIGameResultScoreFormula>();
        it.Initialize(nameKey, valueFormat, currencySpriteName, value);
        return it;
    }

    /// <summary>Both texts are keys.</summary>
    public void Initialize(string nameKey, string valueFormat, string currencySpriteName, int value)
    {
        (nameText, this.valueFormat) = (Localization.Get(nameKey), Localization.Get(valueFormat));
        this.currencySpriteName = currencySpriteName;
        (this.value, startValue, targetValue) = (0, 0, value);
        nameComponent.Text = nameText;
        UpdateComponent();
    }

    public void Play() => StartRoutine(Count());

    public string GetValueText() => string.Format(valueFormat, currencySpriteName, value);

    public void UpdateComponent() => valueComponent.Text = GetValueText();

    private IEnumerator Count()
    {
        if (playDelay > 0) yield return new Seconds(playDelay);
        Enter();
        while (!IsEnteredState) yield return null;
        while (!IsDone)
        {
            counted = EventSystem.AnyDown ? targetValue : Math.Min(counted + Time.Delta * valueAnimationPerSecond, targetValue);
            UpdateComponent();
            yield return null;
        }
    }
}

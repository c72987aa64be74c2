using System.Text;

namespace Quillmark.UISystem;

/// <summary>
/// Reveals a text piece by piece, with a breath after commas and sentences. Tags come whole. <see cref="Update"/> either waits
/// or adds one piece.
/// </summary>
public sealed class TypewriterEffect : IDisposable
{
    private readonly string text;
    private readonly float intervalBetweenChars, intervalBetweenWords, intervalBetweenSentences;
    private Action<string>? onUpdateAction;
    private Action? onCompleteAction, onFastForwardAction;
    private Func<bool>? fastForwardValidator;

    private StringBuilder? output;
    private string[] segments = [];
    private int segmentIndex;
    private float delayDelta;
    private bool isSpacing, isSentencing;

    /// <param name="fastForwardValidator">Asked before each step; a yes shows all of it at once.</param>
    public TypewriterEffect(
        string text, float intervalBetweenChars, float intervalBetweenWords, float intervalBetweenSentences,
        Action<string>? onUpdateAction, Action? onCompleteAction = null,
        Func<bool>? fastForwardValidator = null, Action? onFastForwardAction = null)
    {
        (this.text, this.onUpdateAction, this.onCompleteAction) = (text, onUpdateAction, onCompleteAction);
        (this.intervalBetweenChars, this.intervalBetweenWords) = (intervalBetweenChars, intervalBetweenWords);
        (this.intervalBetweenSentences, this.fastForwardValidator) = (intervalBetweenSentences, fastForwardValidator);
        this.onFastForwardAction = onFastForwardAction;
        Initialize();
    }

    public bool IsCompleted { get; private set; }

    /// <summary>Back to the first letter.</summary>
    public void Initialize()
    {
        segments = text.ToRichTextArray();
        output = new StringBuilder();
        segmentIndex = 0;
        isSpacing = isSentencing = IsCompleted = false;
    }

    public IEnumerator Play()
    {
        while (!IsCompleted)
        {
            Update(Time.Delta);
            yield return null;
        }
    }

    public void Update(float deltaTime)
    {
        if (IsCompleted) return;
        if (fastForwardValidator?.Invoke() == true)
        {
            onFastForwardAction?.Invoke();
            Complete();
        }
        else if (segmentIndex >= segments.Length) Complete();
        else if (delayDelta < Interval) delayDelta += deltaTime;
        else Append();
    }

    public void Complete()
    {
        if (segmentIndex < segments.Length)
        {
            output?.AppendJoin("", segments[segmentIndex..]);
            segmentIndex = segments.Length;
            onUpdateAction?.Invoke($"{output}");
        }
        onCompleteAction?.Invoke();
        IsCompleted = true;
    }

    public void Dispose()
    {
        output = null;
        onUpdateAction = null;
        onCompleteAction = onFastForwardAction = null;
        fastForwardValidator = null;
    }

    private float Interval => MathF.Max(
        intervalBetweenChars, MathF.Max(isSpacing ? intervalBetweenWords : 0, isSentencing ? intervalBetweenSentences : 0));

    private void Append()
    {
        string added = segments[segmentIndex++];
        output?.Append(added);
        onUpdateAction?.Invoke($"{output}");

        isSpacing = added.IsSpacing();
        isSentencing = added.IsPeriod() && (segmentIndex == segments.Length || segments[segmentIndex].IsSpacing());
        delayDelta = 0;
    }
}

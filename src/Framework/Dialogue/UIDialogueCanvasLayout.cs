using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>One line of a dialogue, letter by letter, and the answers to it.</summary>
public sealed class UIDialogueCanvasLayout : AbstractGameEventBaseComponent
{
    public required GameObject subtitlesGroup, optionsGroup;
    public required Label actorSpeech, actorName;
    public required Image actorPortrait;
    public GameObject? skipInputButton;

    /// <summary>Off, the line waits for <see cref="PlaySubtitle"/>, which an animation may call.</summary>
    public bool playSubtitleOnRequest = true;
    public bool waitSubtitlePlayable = true;

    /// <summary>Off, the pause after the line begins with its first letter.</summary>
    public bool waitTypewriterEffect = true;

    public bool overrideSubtitleSettings;
    public DialogueSubtitleSettings subtitleSettings = new();

    /// <summary>The first is for every answer that names no other.</summary>
    public required Template[] availableOptionButtonPrefabs;

    /// <summary>Off, the time for an answer begins with <see cref="PlayMultipleChoice"/>.</summary>
    public bool playMultipleChoiceOnRequest = true;

    /// <summary>Empty plays nothing.</summary>
    public string enterStateName = "Enter";

    /// <summary>Goes on by itself also where the final delay is 0.</summary>
    public bool forceFinishOnComplete;
    public float forceOverrideFinalDelay;

    private readonly List<(UIDialogueCanvasOption button, int index)> cachedOptions = [];
    private bool subtitlePlayable, multipleChoicePlayable, isSkippedByTouch;
    private string line = "";
    private SubtitlesRequest? said;

    /// <summary>Waits for an answer. One answer may bring the next question at once, for which the first one's time doesn't count.</summary>
    private MultipleChoiceRequest? question;

    public UIDialogue? Parent { get; private set; }

    public DialogueSubtitleSettings SubtitleSettings =>
        overrideSubtitleSettings ? subtitleSettings : DialogueSettings.Instance?.subtitle ?? subtitleSettings;

    public void Initialize(UIDialogue parent) => Parent = parent;

    public void PlaySubtitle() => subtitlePlayable = true;

    public void PlayMultipleChoice() => multipleChoicePlayable = true;

    public void OnClickSkipButton() => isSkippedByTouch = true;

    public void OnDialogueStarted(DialogueTree tree) => Hush();

    public void OnDialoguePaused(DialogueTree tree) => Hush();

    public void OnDialogueFinished(DialogueTree tree)
    {
        Hush();
        ClearOptions();
    }

    public void OnSubtitlesRequest(SubtitlesRequest request)
    {
        subtitlesGroup.SetActive(true);
        optionsGroup.SetActive(false);
        subtitlePlayable = false;
        StartRoutine(SubtitlePlayRoutine(request));
        said = request;
        if (playSubtitleOnRequest) subtitlePlayable = true;
    }

    public void OnMultipleChoiceRequest(MultipleChoiceRequest request)
    {
        optionsGroup.SetActive(true);
        multipleChoicePlayable = false;
        PlayMultiChoiceRoutine(request);
        if (playMultipleChoiceOnRequest) multipleChoicePlayable = true;
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<LocalizationLanguageChanged>(_ => SayAgain());

    protected override void OnEnable()
    {
        base.OnEnable();
        optionsGroup.DestroyChildren();
        cachedOptions.Clear();
    }

    /// <summary>Who reads another language now gets the line in that one, from its first letter on while nobody has to answer.</summary>
    private void SayAgain()
    {
        if (said is null || !subtitlesGroup.ActiveSelf) return;
        if (question is null)
        {
            StopAllRoutines();
            StartRoutine(SubtitlePlayRoutine(said));
            return;
        }
        Translate(said);
        actorSpeech.Text = line;
    }

    private void Translate(SubtitlesRequest request)
    {
        line = Localization.Get(request.Statement.Text.Trim());
        actorName.Text = request.Actor is { Name: not "" } actor ? Localization.Get(actor.Name) : "";
    }

    private IEnumerator SubtitlePlayRoutine(SubtitlesRequest request)
    {
        Translate(request);
        actorPortrait.gameObject.SetActive(request.Actor?.PortraitSprite is not null);
        actorPortrait.Sprite = request.Actor?.PortraitSprite;
        actorSpeech.Text = "";
        if (request.Actor is not null) actorSpeech.Color = request.Actor.DialogueColor;
        if (enterStateName != "") gameObject.Get<Animator>()?.Play(enterStateName);

        DialogueSubtitleSettings settings = SubtitleSettings;
        var typewriter = new TypewriterEffect(
            line, settings.characterDelay, settings.commaDelay, settings.sentenceDelay, UpdateDialogue,
            fastForwardValidator: ValidateFastForward);
        while (waitSubtitlePlayable && !subtitlePlayable) yield return null;

        if (waitTypewriterEffect)
        {
            yield return typewriter.Play();
            typewriter.Dispose();
        }
        else StartRoutine(typewriter.Play());

        float finalDelay = forceOverrideFinalDelay > 0 ? forceOverrideFinalDelay : settings.finalDelay;
        bool endsByItself = finalDelay > 0 || forceFinishOnComplete;
        for (float elapsed = 0; !(endsByItself && elapsed >= finalDelay) && !ValidateSkipInput(); elapsed += Time.Delta)
            yield return null;
        request.Continue();
    }

    private void PlayMultiChoiceRoutine(MultipleChoiceRequest request)
    {
        skipInputButton?.SetActive(false);
        subtitlesGroup.SetActive(request.ShowLastStatement);
        optionsGroup.DestroyChildren();
        cachedOptions.Clear();
        question = request;
        foreach ((Statement statement, int index) in request.Options)
        {
            Template template =
                Array.Find(availableOptionButtonPrefabs, it => it.Name == statement.Meta) ?? availableOptionButtonPrefabs[0];
            GameObject it = template.Instantiate(optionsGroup);
            var option = it.Need<UIDialogueCanvasOption>();
            cachedOptions.Add((option, index));
            it.SetActive(true);
            option.Initialize(statement.Text, () => Finalize(request, index));
        }
        optionsGroup.Get<Area>()?.Rebuild();
        if (request.AvailableTime > 0) StartRoutine(MultiChoiceCountDownRoutine(request));
    }

    /// <summary>The answers fade while there is time. Who says nothing takes the last one.</summary>
    private IEnumerator MultiChoiceCountDownRoutine(MultipleChoiceRequest request)
    {
        while (!multipleChoicePlayable) yield return null;

        for (float timer = 0; timer < request.AvailableTime;)
        {
            if (question != request) yield break;
            timer += Time.Delta;
            SetMassAlpha(optionsGroup, 1 - Math.Clamp(timer / request.AvailableTime, 0, 1));
            yield return null;
        }
        Finalize(request, request.Options[^1].index);
    }

    private void Finalize(MultipleChoiceRequest request, int index)
    {
        if (question != request) return;
        question = null;
        SetMassAlpha(optionsGroup, 1);
        optionsGroup.SetActive(false);
        ClearOptions();
        request.SelectOption(index);
    }

    private static void SetMassAlpha(GameObject root, float alpha) =>
        (root.Get<CanvasGroup>() ?? root.Add(new CanvasGroup())).Alpha = alpha;

    /// <summary>What is still to come stands there unseen, so that no word jumps to the next line while it is written.</summary>
    private void UpdateDialogue(string text)
    {
        string rest = line[text.Length..].WithoutTags();
        actorSpeech.Text = rest == "" ? text : $"{text}<color=#00000000>{rest}</color>";
        if (SubtitleSettings.TypewriterSFX is { } letter) letter.Play(SubtitleSettings.TypewriterVolume);
    }

    private bool ValidateFastForward() => !subtitlesGroup.ActiveSelf || ValidateSkipInput();

    /// <summary>Who has opened a window over it means that one with his keys.</summary>
    private bool ValidateSkipInput()
    {
        if (isSkippedByTouch)
        {
            isSkippedByTouch = false;
            return true;
        }
        bool hasKeys = EventSystem.Window is not { } window || window.gameObject == gameObject.Root;
        return hasKeys && SubtitleSettings.skipButtonNames?.Exists(Input.Player.GetButtonDown) == true;
    }

    private void Hush()
    {
        subtitlesGroup.SetActive(false);
        optionsGroup.SetActive(false);
        StopAllRoutines();
    }

    private void ClearOptions()
    {
        foreach ((UIDialogueCanvasOption button, _) in cachedOptions)
            if (button.Exists()) button.gameObject.Destroy();
        cachedOptions.Clear();
    }
}

/// <summary>One answer.</summary>
public sealed class UIDialogueCanvasOption : Component
{
    public required GenericButton button;
    public required Label label;

    private Action<GameObject>? listener;

    public void Initialize(string text, Action onClickAction)
    {
        label.gameObject.Add(new LocalizableRichText { key = text });
        button.Clicked += listener = _ => onClickAction();
    }

    protected override void OnDisable()
    {
        button.Clicked -= listener;
        listener = null;
    }
}

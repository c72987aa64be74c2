namespace Skirmora.Game;

/// <summary>
/// Opens a chest before the player's eyes: it holds its breath, and then shows one thing after the other. All of it is the
/// player's already.
/// </summary>
public sealed class UIChestUnpackWindow : Component, IDisposable
{
    public required Bound<ChestContext> chest;

    /// <summary>Opens it early, and then goes from one thing to the next.</summary>
    public required Button button;

    /// <summary>Where the things appear.</summary>
    public required GameObject grid;
    public required Animator animator;
    public string playStateName = "Play";

    /// <summary>Seconds until it opens by itself.</summary>
    public float playStateYieldDuration = 1;

    /// <summary>Seconds for which each thing has to be looked at.</summary>
    public float itemSkipYieldDuration = .5f;

    /// <summary>No music while the window lives.</summary>
    public bool resetBgmVolumeOnLive = true;

    /// <summary>The lid comes first, then the sound of what was below it.</summary>
    public float contentUnpackSoundYieldDuration = .2f;

    private readonly Queue<UIChestUnpackPreview> items = new();
    private UIChestUnpackPreview? item;
    private Routine? routine;
    private float bgmVolumeBackup;

    /// <summary>It has shown all that there was.</summary>
    public event Action? Closing;

    /// <summary>The player looks into a chest. All other news waits until he has seen what is in it.</summary>
    public static bool IsWatched => EventSystem.Window?.gameObject.Get<UIChestUnpackWindow>() is not null;

    /// <summary>The lid is off.</summary>
    public bool IsOpen => animator.GetState().Name == playStateName;

    /// <summary>The thing that just came out wants to be looked at.</summary>
    private bool IsRevealing => routine is { IsDone: false };

    public static UIChestUnpackWindow Instantiate(Template window, ChestContext chestContext)
    {
        var it = window.Instantiate().Need<UIChestUnpackWindow>();
        it.Initialize(chestContext);
        return it;
    }

    public void Initialize(ChestContext chestContext)
    {
        chest.Record = chestContext;
        items.Clear();
        foreach (ChestUnpackContentContext content in chestContext.UnpackedContents)
        {
            UIChestUnpackPreview preview = UIChestUnpackPreview.Instantiate(content, grid);
            if (item is null)
            {
                item = preview;
                continue;
            }
            preview.gameObject.SetActive(false);
            items.Enqueue(preview);
        }
        if (item is null) // nobody has to look into an empty chest
        {
            Dispose();
            return;
        }

        if (resetBgmVolumeOnLive && SOUND.I.WantedBgmVolume is > 0 and var volume)
        {
            bgmVolumeBackup = volume;
            SOUND.I.ChangeBgmVolume(0);
        }
        SOUND.I.PlaySFX(chestContext.Data.unpackSound);
        routine = StartRoutine(InitializeRoutine());
    }

    public void SkipButtonClicked()
    {
        if (item is null) return;
        if (!IsOpen)
        {
            StopRoutine(routine); // whoever is too curious to wait
            animator.Play(playStateName);
            routine = StartRoutine(PlayItem(item, isFirst: true));
        }
        else if (!IsRevealing)
        {
            if (!items.TryDequeue(out UIChestUnpackPreview? next))
            {
                Dispose();
                return;
            }
            item.Leave();
            item = next;
            routine = StartRoutine(PlayItem(item, isFirst: false));
        }
    }

    public void Dispose()
    {
        if (bgmVolumeBackup > 0) SOUND.I.ChangeBgmVolume(bgmVolumeBackup);
        bgmVolumeBackup = 0;
        if (item is not null) Closing?.Invoke();
        gameObject.Destroy();
    }

    protected override void OnCreate() => button.Clicked += _ => SkipButtonClicked();

    private IEnumerator InitializeRoutine()
    {
        for (float waited = 0; waited < playStateYieldDuration; waited += Time.Delta) yield return null;
        SkipButtonClicked();
    }

    private IEnumerator PlayItem(UIChestUnpackPreview shown, bool isFirst)
    {
        button.Interactable = false;
        shown.gameObject.SetActive(true);
        if (shown.unpackSound is { } sound)
        {
            if (isFirst) yield return new Seconds(contentUnpackSoundYieldDuration);
            sound.Play(volumeOverride: 1, pitchOverride: 1);
        }
        if (itemSkipYieldDuration > 0) yield return new Seconds(itemSkipYieldDuration);
        button.Interactable = true;
    }
}

/// <summary>One thing that comes out of a chest.</summary>
public sealed class UIChestUnpackPreview : Component
{
    public required Bound<ChestUnpackContentContext> content;

    /// <summary>Shows the record that it is for.</summary>
    public Action<AbstractDataHubContext?>? localSampleContextHolder;

    internal SoundManner? unpackSound;

    /// <summary>The next thing takes its place.</summary>
    public event Action? Leaving;

    public static UIChestUnpackPreview Instantiate(ChestUnpackContentContext contentContext, GameObject parent) =>
        contentContext.Data.previewPrefab.Instantiate(it =>
        {
            var preview = it.Need<UIChestUnpackPreview>();
            preview.content.Record = contentContext;
            preview.unpackSound = contentContext.Data.unpackSound;
            preview.localSampleContextHolder?.Invoke(contentContext.LocalSample);
        }, parent).Need<UIChestUnpackPreview>();

    internal void Leave()
    {
        Leaving?.Invoke();
        gameObject.Destroy();
    }
}

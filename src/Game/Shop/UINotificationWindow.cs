namespace Skirmora.Game;

/// <summary>One notice: it comes, stays for a while, and goes.</summary>
public sealed class UINotification : Component
{
    public required Animator animator;
    public required string playStateName, exitStateName, idleStateName;
    public required Image iconImage;
    public required Label titleLabel, descriptionLabel;

    public void Initialize(NotificationData data) =>
        (iconImage.Sprite, titleLabel.Text, descriptionLabel.Text) = (data.icon, data.title, data.description);
}

/// <summary>Shows good news, one after the other.</summary>
public sealed class UINotificationWindow : AbstractGameEventBaseComponent
{
    private const float Gap = .5f;

    public required UINotification notification;

    private readonly Queue<NotificationData> queue = [];

    /// <summary>Something is being shown.</summary>
    public bool IsLive { get; set; }

    private string State => notification.animator.GetState().Name;

    /// <summary>Only what is there can go: not what comes, and not what goes already.</summary>
    public void SkipButtonClicked()
    {
        if (IsLive && State == notification.playStateName) notification.animator.Play(notification.exitStateName);
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<NotificationData>(OnRequestNotification);

    protected override void OnLateFrame()
    {
        if (!IsLive && queue.Count > 0) StartRoutine(PlayRoutine());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsLive = false; // its routine is gone, and the rest of the queue still wants to be seen
    }

    private void OnRequestNotification(NotificationData data) => queue.Enqueue(data);

    private IEnumerator PlayRoutine()
    {
        NotificationData data = queue.Dequeue();
        IsLive = true;
        notification.Initialize(data);
        data.sound?.Play();
        notification.animator.Play(notification.playStateName);

        foreach (string next in new[] { notification.playStateName, notification.exitStateName, notification.idleStateName })
            while (State != next) yield return null;
        yield return new Seconds(Gap);
        IsLive = false;
    }
}

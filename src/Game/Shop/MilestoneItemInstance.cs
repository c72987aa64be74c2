using System.Globalization;
using System.Text.Json;

namespace Skirmora.Game;

public enum MilestoneItemState { Inactive, Active, Achieved, Consumed }

/// <summary>A goal on the player's way. When one is achieved, the next one becomes active.</summary>
public sealed class MilestoneItemInstance(MilestoneItemData data) : AbstractDataHubInstance<MilestoneItemData>(data)
{
    public int Index => DataHub.Milestones.IndexOf(this);
    public Template ListItemPrefab => Data.listItemPrefab;
    public string? ListItemIcon => Data.ListItemIconSprite;
    public string? PreviewItemIcon => Data.PreviewItemIconSprite;

    public bool IsActive { get; private set => SetUserData(ref field, Key("IsActive"), value); }

    /// <summary>When it was achieved and when its chest was claimed, in UTC ticks. 0 means not yet.</summary>
    public long AchieveDateTimeTick { get; private set => SetTick(ref field, Key("AchieveDateTimeTick"), value); }
    public long ConsumeDateTimeTick { get; private set => SetTick(ref field, Key("ConsumeDateTimeTick"), value); }
    public bool IsAchieved => AchieveDateTimeTick > 0;
    public bool IsConsumed => ConsumeDateTimeTick > 0;

    /// <summary>What was in the chest. Null until it is claimed.</summary>
    public ChestUnpackContents? ConsumeContents
    {
        get;
        private set
        {
            field = value;
            Preferences.SetString(Key("ConsumeContents"), JsonSerializer.Serialize(value ?? default));
            AnnounceAll();
        }
    }

    /// <summary>The chest, as it looks before it is claimed.</summary>
    public ChestContext Reward { get; } = new(data.reward, data.ID);

    public MilestoneItemState State =>
        IsConsumed ? MilestoneItemState.Consumed
        : IsAchieved ? MilestoneItemState.Achieved
        : IsActive ? MilestoneItemState.Active
        : MilestoneItemState.Inactive;

    public MilestoneItemData.ConditionType ConditionType => Data.conditionType;
    public int ConditionValue => Data.conditionValue;
    public string ConditionValueText => $"{ConditionValue}";
    public string? ConditionValueIcon => AccountSettings.I.templateForAccountScore.decoration.iconSprite;
    public int ConditionCurrent => IsAchieved ? ConditionValue : IsActive ? DataHub.Account.ScoreMax : 0;

    public string ConditionCurrentText => $"{ConditionCurrent}";

    /// <summary>Where the last goal of the same kind before this one ends.</summary>
    public int ConditionValueBase =>
        DataHub.Milestones.Take(Index).LastOrDefault(it => it.ConditionType == ConditionType)?.ConditionValue ?? 0;

    /// <summary>How much of the way from the last goal is done, from 0 to 1.</summary>
    public float ConditionNormal =>
        ConditionCurrent > ConditionValueBase && ConditionValue > ConditionValueBase
            ? (float)(ConditionCurrent - ConditionValueBase) / (ConditionValue - ConditionValueBase)
            : 0;

    /// <summary>How much of the whole value there is, as it stands beside the two numbers.</summary>
    public float ConditionPercent => (float)ConditionCurrent / ConditionValue;

    public void RequestConsume() => BroadcastGameEvent(new MilestoneItemConsumeRequest(this));

    public override void InitializeReadWriteProperties()
    {
        IsActive = GetUserData(Key("IsActive"), Index == 0);
        AchieveDateTimeTick = GetTick(Key("AchieveDateTimeTick"));
        ConsumeDateTimeTick = GetTick(Key("ConsumeDateTimeTick"));
        ConsumeContents = GetContents(Key("ConsumeContents"));
    }

    /// <summary>A new version may have goals for those who had reached them all.</summary>
    public override void InitializeReactiveProperties()
    {
        if (!IsAchieved && !IsActive && Index > 0 && DataHub.Milestones[Index - 1].IsAchieved) IsActive = true;
        UpdateConditionCurrent();
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<AccountScoreMaxChanged>(_ => IsActive && UpdateConditionCurrent());
        SubscribeGameEvent<MilestoneItemConsumeRequest>(it => it.instance == this, _ => Consume());
    }

    private bool UpdateConditionCurrent()
    {
        AnnounceAll();
        if (!IsActive || ConditionCurrent < ConditionValue) return true;

        AchieveDateTimeTick = DateTimeUtility.Ticks;
        if (Localization.LocalizationKeyExists(Data.OneshotTooltipKey))
            BroadcastGameEvent(new OneshotMessageData(MilestoneItemData.OneshotScopeName, Data.OneshotTooltipKey));
        IsActive = false;
        if (Index + 1 < DataHub.Milestones.Count) DataHub.Milestones[Index + 1].Activate();

        BroadcastGameEvent(new MilestoneItemAchieved(this));
        BroadcastGameEvent(new NotificationData(
            PreviewItemIcon, Localization.Get(Data.NameKey, ConditionValue),
            Localization.Get(MilestoneSettings.I.messageKey_Achieved, ConditionValue), sound: null));
        return true;
    }

    private void Activate()
    {
        IsActive = true;
        UpdateConditionCurrent();
    }

    private void Consume()
    {
        if (IsConsumed) ShowMessage(MilestoneSettings.I.messageKey_AlreadyConsumed);
        else if (!IsAchieved) ShowMessage(MilestoneSettings.I.messageKey_NotAchieved);
        else SetConsumed();
    }

    /// <summary>Whoever can have nothing of what is in the chest keeps it.</summary>
    private void SetConsumed()
    {
        if (Data.reward.CreateUnpackContents() is not { } drawn) return;

        var contents = new ChestUnpackContents(Data.reward.ID, drawn);
        ConsumeContents = contents;
        BroadcastGameEvent(contents);
        ConsumeDateTimeTick = DateTimeUtility.Ticks;
        BroadcastGameEvent(new MilestoneItemConsumeConfirm(this));
    }

    private static long GetTick(string key)
    {
        string saved = GetUserData(key, "0");
        if (long.TryParse(saved, CultureInfo.InvariantCulture, out long tick)) return tick;
        Debug.LogWarning($"{key}: \"{saved}\" is no time.");
        return 0;
    }

    private static ChestUnpackContents? GetContents(string key)
    {
        string saved = GetUserData(key, "");
        if (saved == "") return null;
        try { return JsonSerializer.Deserialize<ChestUnpackContents>(saved) is { chestID: not null } contents ? contents : null; }
        catch (JsonException)
        {
            Debug.LogWarning($"{key}: \"{saved}\" is no list of things.");
            return null;
        }
    }

    private void SetTick(ref long field, string key, long value)
    {
        field = value;
        Preferences.SetString(key, value.ToString(CultureInfo.InvariantCulture));
        AnnounceAll();
    }
}

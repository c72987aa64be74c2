namespace Skirmora.Game;

/// <summary>Whether the player has a talent, and at which level.</summary>
public sealed class TalentInstance(TalentData data) : AbstractDataHubInstance<TalentData>(data)
{
    private int level;

    public bool IsUnlocked { get; private set => SetUserData(ref field, Key("IsUnlocked"), value); }

    /// <summary>From 0 on.</summary>
    public int Level
    {
        get => level;
        private set
        {
            int to = Math.Clamp(value, 0, LevelLimit);
            if (to != level) SetUserData(ref level, Key("Level"), to);
        }
    }

    /// <inheritdoc cref="AccountInstance.LevelPlusOne"/>
    public int LevelPlusOne => Level + 1;
    public int LevelLimit => StatTableUtility.GetLevelLimit(Data.promotionTable);
    public int LevelLimitPlusOne => LevelLimit + 1;
    public bool IsMaximumLevel => Level >= LevelLimit;
    public int LevelNext => Math.Min(Level + 1, LevelLimit);
    public int LevelNextPlusOne => LevelNext + 1;

    public float StatValue => Data.GetStatValue(Level);
    public float StatValueNext => Data.GetStatValue(LevelNext);
    public float StatValueDiff => Data.GetStatPromotableAmount(Level);
    public float StatValueMax => Data.GetStatValue(LevelLimit);

    public CurrencyInstance? UnlockChargeCurrency => DataHub.Talents.UnlockCurrency;
    public int UnlockChargeAmount => Data.unlockChargeAmount;
    public bool IsUnlockAvailable => !IsUnlocked && MissingRequirement is null;
    public bool IsUnlockPurchasable => IsUnlockAvailable && UnlockChargeCurrency?.CanPay(UnlockChargeAmount) is true;

    public CurrencyInstance? LevelUpChargeCurrency => DataHub.Talents.PromotionCurrency;
    public int LevelUpChargeAmount => StatTableUtility.GetStat(Data.promotionTable, Level);
    public bool IsLevelUpAvailable => IsUnlocked && !IsMaximumLevel;
    public bool IsLevelUpPurchasable => IsLevelUpAvailable && LevelUpChargeCurrency?.CanPay(LevelUpChargeAmount) is true;

    /// <summary>The skill beside which it grows.</summary>
    public SkillInstance? SkillRequirement => DataHub.Skills.Find(Data.skillRequirement);

    /// <summary>What it takes before this one can be unlocked.</summary>
    public IReadOnlyList<TalentRequirement> TalentRequirements { get; } =
        [.. data.talentRequirements.Select(it => new TalentRequirement(it))];

    private TalentRequirement? MissingRequirement => TalentRequirements.FirstOrDefault(it => !it.IsFullfilled);

    public void RequestUnlock() => BroadcastGameEvent(new RequestTalentUnlock(this));
    public void RequestLevelUp() => BroadcastGameEvent(new RequestTalentLevelUp(this));
    public void OpenTalentWindow() => UITalentWindow.Open(new(this, TalentSettings.I.talentWindowPrefab));

    public override void InitializeReadWriteProperties()
    {
        IsUnlocked = GetUserData(Key("IsUnlocked"), false);
        Level = GetUserData(Key("Level"), 0);
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestTalentUnlock>(it => it.talent == this, _ => Unlock(), order: Turn.Records);
        SubscribeGameEvent<RequestTalentLevelUp>(it => it.talent == this, _ => LevelUp(), order: Turn.Records);
        SubscribeGameEvent<TalentLevelInjectionData>(it => it.talent == this, OnLevelInjection);

        // What can be had depends on the two wallets that pay for it and on the other talents.
        SubscribeGameEvent<CurrencyAmountChanged>(
            it => it.currency == UnlockChargeCurrency || it.currency == LevelUpChargeCurrency, _ => AnnounceAll());
        SubscribeGameEvent<ConfirmTalentUnlock>(_ => AnnounceAll(), order: Turn.Last);
        SubscribeGameEvent<ConfirmTalentLevelUp>(_ => AnnounceAll(), order: Turn.Last);
        foreach (TalentRequirement it in TalentRequirements) it.SubscribeGameEvents();
    }

    public override void UnsubscribeGameEvents()
    {
        base.UnsubscribeGameEvents();
        foreach (TalentRequirement it in TalentRequirements) it.UnsubscribeGameEvents();
    }

    public override void Dispose() => level = 0;

    private void Unlock()
    {
        if (IsUnlocked) ShowMessage("Message.Talent.AlreadyUnlocked");
        else if (MissingRequirement is { } missing)
            ShowMessage(missing.TalentInstance.Data.decoration.messageFormat_NotFullfilled, missing.RequiredLevel + 1);
        else if (!IsUnlockPurchasable) ShowMessage(TalentSettings.I.currencyForUnlock.decoration.messageKey_NotEnough);
        else
        {
            IsUnlocked = true;
            BroadcastGameEvent(new ConfirmTalentUnlock(this));
        }
    }

    private void LevelUp()
    {
        if (!IsUnlocked) ShowMessage("Message.Talent.NotUnlocked");
        else if (IsMaximumLevel) ShowMessage("Message.Talent.MaxLevel");
        else if (!IsLevelUpPurchasable) ShowMessage(TalentSettings.I.currencyForPromotion.decoration.messageKey_NotEnough);
        else
        {
            int from = Level++;
            BroadcastGameEvent(new ConfirmTalentLevelUp(this, from, Level));
        }
    }

    private void OnLevelInjection(TalentLevelInjectionData injection)
    {
        IsUnlocked = true;
        Level = injection.level;
    }
}

/// <summary>Another talent that has to stand at a certain level first.</summary>
public sealed class TalentRequirement(TalentRequirementData data) : AbstractDataHubContext
{
    public TalentInstance TalentInstance => DataHub.Talents.Get(data.talent);
    public int RequiredLevel => data.level;
    public bool IsFullfilled => TalentInstance.Level >= RequiredLevel;

    internal void SubscribeGameEvents() => Follow(TalentInstance);
}

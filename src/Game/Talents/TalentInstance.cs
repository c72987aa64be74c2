namespace Skirmora.Game;

/// <summary>Whether the player has a talent, and at which level.</summary>
public sealed class TalentInstance(TalentData data) : AbstractDataHubInstance<TalentData>(data)
{
    public bool IsUnlocked { get; private set => SetUserData(ref field, Key("IsUnlocked"), value); }

    /// <summary>From 0 on.</summary>
    public int Level
    {
        get;
        private set
        {
            int to = Math.Clamp(value, 0, LevelLimit);
            if (to != field) SetUserData(ref field, Key("Level"), to);
        }
    }

    public int LevelLimit => StatTableUtility.GetLevelLimit(Data.promotionTable);
    public bool IsMaximumLevel => Level >= LevelLimit;
    public int LevelNext => Math.Min(Level + 1, LevelLimit);

    public float StatValue => Data.GetStatValue(Level);
    public float StatValueNext => Data.GetStatValue(LevelNext);
    public float StatValueDiff => Data.GetStatPromotableAmount(Level);
    public float StatValueMax => Data.GetStatValue(LevelLimit);

    public CurrencyInstance UnlockChargeCurrency => DataHub.Currencies.Get(TalentSettings.I.currencyForUnlock);
    public int UnlockChargeAmount => Data.unlockChargeAmount;
    public bool IsUnlockAvailable => !IsUnlocked && MissingRequirement is null;
    public bool IsUnlockPurchasable => IsUnlockAvailable && UnlockChargeCurrency.CanPay(UnlockChargeAmount);

    public CurrencyInstance LevelUpChargeCurrency => DataHub.Currencies.Get(TalentSettings.I.currencyForPromotion);
    public int LevelUpChargeAmount => StatTableUtility.GetStat(Data.promotionTable, Level);
    public bool IsLevelUpAvailable => IsUnlocked && !IsMaximumLevel;
    public bool IsLevelUpPurchasable => IsLevelUpAvailable && LevelUpChargeCurrency.CanPay(LevelUpChargeAmount);

    /// <summary>The first talent that is not yet where this one needs it.</summary>
    public TalentRequirementData? MissingRequirement
    {
        get
        {
            foreach (TalentRequirementData it in Data.talentRequirements)
                if (!IsFullfilled(it)) return it;
            return null;
        }
    }

    public static bool IsFullfilled(TalentRequirementData requirement) =>
        DataHub.Talents.Get(requirement.talent).Level >= requirement.level;

    public void RequestUnlock() => BroadcastGameEvent(new RequestTalentUnlock(this));
    public void RequestLevelUp() => BroadcastGameEvent(new RequestTalentLevelUp(this));

    public override void InitializeReadWriteProperties()
    {
        IsUnlocked = GetUserData(Key("IsUnlocked"), false);
        Level = GetUserData(Key("Level"), 0);
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RequestTalentUnlock>(it => it.talent == this && Unlock(), order: Turn.Records);
        SubscribeGameEvent<RequestTalentLevelUp>(it => it.talent == this && LevelUp(), order: Turn.Records);
        SubscribeGameEvent<TalentLevelInjectionData>(OnLevelInjection);

        // What can be had depends on the wallets and on the other talents.
        SubscribeGameEvent<CurrencyAmountChanged>(_ => Refresh());
        SubscribeGameEvent<ConfirmTalentUnlock>(_ => Refresh(), order: Turn.Last);
        SubscribeGameEvent<ConfirmTalentLevelUp>(_ => Refresh(), order: Turn.Last);
    }

    private bool Unlock()
    {
        if (IsUnlocked) ShowMessage("Message.Talent.AlreadyUnlocked");
        else if (MissingRequirement is { } missing)
            ShowMessage(missing.talent.decoration.messageFormat_NotFullfilled, missing.level + 1);
        else if (!IsUnlockPurchasable) ShowMessage(UnlockChargeCurrency.MessageNotEnough);
        else
        {
            IsUnlocked = true;
            BroadcastGameEvent(new ConfirmTalentUnlock(this));
        }
        return true;
    }

    private bool LevelUp()
    {
        if (!IsUnlocked) ShowMessage("Message.Talent.NotUnlocked");
        else if (IsMaximumLevel) ShowMessage("Message.Talent.MaxLevel");
        else if (!IsLevelUpPurchasable) ShowMessage(LevelUpChargeCurrency.MessageNotEnough);
        else
        {
            int from = Level++;
            BroadcastGameEvent(new ConfirmTalentLevelUp(this, from, Level));
        }
        return true;
    }

    private bool OnLevelInjection(TalentLevelInjectionData injection)
    {
        if (injection.talent != this) return false;
        IsUnlocked = true;
        Level = injection.level;
        return true;
    }
}

namespace Skirmora.Game;

/// <summary>An upgrade of one skill: unlocked with one currency, then raised with another.</summary>
public abstract class TalentData : AbstractDataHubAsset, IPlayFabCatalogItemType
{
    public TalentDataCategory category = null!;

    /// <summary>The skill beside which it grows.</summary>
    public SkillData? skillRequirement;
    public List<TalentRequirementData> talentRequirements = [];

    public int unlockChargeAmount = 1;

    /// <summary>The price of the step up from each level. Nobody pays the last one.</summary>
    public int[] promotionTable = [];

    /// <summary>What it does, at each level. The kind of talent says what that means.</summary>
    public float[] values = [];

    /// <summary>
    /// What the values are, such as "Damage", for all talents whose values read alike. Without it, the talent's own name.
    /// </summary>
    public string? stat;

    public TalentDecorationData decoration = new();

    public string LocalizationKey_StatName => $"TalentStat.{stat ?? Name}.Name";
    public string LocalizationKey_StatValueFormat => $"TalentStat.{stat ?? Name}.ValueFormat";
    public string LocalizationKey_StatValueDiffFormat => $"TalentStat.{stat ?? Name}.ValueModFormat";

    public string? Preview => decoration.buttonIconSprite;

    public PlayFabCatalogItem GetPlayFabCatalogItem()
    {
        PlayFabCatalogItem item = DescribeForCatalog(decoration.nameKey, decoration.tooltipKey);
        item.CustomData = PlayFabJsonUtility.SerializeObject(new TalentCustomData(Level: 0, promotionTable));
        return item;
    }

    /// <summary>Levels beyond the table count as its nearest one.</summary>
    public float GetValue(int level) => StatTableUtility.GetStat(values, level);

    /// <summary>The value as players read it.</summary>
    public virtual float GetStatValue(int level) => GetValue(level);

    /// <summary>What the step up from a level adds.</summary>
    public virtual float GetStatPromotableAmount(int level) => StatTableUtility.GetStatPromotionAmount(values, level);

    /// <summary>With it, players wait less for that skill.</summary>
    public virtual bool Hastens(SkillData skill) => false;

    /// <summary>The behaviour of this talent, for one skill of one character.</summary>
    public abstract TalentObject ToScript();
}

public abstract class TalentData<TScript> : TalentData where TScript : TalentObject, new()
{
    public sealed override TalentObject ToScript() => new TScript { Data = this };
}

/// <summary>One that hands out a charm, stronger or longer with each level.</summary>
public abstract class CharmTalentData : TalentData
{
    public CharmData charm = null!;
}

public abstract class CharmTalentData<TScript> : CharmTalentData where TScript : TalentObject, new()
{
    public sealed override TalentObject ToScript() => new TScript { Data = this };
}

/// <summary>One that shortens something: its values are below 0, and players read how much they save.</summary>
public abstract class ReductionTalentData<TScript> : TalentData<TScript> where TScript : TalentObject, new()
{
    public override float GetStatValue(int level) => -base.GetStatValue(level);
    public override float GetStatPromotableAmount(int level) => -base.GetStatPromotableAmount(level);
}

/// <summary>A player's talent, as a backend's catalogue notes it.</summary>
public sealed record TalentCustomData(int Level, int[] PromotionTable);

/// <summary>Another talent has to stand at this level first.</summary>
public sealed record TalentRequirementData(TalentData talent, int level);

public sealed class TalentDataCategory : Asset, IStringIdentity
{
    public string? buttonFrameSpriteOnEnabled, buttonFrameSpriteOnDisabled;

    public string ID => Name;
}

public sealed class TalentDecorationData
{
    public string nameKey = "", tooltipKey = "";

    /// <summary>Says that this talent has to reach a level before others open.</summary>
    public string messageFormat_NotFullfilled = "Message.Talent.NotFullfilled";
    public string? buttonIconSprite;
}

public sealed class TalentSettings : AbstractDataHubAssetSettings<TalentSettings, TalentData>
{
    public CurrencyData currencyForUnlock = null!, currencyForPromotion = null!;
    public Template talentWindowPrefab = null!;

    /// <summary>How the level of a talent is written, and what else content may want to say alike everywhere.</summary>
    public CurrencyData templateForTalentLevel = null!;
    public CurrencyData? templateForTalentName, templateForTalentTooltip, templateForTalentStat;
}

namespace Skirmora.Game;

/// <summary>One thing that a chest can hold.</summary>
public abstract class ChestContentData : Asset
{
    /// <summary>Both can be drawn.</summary>
    public int contentValueMin = 1, contentValueMax = 1;

    public string? previewIconOverride;

    /// <summary>How it comes out of the chest.</summary>
    public Template previewPrefab = null!;
    public SoundManner? unpackSound;

    /// <summary>How its value is written; for a character there is none.</summary>
    public string valueFormat = "{0:+0;-0;0}";

    public abstract string ContentTypeID { get; }

    /// <summary>Whose it is: the name of a currency or a character.</summary>
    public abstract string ContentID { get; }

    /// <summary>The player can still use it.</summary>
    public abstract bool IsUnpackable { get; }

    public string? PreviewIcon => previewIconOverride ?? DefaultIcon;
    protected abstract string? DefaultIcon { get; }

    public abstract string PreviewTitleFormatKey { get; }
    public virtual string PreviewSubtitleFormatKey => "";
    public virtual string PreviewValueFormat => valueFormat;
    public abstract string PreviewCombinedFormatKey { get; }
    public abstract string PreviewTooltipFormatKey { get; }

    /// <summary>The record of what it is for.</summary>
    public abstract AbstractDataHubContext? GetLocalSampleContext();

    public ChestUnpackContent GetUnpackContent() =>
        new(Name, ContentTypeID, ContentID, DiceUtility.Range(contentValueMin, contentValueMax));
}

public sealed class ChestContentData_CurrencyAdd : ChestContentData
{
    public CurrencyData currency = null!;

    public const string TypeID = "CurrencyAdd";

    public override string ContentTypeID => TypeID;
    public override string ContentID => currency.ID;
    public override bool IsUnpackable => GetLocalSampleContext() is not null;
    protected override string? DefaultIcon => currency.decoration.iconSprite;
    public override string PreviewTitleFormatKey => currency.decoration.nameKey;
    public override string PreviewCombinedFormatKey => $"{{{{{PreviewTitleFormatKey}}}}} {valueFormat}";
    public override string PreviewTooltipFormatKey => currency.decoration.tooltipKey;

    public override CurrencyInstance? GetLocalSampleContext() => DataHub.Currencies.Find(currency);
}

/// <summary>One that is for a certain character.</summary>
public abstract class CharacterChestContentData : ChestContentData
{
    public CharacterData character = null!;

    public override string ContentID => character.ID;
    public override string PreviewTooltipFormatKey => character.decoration.tooltipKey;

    public override CharacterInstance? GetLocalSampleContext() => DataHub.Characters.Find(character);
}

public sealed class ChestContentData_CharacterPointAdd : CharacterChestContentData
{
    public const string TypeID = "CharacterPointAdd";

    public override string ContentTypeID => TypeID;
    public override bool IsUnpackable => GetLocalSampleContext() is { IsMaximumLevel: false };
    protected override string? DefaultIcon => character.decoration.headSprite;
    public override string PreviewTitleFormatKey => CharacterSettings.I.templateForCharacterPoint.decoration.nameKey;
    public override string PreviewSubtitleFormatKey => character.decoration.nameKey;
    public override string PreviewCombinedFormatKey =>
        $"{{{{{PreviewSubtitleFormatKey}}}}} {{{{{PreviewTitleFormatKey}}}}} {valueFormat}";
}

public sealed class ChestContentData_CharacterUnlock : CharacterChestContentData
{
    public const string TypeID = "CharacterUnlock";

    public override string ContentTypeID => TypeID;
    public override bool IsUnpackable => GetLocalSampleContext() is { IsUnlocked: false };
    protected override string? DefaultIcon => character.decoration.torsoSprite;
    public override string PreviewTitleFormatKey => character.decoration.nameKey;
    public override string PreviewValueFormat => "";
    public override string PreviewCombinedFormatKey => PreviewTitleFormatKey;
}

/// <summary>Everything that can come out of a chest.</summary>
public sealed class ChestContentSettings : AbstractDataHubAssetSettings<ChestContentSettings, ChestContentData>;

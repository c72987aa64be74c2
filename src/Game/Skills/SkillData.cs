using static Skirmora.Game.RewiredInputController;

namespace Skirmora.Game;

/// <summary>What all skills have in common. Each kind adds its own numbers and names its behaviour.</summary>
public abstract class SkillData : AbstractDataHubAsset, IPlayFabCatalogItemType
{
    /// <summary>A character has one skill of each category.</summary>
    public SkillDataCategory category = null!;
    public SkillInputData? input;

    /// <summary>Seconds from one use to the next, and those that count as over at the start.</summary>
    public float cooltimeRequired, cooltimeDefault;

    /// <summary>How often it can be used before it has to recharge. 0 means without end.</summary>
    public int stackLimit;
    public int stackDefault;
    public bool disposeOnStackEmpty;

    public float rechargeDuration;
    public int rechargeAmount = 1;

    /// <summary>Nimble characters recharge faster.</summary>
    public bool isRechargeDexRelated;

    public List<TalentData> talents = [];

    /// <summary>What zombies see of its noise.</summary>
    public EchoData? echo;

    public SkillDecorationData decoration = new();
    public SkillRenderingData rendering = new();
    public SkillSoundData sound = new();

    public string? Preview => decoration.buttonIconSprite;
    public bool isConsumable => stackLimit > 0;
    public bool isRechargable => rechargeDuration > 0 && rechargeAmount > 0;

    /// <summary>It has no level of its own; its talents do.</summary>
    public int Level => 1;

    public PlayFabCatalogItem GetPlayFabCatalogItem() => DescribeForCatalog(decoration.nameKey, decoration.tooltipKey);

    /// <summary>The behaviour of this skill, for one character.</summary>
    public abstract SkillObject ToScript();

    protected TScript Script<TScript>() where TScript : SkillObject, new() => new() { Data = this };
}

public abstract class SkillData<TScript> : SkillData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

/// <summary>A place among a character's skills, and the button that goes with it.</summary>
public sealed class SkillDataCategory : Asset, IStringIdentity
{
    public string buttonID = "";
    public string? buttonFrameSprite;

    /// <summary>What the button does when it gets a skill, and when that skill can be used again.</summary>
    public string pingTriggerOnInitialized = "", pingTriggerOnEnabled = "";

    public string ID => Name;
}

public enum InputType { None, Axis, AxisAction, Action }

public enum JoystickPosition { Left, Right }

public sealed class SkillInputData : Asset, IStringIdentity
{
    public InputType inputType;
    public JoystickPosition axis_position;
    public string action_actionName = "", action_elementName = "";

    public string ID => Name;

    public bool IsAxis => inputType == InputType.Axis;
    public bool IsAxisAction => inputType == InputType.AxisAction;
    public bool IsAction => inputType == InputType.Action;
    public bool IsAxisType => IsAxis || IsAxisAction;
    public bool IsActionType => IsAction || IsAxisAction;

    public string xAxisActionName => IsLeft ? leftXAxisActionName : rightXAxisActionName;
    public string yAxisActionName => IsLeft ? leftYAxisActionName : rightYAxisActionName;
    public string xAxisElementName => IsLeft ? leftXAxisElementName : rightXAxisElementName;
    public string yAxisElementName => IsLeft ? leftYAxisElementName : rightYAxisElementName;

    private bool IsLeft => axis_position == JoystickPosition.Left;
}

public sealed class SkillDecorationData
{
    public string nameKey = "", tooltipKey = "";
    public string? buttonIconSprite;
}

public sealed class SkillRenderingData
{
    /// <summary>Shows the local player where it will strike: on the floor, ahead of the character along z.</summary>
    public Brush? area;
    public Template? startParticle, middleParticle, endParticle;
}

public sealed class SkillSoundData
{
    public SoundManner? voiceSoundManner, startSoundManner, middleSoundManner, endSoundManner;
}

public sealed class SkillSettings : AbstractDataHubAssetSettings<SkillSettings, SkillData>
{
    public SkillDataCategory categoryForMove = null!, categoryForAttack = null!;
    public SkillDataCategory categoryForCharacterActiveSkill = null!, categoryForCharacterPassiveSkill = null!;
    public SkillDataCategory categoryForRaceActiveSkill = null!, categoryForRacePassiveSkill = null!;
    public SkillDataCategory categoryForPurchasedSkill = null!;
    public Template skillWindowPrefab = null!;

    /// <summary>Shows where a skill will strike, and hides it: by its switch "IsActive".</summary>
    public AnimatorController animatorControl = null!;
}

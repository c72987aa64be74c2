using System.Runtime.CompilerServices;

namespace Skirmora.Game;

/// <summary>What a control shows of its skill. Only what has changed is announced.</summary>
public sealed class UIGamePadSkillContext : Observable
{
    private SkillObject? skill;

    public string? IconSprite { get; private set => Change(ref field, value); }

    /// <summary>So many uses at once.</summary>
    public bool ShowStackCounter { get; private set => Change(ref field, value); }

    /// <summary>They come back with time.</summary>
    public bool ShowStackOverlay { get; private set => Change(ref field, value); }
    public bool IsStackAvailable { get; private set => Change(ref field, value); }
    public bool IsRecharging { get; private set => Change(ref field, value); }

    /// <summary>Of the next use.</summary>
    public float RechargeNormal { get; private set => Change(ref field, value); }
    public float RechargeNormalInverted { get; private set => Change(ref field, value); }

    /// <summary>Of all of them.</summary>
    public float StackedRechargeNormal { get; private set => Change(ref field, value); }

    /// <summary>1 when there are as many as there can be, or else 0.</summary>
    public float StackedRechargeNormalSnapped { get; private set => Change(ref field, value); }
    public float StackedRechargeNormalInverted { get; private set => Change(ref field, value); }
    public int Stack { get; private set => Change(ref field, value); }
    public int StackLimit { get; private set => Change(ref field, value); }

    public bool ShowCooldownOverlay { get; private set => Change(ref field, value); }
    public bool IsCooledDown { get; private set => Change(ref field, value); }
    public bool IsCoolingDown { get; private set => Change(ref field, value); }
    public float CooldownNormal { get; private set => Change(ref field, value); }
    public float CooldownNormalInverted { get; private set => Change(ref field, value); }

    /// <summary>Whole seconds until it can be used again.</summary>
    public int SecondsLeft { get; private set => Change(ref field, value); }

    public bool WasExecutable { get; private set => Change(ref field, value); }

    /// <summary>The button does something now.</summary>
    public bool IsExecutable { get; private set => Change(ref field, value); }

    /// <summary>It would, but for what has befallen the character.</summary>
    public bool IsHindered { get; private set => Change(ref field, value); }

    public void Initialize(SkillObject skill)
    {
        this.skill = skill;
        SkillProperty state = skill.Property;
        ShowStackCounter = state.Stack.IsConsumable;
        ShowStackOverlay = state.Stack is { IsConsumable: true, IsRechargable: true };
        ShowCooldownOverlay = state.Cooltime.UseCooltime;
        Update();
    }

    public void Deinitialize() => skill = null;

    public void Update()
    {
        if (skill is null) return;
        IconSprite = skill.Property.Decoration.IconSprite;
        bool isExecutable = true;
        if (ShowStackCounter) isExecutable = ReadStack(skill.Property.Stack);
        if (ShowCooldownOverlay) isExecutable &= ReadCooldown(skill.Property.Cooltime);
        IsHindered = skill is SkillActive { Obstacle: SkillObstacle.Stunned or SkillObstacle.Silenced or SkillObstacle.Cinematic };

        WasExecutable = IsExecutable;
        IsExecutable = isExecutable;
        SkillDataCategory place = skill.Data.category;
        if (IsExecutable && !WasExecutable && skill.Owner.IsMine)
            UIGamePadComponent.PingByActionID(place.buttonID, place.pingTriggerOnEnabled);
    }

    private bool ReadStack(SkillProperty.SkillStack it)
    {
        (Stack, StackLimit) = (it.Current, it.Limit);
        (IsStackAvailable, IsRecharging) = (it.IsAvailable, it.IsRecharging);
        (RechargeNormal, RechargeNormalInverted) = (it.RechargeNormal, it.RechargeNormalInverted);
        if (ShowStackOverlay)
        {
            (StackedRechargeNormal, StackedRechargeNormalInverted) = (it.StackedRechargeNormal, it.StackedRechargeNormalInverted);
            StackedRechargeNormalSnapped = it.StackedRechargeNormalSnapped;
        }
        return Stack > 0;
    }

    private bool ReadCooldown(SkillProperty.SkillCooltime it)
    {
        (IsCooledDown, IsCoolingDown) = (it.IsReady, it.IsCoolingDown);
        (CooldownNormal, CooldownNormalInverted) = (it.CooldownNormal, it.CooldownNormalInverted);
        SecondsLeft = (int)MathF.Ceiling(it.Required - it.Current);
        return !IsCoolingDown;
    }

    private void Change<T>(ref T field, T value, [CallerMemberName] string name = "")
    {
        if (!EqualityComparer<T>.Default.Equals(field, value)) Set(ref field, value, name);
    }
}

namespace Skirmora.Game;

/// <summary>How soon and how often a skill can be used, and what its button looks like. The controls on the screen show it.</summary>
public sealed class SkillProperty(SkillObject skill)
{
    public SkillObject Skill => skill;

    public SkillData Data => skill.Data;

    public SkillDecoration Decoration { get; } = new() { IconSprite = skill.Data.decoration.buttonIconSprite };

    public SkillCooltime Cooltime { get; } = new(skill.Data);

    public SkillStack Stack { get; } = new(skill);

    /// <summary>Makes all waiting longer by this part, or shorter when it is below 0.</summary>
    public void Stretch(float part)
    {
        Cooltime.Required *= 1 + part;
        Stack.DefaultRechargeDuration *= 1 + part;
    }

    internal void Update()
    {
        Cooltime.Update();
        Stack.Update();
    }

    internal void Consume()
    {
        Cooltime.Consume();
        Stack.Consume();
    }

    public sealed class SkillDecoration
    {
        public string? IconSprite { get; set; }
    }

    /// <summary>The pause between two uses.</summary>
    public sealed class SkillCooltime(SkillData data)
    {
        public bool UseCooltime { get; } = data.cooltimeRequired > 0;

        public float Required { get; set; } = data.cooltimeRequired;

        /// <summary>Seconds since the last use.</summary>
        public float Current { get; private set; } = data.cooltimeDefault;

        public bool IsReady => !UseCooltime || Current >= Required;
        public bool IsCoolingDown => !IsReady;
        public float CooldownNormal => UseCooltime ? Current / Required : 1;
        public float CooldownNormalInverted => 1 - CooldownNormal;

        internal void Update()
        {
            if (IsCoolingDown) Current += Time.Delta;
        }

        internal void Consume()
        {
            if (!UseCooltime) return;
            Current = 0;
            Update();
        }
    }

    /// <summary>So many uses at once, which come back with time.</summary>
    public sealed class SkillStack(SkillObject skill)
    {
        private readonly SkillData data = skill.Data;

        public int Limit => data.stackLimit;

        // A skill without a limit has nothing to recharge: the parts below stay at 0.

        /// <summary>A skill without a limit counts below 0, and nobody minds.</summary>
        public int Current { get; set => field = Math.Min(value, Limit); } =
            Math.Min(skill.Data.stackDefault, skill.Data.stackLimit);

        public bool IsConsumable => Limit > 0;
        public bool IsAvailable => !IsConsumable || Current > 0;
        public bool IsMaximum => Current >= Limit;
        public bool IsRechargable =>
            IsConsumable && !data.disposeOnStackEmpty && RechargeAmount > 0 && RechargeDuration > 0;
        public bool IsRecharging => IsRechargable && !IsMaximum;

        /// <summary>It was the last one, and no other comes.</summary>
        public bool IsUsedUp => data.disposeOnStackEmpty && Current < 1;

        /// <summary>So many come back at once.</summary>
        public int RechargeAmount => data.rechargeAmount;

        /// <summary>For a character of ordinary dexterity.</summary>
        public float DefaultRechargeDuration { get; set; } = skill.Data.rechargeDuration;

        public float RechargeDuration { get; private set; } = skill.Data.rechargeDuration;

        /// <summary>Seconds that the next use has been on its way.</summary>
        public float RechargeDelta { get => IsRechargable && IsMaximum ? RechargeDuration : field; set; }
        public float RechargeNormal => !IsConsumable ? 0 : IsMaximum ? 1 : IsRechargable ? RechargeDelta / RechargeDuration : 0;
        public float RechargeNormalInverted => IsConsumable ? 1 - RechargeNormal : 0;

        /// <summary>The whole magazine, with what is on its way.</summary>
        public float StackedRechargeNormal => !IsConsumable ? 0 : IsMaximum ? 1 : (Current + RechargeNormal) / Limit;
        public float StackedRechargeNormalInverted => IsConsumable ? 1 - StackedRechargeNormal : 0;

        /// <summary>1 when there are as many as there can be, or else 0.</summary>
        public float StackedRechargeNormalSnapped => IsConsumable && IsMaximum ? 1 : 0;

        internal void Update()
        {
            RechargeDuration = data.isRechargeDexRelated ? DefaultRechargeDuration / skill.Owner.Stats.DEX : DefaultRechargeDuration;
            if (!IsRecharging) return;
            if (RechargeDelta < RechargeDuration) RechargeDelta += Time.Delta;
            else
            {
                Current += RechargeAmount;
                RechargeDelta = 0;
            }
        }

        /// <summary>Only the first use after a rest starts the clock.</summary>
        internal void Consume()
        {
            if (IsMaximum) RechargeDelta = 0;
            Current--;
            Update();
        }
    }
}

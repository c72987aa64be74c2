namespace Skirmora.Game;

/// <summary>What a character can do now: what it started with, times everything that has changed it since.</summary>
public sealed class CharacterStats(CharacterControl owner) : CharacterPart(owner)
{
    private float regenTimer;

    /// <summary>What it started with.</summary>
    public Data_Stats StatData { get; private set; }

    public Data_Factors FactorData { get; private set; } = new();

    public int POW => (int)MathF.Floor(FactorData.POW * StatData.Pow);

    /// <summary>1 is an ordinary character's.</summary>
    public float DEX => FactorData.DEX * StatData.Dex / 100;
    public float SPD => FactorData.SPD * StatData.Spd / 100;

    public int HP => (int)MathF.Floor(FactorData.HP * StatData.Hp);

    /// <summary>Health per second.</summary>
    public float RGN => FactorData.RGN * StatData.Rgn;

    public void LevelAdjustment(int level)
    {
        LevelingFactors growth = CharacterIngamePromotionTable.I.levelingFactors;
        Grow(StatType.POW, growth.POWFactor);
        Grow(StatType.DEX, growth.DEXFactor);
        Grow(StatType.SPD, growth.SPDFactor);
        Grow(StatType.HP, growth.HPFactor);
        Grow(StatType.RGN, growth.RGNFactor);

        void Grow(StatType stat, float factor)
        {
            FactorData.levelFactorDictionary[stat] = MathF.Pow(1 + factor, level - 1);
            Apply(stat);
        }
    }

    /// <summary>For the whole match.</summary>
    public void ConstantAdjustment(StatType stat, float delta)
    {
        FactorData.constantFactorDictionary[stat] += delta;
        Apply(stat);
    }

    /// <summary>Until somebody takes it back with the same amount below 0.</summary>
    public void InstantAdjustment(StatType stat, float delta)
    {
        // Rounded, or three slows and their end leave 0.99999994 behind, and 99 of 100 points of power.
        FactorData.instantFactorDictionary[stat] = MathF.Round(FactorData.instantFactorDictionary[stat] + delta, 5);
        Apply(stat);
    }

    /// <summary>Sets what the tier began with. The tier's own table serves others, so it stays as it is.</summary>
    public void BalanceAdjustment(StatType stat, float value)
    {
        FactorData.balanceFactorDictionary = new Dictionary<StatType, float>(FactorData.balanceFactorDictionary) { [stat] = value };
        Apply(stat);
    }

    internal override void Enable()
    {
        ReadStats();
        FactorData = ReadFactors();
    }

    internal override void Update()
    {
        float speed = RGN;
        if (speed <= 0) return;

        regenTimer += Time.Delta;
        float pause = 1 / speed;
        if (regenTimer <= pause) return;
        int points = (int)MathF.Floor(regenTimer / pause);
        regenTimer -= points * pause;
        Owner.Health += points;
    }

    internal void ReadStats()
    {
        Data_Stats spec = Owner.Property.Identity is { IsMyPlayer: true, LocalSample: { } record }
            ? record.OutGameSpec : Owner.data.ToOutgameSpec(0);
        Data_Stats other = Owner.StatOverride;
        StatData = new(
            Choose(spec.Pow, other.Pow), Choose(spec.Dex, other.Dex), Choose(spec.Spd, other.Spd),
            Choose(spec.Hp, other.Hp), Choose(spec.Rgn, other.Rgn));

        static int Choose(int own, int other) => other > 0 ? other : own;
    }

    private Data_Factors ReadFactors()
    {
        CharacterIdentity identity = Owner.Property.Identity;
        var factors = new Data_Factors();
        if (identity.IsMyPlayer && Manager_Game.I.PlayerData.ConstantFactors is { } kept) factors.constantFactorDictionary = kept;
        if (identity.IsBot && GameSession.Instance?.ActiveTier is { } tier)
            factors.balanceFactorDictionary = identity.IsCreep ? tier.creepFactor : tier.pseudoPlayerFactor;
        return factors;
    }

    /// <summary>Most stats are read when they are needed; these two others have to know at once.</summary>
    private void Apply(StatType stat)
    {
        if (stat == StatType.HP)
        {
            Owner.MaxHealth = HP;
            if (Owner.Health > HP) Owner.Health = HP;
        }
        if (stat == StatType.SPD) Owner.Components.Animator.MoveSpeed = SPD;
    }
}

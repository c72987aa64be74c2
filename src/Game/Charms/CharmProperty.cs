namespace Skirmora.Game;

/// <summary>How a charm stands at the moment. The plate over its character shows it.</summary>
public sealed class CharmProperty(CharmObject charm)
{
    public CharmObject Charm => charm;

    /// <summary>Who carries it.</summary>
    public CharacterControl Character => charm.Owner;

    /// <summary>Who gave it.</summary>
    public string CasterViewID { get; internal set; } = "";

    public bool IsActive => charm.IsActive;

    public CharmDecoration Decoration { get; } = new(charm.Data);

    public CharmLifetime Lifetime { get; } = new();

    public CharmStack Stack { get; } = new();

    public sealed class CharmDecoration(CharmData data)
    {
        public string? IconSprite => data.decoration.iconSprite;
        public Color IconColor => data.decoration.iconColor;

        /// <summary>A frame that tells good from bad.</summary>
        public string? CategorySprite => data.category.statusIconFrameSprite;
        public Color CategoryColor => data.category.statusIconFrameColor;
    }

    /// <summary>Seconds that a charm lasts. Below 0 it stays until somebody takes it away.</summary>
    public sealed class CharmLifetime
    {
        public float Default { get; private set; }
        public float Current { get; private set; }
        public float Normal => Current / Default;

        internal void Start(float duration) => Default = Current = duration;

        internal void Update()
        {
            if (Current > 0) Current = MathF.Max(Current - Time.Delta, 0);
        }

        /// <summary>It has done its work and goes with the next frame.</summary>
        internal void End() => Current = 0;
    }

    /// <summary>How often a charm is on its character at once.</summary>
    public sealed class CharmStack
    {
        public int Max { get; internal set; } = 1;
        public int Count { get; internal set; } = 1;

        /// <summary>False when there are as many as there can be.</summary>
        internal bool Grow()
        {
            if (Count >= Max) return false;
            Count++;
            return true;
        }
    }
}

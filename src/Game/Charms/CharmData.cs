namespace Skirmora.Game;

/// <summary>A status effect: what it looks like, and its numbers before skills and talents change them.</summary>
public abstract class CharmData : Asset, IStringIdentity
{
    /// <summary>Good or bad for whoever carries it.</summary>
    public CharmDataCategory category = null!;

    /// <summary>In seconds; below 0 it stays for good.</summary>
    public float duration;
    public CharmDecorationData decoration = new();
    public CharmRenderingData rendering = new();

    public string ID => Name;

    /// <summary>Immune characters ignore it.</summary>
    public bool IsNegative => category == CharmSettings.I.categoryForNegativeCharm;

    /// <summary>A cure takes it away: there may be several categories of what is bad.</summary>
    public bool IsCurable => category.Name.Contains("Negative", StringComparison.Ordinal);

    /// <summary>Deals its damage over its whole time, so it needs both.</summary>
    public virtual bool IsDamaging => false;

    /// <summary>The numbers for one use, to be changed and sent.</summary>
    public CharmInfo ToInfo()
    {
        var info = new CharmInfo(this) { Duration = duration };
        Fill(info);
        return info;
    }

    /// <summary>The behaviour of this charm, for one character.</summary>
    public abstract CharmObject ToScript();

    protected virtual void Fill(CharmInfo info) { }
}

public abstract class CharmData<TScript> : CharmData where TScript : CharmObject, new()
{
    public sealed override CharmObject ToScript() => new TScript { Data = this };
}

public sealed class CharmDataCategory : Asset, IStringIdentity
{
    public string? statusIconFrameSprite;
    public Color statusIconFrameColor = Color.White;

    public string ID => Name;
}

public sealed class CharmDecorationData
{
    public string? iconSprite;
    public Color iconColor = Color.White;

    /// <summary>A note for whoever authors charms. The plates show them all.</summary>
    public bool isHudVisible = true;
}

public sealed class CharmRenderingData
{
    public Template? particle;
    public SoundManner? soundManner;
}

/// <summary>Every charm that other players can send.</summary>
public sealed class CharmSettings : AbstractDataHubAssetSettings<CharmSettings, CharmData>
{
    public CharmDataCategory categoryForPositiveCharm = null!;

    /// <summary>Its name, and that of any other bad one, contains "Negative".</summary>
    public CharmDataCategory categoryForNegativeCharm = null!;
}

namespace Skirmora.Game;

/// <summary>Effects that other players can ask for by name.</summary>
public sealed class EffectSettings : AbstractDataHubAssetSettings<EffectSettings, Template>
{
    /// <summary>Fainter ones, for blows that neither come from the player nor hit him.</summary>
    public Dictionary<Template, Template> foreign = [];

    /// <param name="isForeign">It is no business of this client's player.</param>
    public Template Find(Template effect, bool isForeign) => isForeign ? foreign.GetValueOrDefault(effect, effect) : effect;
}

/// <summary>A kind of short text that rises over somebody's head.</summary>
public sealed class FloatingTextTemplate : Asset
{
    /// <summary>Has a <see cref="UIFloatingText"/>. Kinds that share it share their unused texts, too.</summary>
    public Template prefab = null!;

    /// <summary>{0} is what there is to say.</summary>
    public string format = "{0}";

    public float textSize = 24;
    public Gradient textColor = Color.White;
    public Color outlineColor = Color.Black;

    /// <summary>Degrees that it leans over.</summary>
    public float tilt;

    /// <summary>On the canvas, from the place over the character.</summary>
    public Vector2 screenOffset;

    /// <summary>Metres by which each one may miss that place; 0 hits it exactly.</summary>
    public float positionRandomizingRadius;
}

public sealed class FloatingTextSettings : AbstractDataAutoSingletonAsset<FloatingTextSettings>
{
    /// <summary>Nothing floats over a character in its first moments.</summary>
    public float RequiredElapsedTime = 0.5f;

    /// <summary>The part of the victim's full health from which on a blow is a heavy one.</summary>
    public float heavyDamagePart = 0.15f;

    public FloatingTextTemplate playerIngameLevelUpText = null!, playerIngameStatUpText = null!, playerIngameCurrencyUpText = null!;
    public FloatingTextTemplate playerDamageText = null!, characterDamageText = null!, characterHeavyDamageText = null!;

    /// <summary>Of blows with which the player has nothing to do.</summary>
    public FloatingTextTemplate foreignDamageText = null!;
    public FloatingTextTemplate characterHealText = null!;
    public FloatingTextTemplate playerIngameExpUpText = null!, timeBonusText = null!;
    public FloatingTextTemplate leaderboardScoreUpText = null!, leaderboardScoreDownText = null!;
}

public sealed class AnnouncementSettings : AbstractDataAutoSingletonAsset<AnnouncementSettings>
{
    /// <summary>As many as a screen can take at a time.</summary>
    public int itemLimit = 5;

    /// <summary>Writes every announcement to the log.</summary>
    public bool debugMode;
}

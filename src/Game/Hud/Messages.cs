namespace Skirmora.Game;

/// <summary>Where on the screen an announcement belongs.</summary>
public enum AnnouncementCategory { None, Log, Headline, Tagline }

/// <summary>News of the match for this client's player.</summary>
/// <param name="data">What stands in the text's places {0}, {1} and so on, ready for a text with tags.</param>
public readonly record struct AnnouncementData(AnnouncementCategory category, string messageKey, params object[] data)
{
    public override string ToString() => Localization.Get(messageKey, data ?? []);
}

/// <summary>A short text that rises over a character.</summary>
/// <param name="message">May have tags.</param>
/// <param name="delay">Seconds until it begins to move.</param>
public readonly record struct FloatingTextData(CharacterControl control, string message, FloatingTextTemplate template, float delay = 0);

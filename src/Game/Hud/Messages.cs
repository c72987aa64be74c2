namespace Skirmora.Game;

/// <summary>Where on the screen an announcement belongs.</summary>
public enum AnnouncementCategory { None, Log, Headline, Tagline }

/// <summary>News of the match for this client's player.</summary>
/// <param name="data">What stands in the text's places {0}, {1} and so on, ready for a text with tags.</param>
public readonly record struct AnnouncementData(AnnouncementCategory category, string messageKey, params object[] data)
{
    /// <summary>Whoever the text is about, if it leaves room for him.</summary>
    public IDialogueActor? Speaker { get; init; }

    public override string ToString() =>
        Speaker is null ? Localization.Get(messageKey, data ?? []) : Localization.Get(messageKey, Speaker.GetTokenizedString);
}

/// <summary>A short text that rises over a character.</summary>
/// <param name="message">May have tags.</param>
/// <param name="delay">Seconds until it begins to move.</param>
public readonly record struct FloatingTextData(CharacterControl control, string message, FloatingTextTemplate template, float delay = 0);

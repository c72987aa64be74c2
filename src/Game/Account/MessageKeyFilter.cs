namespace Skirmora.Game;

/// <summary>Lets a text differ by the character that is played: its key holds this token.</summary>
public sealed class MessageKeyFilter : LocalizationKeyFilter
{
    private const string Token = "{{ActiveCharacterID}}";

    public override string Filter(string key) =>
        key.Contains(Token, StringComparison.Ordinal) ? key.Replace(Token, DataHub.Account.ActiveCharacterID) : key;
}

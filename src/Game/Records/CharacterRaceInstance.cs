namespace Skirmora.Game.Records;

public sealed class CharacterRaceInstance(CharacterRaceData data) : AbstractDataHubInstance<CharacterRaceData>(data)
{
    public GameCounter Counter { get; } = new(data);

    public string LastActiveCharacterID
    {
        get;
        private set => SetUserData(ref field, Data.UserDataKey_LastActiveCharacterID, value);
    } = "";

    /// <summary>Whom the player played last in this race.</summary>
    public CharacterInstance? LastActiveCharacter { get; private set => Set(ref field, value); }

    public override void InitializeReadWriteProperties()
    {
        LastActiveCharacterID = GetUserData(Data.UserDataKey_LastActiveCharacterID, Data.DefaultCharacter?.ID ?? "");
        Counter.Load();
    }

    public override void InitializeReferenceProperties() =>
        LastActiveCharacter = DataHub.Characters.Find(LastActiveCharacterID);

    public override void SubscribeGameEvents() => SubscribeGameEvent<CharacterSelected>(OnCharacterSelected);

    private bool OnCharacterSelected(CharacterSelected it)
    {
        if (it.characterID != DataHub.Account.ActiveCharacter.ID) return false;
        LastActiveCharacterID = it.characterID;
        LastActiveCharacter = DataHub.Account.ActiveCharacter;
        return true;
    }
}

/*
 * Remembers the character last played, under a user data key that the race brings along. The ID is
 * what gets saved, and LastActiveCharacter is the instance found for it once the characters exist.
 * Later selections update both, and user data that arrives with the key replaces the instance.
 */
namespace Skirmora.Game;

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
        // Without a saved ID the race's default character for this build steps in, if there is
        // one.
        LastActiveCharacterID = GetUserData(Data.UserDataKey_LastActiveCharacterID, Data.DefaultCharacter?.ID ?? "");
        Counter.Load();
    }

    public override void InitializeReferenceProperties() =>
        LastActiveCharacter = DataHub.Characters.Find(LastActiveCharacterID);

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<GetUserDataResult>(OnGetUserDataResult);
        // Only a selection that the account already holds as active counts, so the handler can
        // take the instance from there.
        SubscribeGameEvent<CharacterSelected>(it => it.characterID == DataHub.Account.ActiveCharacterID, OnCharacterSelected);
    }

    /// <summary>The player may have played on another machine since.</summary>
    private void OnGetUserDataResult(GetUserDataResult result)
    {
        if (result.Data.TryGetValue(Data.UserDataKey_LastActiveCharacterID, out UserDataRecord? saved))
            LastActiveCharacter = DataHub.Characters.Find(saved.Value);
    }

    private void OnCharacterSelected(CharacterSelected it)
    {
        LastActiveCharacterID = it.characterID;
        LastActiveCharacter = DataHub.Account.ActiveCharacter;
    }
}

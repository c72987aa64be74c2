namespace Skirmora.Game;

// The search for a room: of the same version and mode, first in the character's own tier, then in its neighbours'.
public sealed partial class GameSession
{
    private const string RoomKind = "m", RoomTier = "t";

    /// <summary>How far the search has come.</summary>
    private int tierIndex = -1;

    private static CharacterInstance Character => DataHub.Account.ActiveCharacter;

    /// <summary>The best play in the highest there is.</summary>
    private static CharacterTierData Tier => Character.Tier ?? CharacterTierSettings.I[^1];

    private int MaxPlayers => GameMode.IsSinglePlayMode ? 1 : GameMode.Data.slot.MaxPlayerCount;

    internal void JoinOrCreateRoom()
    {
        if (OnlineService.Realtime.IsInRoom) return;
        SetLocalPlayerProperties();
        if (GameMode.IsSinglePlayMode) CreateRoom();
        else JoinRoom();
    }

    /// <summary>What others have to know of the player before they see him.</summary>
    private static void SetLocalPlayerProperties()
    {
        OnlineService.Realtime.LocalPlayer.Nickname = DataHub.Account.Nickname;
        PhotonPlayerUtility.SetProperties(new Dictionary<string, object?>
        {
            [PhotonPlayerPropertyName.Character] = Character.Data.enumFlag,
            [PhotonPlayerPropertyName.Skills] = new Data_Behaviour(Character).ToJson(),
            [PilotStat.ScoreProperty] = 0,
        });
    }

    /// <summary>Tries the next tier, until there is none left to try.</summary>
    internal void JoinRoom()
    {
        // Players of tier 0 are kept to themselves.
        if (NextTargetTierIndex() is not (> 0 and var tier)) { CreateRoom(); return; }

        Debug.LogWarning($"Joining Multiplay Room => Tier#{tier}\n{GameMode}");
        OnlineService.Realtime.JoinRandomRoom(RoomProperties(tier), MaxPlayers);
    }

    private void CreateRoom()
    {
        Debug.LogWarning(
            GameMode.IsConsumableTutorialMode ? $"Creating Tutorial Room...\n{GameMode}"
            : GameMode.IsTrainingMode ? $"Creating Training Room...\n{GameMode}"
            : $"Creating Multiplay Room => Tier#{Tier.Index}...\n{GameMode}");
        RealtimeClient client = OnlineService.Realtime;
        if (GameMode.IsSinglePlayMode || Tier.Index == 0) client.CreateRoom(RoomProperties(Tier.Index), MaxPlayers);
        else client.JoinOrCreateRoom(RoomProperties(Tier.Index), MaxPlayers);
    }

    /// <summary>-1 when the search is over.</summary>
    private int NextTargetTierIndex()
    {
        List<int> tiers = Tier.AllowanceTierIndexes;
        return tierIndex >= tiers.Count - 1 ? -1 : tiers[++tierIndex];
    }

    private Dictionary<string, object?> RoomProperties(int tier) => new()
    {
        [RoomKind] = $"{AppSettings.I.BuildMode}.{AppSettings.I.photon.gameVersion}.{GameMode.ID}",
        [RoomTier] = tier,
    };
}

namespace Skirmora.Game;

/// <summary>The game itself, and its sister that only tells stories.</summary>
public enum BuildRevision { Skirmora, Dunmarrow }

/// <summary>Every mode but the last has the developers' tools.</summary>
public enum BuildMode { Internal, Alpha, Beta, Release }

/// <summary>What kind of build this is, and how it plays online.</summary>
public sealed class AppSettings : AbstractDataAutoSingletonAsset<AppSettings>
{
    /// <summary>Made at the start, and kept through all scenes.</summary>
    public List<Template> persistantGameObjects = [];
    public BuildRevision BuildRevision;
    public BuildMode BuildMode = BuildMode.Release;
    public PlayFab playFab = new();
    public Photon photon = new();
    public EngineAds engineAds = new();

    /// <summary>Whether something is meant for this build. An empty list means all.</summary>
    public bool IsAmong(BuildRevision[] revisions, BuildMode[] modes) =>
        (revisions.Length == 0 || revisions.Contains(BuildRevision)) && (modes.Length == 0 || modes.Contains(BuildMode));

    /// <summary>Which game this is to the backend. The session's own settings decide over it.</summary>
    public sealed class PlayFab
    {
        public string titleID = "E3C7";
    }

    /// <summary>Which game this is to who sells its advertisements. Nobody does.</summary>
    public sealed class EngineAds
    {
        public string androidGameID = "4806927", iOSGameID = "4806928";
    }

    /// <summary>Play in rooms.</summary>
    public sealed class Photon
    {
        /// <summary>Games of different names share a server and never meet.</summary>
        public string appID_Realtime = "5e1f7c20-3b8a-4f6e-b2e9-7c4b1d08f6a3";
        public string appID_Chat = "c27d9e41-8a35-4b0c-9f16-e2a87d54b3c0";

        /// <summary>Only players with the same version meet.</summary>
        public string gameVersion = "1.01";
        public bool leaveRoomOnPause = true;

        /// <summary>A master client this slow (in milliseconds) hands over to a faster one.</summary>
        public int latencyHandoverValue = 100;
        public bool latencyHandoverEnabled = true;
        public float latencyCheckInterval = 1;
        public float masterStatusCheckInterval = 1;
    }
}

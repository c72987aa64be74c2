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
    public Photon photon = new();

    /// <summary>Play in rooms.</summary>
    public sealed class Photon
    {
        /// <summary>Games of different names share a server and never meet.</summary>
        public string appID_Realtime = "", appID_Chat = "";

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

namespace Skirmora.Game;

/// <summary>
/// The room itself, as an object that all clients know. It also sees to it that the room's master is somebody quick who is
/// there.
/// </summary>
public sealed class Manager_GamePhoton : ObjectPhotonView
{
    /// <summary>Its id in every arena. The master owns it.</summary>
    private const int RoomID = 1;

    private float latencyCheckTimer, masterCheckTimer;

    /// <summary>A register has changed, here or at the owner.</summary>
    public event Action<int>? ValueChangeEvent_Int00, ValueChangeEvent_Int01, ValueChangeEvent_Int02, ValueChangeEvent_Int03,
        ValueChangeEvent_Int04, ValueChangeEvent_Int05, ValueChangeEvent_Int06;

    /// <summary>Everybody in the room but this client's player.</summary>
    public static IEnumerable<Player> PlayerListOthers => Client.CurrentRoom?.Players.Values.Where(it => !it.IsLocal) ?? [];

    private static AppSettings.Photon Settings => AppSettings.I.photon;

    private static RealtimeClient Client => OnlineService.Realtime;

    protected override void OnValueChange_Int00(int value) => ValueChangeEvent_Int00.RunEach(value);
    protected override void OnValueChange_Int01(int value) => ValueChangeEvent_Int01.RunEach(value);
    protected override void OnValueChange_Int02(int value) => ValueChangeEvent_Int02.RunEach(value);
    protected override void OnValueChange_Int03(int value) => ValueChangeEvent_Int03.RunEach(value);
    protected override void OnValueChange_Int04(int value) => ValueChangeEvent_Int04.RunEach(value);
    protected override void OnValueChange_Int05(int value) => ValueChangeEvent_Int05.RunEach(value);
    protected override void OnValueChange_Int06(int value) => ValueChangeEvent_Int06.RunEach(value);

    protected override void OnCreate() => Network ??= Client.Scene.Find(RoomID);

    protected override void OnStart()
    {
        if (!Client.IsInRoom) return;
        PhotonPlayerUtility.SetProperty(PhotonPlayerPropertyName.Focused, true);
        PhotonPlayerUtility.SetProperty(PhotonPlayerPropertyName.Paused, false);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (Client.IsInRoom) PhotonPlayerUtility.SetProperty(PhotonPlayerPropertyName.Focused, hasFocus);
    }

    /// <summary>A master who can't play hands the room over first.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!Client.IsInRoom) return;
        PhotonPlayerUtility.SetProperty(PhotonPlayerPropertyName.Paused, isPaused);
        if (isPaused) SetUnpauseClentToMaster(isStay: !Settings.leaveRoomOnPause);
        else CheckMasterStatus();
        Client.Send(); // there may be no other frame for a while
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Client.IsInRoom) return;
        if (IsDue(ref masterCheckTimer, Settings.masterStatusCheckInterval)) CheckMasterStatus();
        if (Client.CurrentRoom?.Players.Count > 1 && IsDue(ref latencyCheckTimer, Settings.latencyCheckInterval))
        {
            PhotonPlayerUtility.SetProperty(PhotonPlayerPropertyName.Latency, Client.RoundTripTime);
            SetFastestClentToMaster(Client.RoundTripTime);
        }
    }

    private static bool IsPaused(Player? it) => it?.Properties.GetValueOrDefault(PhotonPlayerPropertyName.Paused) is true;

    private static bool IsDue(ref float timer, float interval)
    {
        timer += Time.Delta;
        if (timer < interval) return false;
        timer -= interval;
        return true;
    }

    /// <summary>Without its master, the match stands still.</summary>
    private static void CheckMasterStatus()
    {
        if (!Client.LocalPlayer.IsMaster && IsPaused(Client.CurrentRoom!.Master)) Client.LeaveRoom();
    }

    private static void SetUnpauseClentToMaster(bool isStay)
    {
        if (!Client.LocalPlayer.IsMaster) return;
        if (PlayerListOthers.FirstOrDefault(it => !IsPaused(it)) is { } next) Client.SetMaster(next);
        if (!isStay) Client.LeaveRoom();
    }

    /// <summary>A slow master looks for somebody who isn't.</summary>
    private static void SetFastestClentToMaster(int latency)
    {
        int best = Settings.latencyHandoverValue;
        if (!Settings.latencyHandoverEnabled || !Client.LocalPlayer.IsMaster || latency < best) return;

        Player? next = null;
        foreach (Player it in PlayerListOthers)
            if (!IsPaused(it) && it.Properties.GetValueOrDefault(PhotonPlayerPropertyName.Latency) is int other && other < best)
                (next, best) = (it, other);
        if (next is not null) Client.SetMaster(next);
    }
}

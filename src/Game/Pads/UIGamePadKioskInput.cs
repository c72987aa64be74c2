namespace Skirmora.Game;

/// <summary>Buys with a key of its own for each slot of the kiosk's window, while the kiosk is open.</summary>
public sealed class UIGamePadKioskInput : UIGamePadComponent
{
    /// <summary>In the order of the slots.</summary>
    public required string[] selectKioskItemButtonNames;

    /// <summary>Whose window is on the screen.</summary>
    public static KioskControl? Kiosk { get => field.Exists() ? field : null; private set; }

    public static bool HasKiosk => Kiosk is not null;

    public override string RewiredActionID => "";

    public override bool IsActive => base.IsActive && Kiosk is { IsOpen: true };

    public static void SetKiosk(KioskControl? kiosk) => Kiosk = kiosk;

    protected override void OnFrame()
    {
        if (!IsActive) return;
        int index = Array.FindIndex(selectKioskItemButtonNames, static it => RewiredInputController.GetButtonUp(it));
        if (index >= 0) UIGameKioskWindow.Instance?.SelectKioskItem(index);
    }
}

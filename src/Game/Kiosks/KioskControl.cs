namespace Skirmora.Game;

public sealed class KioskControl : Component;

public sealed class KioskPhotonView : ObjectPhotonView;

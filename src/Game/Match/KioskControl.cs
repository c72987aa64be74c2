namespace Skirmora.Game.Match;

public sealed class KioskControl : Component;

public sealed class KioskPhotonView : ObjectPhotonView;

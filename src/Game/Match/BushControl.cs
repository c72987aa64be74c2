namespace Skirmora.Game.Match;

public sealed class BushControl : Component;

public sealed class BushPhotonView : ObjectPhotonView;

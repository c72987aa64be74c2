namespace Skirmora.Game.UI;

/// <summary>A camera rig.</summary>
public abstract class AbstractGameCameraControl : Component;

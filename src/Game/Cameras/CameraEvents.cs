namespace Skirmora.Game;

/// <summary>Every camera rig of the group plays this state.</summary>
public readonly record struct GameCameraStateChangeRequest(int cameraGroup, int layerIndex, string stateName);
public readonly record struct GameCameraStateChangeConfirm(
    AbstractGameCameraControl camera, int layerIndex, AnimatorStateInfo fromState, AnimatorStateInfo toState);
public readonly record struct GameCameraStateResetRequest(int cameraGroup);
public readonly record struct GameCameraStateResetConfirm(AbstractGameCameraControl camera);

/// <param name="layerMask">The layers to draw, one bit each.</param>
public readonly record struct GameCameraLayerChangeRequest(int cameraGroup, int layerMask)
{
    public GameCameraLayerChangeRequest(int cameraGroup, params IEnumerable<Layer> layers) : this(cameraGroup, layers.ToLayerMask()) { }
}
public readonly record struct GameCameraLayerChangeConfirm(AbstractGameCameraControl camera, int layerMask);

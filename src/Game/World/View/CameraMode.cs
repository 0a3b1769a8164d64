namespace Hufu.Game.World;

/// <summary>Determines what controls the camera of the world.</summary>
public enum CameraMode
{
    DRAG_MODE,

    /// <summary>The camera always looks at the player's figure.</summary>
    FOLLOW_PLAYER,

    /// <summary>
    /// The player can't move the camera. A drag only moves an invisible marker, the <see cref="WorldCameraController.LevelMarker"/>. The marker
    /// raises an event when it enters or leaves a <see cref="LockCameraArea"/>.
    /// </summary>
    LOCK_MODE,
    FREEZE,
}

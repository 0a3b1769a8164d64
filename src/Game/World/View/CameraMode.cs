namespace Hufu.Game.World;

/// <summary>Determines what controls the camera of the world.</summary>
public enum CameraMode
{
    DRAG_MODE,

    /// <summary>The camera always looks at the player's figure.</summary>
    FOLLOW_PLAYER,

    /// <summary>
    /// The player can't move the camera. Dragging the map only moves the invisible <see cref="WorldCameraController.LevelMarker"/>, which raises an
    /// event when it enters or leaves a <see cref="LockCameraArea"/>.
    /// </summary>
    LOCK_MODE,
    FREEZE,
}

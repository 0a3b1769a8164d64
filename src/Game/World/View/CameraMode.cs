namespace Hufu.Game.World;

/// <summary>Determines what controls the camera of the world.</summary>
public enum CameraMode
{
    DRAG_MODE,

    /// <summary>The camera always looks at the player's figure.</summary>
    FOLLOW_PLAYER,

    /// <summary>The player can't move the camera. A drag only moves the <see cref="WorldCameraController.LevelMarker"/>.</summary>
    LOCK_MODE,
    FREEZE,
}

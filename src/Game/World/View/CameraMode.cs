namespace Hufu.Game.World;

/// <summary>Determines what controls the camera of the world.</summary>
public enum CameraMode
{
    DRAG_MODE,

    /// <summary>The camera always looks at the player's figure.</summary>
    FOLLOW_PLAYER,

    /// <summary>
    /// Dragging doesn't move the camera. It only moves the <see cref="WorldCameraLevelMarker"/>, which the camera follows in <see cref="DRAG_MODE"/>.
    /// </summary>
    LOCK_MODE,
    FREEZE,
}

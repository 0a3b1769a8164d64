namespace Hufu.Game.World;

/// <summary>What moves the camera of the world.</summary>
public enum CameraMode
{
    DRAG_MODE,

    /// <summary>It looks at the player's figure all the time.</summary>
    FOLLOW_PLAYER,

    /// <summary>A drag moves only the place that it will go to.</summary>
    LOCK_MODE,
    FREEZE,
}

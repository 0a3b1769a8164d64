namespace Hufu.BattleView;

/// <summary>The player steers the camera of a battle only once the fight has begun, and never against the director.</summary>
public sealed class BattleCameraController : AreaCameraController
{
    protected override bool IsEnableControl => BattleStage.Instance is { Fight.IsGameStart: true } && !IsTaken;

    protected override bool IsTaken => CameraManager.Instance is { IsPlaying: true };
}

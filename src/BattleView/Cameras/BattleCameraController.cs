using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The player steers the camera of a battle only once the fight has begun, and never against the director. While he leaves it alone it goes
/// after the fight, which would drift away under the bars at the screen's edge.
/// </summary>
public sealed class BattleCameraController : AreaCameraController
{
    /// <summary>Whoever has moved the camera wants to look there for a while.</summary>
    private const double SecondsLeftAlone = 6;

    /// <summary>How much of its way it goes in a second, at first.</summary>
    private const float Pace = 0.9f;

    /// <summary>Units of the world from a hero's feet to his middle.</summary>
    private const float HeroMiddle = 12;

    protected override bool IsEnableControl => BattleStage.Instance is { Fight.IsGameStart: true } && !IsTaken;

    protected override bool IsTaken => CameraManager.Instance is { IsPlaying: true };

    /// <summary>Moves it so that all legions are in the free part of the screen, or their middle if they need more room.</summary>
    internal void Follow(BattleStage stage)
    {
        if (!IsRunning || !IsEnableControl || IsCameraMoving || CurrentMode != Mode.FREE || stage.Fight!.State != GameState.GAME_STATE_GAME
            || Time.RealNow - LastSteered < SecondsLeftAlone)
            return;
        var least = new Vector2(float.MaxValue);
        var most = new Vector2(float.MinValue);
        foreach (var legion in stage.Fight.Legions.All)
        {
            if (!legion.IsAlive || legion.IsHidden)
                continue;
            var seen = stage.Director.MainCamera.ToInterface(stage.PlaceOf(legion) + Vector3.UnitY * HeroMiddle).AsVector2();
            least = Vector2.Min(least, seen);
            most = Vector2.Max(most, seen);
        }

        var middle = (least + most) / 2;
        var way = FreePart.WayInto(least, most);
        if (way != Vector2.Zero && stage.Places.GroundAt(middle) is { } ground && stage.Places.GroundAt(middle + way) is { } goal)
            CameraPosition += (ground - goal) * (1 - MathF.Exp(-Pace * Time.RealDelta));
    }
}

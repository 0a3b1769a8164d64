using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The player steers the camera of a battle only once the fight has begun, and never against the director. While he leaves it alone it goes
/// after a fight that would drift away under the bars at the screen's edge: in one go, since the land costs much to draw while it moves.
/// </summary>
public sealed class BattleCameraController : AreaCameraController
{
    /// <summary>Whoever has moved the camera wants to look there for a while.</summary>
    private const double SecondsLeftAlone = 6;

    private const float PursuitSeconds = 1.4f;

    /// <summary>Units of the screen by which the fight may leave its part before the camera sets out.</summary>
    private const float Slack = 50;

    /// <summary>Units of the world from a hero's feet to his middle.</summary>
    private const float HeroMiddle = 12;

    private Tween? pursuit;

    protected override bool IsEnableControl => BattleStage.Instance is { Fight.IsGameStart: true } && !IsTaken;

    protected override bool IsTaken => CameraManager.Instance is { IsPlaying: true };

    /// <summary>Once a frame: looks whether all legions are in the free part of the screen, or their middle if they need more room.</summary>
    internal void Follow(BattleStage stage)
    {
        if (!IsRunning || !IsEnableControl || IsCameraMoving || CurrentMode != Mode.FREE || stage.Fight!.State != GameState.GAME_STATE_GAME
            || Time.RealNow - LastSteered < SecondsLeftAlone)
        {
            pursuit?.Stop();
            return;
        }

        if (pursuit is { IsDone: false })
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

        if (least.X > most.X || FreePart.Overhang(least, most) <= Slack)
            return;
        var middle = (least + most) / 2;
        if (stage.Places.GroundAt(middle) is { } ground && stage.Places.GroundAt(FreePart.MiddleOfHeroes) is { } goal)
            Pursue(ground - goal);
    }

    private void Pursue(Vector3 way)
    {
        var from = CameraPosition;
        pursuit = Tween.Value(0, 1, PursuitSeconds, share => CameraPosition = from + way * share, Node).Ease(Easing.InOutCubic);
    }
}

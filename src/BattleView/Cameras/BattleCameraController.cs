using System.Numerics;
using Hufu.Battle;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// The player steers the camera of a battle only once the fight has begun, and never against the director. While he leaves it alone it keeps
/// all heroes in the free part of the screen, as near as that allows: each time in one go, since the land costs much to draw while it moves.
/// </summary>
public sealed class BattleCameraController : AreaCameraController
{
    /// <summary>Whoever has moved the camera wants to look there for a while.</summary>
    private const double SecondsLeftAlone = 6;

    private const float PursuitSeconds = 1.4f;

    /// <summary>Units of the screen by which a hero may leave his part before the camera sets out.</summary>
    private const float Slack = 40;

    /// <summary>The share of its height to which the camera has to come down to make that worth a flight.</summary>
    private const float WorthComing = 0.87f;

    /// <summary>Units of the world by which the fight may drift away from the middle.</summary>
    private const float Drift = 50;

    /// <summary>Units of the world; a shorter flight shows nothing new.</summary>
    private const float ShortestFlight = 8;

    private BattleStage stage;
    private Framing framing;
    private Tween? pursuit;

    protected override bool IsEnableControl => BattleStage.Instance is { Fight.IsGameStart: true } && !IsTaken;

    protected override bool IsTaken => CameraManager.Instance is { IsPlaying: true };

    internal void Init(BattleStage owner)
    {
        stage = owner;
        var camera = owner.Director.MainCamera;
        var slope = MathF.Tan(camera.FieldOfView * MathF.PI / 360) / (Screen.Height / 2);
        var sight = Vector3.Transform(Vector3.UnitZ, owner.Director.NearestView.Rotation);
        framing = new Framing(-MathF.Asin(sight.Y), FreePart.LeastOfHeroes * slope, FreePart.MostOfHeroes * slope);
    }

    /// <summary>The nearest view of the fight that has all heroes in their part of the screen.</summary>
    internal Pose ViewOfAll()
    {
        LookForHeroes();
        return stage.Director.NearestView with { Position = FindNearest() };
    }

    /// <summary>Once a frame: looks whether a hero has left his part of the screen, or all of them would be seen from much nearer, or nearer to its middle.</summary>
    internal void Follow()
    {
        if (!IsRunning || !IsEnableControl || IsCameraMoving || CurrentMode != Mode.FREE || stage.Fight!.State != GameState.GAME_STATE_GAME
            || Time.RealNow - LastSteered < SecondsLeftAlone)
        {
            pursuit?.Stop();
            return;
        }

        if (pursuit is { IsDone: false })
            return;
        LookForHeroes();
        if (framing.Points.Count == 0)
            return;
        var height = CameraPosition.Y;
        var goal = IsHeightChosen ? EyeBetween(height, height) : FindNearest();
        var way = goal - CameraPosition;
        var hasDrifted = new Vector2(way.X, way.Z).Length() > Drift;
        if ((goal.Y < height * WorthComing || hasDrifted || IsSomebodyAway()) && way.Length() > ShortestFlight)
            Pursue(goal);
    }

    protected override void OnSteered()
    {
        base.OnSteered();
        pursuit?.Stop();
    }

    private Vector3 FindNearest() => EyeBetween(stage.Director.NearestView.Position.Y, CameraHeightMax);

    /// <summary>A goal outside its bounds would never be reached.</summary>
    private Vector3 EyeBetween(float lowest, float highest) => Bounded(framing.EyeBetween(lowest, highest));

    private void LookForHeroes()
    {
        framing.Points.Clear();
        foreach (var legion in stage.Fight!.Legions.All)
        {
            if (!legion.IsAlive || legion.IsHidden)
                continue;
            var feet = stage.PlaceOf(legion);
            framing.Points.Add(feet);
            framing.Points.Add(feet + Vector3.UnitY * LegionBars.HeightOver(legion));
        }
    }

    private bool IsSomebodyAway()
    {
        foreach (var point in framing.Points)
        {
            if (FreePart.Overhang(stage.Director.MainCamera.ToInterface(point).AsVector2()) > Slack)
                return true;
        }

        return false;
    }

    private void Pursue(Vector3 goal)
    {
        var from = CameraPosition;
        pursuit = Tween.Value(0, 1, PursuitSeconds, share => CameraPosition = Vector3.Lerp(from, goal, share), Node).Ease(Easing.InOutCubic);
    }
}

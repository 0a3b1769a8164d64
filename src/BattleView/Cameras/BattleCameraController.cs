using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// Lets the player move the camera of a battle. This is only possible during the fight, and not while <see cref="CameraManager"/> is moving the
/// camera.
/// </summary>
public sealed class BattleCameraController : AreaCameraController
{
    private BattleStage stage;
    private Framing framing;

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

    /// <summary>
    /// Returns the closest camera view that shows all heroes between the bars, cards and buttons at the edges of the screen. Dead and hidden heroes
    /// are ignored.
    /// </summary>
    internal Pose ViewOfAll()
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

        var nearest = stage.Director.NearestView;
        return nearest with { Position = Bounded(framing.EyeBetween(nearest.Position.Y, CameraHeightMax)) };
    }
}

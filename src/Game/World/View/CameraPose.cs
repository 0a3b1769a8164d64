/*
 * Holds a camera's state as a value, so that WorldCameraController can keep the start and target
 * of a movement, blend them each frame and apply the result.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>Position, rotation and lens settings of a camera.</summary>
internal readonly record struct CameraPose(Vector3 Position, Quaternion Rotation, float Fov, float Near, float Far)
{
    public static CameraPose Of(Camera camera) =>
        new(camera.Node.Position, camera.Node.Rotation, camera.FieldOfView, camera.Near, camera.Far);

    /// <summary>
    /// Ignores the level's Y and its x and z limits, so the caller must work out the height and
    /// limits first.
    /// </summary>
    public static CameraPose Of(CameraConfig level, Vector3 position) =>
        new(position, Turns.FromDegrees(level.Angles), level.Fov, level.Near, level.FarLow);

    /// <summary>
    /// Doesn't clamp the share; GoOn keeps it between 0 and 1. For example, fields of view 6 and 10
    /// at share 0.5 give 8.
    /// </summary>
    public static CameraPose Between(in CameraPose from, in CameraPose to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Slerp(from.Rotation, to.Rotation, share),
        float.Lerp(from.Fov, to.Fov, share),
        float.Lerp(from.Near, to.Near, share),
        float.Lerp(from.Far, to.Far, share));

    /// <summary>
    /// Doesn't move the level marker; the controller does that separately.
    /// </summary>
    public void Apply(Camera camera)
    {
        camera.Node.Position = Position;
        camera.Node.Rotation = Rotation;
        camera.FieldOfView = Fov;
        camera.Near = Near;
        camera.Far = Far;
    }
}

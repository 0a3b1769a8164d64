using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// One shot of a camera flight, in which the camera moves from one view to another. A view has five numbers: x and z of the point on the ground that
/// the camera looks at, the distance from there, and the angles in degrees by which the camera looks down and to the right.
/// </summary>
public sealed class CameraClip : Component
{
    /// <summary>The first view. If it is empty, the shot begins at the current position of the camera.</summary>
    public float[] From { get; set; } = [];

    public float[] To { get; set; } = [];

    public float Seconds { get; set; } = 2;

    public Easing Ease { get; set; } = Easing.Linear;

    internal static Pose PoseOf(ReadOnlySpan<float> view)
    {
        var rotation = Turns.FromDegrees(new Vector3(view[3], view[4], 0));
        return new Pose(new Vector3(view[0], 0, view[1]) - Vector3.Transform(Vector3.UnitZ, rotation) * view[2], rotation);
    }

    /// <param name="end">Replaces <see cref="To"/> in a shot that begins at the current position of the camera.</param>
    internal Pose At(float seconds, Pose start, Pose? end = null)
    {
        var share = Ease.At(Math.Clamp(seconds / Seconds, 0, 1));
        if (From.Length == 0)
            return Pose.Lerp(start, end ?? PoseOf(To), share);
        Span<float> view = stackalloc float[To.Length];
        for (var i = 0; i < view.Length; i++)
            view[i] = float.Lerp(From[i], To[i], share);
        return PoseOf(view);
    }
}

using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>
/// One shot of a flight: the camera goes from one view to another. A view is five numbers: x and z of the point on the ground that it
/// looks at, its distance from there, and the degrees by which it looks down and to the right.
/// </summary>
public sealed class CameraClip : Component
{
    /// <summary>Without it the shot begins wherever the camera is.</summary>
    public float[] From { get; set; } = [];

    public float[] To { get; set; } = [];

    public float Seconds { get; set; } = 2;

    public Easing Ease { get; set; } = Easing.Linear;

    internal static Pose PoseOf(ReadOnlySpan<float> view)
    {
        var rotation = Turns.FromDegrees(new Vector3(view[3], view[4], 0));
        return new Pose(new Vector3(view[0], 0, view[1]) - Vector3.Transform(Vector3.UnitZ, rotation) * view[2], rotation);
    }

    /// <param name="end">In place of <see cref="To"/>, for a shot that begins wherever the camera is.</param>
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

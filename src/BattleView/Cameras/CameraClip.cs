using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>One shot of a camera flight. The camera moves from the view <see cref="From"/> to the view <see cref="To"/>.</summary>
/// <remarks>A view consists of five numbers: x and z of the point on the ground at which the camera looks, the distance to this point, and the angles
/// in degrees by which the camera is turned downwards and to the right.</remarks>
public sealed class CameraClip : Component
{
    /// <summary>The view at the beginning of the shot. If this is empty, the shot begins wherever the camera is.</summary>
    public float[] From { get; set; } = [];

    public float[] To { get; set; } = [];

    public float Seconds { get; set; } = 2;

    public Easing Ease { get; set; } = Easing.Linear;

    internal static Pose PoseOf(ReadOnlySpan<float> view)
    {
        var rotation = Turns.FromDegrees(new Vector3(view[3], view[4], 0));
        return new Pose(new Vector3(view[0], 0, view[1]) - Vector3.Transform(Vector3.UnitZ, rotation) * view[2], rotation);
    }

    /// <summary>Returns the camera's position and rotation at a moment of the shot.</summary>
    /// <param name="seconds">Seconds since the beginning of the shot.</param>
    /// <param name="start">Where the shot begins. Only used if <see cref="From"/> is empty.</param>
    /// <param name="end">Where the shot ends, or null to end at <see cref="To"/>. Only used if <see cref="From"/> is empty. Otherwise, the shot
    /// always ends at <see cref="To"/>.</param>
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

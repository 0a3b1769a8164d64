/*
 * Turns a camera or light matrix into six inward-facing planes once, then tests bounding spheres
 * against them, so that a sphere costs at most six dot products.
 */
using System.Numerics;

namespace Hufu.Engine;

/// <summary>The volume that a camera sees, defined by six planes. Used to skip objects outside of it.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left;
    private readonly Vector4 right;
    private readonly Vector4 bottom;
    private readonly Vector4 top;
    private readonly Vector4 near;
    private readonly Vector4 far;

    public Frustum(in Matrix4x4 view)
    {
        // With row vectors, each clip coordinate is the dot product of the point and a matrix
        // column. A visible point has -w <= x <= w, so w + x and w - x are planes that are
        // non-negative inside.
        var x = new Vector4(view.M11, view.M21, view.M31, view.M41);
        var y = new Vector4(view.M12, view.M22, view.M32, view.M42);
        var z = new Vector4(view.M13, view.M23, view.M33, view.M43);
        var w = new Vector4(view.M14, view.M24, view.M34, view.M44);
        left = Unit(w + x);
        right = Unit(w - x);
        bottom = Unit(w + y);
        top = Unit(w - y);
        near = Unit(w + z);
        far = Unit(w - z);
    }

    /// <summary>
    /// Can return true for a sphere just outside a corner, because each plane is tested separately.
    /// </summary>
    public bool Touches(Sphere ball)
    {
        var center = new Vector4(ball.Center, 1);
        // With radius 2, a center 1.5 behind a plane still passes, but one 3 behind fails.
        var outside = -ball.Radius;
        return Vector4.Dot(left, center) >= outside
            && Vector4.Dot(right, center) >= outside
            && Vector4.Dot(bottom, center) >= outside
            && Vector4.Dot(top, center) >= outside
            && Vector4.Dot(near, center) >= outside
            && Vector4.Dot(far, center) >= outside;
    }

    /// <summary>
    /// Scales W too, so that the dot product with a point is a true distance, comparable with a
    /// radius.
    /// </summary>
    private static Vector4 Unit(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}

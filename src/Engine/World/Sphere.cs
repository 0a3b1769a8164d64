using System.Numerics;

namespace Hufu.Engine;

/// <summary>A bounding sphere.</summary>
public readonly record struct Sphere(Vector3 Center, float Radius)
{
    /// <summary>Returns a sphere that encloses the transformed sphere, even if the transformation stretches it into another shape.</summary>
    public Sphere Transform(in Matrix4x4 matrix)
    {
        var x = new Vector3(matrix.M11, matrix.M12, matrix.M13).LengthSquared();
        var y = new Vector3(matrix.M21, matrix.M22, matrix.M23).LengthSquared();
        var z = new Vector3(matrix.M31, matrix.M32, matrix.M33).LengthSquared();
        return new Sphere(Vector3.Transform(Center, matrix), Radius * MathF.Sqrt(MathF.Max(x, MathF.Max(y, z))));
    }
}

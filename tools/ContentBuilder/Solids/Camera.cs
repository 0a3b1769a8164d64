using System.Numerics;

namespace Hufu.ContentBuilder.Solids;

/// <summary>A camera with its position, the point it looks at, and its field of view in degrees.</summary>
public sealed record Camera(Vector3 Eye, Vector3 Target, float FieldOfView, float Near = 1, float Far = 2000)
{
    /// <summary>Height of the visible area for pictures without perspective. 0 for pictures with perspective.</summary>
    public float FlatHeight { get; init; }

    public Matrix4x4 Matrix(float aspect)
    {
        var view = Matrix4x4.CreateLookAt(Eye, Target, Vector3.UnitY);
        var lens = FlatHeight > 0
            ? Matrix4x4.CreateOrthographic(FlatHeight * aspect, FlatHeight, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfView(FieldOfView * MathF.PI / 180, aspect, Near, Far);
        return view * lens;
    }
}

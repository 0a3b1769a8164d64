using System.Numerics;

namespace Hufu.Engine;

/// <summary>A ray that starts at a point. The length of its direction is 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

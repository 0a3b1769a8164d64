using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// A triangle in a single color. <c>Part</c> is the number of the model's part that it belongs to. The game draws a dark outline around each part,
/// except around part 0.
/// </summary>
public readonly record struct Facet(Vector3 A, Vector3 B, Vector3 C, SKColor Color, int Part)
{
    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(B - A, C - A));
}

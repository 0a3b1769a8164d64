using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// A triangle in a single color. The game draws an ink line where facets with different <c>Part</c> numbers meet. Facets with part 0 have no ink
/// lines.
/// </summary>
public readonly record struct Facet(Vector3 A, Vector3 B, Vector3 C, SKColor Color, int Part)
{
    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(B - A, C - A));
}

using System.Numerics;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Home;

/// <summary>A close-up of a building, for the page on which the player upgrades it.</summary>
/// <param name="Stage">The painting that contains the building.</param>
/// <param name="X">Horizontal position of the building in the painting.</param>
/// <param name="Size">Size of the building. A building of 14 by 14 units has size 1.</param>
public sealed record Portrait(Stage Stage, string Name, float X, float Y, float Size)
{
    private const int Width = 1216;
    private const int Height = 808;

    /// <summary>
    /// Distance in front of the building's center up to which the picture shows everything. Beyond this distance, the picture only shows what is
    /// lower than <see cref="Low"/>, because anything higher could hide the building. The distance is for a building of size 1, and grows with the
    /// building's size.
    /// </summary>
    private const float Front = 9.5f;
    private const float Low = 0.6f;

    private static readonly Vector3 eye = new(5.5f, 12, 25);
    private static readonly Vector3 target = new(0, 3.4f, -1);

    public byte[] Paint()
    {
        var place = Stage.Under(X, Y);
        var middle = new Vector3(place.X, Stage.Ground, place.Y);
        var camera = new Camera(middle + eye * Size, middle + target * Size, 38);
        var seen = Stage.Solid.Facets.FindAll(facet =>
            MathF.Max(facet.A.Y, MathF.Max(facet.B.Y, facet.C.Y)) < Stage.Ground + Low || facet.A.Z < middle.Z + Front * Size);
        using var picture = Stage.Draw(seen, camera, Width, Height);
        return Stage.Encode(picture);
    }
}

using System.Numerics;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>The area of a block of land, and the model that is built for the block. All positions are world coordinates.</summary>
public sealed class Site(Terrain terrain, int column, int row)
{
    private readonly float side = terrain.Ground.BlockSize;

    public Terrain Terrain => terrain;

    public Surface Surface { get; } = new(terrain);

    public Solid Solid { get; } = new();

    /// <summary>The block's corner with the lowest x and z.</summary>
    public Vector2 Corner { get; } = new Vector2(column, row) * terrain.Ground.BlockSize;

    public bool Holds(Vector2 at) => at.X >= Corner.X && at.Y >= Corner.Y && at.X < Corner.X + side && at.Y < Corner.Y + side;

    /// <summary>Divides the world into squares and picks a random point in each. Returns the points that lie in this block.</summary>
    /// <param name="step">Side length of the squares.</param>
    /// <returns>Each point with the column (X) and the row (Y) of its square.</returns>
    public IEnumerable<(Vector2 Place, int X, int Y)> Scatter(float step, int seed)
    {
        for (var x = (int)(Corner.X / step) - 1; x <= (Corner.X + side) / step; x++)
        {
            for (var y = (int)(Corner.Y / step) - 1; y <= (Corner.Y + side) / step; y++)
            {
                var place = new Vector2(x + Paint.Noise.At(x, y, seed), y + Paint.Noise.At(x, y, seed + 1)) * step;
                if (Holds(place)) yield return (place, x, y);
            }
        }
    }

    /// <summary>
    /// Sets the position, rotation and scale of everything that is built until the returned scope is disposed. The position is in world coordinates.
    /// Angles are in degrees.
    /// </summary>
    public Solid.Scope At(Vector2 place, float height, float turn = 0, float scale = 1, float tilt = 0) =>
        Solid.At(Corner.X - place.X, height, place.Y - Corner.Y, turn, scale, tilt);

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor color)
    {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }

    /// <summary>Adds a triangle, given in world coordinates. The x axis of models points in the opposite direction, so x is negated.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, SKColor color)
    {
        Vector3 Place(Vector3 point) => new(Corner.X - point.X, point.Y, point.Z - Corner.Y);

        Solid.Triangle(Place(a), Place(b), Place(c), color);
    }

    /// <summary>Returns the finished model. Its facets are sorted as the game expects them.</summary>
    public Solid Finish()
    {
        Solid.Sort();

        // Set the part number of all facets to 0, so that the game draws no dark outlines around them. Outlines on the whole landscape would make the
        // game too slow.
        var facets = Solid.Facets;
        for (var i = 0; i < facets.Count; i++) facets[i] = facets[i] with { Part = 0 };
        return Solid;
    }
}

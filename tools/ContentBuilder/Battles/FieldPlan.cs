using System.Numerics;
using System.Text.Json;

namespace Hufu.ContentBuilder.Battles;

/// <summary>The size and the obstacles of a battlefield. They are read from the file that the game also uses for its battles.</summary>
public sealed class FieldPlan
{
    private readonly (Obstacle Look, Vector2[] Outline)[] obstacles;

    public FieldPlan(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        var root = document.RootElement;
        Name = Path.GetFileNameWithoutExtension(file);
        Size = Point(root.GetProperty("size"));
        obstacles =
        [
            .. root.GetProperty("obstacleLooks").EnumerateArray().Zip(
                root.GetProperty("obstacles").EnumerateArray(),
                (look, outline) => (Enum.Parse<Obstacle>(look.GetString()!, true), outline.EnumerateArray().Select(Point).ToArray())),
        ];
    }

    public string Name { get; }

    public Vector2 Size { get; }

    /// <summary>Returns the distance of a point from the rectangle in which the fight takes place. Negative inside.</summary>
    public float Beyond(Vector2 point)
    {
        var over = Vector2.Abs(point) - Size / 2;
        return Vector2.Max(over, Vector2.Zero).Length() + MathF.Min(MathF.Max(over.X, over.Y), 0);
    }

    /// <summary>
    /// Returns how far a point is inside an obstacle of the given kind. For a point outside, returns the negative distance to the nearest such
    /// obstacle.
    /// </summary>
    public float Depth(Obstacle look, Vector2 point)
    {
        var deepest = float.MinValue;
        foreach (var obstacle in obstacles)
        {
            if (obstacle.Look == look)
                deepest = MathF.Max(deepest, Depth(obstacle.Outline, point));
        }
        return deepest;
    }

    private static float Depth(Vector2[] outline, Vector2 point)
    {
        var nearest = float.MaxValue;
        var isInside = false;
        for (var i = 0; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[(i + 1) % outline.Length]);
            var way = to - from;
            nearest = MathF.Min(nearest, Vector2.Distance(point, from + way * Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1)));
            if (from.Y > point.Y != to.Y > point.Y && point.X < from.X + (point.Y - from.Y) / way.Y * way.X)
                isInside = !isInside;
        }
        return isInside ? nearest : -nearest;
    }

    private static Vector2 Point(JsonElement pair) => new(pair[0].GetSingle(), pair[1].GetSingle());
}

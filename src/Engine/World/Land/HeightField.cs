using System.Numerics;

namespace Hufu.Engine;

/// <summary>The heights of the land at the points of a grid, and the water level.</summary>
public sealed class HeightField(Vector2 corner, float cell, int columns, int rows, float[] heights, float waterLevel)
{
    /// <summary>The current land. Flat at height 0 until a scene sets it.</summary>
    public static HeightField Current { get; set; } = new(Vector2.Zero, 1, 1, 1, [0], float.MinValue);

    public float WaterLevel { get; } = waterLevel;

    /// <summary>
    /// Reads a .height file. The file contains the water level and the height of each grid point. The points are sorted by z, then by x.
    /// </summary>
    public static HeightField Read(byte[] file)
    {
        using var reader = new BinaryReader(new MemoryStream(file));
        var corner = new Vector2(reader.ReadSingle(), reader.ReadSingle());
        var cell = reader.ReadSingle();
        var water = reader.ReadSingle();
        var columns = reader.ReadInt32();
        var rows = reader.ReadInt32();
        var step = reader.ReadSingle();
        var heights = new float[checked(columns * rows)];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = reader.ReadInt16() * step;
        return new HeightField(corner, cell, columns, rows, heights, water);
    }

    /// <summary>Returns the height of the ground, or of the water's surface where there is water.</summary>
    public float HeightAt(float x, float z) => HeightAt(x, z, out _);

    public float HeightAt(float x, float z, out bool isWater)
    {
        var ground = NearestGround(x, z);
        isWater = ground < WaterLevel;
        return isWater ? WaterLevel : ground;
    }

    /// <summary>Returns the height of the ground, even below water. Returns null outside of the land.</summary>
    public float? GroundAt(float x, float z) =>
        x >= corner.X && z >= corner.Y && x <= corner.X + (columns - 1) * cell && z <= corner.Y + (rows - 1) * cell ? NearestGround(x, z) : null;

    /// <summary>
    /// Finds the point where a ray hits the land or the water. Returns false if there is none within the distance, or if the ray starts below the
    /// surface.
    /// </summary>
    public bool Meets(Ray ray, float distance, out Vector3 point)
    {
        var from = 0f;
        if (IsBelow(ray.Origin))
        {
            point = ray.Origin;
            return false;
        }

        var step = Math.Max(cell, distance / 4000);
        while (from < distance)
        {
            var to = Math.Min(distance, from + step);
            if (IsBelow(ray.At(to)))
            {
                point = Narrow(ray, from, to);
                return true;
            }

            from = to;
        }

        point = ray.At(distance);
        return false;
    }

    private float NearestGround(float x, float z)
    {
        var column = Math.Clamp((x - corner.X) / cell, 0, columns - 1);
        var row = Math.Clamp((z - corner.Y) / cell, 0, rows - 1);
        var left = (int)column;
        var low = (int)row;
        var right = Math.Min(left + 1, columns - 1);
        var high = Math.Min(low + 1, rows - 1);
        var near = float.Lerp(heights[low * columns + left], heights[low * columns + right], column - left);
        var far = float.Lerp(heights[high * columns + left], heights[high * columns + right], column - left);
        return float.Lerp(near, far, row - low);
    }

    private bool IsBelow(Vector3 point) => point.Y <= HeightAt(point.X, point.Z);

    private Vector3 Narrow(Ray ray, float above, float below)
    {
        for (var i = 0; i < 16; i++)
        {
            var middle = (above + below) / 2;
            if (IsBelow(ray.At(middle)))
                below = middle;
            else
                above = middle;
        }

        var point = ray.At(below);
        return point with { Y = HeightAt(point.X, point.Z) };
    }
}

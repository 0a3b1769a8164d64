using System.Numerics;
using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Writes the height of the land in a regular grid. The game uses it to place objects on the ground, even where the land itself isn't drawn.
/// </summary>
public static class HeightFile
{
    private const float Cell = 10;
    private const float Step = 0.02f;

    public static byte[] Write(Terrain terrain)
    {
        var count = (int)(terrain.Size / Cell) + 1;
        var heights = new short[count * count];
        Work.For(count, row =>
        {
            for (var column = 0; column < count; column++)
                heights[row * count + column] = (short)MathF.Round(terrain.Height(new Vector2(column, row) * Cell) / Step);
        });

        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write(0f);
        file.Write(0f);
        file.Write(Cell);
        file.Write(Terrain.WaterLevel);
        file.Write(count);
        file.Write(count);
        file.Write(Step);
        foreach (var height in heights) file.Write(height);
        return stream.ToArray();
    }
}

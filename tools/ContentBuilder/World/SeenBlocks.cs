using System.Globalization;
using System.Text;

namespace Hufu.ContentBuilder.World;

/// <summary>Calculates which blocks of the land a camera can see. The result is a list for each position of the camera.</summary>
public static class SeenBlocks
{
    private const float Cell = 250;

    /// <summary>
    /// How far the camera can move beyond the southern edge of the world. The camera looks north, so it still sees the world from there.
    /// </summary>
    private const float SouthOfWorld = 1000;

    /// <summary>Blocks up to this distance outside the camera's view are included too, because high mountains on them can be visible.</summary>
    private const float Spare = 90;

    public static string Write(WorldLayout layout, int level)
    {
        var camera = layout.Cameras[level];
        var ground = layout.Terrain;
        var down = Radians(camera.Eular[0]);
        var half = Radians(camera.Fov / 2);
        var (from, to) = (camera.Y / MathF.Tan(down + half) - Spare, MathF.Min(camera.FarHigh, camera.Y / MathF.Tan(down - half)) + Spare);
        var columns = (int)(layout.Size / Cell);
        var rows = (int)((layout.Size + SouthOfWorld) / Cell);

        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"nx:{columns}\nnz:{rows}\nlevel:{level}\ngrid:{Cell}\n");
        text.Append(CultureInfo.InvariantCulture, $"min:0,0,{-SouthOfWorld}\nmax:{layout.Size},0,{layout.Size}\n");
        for (var x = 0; x < columns; x++)
        {
            for (var z = 0; z < rows; z++)
            {
                var south = z * Cell - SouthOfWorld;
                var seen = new List<int>();
                for (var row = Row(south + from); row <= Row(south + Cell + to); row++)
                {
                    // Distance from the camera to the far edge of this row of blocks. The width of the camera's view is calculated at this edge,
                    // because the view is widest there.
                    var ahead = Math.Clamp((row - ground.Margin + 1) * ground.BlockSize - south, 0, to);
                    var wide = MathF.Sqrt(ahead * ahead + camera.Y * camera.Y) * MathF.Tan(half) * 16 / 9 + Spare;
                    var middle = (row - ground.Margin + 0.5f) * ground.BlockSize;
                    for (var block = ground.BlockAt(x * Cell - wide, middle); block <= ground.BlockAt((x + 1) * Cell + wide, middle); block++)
                        seen.Add(block);
                }
                text.Append(CultureInfo.InvariantCulture, $"pvs:{x},{z}|0|{string.Join(',', seen)}\n");
            }
        }
        return text.ToString();

        int Row(float z) => ground.BlockAt(0, z) / ground.Columns;
    }

    private static float Radians(float degrees) => degrees * MathF.PI / 180;
}

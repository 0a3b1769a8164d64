using System.Globalization;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.World;

/// <summary>
/// Lists the terrain blocks that the camera can see from each place on the map. The map is divided into square cells for this. Each file is for one
/// zoom level of the camera.
/// </summary>
public sealed class PVSConfigFile
{
    private List<int>?[,]? cells;

    public int Level { get; private set; }

    /// <summary>Side length of the square cells into which the map is divided.</summary>
    public float GridSize { get; private set; }

    public Vector3 AreaMin { get; private set; }

    public Vector3 AreaMax { get; private set; }

    public int NumBlockX { get; private set; }

    public int NumBlockZ { get; private set; }

    public static PVSConfigFile Read(string text)
    {
        var file = new PVSConfigFile();
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            try
            {
                file.Take(line.ToString().Split(':'));
            }
            catch (Exception fault) when (fault is FormatException or OverflowException or IndexOutOfRangeException)
            {
                Log.Info($"Load PVS config fail on line: {line}, {fault.Message}");
            }
        }

        return file;
    }

    /// <summary>Returns the cell that contains a point.</summary>
    public (int X, int Z) CellAt(Vector3 point) => ((int)((point.X - AreaMin.X) / GridSize), (int)((point.Z - AreaMin.Z) / GridSize));

    /// <summary>
    /// Returns the ids of the terrain blocks that the camera can see from a cell of the map. Returns an empty list if the file doesn't contain the
    /// cell.
    /// </summary>
    public IReadOnlyList<int> getBlockIds(int x, int z) =>
        cells != null && x >= 0 && z >= 0 && x < cells.GetLength(0) && z < cells.GetLength(1) ? cells[x, z] ?? [] : [];

    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static Vector3 Point(string text)
    {
        var parts = text.Split(',');
        return new Vector3(Number(parts[0]), Number(parts[1]), Number(parts[2]));
    }

    private void Take(string[] words)
    {
        if (words.Length < 2)
            return;
        var value = words[1];
        switch (words[0])
        {
            case "nx": NumBlockX = Whole(value); break;
            case "nz": NumBlockZ = Whole(value); break;
            case "level": Level = Whole(value); break;
            case "grid": GridSize = Number(value); break;
            case "min": AreaMin = Point(value); break;
            case "max": AreaMax = Point(value); break;
            case "pvs": TakeBlocks(value.Split('|')); break;
        }
    }

    /// <summary>
    /// Reads which terrain blocks the camera can see from one cell of the map. For example, the line <c>pvs:3,4|0|12,13</c> means that blocks 12 and
    /// 13 are visible from the cell in column 3 and row 4. The number in the middle isn't used.
    /// </summary>
    private void TakeBlocks(string[] fields)
    {
        cells ??= new List<int>?[NumBlockX, NumBlockZ];
        var cell = fields[0].Split(',');
        cells[Whole(cell[0]), Whole(cell[1])] = [.. fields[2].Split(',').Select(Whole)];
    }
}

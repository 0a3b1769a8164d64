using System.Globalization;
using System.Numerics;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Reads from the design tables where the game puts objects on the world map. The terrain is made level and free of trees at these places.
/// </summary>
public static class Clearings
{
    public static Vector2[] Read(IEnumerable<string> tables) => [.. tables.SelectMany(Places)];

    private static IEnumerable<Vector2> Places(string table)
    {
        var rows = File.ReadLines(table).Where(line => line.Length > 0).Select(line => line.Split('\t')).ToArray();
        var column = Array.IndexOf(rows[0], "Position");
        return rows.Skip(1)
            .Select(row => Array.ConvertAll(row[column].Split(','), word => float.Parse(word, CultureInfo.InvariantCulture)))
            .Select(place => new Vector2(place[0], place[2]));
    }
}

using System.Globalization;
using System.Numerics;
using Hufu.ContentBuilder.Towns;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>
/// The map of a siege: a grid of blocks with their terrain and buildings. On map 1, the attacker starts at the end with low z coordinates. On all
/// other maps, the attacker starts at the end with high z coordinates.
/// </summary>
public sealed class SiegePlan
{
    public const int Columns = 20;
    public const int Rows = 20;

    private readonly Dictionary<(int X, int Z), Hexagon> blocks;
    private readonly Dictionary<int, int[]> neighbours;

    private SiegePlan(int number, List<string[]> rows)
    {
        Number = number;
        neighbours = rows.ToDictionary(row => Whole(row[1]), row => Array.ConvertAll(row[2].Split(','), Whole));
        blocks = rows.Select(row =>
        {
            var place = number == 1 ? Whole(row[1]) - 1 : Columns * Rows - Whole(row[1]);
            return new Hexagon(Whole(row[1]), place / Rows, place % Rows, Whole(row[5]), Whole(row[3]), Whole(row[4]));
        }).ToDictionary(block => (block.X, block.Z));
    }

    public static Vector2 Size => new((Columns - 1) * Hexagon.ColumnStep, (Rows - 0.5f) * Hexagon.RowStep);

    public int Number { get; }

    public IEnumerable<Hexagon> Blocks => blocks.Values;

    /// <summary>
    /// The map as a text file for the game. The first line contains the number of columns and rows and the radius of a block. Each further line
    /// describes a block.
    /// </summary>
    public string Text => string.Concat(Blocks
        .Select(block => FormattableString.Invariant($"{block.Id}\t{block.X}\t{block.Z}\t{block.Terrain}\t{block.Building}\t{block.Side}\t{block.Height}\n"))
        .Prepend(FormattableString.Invariant($"{Columns}\t{Rows}\t{Hexagon.Radius}\n")));

    public static IEnumerable<SiegePlan> Read(string table) => File.ReadLines(table).Skip(1).Where(line => line.Length > 0).Select(line => line.Split('\t'))
        .GroupBy(row => Whole(row[0])).Select(map => new SiegePlan(map.Key, [.. map]));

    /// <summary>Returns the block at a position. Outside the map, rivers continue and all other blocks are plains.</summary>
    public Hexagon At(int x, int z) => blocks.GetValueOrDefault((x, z))
        ?? new Hexagon(0, x, z, blocks.GetValueOrDefault((Math.Clamp(x, 0, Columns - 1), z))?.Terrain == Hexagon.River ? Hexagon.River : Hexagon.Plain);

    public Hexagon Nearest(Vector2 point)
    {
        var x = (int)MathF.Round(point.X / Hexagon.ColumnStep);
        return At(x, (int)MathF.Round(point.Y / Hexagon.RowStep - (x & 1) * 0.5f));
    }

    public Hexagon BaseOf(int side) => Blocks.First(block => block.Building == Hexagon.Base && block.Side == side);

    /// <summary>Returns two roads for each gate: one to the attacker's base and one to the defender's.</summary>
    public IEnumerable<Vector2[]> Roads() =>
        from gate in Blocks
        where gate.Building is Hexagon.WoodenGate or Hexagon.StoneGate
        from side in (int[])[1, 2]
        select Valley.Smooth([.. Way(gate, BaseOf(side))]);

    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private IEnumerable<Vector2> Way(Hexagon from, Hexagon to)
    {
        var byId = Blocks.ToDictionary(block => block.Id);
        var onwards = new Dictionary<int, int> { [to.Id] = 0 };
        for (var open = new Queue<int>([to.Id]); open.TryDequeue(out var block);)
        {
            foreach (var next in neighbours[block].OrderBy(id => Vector2.Distance(byId[id].Middle, from.Middle)))
            {
                if (onwards.TryAdd(next, block) && byId[next] is { Terrain: Hexagon.Plain, Building: 0 })
                    open.Enqueue(next);
            }
        }

        for (var block = from.Id; block != 0; block = onwards[block])
            yield return byId[block].Middle;
    }
}

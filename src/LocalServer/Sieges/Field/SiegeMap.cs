using Hufu.Tables;
using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// The map of a siege, which consists of hexagonal blocks. Knows which blocks are neighbours, who may enter a block, and the distances between
/// blocks.
/// </summary>
internal sealed class SiegeMap(IEnumerable<WorldWarScenePathPathData> rows)
{
    private const int Plain = 1;
    private const int River = 2;
    private const int Woods = 3;
    private const int Hill = 4;

    private readonly Dictionary<int, WorldWarScenePathPathData> blocks = rows.ToDictionary(row => row.ID);
    private readonly Dictionary<(int Goal, SoldierType? Walker), Dictionary<int, int>> distances = [];

    public IEnumerable<WorldWarScenePathPathData> Blocks => blocks.Values;

    public static bool IsBarrier(Kind kind) =>
        kind is Kind.SPAWNPOINT or Kind.WATER_WELL or (>= Kind.BARRIER_ROCK_1 and <= Kind.AIR_WALL and not Kind.BARRIER_TREE_1);

    public bool Has(int block) => blocks.ContainsKey(block);

    public int[] Neighbours(int block) => blocks[block].Connection;

    /// <summary>Whether soldiers of a type may enter a block. Only elephants can cross rivers, and only soldiers on foot can enter woods.</summary>
    public bool MayEnter(int block, SoldierType walker)
    {
        var row = blocks[block];
        var isOnFoot = walker is not (SoldierType.SOLDIER_CAVALRY or SoldierType.SOLDIER_ELEPHANT);
        return !IsBarrier((Kind)row.BuildingType) && (isOnFoot || (Kind)row.BuildingType != Kind.BARRIER_TREE_1) && row.TerrainType switch
        {
            Plain or Hill => true,
            River => walker == SoldierType.SOLDIER_ELEPHANT,
            Woods => isOnFoot,
            _ => false,
        };
    }

    /// <summary>Returns the number of steps from a block to a goal, or <see cref="int.MaxValue"/> if there is no way.</summary>
    /// <param name="from">The first block.</param>
    /// <param name="goal">The last block.</param>
    /// <param name="walker">Soldier type, which limits the possible routes. Null ignores all obstacles.</param>
    public int Distance(int from, int goal, SoldierType? walker = null)
    {
        if (!distances.TryGetValue((goal, walker), out var known))
            distances.Add((goal, walker), known = Spread(goal, walker));
        return known.GetValueOrDefault(from, int.MaxValue);
    }

    /// <summary>
    /// Returns the number of steps from each block to the goal, by the block's id. Blocks without a route to the goal are missing. A route may start
    /// on a block that soldiers can't enter. For example, new troops start on spawn points, but no soldiers can enter a spawn point.
    /// </summary>
    private Dictionary<int, int> Spread(int goal, SoldierType? walker)
    {
        var known = new Dictionary<int, int> { [goal] = 0 };
        var open = new Queue<int>([goal]);
        while (open.TryDequeue(out var block))
        {
            foreach (var next in Neighbours(block))
            {
                if (known.TryAdd(next, known[block] + 1) && (walker == null || MayEnter(next, walker.Value)))
                    open.Enqueue(next);
            }
        }
        return known;
    }
}

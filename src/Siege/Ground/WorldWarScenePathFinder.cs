namespace Hufu.SiegeField;

/// <summary>
/// Finds the shortest route between two blocks. The route avoids terrain and obstacles that the soldiers can't cross, but not enemies.
/// </summary>
public sealed class WorldWarScenePathFinder
{
    private readonly Dictionary<int, int> reachedFrom = [];
    private readonly Queue<int> open = [];

    /// <summary>Returns the blocks of the shortest route, without the first one. Returns an empty list if there is no route.</summary>
    public List<int> GeneratePath(WorldWarScenePath grid, int start, int end, SoldierType soldiers)
    {
        reachedFrom.Clear();
        open.Clear();
        if (grid.GetBlockById(start) != null)
        {
            reachedFrom[start] = start;
            open.Enqueue(start);
        }

        while (!reachedFrom.ContainsKey(end) && open.TryDequeue(out var block))
        {
            foreach (var next in grid.BlockConnection[block])
            {
                if (!reachedFrom.ContainsKey(next) && grid.GetBlockById(next)!.Bears(soldiers) && !WorldWarSceneController.IsBuildingBarrier(BuildingOn(next)))
                {
                    reachedFrom[next] = block;
                    open.Enqueue(next);
                }
            }
        }

        List<int> route = [];
        for (var block = end; block != start && reachedFrom.TryGetValue(block, out var before); block = before)
            route.Add(block);
        route.Reverse();
        return route;
    }
}

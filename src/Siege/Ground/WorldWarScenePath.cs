using System.Globalization;

namespace Hufu.SiegeField;

/// <summary>The map of a siege. It consists of hexagonal blocks, arranged in columns. Every second column is shifted by half a block.</summary>
public sealed class WorldWarScenePath : GoSingleton<WorldWarScenePath>
{
    private const float HalfRootOfThree = 0.86602545f;

    private static readonly (int X, int Z)[] aroundPlain = [(-1, 0), (0, 1), (1, 0), (1, -1), (0, -1), (-1, -1)];
    private static readonly (int X, int Z)[] aroundShifted = [(-1, 1), (0, 1), (1, 1), (1, 0), (0, -1), (-1, 0)];

    private readonly Dictionary<int, WorldWarSceneBlock> byId = [];
    private readonly List<WorldWarSceneBlock> blocks = [];

    /// <summary>Number of the map. Each map has its own rows in the design table and its own files.</summary>
    public int Number { get; set; }

    public int XLength => WorldWarBlocks.GetLength(0);

    public int ZLength => WorldWarBlocks.GetLength(1);

    /// <summary>Distance from the center of a block to its corners.</summary>
    public float BlockRadius { get; private set; }

    public float RowStep => 2 * HalfRootOfThree * BlockRadius;

    public bool IsLoadingDone { get; private set; }

    public WorldWarSceneBlock?[,] WorldWarBlocks { get; private set; } = new WorldWarSceneBlock?[0, 0];

    /// <summary>All hexagons of the map, column by column.</summary>
    public IReadOnlyList<WorldWarSceneBlock> Blocks => blocks;

    /// <summary>
    /// Ids of the neighbours of each block. Their order decides which route a force takes if several routes are equally short, and which enemy its
    /// soldiers strike at if several are beside it.
    /// </summary>
    public Dictionary<int, List<int>> BlockConnection { get; } = [];

    public WorldWarSceneBlock? GetBlockById(int id) => byId.GetValueOrDefault(id);

    public bool AreNeighbours(WorldWarSceneBlock one, WorldWarSceneBlock other) => BlockConnection[one.BlockId].Contains(other.BlockId);

    /// <summary>
    /// The camera can only be pointed at places inside this area of the ground. The y axis of the rectangle is the z axis of the ground.
    /// </summary>
    public Rect CameraZone => new(0, 0, 1.5f * BlockRadius * (XLength - 1), RowStep * (ZLength - 0.5f));

    /// <summary>Returns the direction from a side's own end of the map to the enemy's end.</summary>
    public Vector3 FrontOf(WorldWarSceneForceType side) => (side == WorldWarSceneForceType.FORCE_1) == (Number == 1) ? Vector3.UnitZ : -Vector3.UnitZ;

    /// <summary>Returns the block that contains a point; null if the point is outside the map.</summary>
    public WorldWarSceneBlock? BlockAt(Vector3 point)
    {
        WorldWarSceneBlock? nearest = null;
        var least = BlockRadius * BlockRadius;
        var (column, row) = ((int)MathF.Round(point.X / (1.5f * BlockRadius)), (int)MathF.Round(point.Z / RowStep));
        for (var cell = 0; cell < 9; cell++)
        {
            if (At(column + cell / 3 - 1, row + cell % 3 - 1) is { } block && ((block.Position - point) with { Y = 0 }).LengthSquared() is var far && far < least)
            {
                nearest = block;
                least = far;
            }
        }

        return nearest;
    }

    /// <summary>Loads the hexagons of the map and the 3D models of the ground.</summary>
    public void LoadFromScene() => StartTask(Load($"SiegeGround/{Number}/"));

    /// <summary>
    /// Sorts the neighbours of each block by their distance to the spawn point that is nearest to the block. The neighbour with the shortest distance
    /// comes first.
    /// </summary>
    internal void OrderNeighbours(Vector3 firstSpawn, Vector3 secondSpawn)
    {
        foreach (var block in blocks)
        {
            var isFirstNearer = Vector3.DistanceSquared(block.Position, firstSpawn) < Vector3.DistanceSquared(block.Position, secondSpawn);
            var nearestSpawn = isFirstNearer ? firstSpawn : secondSpawn;
            var neighbours = BlockConnection[block.BlockId];
            BlockConnection[block.BlockId] = [.. neighbours.OrderBy(id => Vector3.DistanceSquared(byId[id].Position, nearestSpawn))];
        }
    }

    private WorldWarSceneBlock? At(int x, int z) => x >= 0 && x < XLength && z >= 0 && z < ZLength ? WorldWarBlocks[x, z] : null;

    private IEnumerator<Wait> Load(string folder)
    {
        var bundle = AssetBundleManager.FindBundleOf(folder);
        yield return Wait.For(AssetBundleManager.LoadAssetBundleAsync(bundle));
        ReadPlan(ResourceManager.getResource<string>(folder + "plan")!);
        var pieces = AssetBundleManager.GetAssetBundleAssetNames(bundle)
            .Where(name => name.StartsWith(folder + "Still/", StringComparison.OrdinalIgnoreCase)).Select(ResourceManager.getResourceAsync<Model>).ToList();
        foreach (var piece in pieces)
        {
            if (!piece.IsDone)
                yield return Wait.For(piece);
            piece.Asset!.Place(Node).Get<MeshRenderer>()!.Material = Material.Still;
        }

        IsLoadingDone = true;
    }

    /// <summary>Creates the blocks of the map from the text of a file. The first line describes the map, each other line one block.</summary>
    private void ReadPlan(string plan)
    {
        var lines = plan.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => Array.ConvertAll(line.Split('\t'), static cell => float.Parse(cell, CultureInfo.InvariantCulture))).ToList();
        var columns = (int)lines[0][0];
        var rows = (int)lines[0][1];
        WorldWarBlocks = new WorldWarSceneBlock?[columns, rows];
        BlockRadius = lines[0][2];
        foreach (var cells in lines.Skip(1))
        {
            var id = (int)cells[0];
            var x = (int)cells[1];
            var z = (int)cells[2];
            var height = cells[6];
            WorldWarBlocks[x, z] = byId[id] = new WorldWarSceneBlock
            {
                BlockId = id,
                X = x,
                Z = z,
                TerrainType = (WorldWarSceneTerrainType)cells[3],
                BuildingType = (WorldWarSceneBuildingType)cells[4],
                BuildingTypeForce = (WorldWarSceneForceType)cells[5],
                Position = new Vector3(1.5f * BlockRadius * x, height, RowStep * (z + x % 2 * 0.5f)),
            };
        }

        blocks.AddRange(WorldWarBlocks.OfType<WorldWarSceneBlock>());
        foreach (var block in blocks)
        {
            var around = (block.X % 2 == 1 ? aroundShifted : aroundPlain).Select(step => At(block.X + step.X, block.Z + step.Z));
            BlockConnection[block.BlockId] = [.. around.OfType<WorldWarSceneBlock>().Select(static neighbour => neighbour.BlockId)];
        }
    }
}

using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Shows the terrain blocks that are visible from the camera's position. The blocks are loaded in the background while the game continues.
/// </summary>
public sealed class TerrainStreamManager : GoSingleton2<TerrainStreamManager>
{
    private const string Bundle = "worldblock_share";
    private const int Levels = 3;

    /// <summary>Maximum number of terrain blocks that stay loaded while the camera doesn't see them.</summary>
    private const int KeptBlocks = 24;

    private readonly Dictionary<int, PVSConfigFile> sights = [];
    private readonly Dictionary<int, Block> blocks = [];
    private readonly HashSet<int> visible = [];
    private (int Level, int X, int Z) seenFrom = (-1, 0, 0);

    private sealed class Block
    {
        public required Loading<Model>? Reading { get; init; }

        public Node? Node { get; set; }

        public double LastSeen { get; set; }
    }

    /// <summary>Whether all visible pieces of the terrain are loaded.</summary>
    public bool IsAllBlockLoaded { get; private set; }

    /// <summary>Whether to load and show more of the terrain when the camera moves.</summary>
    public bool ShouldStreaming { get; set; }

    /// <summary>Starts to load and show terrain. Place the camera first.</summary>
    public void start()
    {
        if (WorldCameraController.Instance!.CameraConfigs.Count != sights.Count)
        {
            Log.Error("Missin PVS config file for world camera level");
            return;
        }

        AssetBundleManager.LoadAssetBundle(Bundle);
        ShouldStreaming = true;
        Follow();
    }

    public IEnumerator<Wait> end()
    {
        ShouldStreaming = IsAllBlockLoaded = false;
        foreach (var land in Node.Children)
            land.Destroy();
        blocks.Clear();
        seenFrom = (-1, 0, 0);
        AssetBundleManager.UnloadAssetBundle(Bundle);
        yield return Wait.Frame;
    }

    protected override void _init()
    {
        for (var level = 0; level < Levels; level++)
        {
            if (ResourceManager.getResource<string>($"WorldPVS_Low/CameraConfigPVS_{level}") is not { } text)
                continue;
            var sight = PVSConfigFile.Read(text);
            sights[sight.Level] = sight;
        }
    }

    protected override void OnLateUpdate()
    {
        if (ShouldStreaming)
            Follow();
    }

    private void Follow()
    {
        if (WorldCameraController.Instance is not { } camera)
            return;
        var sight = sights[camera.WidestLevel];
        var (x, z) = sight.CellAt(camera.Node.Position);
        if (seenFrom != (sight.Level, x, z))
        {
            var hasJumped = seenFrom.Level >= 0 && Math.Max(Math.Abs(x - seenFrom.X), Math.Abs(z - seenFrom.Z)) > 1;
            seenFrom = (sight.Level, x, z);
            Show(sight.getBlockIds(x, z));
            if (hasJumped)
                AwaitBlocks();
        }

        if (!IsAllBlockLoaded)
            Finish();
    }

    private void Show(IReadOnlyList<int> seen)
    {
        visible.Clear();
        for (var i = 0; i < seen.Count; i++)
            visible.Add(seen[i]);
        IsAllBlockLoaded = false;
        foreach (var (id, block) in blocks)
            block.Node?.Active = visible.Contains(id);
        foreach (var id in visible)
        {
            if (!blocks.ContainsKey(id))
                blocks[id] = new Block { Reading = AssetBundleManager.GetRawAssetBundle(Bundle)?.LoadAsync<Model>($"WorldTerrain/WorldBlock_{id}") };
            blocks[id].LastSeen = Time.RealNow;
        }

        Forget();
    }

    /// <summary>
    /// Waits until all visible parts of the terrain are loaded. The game stands still meanwhile. Called when the camera has jumped to another place,
    /// so that the player doesn't see bare ground there.
    /// </summary>
    private void AwaitBlocks()
    {
        foreach (var id in visible)
            blocks[id].Reading?.Take();
    }

    /// <summary>Adds the blocks that have finished loading to the scene.</summary>
    private void Finish()
    {
        var isComplete = true;
        foreach (var id in visible)
        {
            var block = blocks[id];
            if (block.Node != null)
                continue;
            if (block.Reading?.Result is { } model)
                block.Node = Place(model, $"WorldBlock_{id}", CornerOf(id));
            else
                isComplete &= block.Reading is not { IsDone: false };
        }

        IsAllBlockLoaded = isComplete;
    }

    private static Vector3 CornerOf(int id)
    {
        var ground = WorldLayout.Current.Terrain;
        return new Vector3(id % ground.Columns - ground.Margin, 0, id / ground.Columns - ground.Margin) * ground.BlockSize;
    }

    private Node Place(Model model, string name, Vector3 corner)
    {
        var node = model.Place(Node);
        node.Get<MeshRenderer>()!.Material = Material.Still;
        node.Name = name;
        node.Layer = Const.LAYER_LAND;
        node.LocalPosition = corner;
        return node;
    }

    private void Forget()
    {
        while (blocks.Count > visible.Count + KeptBlocks)
        {
            var (id, oldest) = blocks.Where(block => !visible.Contains(block.Key)).MinBy(static block => block.Value.LastSeen);
            oldest.Node?.Destroy();
            blocks.Remove(id);
        }
    }
}

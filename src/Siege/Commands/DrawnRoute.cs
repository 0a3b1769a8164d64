namespace Hufu.SiegeField;

/// <summary>Shows the route of the selected force on the ground: it colors the blocks, and draws an arrow from each block to the next.</summary>
internal sealed class DrawnRoute(Node parent, BlockPaint paint)
{
    private readonly List<WorldWarSceneArrow> arrows = [];
    private readonly Stack<WorldWarSceneArrow> spare = [];

    public List<WorldWarSceneBlock> Blocks { get; } = [];

    /// <summary>
    /// Number of blocks that the game has added at the start of the route. The other blocks were drawn by the player. If the force moves while the
    /// player draws the route, the game adds blocks to connect the force with the drawn part.
    /// </summary>
    public int Approach { get; set; }

    public bool Holds(WorldWarSceneBlock block) => Blocks.Contains(block);

    /// <summary>Adds a block to the end of the route.</summary>
    /// <param name="start">The block from which the first arrow starts. Only used if the route is empty.</param>
    public void Add(WorldWarSceneBlock block, WorldWarSceneBlock start)
    {
        arrows.Add(spare.TryPop(out var arrow) ? arrow : new WorldWarSceneArrow(parent));
        arrows[^1].Point(Blocks is [.., var last] ? last : start, block);
        Blocks.Add(block);
        paint.Changed();
    }

    public void CutTo(int length)
    {
        while (Blocks.Count > length)
            RemoveAt(Blocks.Count - 1);
    }

    public void RemoveFirst() => RemoveAt(0);

    public void ShowAs(bool isWalked)
    {
        foreach (var arrow in arrows)
            arrow.ShowAs(isWalked);
    }

    private void RemoveAt(int place)
    {
        arrows[place].Hide();
        spare.Push(arrows[place]);
        arrows.RemoveAt(place);
        Blocks.RemoveAt(place);
        Approach = Math.Min(Approach, Blocks.Count);
        paint.Changed();
    }
}

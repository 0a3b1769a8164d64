using System.Numerics;

namespace Hufu.Engine;

/// <summary>Arranges its children in cells of equal size, but only when <see cref="Reposition"/> is called.</summary>
public class Grid : Component
{
    public float CellWidth { get; set; } = 200;

    public float CellHeight { get; set; } = 200;

    public Vector2 Cell
    {
        get => new(CellWidth, CellHeight);
        set
        {
            CellWidth = value.X;
            CellHeight = value.Y;
        }
    }

    /// <summary>Number of cells per row or column. With 0, there is only one row or column.</summary>
    public int PerLine { get; set; }

    public Arrangement Arrangement { get; set; }

    public Sorting Sorting { get; set; }

    /// <summary>The order of the children if <see cref="Sorting"/> is <see cref="Sorting.Custom"/>.</summary>
    public Comparison<Node>? Order { get; set; }

    /// <summary>Whether each row or column is centered on the grid's node. Otherwise the first cell is at the node's position.</summary>
    public bool Centered { get; set; }

    /// <summary>Number of children in the grid, without hidden ones.</summary>
    public int Count => Cells().Count;

    /// <summary>Returns the child in a cell, or null if the cell doesn't exist.</summary>
    public Node? ChildAt(int index) => Cells() is var cells && index >= 0 && index < cells.Count ? cells[index] : null;

    /// <summary>Moves the children into their cells.</summary>
    public void Reposition()
    {
        var cells = Cells();
        var perLine = PerLine > 0 ? PerLine : Math.Max(1, cells.Count);
        for (var i = 0; i < cells.Count; i++)
        {
            var line = i / perLine;
            var place = (float)(i % perLine);
            if (Centered)
                place -= (Math.Min(perLine, cells.Count - line * perLine) - 1) / 2f;
            var position = Arrangement == Arrangement.Horizontal
                ? new Vector2(place * CellWidth, -line * CellHeight)
                : new Vector2(line * CellWidth, -place * CellHeight);
            cells[i].LocalPosition = new Vector3(position, cells[i].LocalPosition.Z);
        }

        Node.GetInParents<ScrollView>()?.UpdateScrollBars(recalculateBounds: true);
    }

    private List<Node> Cells() => ChildOrder.Of(Node, Sorting, Order);
}

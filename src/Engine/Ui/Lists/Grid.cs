using System.Numerics;

namespace Hufu.Engine;

/// <summary>Lays its children out in equal cells, and only when asked: code may move them afterwards.</summary>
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

    /// <summary>Cells in a row (or column); 0 puts all in one.</summary>
    public int PerLine { get; set; }

    public Arrangement Arrangement { get; set; }

    public Sorting Sorting { get; set; }

    /// <summary>The order for <see cref="Sorting.Custom"/>.</summary>
    public Comparison<Node>? Order { get; set; }

    /// <summary>Each line stands centered on the grid's object; otherwise that is the middle of the first cell.</summary>
    public bool Centered { get; set; }

    /// <summary>Number of children that take a cell.</summary>
    public int Count => Cells().Count;

    /// <summary>The child in a cell, or null.</summary>
    public Node? ChildAt(int index) => Cells() is var cells && index >= 0 && index < cells.Count ? cells[index] : null;

    /// <summary>Puts the children into their cells, at once.</summary>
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

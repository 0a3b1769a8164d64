using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A list that shows any number of items with only a few widgets. When a widget scrolls out of view, the list uses it for another item. After the
/// data has changed, set <see cref="MaxSize"/> and call <see cref="UpdateAllItem"/>.
/// </summary>
public class UIBetterWrapContent : Component
{
    private const int PoolWithoutView = 20;

    private readonly List<WrapItem> pool = [];
    private UIBetterScrollView? scroll;
    private Vector2 seenOffset;
    private bool isMade;

    /// <summary>The node that is copied for each widget. If it isn't set, the first child is used.</summary>
    public Node? Template;

    /// <summary>Fills an item's widgets with the data at its index.</summary>
    public Action<WrapItem>? onUpdateItem;

    /// <summary>One widget of the list and the item that it currently shows.</summary>
    public sealed class WrapItem
    {
        /// <summary>Index of the item that the widget shows. The widget is hidden if the list has no item with this index.</summary>
        public int actualIndex;

        /// <summary>Line that contains the item.</summary>
        public int lineIndex;

        /// <summary>The root node of the widget.</summary>
        public required Node trans;
    }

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

    /// <summary>Number of items per line.</summary>
    public int PerLine { get; set; } = 1;

    /// <summary>Minimum number of widgets. More are created if they are needed to fill the view.</summary>
    public int PoolSize { get; set; }

    /// <summary>Number of data items. Negative values are ignored.</summary>
    public int MaxSize
    {
        get;
        set
        {
            if (value < 0 || value == field)
                return;
            field = value;
            if (!isMade)
                Make();
            Wrap();
            scroll?.UpdateScrollBars(recalculateBounds: true);
        }
    }

    /// <summary>Number of lines that the items fill.</summary>
    public int Lines => (MaxSize + PerLine - 1) / PerLine;

    /// <summary>The widgets and the items that they show.</summary>
    public IReadOnlyList<WrapItem> Items => pool;

    private bool IsHorizontal => scroll is { Movement: ScrollMovement.Horizontal };

    private float LineSize => IsHorizontal ? CellWidth : CellHeight;

    private int PoolLines => pool.Count / PerLine;

    public void SetMaxSize(int maxSize) => MaxSize = maxSize;

    /// <summary>
    /// Moves the widgets back to the start of the list, where they are used for the first items. They keep their old content until <see
    /// cref="UpdateAllItem"/> is called.
    /// </summary>
    public void ResetChildPosition()
    {
        if (!isMade)
            Make();
        for (var i = 0; i < pool.Count; i++)
            Place(pool[i], i);
        scroll?.RestrictWithinBounds(instant: true);
        scroll?.UpdateScrollBars(recalculateBounds: true);
    }

    /// <summary>Updates the content of all widgets that currently show an item.</summary>
    public void UpdateAllItem()
    {
        if (!isMade)
            Make();
        Wrap();
        foreach (var item in pool)
        {
            if (IsInList(item.actualIndex))
                UpdateItem(item);
        }
    }

    public void UpdateItem(WrapItem item) => onUpdateItem?.Invoke(item);

    /// <summary>Scrolls until the item's line is at the start of the view, or as close to it as the end of the list allows.</summary>
    public void MoveActualIndexPos(int actualIndex)
    {
        if (actualIndex > MaxSize || MaxSize == 0 || scroll is not { } view)
            return;
        view.ResetToStart();
        var way = Math.Clamp(actualIndex, 0, MaxSize - 1) / PerLine * LineSize;
        view.Scroll(IsHorizontal ? new Vector2(-way, 0) : new Vector2(0, way));
        view.UpdateScrollBars(recalculateBounds: false);
        Wrap();
    }

    public void RemoveAt(int index) => Remove([index]);

    /// <summary>Updates the list after the data items at these indices were removed.</summary>
    public void Remove(IReadOnlyCollection<int>? indexes)
    {
        if (indexes is not { Count: > 0 } || indexes.Count > MaxSize)
            return;
        MaxSize -= indexes.Count;
        scroll?.RestrictWithinBounds(instant: true);
        UpdateAllItem();
    }

    protected internal override void OnWake()
    {
        if (!isMade)
            Make();
        UpdateAllItem();
    }

    protected internal override void OnLateUpdate()
    {
        if (scroll != null && scroll.Panel.ClipOffset != seenOffset)
            Wrap();
    }

    /// <summary>Returns the area of all items, including those without a widget, in another node's coordinates.</summary>
    internal Rect MeasureSlots(Node relativeTo)
    {
        if (MaxSize == 0)
            return default;
        var first = SlotOf(0);
        var last = SlotOf(Lines * PerLine - 1);
        var area = new Rect(first.X - CellWidth / 2, last.Y - CellHeight / 2, last.X - first.X + CellWidth, first.Y - last.Y + CellHeight);
        return Bounds.Of(area, Node, relativeTo);
    }

    private bool IsInList(int index) => index >= 0 && index < MaxSize;

    private Vector2 SlotOf(int index)
    {
        var line = index / PerLine;
        var place = index % PerLine;
        return IsHorizontal ? new Vector2(line * CellWidth, -place * CellHeight) : new Vector2(place * CellWidth, -line * CellHeight);
    }

    private void Make()
    {
        isMade = true;
        PerLine = Math.Max(1, PerLine);
        scroll = Node.GetInParents<UIBetterScrollView>();
        scroll?.wrapContent ??= this;
        Template ??= Node.Children.Count > 0 ? Node.Children[0] : null;
        if (Template is not { } template)
        {
            Log.Error($"The list '{Node}' has no template.");
            return;
        }

        DropCopies(template);
        template.Active = false;
        var count = (Math.Max(PoolSize, LeastPool()) + PerLine - 1) / PerLine * PerLine;
        for (var i = 0; i < count; i++)
        {
            var item = new WrapItem { trans = template.Clone(Node) };
            pool.Add(item);
            Place(item, i);
        }
    }

    /// <summary>
    /// If this list is a clone of another list, removes the widgets that were copied along with it. This list creates its own widgets afterwards.
    /// </summary>
    private void DropCopies(Node template)
    {
        for (var i = Node.Children.Count - 1; i >= 0; i--)
        {
            if (Node.Children[i] is var child && child != template && child.Id == template.Id)
                child.DestroyNow();
        }
    }

    /// <summary>Returns the number of widgets that is needed to fill the view, plus one line on each side.</summary>
    private int LeastPool()
    {
        if (scroll == null)
            return PoolSize > 0 ? 0 : PoolWithoutView;
        var view = scroll.Panel.FinalClip;
        return ((int)MathF.Ceiling((IsHorizontal ? view.Width : view.Height) / LineSize) + 2) * PerLine;
    }

    /// <summary>
    /// Moves the widgets to the visible lines of the list and a few lines before and after them. Updates only the widgets that now show a different
    /// item.
    /// </summary>
    private void Wrap()
    {
        if (scroll == null || pool.Count == 0)
        {
            foreach (var item in pool)
                Place(item, item.actualIndex);
            return;
        }

        seenOffset = scroll.Panel.ClipOffset;
        var start = FirstLine();
        for (var i = 0; i < pool.Count; i++)
        {
            var line = start + Modulo(i / PerLine - start, PoolLines);
            var index = line * PerLine + i % PerLine;
            var isNew = index != pool[i].actualIndex;
            Place(pool[i], index);
            if (isNew && IsInList(index))
                UpdateItem(pool[i]);
        }
    }

    /// <summary>
    /// Returns the index of the first line that gets widgets. This line is usually before the visible ones, because a few lines outside the view get
    /// widgets too.
    /// </summary>
    private int FirstLine()
    {
        var view = Bounds.Of(scroll!.Panel.FinalClip, scroll.Node, Node);
        var middle = IsHorizontal ? view.Center.X : -view.Center.Y;
        var first = (int)MathF.Round(middle / LineSize - (PoolLines - 1) / 2f);
        return Math.Clamp(first, 0, Math.Max(0, Lines - PoolLines));
    }

    /// <summary>
    /// Moves a widget to the place of an item in the list. This also works while the widget has another parent, for example because the tutorial
    /// highlights it.
    /// </summary>
    private void Place(WrapItem item, int index)
    {
        item.actualIndex = index;
        item.lineIndex = index / PerLine;
        if (item.trans.Parent == Node)
            item.trans.LocalPosition = new Vector3(SlotOf(index), item.trans.LocalPosition.Z);
        else
            item.trans.Position = Node.ToWorld(new Vector3(SlotOf(index), 0));
        item.trans.Active = IsInList(index);
    }

    private static int Modulo(int value, int divisor) => (value % divisor + divisor) % divisor;
}

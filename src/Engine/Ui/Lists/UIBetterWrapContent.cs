using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A list of any length with few widgets: those that leave the view on one side come back on the other and are filled anew.
/// Lines run downwards, or to the right in a view that scrolls sideways. On new data the owner calls
/// <see cref="ResetChildPosition"/>, resets the view, sets <see cref="MaxSize"/> and calls <see cref="UpdateAllItem"/>.
/// </summary>
public class UIBetterWrapContent : Component
{
    private const int PoolWithoutView = 20;

    private readonly List<WrapItem> pool = [];
    private UIBetterScrollView? scroll;
    private Vector2 seenOffset;
    private bool isMade;

    /// <summary>What every item is made from; the first child when none is named.</summary>
    public Node? Template;

    /// <summary>Fills an item's widgets from the data at its index.</summary>
    public Action<WrapItem>? onUpdateItem;

    /// <summary>One widget of the list and what it shows now.</summary>
    public sealed class WrapItem
    {
        /// <summary>Index of the data; outside of the list while the widget is not needed.</summary>
        public int actualIndex;

        /// <summary>The line of that index.</summary>
        public int lineIndex;

        /// <summary>The item's object.</summary>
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

    /// <summary>Items in a line.</summary>
    public int PerLine { get; set; } = 1;

    /// <summary>Number of widgets; there are always enough to fill the view.</summary>
    public int PoolSize { get; set; }

    /// <summary>Number of data items. Below 0 or the same again, it changes nothing.</summary>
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

    /// <summary>How many lines the data items fill.</summary>
    public int Lines => (MaxSize + PerLine - 1) / PerLine;

    /// <summary>The widgets with what they show.</summary>
    public IReadOnlyList<WrapItem> Items => pool;

    private bool IsHorizontal => scroll is { Movement: ScrollMovement.Horizontal };

    private float LineSize => IsHorizontal ? CellWidth : CellHeight;

    private int PoolLines => pool.Count / PerLine;

    public void SetMaxSize(int maxSize) => MaxSize = maxSize;

    /// <summary>Lets the widgets stand for the first items again, without filling them.</summary>
    public void ResetChildPosition()
    {
        if (!isMade)
            Make();
        for (var i = 0; i < pool.Count; i++)
            Place(pool[i], i);
        scroll?.RestrictWithinBounds(instant: true);
        scroll?.UpdateScrollBars(recalculateBounds: true);
    }

    /// <summary>Fills all items that are there.</summary>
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

    /// <summary>Scrolls so that the item's line begins the view; the last page stays full.</summary>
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

    /// <summary>The data at these indices are gone: the list closes up.</summary>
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

    /// <summary>The room of all items, with a widget or not, in another object's space.</summary>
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

    /// <summary>A copy of a list that was already in use brings its old items along.</summary>
    private void DropCopies(Node template)
    {
        for (var i = Node.Children.Count - 1; i >= 0; i--)
        {
            if (Node.Children[i] is var child && child != template && child.Id == template.Id)
                child.DestroyNow();
        }
    }

    /// <summary>As many as can be seen at a time, and a line on each side.</summary>
    private int LeastPool()
    {
        if (scroll == null)
            return PoolSize > 0 ? 0 : PoolWithoutView;
        var view = scroll.Panel.FinalClip;
        return ((int)MathF.Ceiling((IsHorizontal ? view.Width : view.Height) / LineSize) + 2) * PerLine;
    }

    /// <summary>
    /// Gives each widget the one line around the view that falls to it; only those whose line has changed are filled anew.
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

    /// <summary>The line with which the pool begins: it reaches over the view equally far on both sides.</summary>
    private int FirstLine()
    {
        var view = Bounds.Of(scroll!.Panel.FinalClip, scroll.Node, Node);
        var middle = IsHorizontal ? view.Center.X : -view.Center.Y;
        var first = (int)MathF.Round(middle / LineSize - (PoolLines - 1) / 2f);
        return Math.Clamp(first, 0, Math.Max(0, Lines - PoolLines));
    }

    /// <summary>Also a widget that another page draws for a while stays where the list has it.</summary>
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

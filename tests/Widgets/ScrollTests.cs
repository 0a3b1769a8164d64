/*
 * Checks scrolling, layout and the reuse of items by dragging, wheeling and clicking on lists
 * inside a clipped view. NewView builds a view around its parent's origin, with y pointing up, so
 * a view of 400 by 300 reaches from 150 at the top to -150 at the bottom. NewList puts a reusing
 * list into such a view, and Shown and AssertFillsView read back what its items display. Expected
 * positions are the centres of items.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class ScrollTests : Screenplay
{
    [Fact]
    public void A_drag_on_a_row_moves_the_list_and_does_not_click()
    {
        var view = NewView<ScrollView>(400, 300);
        var grid = new Node("grid", view.Node).Add<Grid>();
        grid.CellHeight = 60;
        grid.PerLine = 1;
        for (var i = 0; i < 20; i++)
            Box($"row{i}", 0, 0, 380, 60, grid.Node);
        // The rows were made at the origin, so they need placing before the view can find its
        // start. Row 0 then has its centre at 150 - 60 / 2 = 120.
        grid.Reposition();
        view.ResetToStart();
        Assert.Equal(Vector2.Zero, view.GetDragAmount());
        var top = grid.ChildAt(0)!.Position.Y;
        Assert.Equal(120, top, 0.01);

        Drag(0, 100, 0, 120);
        Assert.Empty(Calls);
        Assert.True(grid.ChildAt(0)!.Position.Y > top + 90);
        Run(60);
        Click(0, 0);
        Assert.NotEmpty(Called());

        // Pulls far past the start; 60 frames later the list must have come back to rest there.
        Drag(0, -100, 0, -2000);
        Run(60);
        Assert.Equal(top, grid.ChildAt(0)!.Position.Y, 0.6);
        view.Scroll(new Vector2(0, 100000));
        Assert.Equal(1, view.GetDragAmount().Y, 0.01);
        view.ResetToStart();
        Assert.Equal(top, grid.ChildAt(0)!.Position.Y, 0.01);
    }

    [Fact]
    public void A_table_of_uneven_rows_can_be_centered_on_one_and_scrolled_by_its_bar()
    {
        // The page is off while the bar is wired up, so the view first becomes active with
        // VerticalBar and Thumb set.
        Page.Active = false;
        var view = NewView<ScrollView>(400, 300);
        var bar = Box("bar", 300, 0, 20, 300).Node;
        view.VerticalBar = bar.Add(new ScrollBar { Thumb = new Node("thumb", bar).Add<Widget>() });
        Page.Active = true;
        var table = new Node("table", view.Node) { LocalPosition = new Vector3(0, 150, 0) }.Add(new Stack { Gap = 10 });
        for (var i = 0; i < 10; i++)
            Box($"row{i}", 0, 0, 380, 50 + i * 10, table.Node);
        table.RepositionLater();
        Run();
        // Row 0 is 50 high: 150 - 25 = 125. Row 1 is 60 high and follows a gap of 10: 150 - 50 -
        // 10 - 30 = 60.
        Assert.Equal([125, 60], table.Node.Children.Take(2).Select(static row => MathF.Round(row.Position.Y)));
        // Ten heights from 50 to 140 make 500 + 450, and nine gaps of 10 make 90.
        Assert.Equal(500 + 450 + 90, table.Length);

        view.CenterOn(table.Node.Children[5]);
        Run(60);
        Assert.Equal(0, table.Node.Children[5].Position.Y, 1);
        // Centring row 0 would leave empty room above it, so the view stops at its start.
        view.CenterOn(table.Node.Children[0]);
        Run(60);
        Assert.Equal(0, view.GetDragAmount().Y, 0.01);
        Assert.Equal(300f / 1040, view.VerticalBar.BarSize, 0.01);
        // The thumb is at the top and about 0.29 * 300 = 87 long, so y 140 is on it. Pulling the
        // bar down leads to the end, while pulling the content down leads to the start.
        Drag(300, 140, 0, -1000);
        Assert.Equal(1, view.GetDragAmount().Y, 0.01);
    }

    [Fact]
    public void Content_that_fits_stays_and_leaves_the_wheel_to_the_world()
    {
        var outer = NewView<ScrollView>(400, 300);
        var row = Box("row", 0, 0, 380, 280, outer.Node);
        Drag(0, 0, 0, 100);
        Assert.Equal(0, row.Node.Position.Y);
        var pinches = 0;
        void Pinch(Gesture gesture) => pinches++;
        Gestures.All.PinchIn += Pinch;
        InputQueue.Post(new WheelEvent(-1, Vector2.Zero));
        Run();
        row.Height = 900;
        InputQueue.Post(new WheelEvent(-1, Vector2.Zero));
        Run(30);
        // Detached before the assertions, because Gestures.All is static and outlives a failed
        // test.
        Gestures.All.PinchIn -= Pinch;
        Assert.Equal(1, pinches);
        Assert.NotEqual(0, row.Node.Position.Y);
    }

    [Fact]
    public void A_view_in_a_view_gives_away_drags_that_are_not_its_own()
    {
        var outer = NewView<ScrollView>(400, 300);
        var tall = Box("tall", 0, -300, 380, 900, outer.Node);
        var inner = NewView<ScrollView>(400, 100, outer.Node);
        inner.Movement = ScrollMovement.Horizontal;
        var wide = Box("wide", 300, 0, 1000, 80, inner.Node, depth: 1);
        var slider = Box("slider", 0, -100, 200, 40, outer.Node, depth: 2).Node.Add<Slider>();
        slider.Foreground = slider.Node.Add<Sprite>();
        slider.Foreground.Size = new Vector2(200, 40);

        // Mostly sideways, so the inner view takes it: wide goes from 300 towards 200 while tall
        // stays. The next drag is mostly upright and goes to the outer view.
        Drag(0, 0, -100, 5);
        Run(60);
        Assert.True(wide.Node.Position.X < 250);
        Assert.Equal(-300, tall.Node.Position.Y, 0.5);
        Drag(0, 0, 5, 100);
        Assert.True(tall.Node.Position.Y > -250);
        view(outer);

        Drag(0, -100, 50, 0);
        // The slider reaches from -100 to 100 and the finger ends at 50: 150 / 200 = 0.75.
        Assert.Equal(0.75f, slider.Value, 0.01f);

        static void view(ScrollView outer) => outer.ResetToStart();
    }

    [Fact]
    public void A_long_list_needs_few_widgets()
    {
        var (view, list) = NewList(per: 2);
        var filled = 0;
        list.onUpdateItem = item =>
        {
            filled++;
            item.trans.Name = $"{item.actualIndex}";
        };
        list.MaxSize = 1001;
        list.UpdateAllItem();
        // 8 rows of 50 fill the view's height of 400, which is 16 items at 2 per row, however many
        // entries there are.
        Assert.InRange(list.Items.Count, 12, 20);
        Assert.Equal(Enumerable.Range(0, list.Items.Count).Select(i => $"{i}"), Shown(list));

        filled = 0;
        Drag(0, 0, 0, 140);
        Run(60);
        Assert.True(filled < 80);
        AssertFillsView(view, list);

        list.MoveActualIndexPos(500);
        AssertFillsView(view, list);
        // Entry 500 comes to the top edge: 200 - 50 / 2 = 175. Entry 1000 is the last and can only
        // reach the bottom edge, at -175.
        Assert.Equal(175, list.Items.Single(item => item.actualIndex == 500).trans.Position.Y, 1);
        list.MoveActualIndexPos(1000);
        Assert.Equal(-175, list.Items.Single(item => item.actualIndex == 1000).trans.Position.Y, 1);
    }

    [Fact]
    public void Items_that_do_not_exist_are_hidden()
    {
        var (view, list) = NewList(per: 1);
        var data = new List<string> { "a", "b", "c" };
        list.onUpdateItem = item => item.trans.Name = data[item.actualIndex];
        list.MaxSize = 3;
        list.UpdateAllItem();
        Assert.Equal(["a", "b", "c"], Shown(list));
        // The data changes before the list does, since onUpdateItem reads the data by index when
        // an item is filled.
        data.RemoveAt(1);
        list.RemoveAt(1);
        Assert.Equal(["a", "c"], Shown(list));
        data.Clear();
        list.ResetChildPosition();
        view.ResetToStart();
        list.MaxSize = 0;
        list.UpdateAllItem();
        Assert.Empty(Shown(list));
        list.MoveActualIndexPos(0);
    }

    [Fact]
    public void An_item_that_is_lifted_out_keeps_its_place_when_the_list_changes()
    {
        var (_, list) = NewList(per: 2);
        list.MaxSize = 4;
        list.UpdateAllItem();
        var item = list.Items[2].trans;
        var other = new Node("other") { LocalPosition = new Vector3(70, -30, 0) };
        item.SetParent(other, keepWorld: true);
        var place = item.Position;

        // Entry 2 still exists with a size of 3, but the update must not move its node while that
        // has another parent.
        list.MaxSize = 3;
        list.UpdateAllItem();
        Assert.Equal(0, Vector3.Distance(place, item.Position), 0.01f);
    }

    private static IEnumerable<string> Shown(UIBetterWrapContent list) =>
        list.Items.Where(item => item.trans.Active).OrderBy(item => item.actualIndex).Select(item => item.trans.Name);

    private static void AssertFillsView(ScrollView view, UIBetterWrapContent list)
    {
        // Max throws on an empty array, so a list without active items fails too. The outermost
        // centres must come within one cell height, 50, of the edges at 200 and -200.
        var shown = list.Items.Where(item => item.trans.Active).Select(item => item.trans.Position.Y).ToArray();
        Assert.True(shown.Max() >= 150 && shown.Min() <= -150, $"{shown.Min()} to {shown.Max()}");
        Assert.All(list.Items, item => Assert.Equal($"{item.actualIndex}", item.trans.Name));
        Assert.True(view.GetDragAmount().Y is >= -0.01f and <= 1.01f);
    }

    /// <summary>
    /// The holder stays inactive until Template, the cell size and PerLine are set, so the list
    /// doesn't start without them.
    /// </summary>
    private (UIBetterScrollView View, UIBetterWrapContent List) NewList(int per)
    {
        var view = NewView<UIBetterScrollView>(400, 400);
        var template = Box("template", 0, 0, 180, 45, view.Node);
        template.Node.Active = false;
        var holder = new Node("list", view.Node) { Active = false };
        var list = holder.Add<UIBetterWrapContent>();
        list.Template = template.Node;
        list.CellWidth = 190;
        list.CellHeight = 50;
        list.PerLine = per;
        holder.Active = true;
        return (view, list);
    }

    private T NewView<T>(float width, float height, Node? parent = null)
        where T : ScrollView, new()
    {
        var node = new Node("view", parent ?? Page);
        node.Add<Panel>().ClipSize = new Vector2(width, height);
        return node.Add<T>();
    }
}

/*
 * Tests how panels turn widgets into draws: how many draws they need, in which order, what is
 * clipped, which texture size is used and how much memory it costs. Most tests place images with
 * NewImage and then call Submit, which rebuilds the draw list of the interface camera as a frame
 * would. The memory tests either compare the size of the heap around Panels.Rest, or use
 * BytesOnceSteady to prove that repeated work allocates nothing.
 */
using System.IO.Compression;
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class PanelTests : Screenplay
{
    /// <summary>
    /// Shared by the images of this class, because widgets can only be drawn together if they use
    /// the same texture. The 64 bytes are 4 * 4 pixels of 4 bytes each.
    /// </summary>
    private static readonly Texture picture = new(4, 4, new byte[64]);

    [Fact]
    public void Widgets_share_draws_unless_they_overlap()
    {
        for (var i = 0; i < 10; i++)
        {
            var row = NewImage(Page, 0, i * 50);
            var other = NewImage(row.Node, 0, 0);
            other.Texture = new Texture(4, 4, picture.Pixels) { Name = "other" };
            // From the second row on, the texture just created is replaced by that of the first
            // row. So the page uses exactly two textures.
            other.Texture = i == 0 ? other.Texture : Page.Children[0].Children[0].Get<Image>()!.Texture;
        }

        Submit();
        // The rows are 50 apart and the images 40 high, so rows don't overlap. One draw can hold
        // the lower images and a second one the upper images.
        Assert.Equal(2, Page.Get<Panel>()!.DrawCalls);
        // This image uses the first texture again but covers the rows. It must come after the
        // second draw, so it can't join the first and needs a third.
        NewImage(Page, 0, 0).Size = new Vector2(500, 2000);
        Submit();
        Assert.Equal(3, Page.Get<Panel>()!.DrawCalls);
    }

    [Fact]
    public void Panels_leave_room_for_effects_between_them()
    {
        var above = new Node("above", Page).Add<Panel>();
        above.Depth = 3;
        NewImage(above.Node, 0, 0);
        NewImage(Page, 0, 0);
        Submit();
        var below = Page.Get<Panel>()!;
        // The sum is the first queue after the panel's own draws. It must be smaller than the
        // start of the next panel, not equal, so that at least one queue stays free between them.
        Assert.True(below.StartingRenderQueue + below.DrawCalls < above.StartingRenderQueue);
        below.Depth = 9;
        Submit();
        Assert.True(above.StartingRenderQueue + above.DrawCalls < below.StartingRenderQueue);
    }

    [Fact]
    public void Each_of_many_panels_lies_above_the_one_before_and_below_what_is_above_all()
    {
        // The panels have equal depths, so their order among the children decides. With 400 of
        // them, the queues must still rise strictly and stay below AboveAll.
        for (var i = 0; i < 400; i++)
            NewImage(new Node($"{i}", Page).Add<Panel>().Node, 0, 0);
        Submit();
        var queues = Page.Children.Select(static node => node.Get<Panel>()!.StartingRenderQueue).ToArray();
        Assert.All(queues.Zip(queues.Skip(1)), static pair => Assert.True(pair.First < pair.Second));
        Assert.True(queues[^1] < Panels.AboveAll);
    }

    [Fact]
    public void What_the_clip_area_hides_is_drawn_once_it_is_scrolled_there()
    {
        var scroll = new Node("scroll", Page).Add<Panel>();
        scroll.ClipSize = new Vector2(300, 100);
        NewImage(scroll.Node, 0, 0);
        var below = NewImage(scroll.Node, 0, -200);
        // A texture of its own makes this image recognizable in the list and keeps it from sharing
        // a draw with the first one.
        below.Texture = new Texture(4, 4, picture.Pixels);
        Assert.Equal([picture], Shown());
        // The area is 100 high, so it now shows y = -190 to -90. The lower image covers -220 to
        // -180 and is partly visible, while the upper one ends at -20.
        scroll.ClipOffset = new Vector2(0, -140);
        Assert.Equal([below.Texture], Shown());
        // With a height of 400 around -140 the area reaches from -340 to 60 and contains both
        // images.
        scroll.ClipSize = new Vector2(300, 400);
        Assert.Equal(2, Shown().Length);

        static Texture?[] Shown()
        {
            var list = Submit();
            return [.. Enumerable.Range(0, list.Count).Select(place => list.InOrder(place).Texture)];
        }
    }

    [Fact]
    public void A_picture_has_no_more_pixels_than_are_shown()
    {
        // The temporary file already exists, so the archive is opened for updating. The mode for
        // creating one would fail on an existing file.
        var file = Path.GetTempFileName();
        using (var content = ZipFile.Open(file, ZipArchiveMode.Update))
        using (var painting = content.CreateEntry("painting.rgba").Open())
            painting.Write([8, 0, 0, 0, 4, 0, 0, 0, .. Enumerable.Range(0, 32).SelectMany(static pixel => (byte[])[(byte)(pixel * 8), 0, 0, 255])]);
        var bundle = Bundle.Open(file)!;
        var image = NewImage(Page, 0, 0);
        image.Texture = bundle.Load<Texture>("painting");
        // The picture is 8 by 4, and the red value of pixel n is 8 * n. It is halved only while it
        // stays at least as large as shown, so a width of 5 needs all 8 pixels. At width 4, the
        // first pixel is the average of pixels 0, 1, 8 and 9: 4.5 * 8 = 36. At width 2, it
        // averages 16 pixels: 13.5 * 8 = 108.
        foreach (var (width, pixels, first) in (ReadOnlySpan<(int, int, int)>)[(2, 2, 108), (4, 4, 36), (5, 8, 0), (800, 8, 0)])
        {
            image.Size = new Vector2(width, width / 2f);
            var shown = Submit().InOrder(0).Texture!;
            Assert.Equal((pixels, pixels / 2, first), (shown.Width, shown.Height, shown.Pixels![0]));
        }

        image.Size = new Vector2(8, 4);
        // The size in window pixels counts, not the size in units: an image 8 units wide needs 4
        // pixels in a window of 960 and 8 in one of 1920.
        foreach (var windowWidth in (ReadOnlySpan<int>)[960, 1920])
        {
            using var window = new Offscreen(windowWidth, windowWidth * 9 / 16);
            Assert.Equal(windowWidth / 240, Submit().InOrder(0).Texture!.Width);
        }

        image.Size = new Vector2(2, 1);
        // An image with a border must keep its full texture, even though it is as small as in the
        // first case above.
        image.Border = new SpriteBorder(1, 1, 1, 1);
        Assert.Same(image.Texture, Submit().InOrder(0).Texture);
        // The bundle is closed before the file is deleted, because some systems refuse to delete
        // an open file.
        bundle.Dispose();
        File.Delete(file);
    }

    /// <summary>
    /// Checks that <see cref="Panels.Rest"/> frees the triangles of a closed page. Closing a page deactivates only its content, not the page's own
    /// node. So the method must also find inactive widgets below an active node.
    /// </summary>
    [Fact]
    public void A_closed_page_frees_the_memory_of_its_triangles()
    {
        const int count = 2000;
        const int leastBytes = 2 * 4 * 24;
        var content = new Node("content", Page);
        content.Add<Panel>();
        for (var i = 0; i < count; i++)
            NewImage(content, i % 50 * 30, i / 50 * 20);
        Submit();
        content.Active = false;
        Submit();
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Panels.Rest(Page);
        // At least 2000 * 192 = 384,000 bytes must become free. Both measurements force a full
        // collection, so that garbage isn't counted as used memory.
        Assert.InRange(before - GC.GetTotalMemory(forceFullCollection: true), count * leastBytes, int.MaxValue);
        content.Active = true;
        // Shown again, each image must get its four corners back.
        Assert.Equal(count * 4, Submit().Vertices.Length);
    }

    /// <summary>A hidden text must free the memory for its letters. It must still know its size, and look the same when it is shown again.</summary>
    [Fact]
    public void A_hidden_text_frees_the_memory_of_its_letters_and_looks_the_same_again()
    {
        const int leastBytes = 50;
        var text = string.Concat(Enumerable.Repeat("the [00ff00]heroes[-] of the realm ", 1000));
        var label = new Node("label", Page).Add<Label>();
        label.Text = text;
        label.Width = 1000;
        label.Wrap = true;
        var size = label.PrintedSize;
        // Copied, because the list is cleared and filled again by the next Submit.
        var shown = Submit().Vertices.ToArray();
        label.Node.Active = false;
        Submit();
        Panels.Rest(Page);
        Assert.Equal(size, label.PrintedSize);
        // Reading the printed size of the resting text has brought its letters back into memory.
        // The measurement therefore starts only here, and the second Rest must free them again: at
        // least 1,000,000 bytes.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Panels.Rest(Page);
        Assert.InRange(before - GC.GetTotalMemory(forceFullCollection: true), 20_000 * leastBytes, int.MaxValue);
        label.Node.Active = true;
        Assert.Equal(shown, Submit().Vertices.ToArray());
    }

    [Fact]
    public void A_widget_s_alpha_is_multiplied_with_its_parents_and_an_image_can_take_its_picture_s_size()
    {
        var frame = Box("frame", 0, 0, 10, 10);
        var image = NewImage(frame.Node, 0, 0);
        frame.Alpha = 0.5f;
        image.Alpha = 0.5f;
        Page.Get<Panel>()!.Alpha = 0.5f;
        Assert.Equal(0.125f, image.VisibleAlpha);
        var list = Submit();
        // The panel's alpha is stored with the draw, and the vertices only contain the other two:
        // 0.5 * 0.5 * 255 is about 64. Multiplying the panel's share into both would apply it
        // twice.
        Assert.Equal(0.5f, list.InOrder(0).Alpha);
        Assert.Equal(64u, list.Vertices[0].Color >> 24);

        image.SetNaturalSize();
        Assert.Equal(new Vector2(4, 4), image.Size);
        image.Width = 50;
        image.KeepAspect = KeepAspect.ByWidth;
        // Only half the height of the picture is used, so the visible part is 4 by 2. A width of
        // 50 then gives a height of 25.
        image.Uv = new Rect(0, 0, 1, 0.5f);
        Assert.Equal(25, image.Height);
    }

    [Fact]
    public void A_steady_page_costs_no_memory_and_little_time()
    {
        for (var i = 0; i < 500; i++)
            NewImage(Page, i % 25 * 70 - 900, i / 25 * 50 - 500);
        for (var i = 0; i < 100; i++)
        {
            var label = new Node("label", Page) { LocalPosition = new Vector3(i % 10 * 150 - 700, i / 10 * 90 - 400, 0) }.Add<Label>();
            label.Text = $"第{i}行 line";
        }

        // One run of 50 submits without an allocation is enough, as the helper returns the lowest
        // result.
        Assert.Equal(0, BytesOnceSteady(() =>
        {
            for (var i = 0; i < 50; i++)
                Submit();
        }));
    }

    [Fact]
    public void A_running_counter_takes_no_memory()
    {
        for (var i = 0; i < 200; i++)
            NewImage(Page, i, 0);
        var counter = new Node("counter", Page).Add<Label>();
        counter.Outline = 2;
        counter.SetNumber(1111);
        var bytes = BytesOnceSteady(() =>
        {
            // Counts down in 80 steps of 123 from 9876 to 36, so the number of digits shrinks from
            // four to two on the way. The last number is the text checked below.
            for (var number = 9876; number > 0; number -= 123)
            {
                counter.SetNumber(number);
                Submit();
            }
        });
        Assert.Equal((0, "36"), (bytes, counter.Text));
        counter.Text = "";
        Assert.Equal(0, counter.LetterCount);
    }

    [Fact]
    public void A_cloned_widget_looks_like_the_original_and_ignores_its_later_changes()
    {
        var original = NewImage(Page, 5, 5);
        (original.Width, original.Height) = (30, 40);
        var label = new Node("label", original.Node).Add<Label>();
        label.Text = "你好";
        var clone = original.Node.Clone(Page);
        label.Text = "你好你好";
        Assert.Equal(new Vector2(30, 40), clone.Get<Image>()!.Size);
        // 48 is the width of the two letters at the time of cloning. Four letters would be twice
        // as wide.
        Assert.Equal(48, clone.GetInChildren<Label>()!.Width, 0.1);
    }

    private static DrawList Submit()
    {
        var list = Camera.Interface.List;
        // The camera keeps one list for its draws, so the result of an earlier call changes here
        // too. Sorting must come last, as it decides what InOrder returns.
        list.Clear();
        Panels.Submit(Camera.Interface);
        list.Sort();
        return list;
    }

    private static Image NewImage(Node parent, float x, float y)
    {
        var image = new Node("image", parent) { LocalPosition = new Vector3(x, y, 0) }.Add<Image>();
        image.Texture = picture;
        image.Size = new Vector2(40, 40);
        return image;
    }

    /// <summary>
    /// Runs the action up to ten times and returns the lowest number of bytes that a single run allocated. The first runs may allocate more, because
    /// they also fill caches and compile code.
    /// </summary>
    private static long BytesOnceSteady(Action work)
    {
        var least = long.MaxValue;
        // A result of 0 can't get any lower, so the loop ends early.
        for (var round = 0; round < 10 && least > 0; round++)
        {
            // Counts only what this thread allocates, so tests that run in parallel don't disturb
            // the result.
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}

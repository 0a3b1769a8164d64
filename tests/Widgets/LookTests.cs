/*
 * Each test builds nodes below the page, changes them or lets time pass, and then looks at widget
 * properties or at what would be drawn. The helper Corners submits the panels to the interface
 * camera and returns the corner positions. It also leaves the camera's list filled and sorted, so
 * that tests can then read textures, materials and colors from it. Atlas.Shared is static state:
 * sprites without an atlas of their own take their pictures from there.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

/// <summary>Tests animated sprites and texts, fading, and the radar chart.</summary>
public sealed class LookTests : Screenplay
{
    [Fact]
    public void The_pictures_of_an_animation_are_played_in_the_order_of_their_numbers()
    {
        // The numbers are added out of order, and sorting the names as text would give run1,
        // run10, run2. The expected order is 1, 2, 10.
        foreach (var number in (int[])[10, 1, 2])
            Atlas.Shared.Add(AtlasSprite.Whole($"run{number}", new Texture(4, 4, new byte[64])));
        var soldier = new Node("soldier", Page).Add(new SpriteAnimation { Prefix = "run", FramesPerSecond = 10, Loop = false });
        var seen = new List<string>();
        for (var i = 0; i < 15; i++)
        {
            Run();
            seen.Add(soldier.Node.Get<Sprite>()!.SpriteName);
        }

        Assert.Equal(["run1", "run2", "run10"], seen.Distinct());
        Assert.False(soldier.IsPlaying);
        // Playing again must show the first picture at once, without a further step of the game.
        soldier.Play();
        Assert.Equal("run1", soldier.Node.Get<Sprite>()!.SpriteName);
    }

    [Fact]
    public void Sprites_show_the_pictures_of_a_new_shared_atlas_immediately()
    {
        var old = Atlas.Shared;
        var fresh = new Atlas("fresh");
        foreach (var atlas in (Atlas[])[old, fresh])
            atlas.Add(AtlasSprite.Whole("seal", new Texture(4, 4, new byte[64])));
        new Node("seal", Page).Add<Sprite>().SpriteName = "seal";
        // Called only to fill the camera's list. The positions it returns aren't needed.
        Corners();
        Assert.Same(old.Find("seal")!.Texture, Camera.Interface.List.InOrder(0).Texture);
        Atlas.Shared = fresh;
        Corners();
        Assert.Same(fresh.Find("seal")!.Texture, Camera.Interface.List.InOrder(0).Texture);
        // The shared atlas outlives this test, so the previous one is put back for the tests that
        // follow.
        Atlas.Shared = old;
    }

    [Fact]
    public void What_was_drawn_fades_turns_gray_and_comes_back_with_its_parent()
    {
        Atlas.Shared.Add(AtlasSprite.Whole("flag", new Texture(4, 4, new byte[64])));
        var frame = Box("frame", 0, 0, 50, 50);
        // Between the frame and the flag is a node without a widget. The frame's alpha must still
        // reach the flag.
        var flag = new Node("flag", new Node("pole", frame.Node)).Add(new Sprite { SpriteName = "flag", Size = new(50) });
        Assert.Equal((255u, false), Look());
        frame.Alpha = 0.2f;
        // The alpha is the highest byte of the vertex color: 0.2 * 255 = 51.
        Assert.Equal((51u, false), Look());
        flag.Gray = true;
        Assert.Equal((51u, true), Look());
        frame.Alpha = 1;
        flag.Gray = false;
        Assert.Equal((255u, false), Look());
        // Hides the flag through its widget parent and then through the page itself, as both ways
        // must bring it back unchanged.
        foreach (var above in (Node[])[frame.Node, Page])
        {
            above.Active = false;
            Assert.Empty(Corners());
            above.Active = true;
            Assert.Equal((255u, false), Look());
        }

        // A panel that is enabled again must be drawn, even if other code reads its list of widgets first.
        var panel = Page.Get<Panel>()!;
        panel.Enabled = false;
        Assert.Empty(Corners());
        panel.Enabled = true;
        Assert.Equal([frame, flag], panel.Widgets);
        Assert.Equal((255u, false), Look());

        static (uint Alpha, bool IsGray) Look()
        {
            // Four corners are one rectangle, the flag. The frame itself adds nothing to the list.
            Assert.Equal(4, Corners().Length);
            return (Camera.Interface.List.Vertices[0].Color >> 24, Camera.Interface.List.InOrder(0).Material == Material.Gray);
        }
    }

    [Fact]
    public void A_text_is_written_letter_by_letter_and_anew_when_it_changes()
    {
        var label = new Node("speech", Page).Add<Label>();
        // The color codes in brackets are markup. Only the four letters between and after them are
        // written one by one.
        label.Text = "[FF0000]桃园[-]结义";
        var writer = label.Node.Add(new Typewriter { LettersPerSecond = 15 });
        writer.Finished.Add(() => Calls.Add("end"));
        Run(4);
        Assert.InRange(label.VisibleLetters, 1, 2);
        Run(10);
        // A value of -1 means that the number of visible letters isn't limited, which is the state
        // after the end.
        Assert.Equal((-1, "end"), (label.VisibleLetters, Called()));
        label.Text = "三顾茅庐";
        Run();
        Assert.InRange(label.VisibleLetters, 0, 1);
        writer.Finish();
        Assert.Equal((-1, "end"), (label.VisibleLetters, Called()));
    }

    [Fact]
    public void A_radar_grows_to_its_values()
    {
        var radar = new Node("radar", Page).Add(new RadarPolygon { Radius = 100, Border = 0 });
        radar.SetValues([1, 0, 0.5f, 3]);
        Run(30);
        // Shown values are kept between 0.1 and 1, so 0 becomes 0.1 and 3 becomes 1.
        Assert.All(radar.Shown.ToArray().Zip([1, 0.1f, 0.5f, 1]), static pair => Assert.Equal(pair.Second, pair.First, 0.02f));
        var corners = Corners();
        // The first value points up and the third down. With a radius of 100, the values 1 and 0.5
        // reach y = 100 and y = -50.
        Assert.Equal(100, corners.Max(static corner => corner.Y), 3f);
        Assert.Equal(-50, corners.Min(static corner => corner.Y), 3f);
    }

    /// <summary>
    /// The picture is 100 wide around x = 0, so half of it ends at 0. A horizontal filling starts
    /// at the left, while a ring fills the right half first.
    /// </summary>
    [Theory]
    [InlineData(FillShape.Horizontal, false, -50, 0)]
    [InlineData(FillShape.Horizontal, true, 0, 50)]
    [InlineData(FillShape.Ring, false, 0, 50)]
    [InlineData(FillShape.Ring, true, -50, 0)]
    public void A_sprite_that_is_half_filled_shows_only_one_side_of_its_picture(FillShape shape, bool reversed, float left, float right)
    {
        var atlas = new Atlas("test");
        atlas.Add(AtlasSprite.Whole("plate", new Texture(4, 4, new byte[64])));
        new Node("bar", Page).Add(new Sprite { Atlas = atlas.GrayTwin, SpriteName = "plate", Size = new(100), FillAmount = 0.5f, FillShape = shape, FillReversed = reversed });
        var corners = Corners();
        Assert.Equal(left, corners.Min(static corner => corner.X), 0.01f);
        Assert.Equal(right, corners.Max(static corner => corner.X), 0.01f);
        Assert.Same(Material.Gray, Camera.Interface.List.InOrder(0).Material);
    }

    [Fact]
    public void A_panel_tells_which_widgets_are_inside_its_visible_area()
    {
        Page.LocalPosition = new Vector3(100, 0, 0);
        var panel = Page.Get<Panel>()!;
        panel.ClipSize = new Vector2(200, 100);
        var rows = new[] { Box("in", 0, 0, 50, 50), Box("edge", 0, 70, 50, 50), Box("out", 0, 80, 50, 50) };
        // The visible area reaches from y = -50 to 50. "edge" covers 45 to 95 and still touches
        // it, but "out" begins at 55. Moving the area up by 10 extends it to 60, so "out" is shown
        // too.
        Assert.Equal([true, true, false], rows.Select(panel.Shows));
        panel.ClipOffset = new Vector2(0, 10);
        Assert.True(panel.Shows(rows[2]));
        Assert.Equal([new(0, -40, 0), new(0, 60, 0), new(200, 60, 0), new(200, -40, 0)], panel.WorldCorners());
    }

    private static Vector3[] Corners()
    {
        var list = Camera.Interface.List;
        // Without this, the corners of an earlier call would still be in the list and be counted
        // again.
        list.Clear();
        Panels.Submit(Camera.Interface);
        list.Sort();
        return [.. list.Vertices.ToArray().Select(static corner => corner.Position)];
    }
}

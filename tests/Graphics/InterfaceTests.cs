/*
 * Draws small pictures with the interface camera and compares single pixels with the expected
 * colors. A test stores in "show" what it wants drawn. Collect calls it whenever the interface
 * camera gathers its items, which happens in each frame that Stage.Draw runs. Places are in
 * interface units, with the origin in the middle and y pointing up. Some tests change values in
 * Quality, which the whole program shares, and set them back in a finally block.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using SkiaSharp;

namespace Hufu.Tests.Graphics;

public sealed class InterfaceTests : IDisposable
{
    /// <summary>
    /// Two triangles that share the diagonal from corner 0 to corner 2. This fits the order in
    /// which Add lists its corners: around the rectangle, starting at the bottom left.
    /// </summary>
    private static readonly int[] quad = [0, 2, 1, 0, 3, 2];

    private readonly Stage stage = new();

    /// <summary>
    /// While this is null, nothing is added and the picture stays black.
    /// </summary>
    private Action<DrawList>? show;

    public InterfaceTests() => Camera.Collecting += Collect;

    public void Dispose()
    {
        // The event is static and would otherwise keep this instance alive and draw its picture in
        // later tests.
        Camera.Collecting -= Collect;
        stage.Dispose();
    }

    [Fact]
    public void What_has_a_higher_queue_is_drawn_on_top()
    {
        var mesh = new Mesh
        {
            Positions = [new(-50, -50, 0), new(50, -50, 0), new(0, 50, 0)],
            Colors = [Color.Parse("00FF00").Packed, Color.Parse("00FF00").Packed, Color.Parse("00FF00").Packed],
            Indices = [0, 1, 2],
        };
        show = list =>
        {
            // The items are added from the highest queue to the lowest, and the mesh is moved by
            // 300 in depth. Neither the order of adding nor the depth may decide what is on top.
            Add(list, Rect.Around(default, new(40, 40)), Color.Parse("0000FF"), 30);
            list.Add(new DrawItem { Queue = 20, Material = Material.Interface, Mesh = mesh, Transform = Matrix4x4.CreateTranslation(0, 0, 300), Alpha = 1 });
            Add(list, Rect.Around(default, new(600, 300)), Color.Parse("FF0000"), 10);
        };
        stage.Draw();
        Assert.Equal("0000FF", stage.At(0, 0));
        // The blue square ends at y = -20 and the triangle reaches down to -50, so green shows
        // here. At y = 100 both have ended, and the red rectangle ends at 150.
        Assert.Equal("00FF00", stage.At(0, -40));
        Assert.Equal("FF0000", stage.At(0, 100));
        Assert.Equal("000000", stage.At(0, 200));
    }

    [Fact]
    public void A_smaller_resolution_shows_the_same_picture()
    {
        show = static list => Add(list, Rect.Around(new(400, 200), new(200, 200)), Color.Parse("00FF00"), 1);
        Quality.MostLines = 90;
        try
        {
            stage.Draw();
        }
        finally
        {
            Quality.MostLines = int.MaxValue;
        }

        // The height drops from 270 to 90 lines, and the width by the same factor from 480 to 160.
        // Stage.At scales by the size of the picture, so the same interface points can be read.
        Assert.Equal((160, 90), (stage.Picture.Width, stage.Picture.Height));
        Assert.Equal(("00FF00", "000000"), (stage.At(400, 200), stage.At(0, 0)));
    }

    [Fact]
    public void The_interface_is_drawn_even_if_the_world_can_t_be()
    {
        var world = new Node("world") { LocalPosition = new Vector3(0, 0, -5) };
        world.Add<Camera>();
        // The mesh has three corners but a single color, so it can't be drawn properly.
        var mesh = new Mesh { Positions = [new(-1, -1, 0), new(1, -1, 0), new(0, 1, 0)], Colors = [0], Indices = [0, 1, 2] };
        new Node("broken", world) { LocalPosition = new Vector3(0, 0, 5) }.Add(new MeshRenderer { Mesh = mesh });
        show = static list => Add(list, Rect.Around(default, new(200, 200)), Color.Parse("00FF00"), 1);
        // The frame is run directly, because Stage.Draw fails the test as soon as an error is
        // logged.
        Frame.Step(0.1);
        world.DestroyNow();
        // Column 240 and row 135 are the middle of the picture of 480 by 270 pixels.
        Assert.Equal("00FF00", Stage.At(Screenshot.Take(), 240, 135));
    }

    [Fact]
    public void Clip_alpha_and_gray_change_what_is_seen()
    {
        show = list =>
        {
            // Shows x from -600 to -400 and y from -100 to 100, with a soft edge 100 units wide on
            // the left and right and none above and below.
            var clip = new ClipArea(new(-500, 0), new(200, 200), new(100, 0));
            Add(list, Rect.Around(new(-500, 0), new(400, 400)), Color.White, 0, clip: clip);
            Add(list, Rect.Around(new(0, 0), new(200, 200)), Color.White, 0, alpha: 0.5f);
            Add(list, Rect.Around(new(500, 0), new(200, 200)), new Color(1, 0, 0), 0, material: Material.Gray);
        };
        stage.Draw();
        Assert.Equal("000000", stage.At(-610, 0));
        Assert.Equal("000000", stage.At(-500, 120));
        // This point is 50 units inside the left edge, half of the soft width, so about half of
        // 255 is expected. The center is 100 units inside and shows nearly full white.
        Assert.InRange(Convert.ToInt32(stage.At(-550, 0)[..2], 16), 110, 145);
        Assert.InRange(Convert.ToInt32(stage.At(-500, 0)[..2], 16), 240, 255);
        Assert.InRange(Convert.ToInt32(stage.At(0, 0)[..2], 16), 126, 129);
        // Full red turns into gray by its weight in the brightness: 0.299 * 255 is about 76, or
        // 4C.
        Assert.Equal("4C4C4C", stage.At(500, 0));
    }

    [Fact]
    public void A_texture_is_drawn_upright_and_shows_its_changed_pixels()
    {
        // The upper half of the texture is red and the lower half green. Later the lower half turns blue.
        var picture = new Texture(1, 2, [255, 0, 0, 255, 0, 255, 0, 255]) { IsSmooth = false };
        show = list => Add(list, Rect.Around(default, new(200, 200)), Color.White, 0, texture: picture);
        stage.Draw();
        Assert.Equal("FF0000", stage.At(0, 50));
        Assert.Equal("00FF00", stage.At(0, -50));

        // A pixel takes four bytes, so the second one, the lower half, starts at byte 4. Byte 5 is
        // its green and byte 6 its blue.
        picture.Pixels![5] = 0;
        picture.Pixels[6] = 255;
        // Writing into the array isn't enough. This call makes the next frame show the new bytes.
        picture.Changed(1, 1);
        stage.Draw();
        Assert.Equal("FF0000", stage.At(0, 50));
        Assert.Equal("0000FF", stage.At(0, -50));
    }

    [Fact]
    public void A_large_picture_that_was_let_go_unseen_comes_back()
    {
        using var bitmap = new SKBitmap(1024, 512);
        bitmap.Erase(SKColors.Lime);
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        var picture = Pictures.Read(file.ToArray());
        // The second round draws the picture again after it has been let go, and it must look the
        // same.
        for (var round = 0; round < 2; round++)
        {
            show = list => Add(list, Rect.Around(default, new(200, 200)), Color.White, 0, texture: picture);
            stage.Draw();
            Assert.Equal("00FF00", stage.At(0, 0));
            show = null;
            // The first release comes right after a frame that showed the picture, the second
            // after a frame without it.
            for (var release = 0; release < 2; release++)
            {
                Pictures.ForgetUnseen();
                stage.Draw();
                Assert.Equal("000000", stage.At(0, 0));
            }
        }
    }

    /// <summary>
    /// Checks that a WebP sprite sheet isn't scaled down for software rendering, even if the sheet is wider than the screen. Other WebP pictures of
    /// that width are scaled down to save time.
    /// </summary>
    [Fact]
    public void A_wide_sheet_keeps_all_its_pixels_where_the_processor_draws()
    {
        using var bitmap = new SKBitmap(2048, 64);
        bitmap.Erase(SKColors.Red);
        bitmap.Erase(SKColors.Lime, new SKRectI(1024, 0, 2048, 64));
        using var picture = bitmap.Encode(SKEncodedImageFormat.Webp, 100);
        var path = Path.GetTempFileName();
        // GetTempFileName has already created an empty file. Update accepts it, whereas Create
        // would fail because the file exists. The block closes the archive before the bundle opens
        // it.
        using (var archive = ZipFile.Open(path, ZipArchiveMode.Update))
        {
            using (var page = archive.CreateEntry("sheet-0.webp").Open())
                picture.SaveTo(page);
            using var table = new StreamWriter(archive.CreateEntry("sheet.txt").Open());
            table.Write("all\t0\t0\t0\t2048\t64\t0\t0\t0\t0\t0\t2048\t64\n");
        }

        // Set before the bundle is opened, so that it applies while the sheet is loaded and drawn.
        Quality.HasNoCard = true;
        try
        {
            using var bundle = Bundle.Open(path)!;
            var sheet = bundle.LoadAtlas("sheet")!.Find("all")!.Texture;
            show = list => Add(list, Rect.Around(default, new(800, 200)), Color.White, 0, texture: sheet);
            stage.Draw();
        }
        finally
        {
            // The bundle is closed at the end of the try block, so the file is no longer in use
            // when it is deleted.
            Quality.HasNoCard = false;
            File.Delete(path);
        }

        // The left half of the sheet is red and the right half lime. This reads the red part of
        // the color on the left, and the next line the green part on the right.
        Assert.InRange(Convert.ToInt32(stage.At(-200, 0)[..2], 16), 240, 255);
        Assert.InRange(Convert.ToInt32(stage.At(200, 0)[2..4], 16), 240, 255);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Small_copies_of_a_picture_show_the_same_parts_with_a_graphics_card_and_without(bool hasNoCard)
    {
        const int side = 256;
        var pixels = new byte[side * side * 4];
        var (red, blue) = (Color.Parse("FF0000").Packed, Color.Parse("0000FF").Packed);
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        // The upper 128 rows are red. Below them the left half is red and the right half blue, so
        // just the lower right quarter is blue. A copy that is mirrored or upside down would show
        // blue in another quarter.
        for (var i = 0; i < colors.Length; i++)
            colors[i] = i < colors.Length / 2 || i % side < side / 2 ? red : blue;
        var picture = new Texture(side, side, pixels) { SmallCopies = 2 };
        Quality.HasNoCard = hasNoCard;
        try
        {
            // Two sizes make the texture shrink to different degrees.
            foreach (var shown in (int[])[400, 100])
            {
                show = list => Add(list, Rect.Around(default, new(shown, shown)), Color.White, 0, texture: picture);
                stage.Draw();
                // A quarter of the size leads to the middle of a quarter of the picture, away from
                // the borders where colors blend: 100 for a size of 400.
                var beside = shown / 4;
                Assert.Equal(("FF0000", "FF0000", "0000FF"), (stage.At(beside, beside), stage.At(-beside, -beside), stage.At(beside, -beside)));
            }
        }
        finally
        {
            Quality.HasNoCard = false;
        }
    }

    /// <summary>When a picture isn't visible any more, its memory must be reused, because each picture takes four megabytes.</summary>
    [Fact]
    public void Pictures_that_nobody_sees_make_room_for_others_and_come_back_as_they_were()
    {
        const int count = 40;
        // All 40 pictures together would take 160 megabytes, so this limit can't be kept unless
        // memory is reused.
        const int mostGrowth = 90;
        var pictures = Enumerable.Range(1, count).Select(static number =>
        {
            using var bitmap = new SKBitmap(1024, 1024);
            // Each picture gets a red of its own, so a mix-up would be noticed. The highest value
            // is 40 * 5 = 200, which still fits into a byte.
            bitmap.Erase(new SKColor((byte)(number * 5), 0, 0));
            using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
            return Pictures.Read(file.ToArray());
        }).ToArray();
        // An empty frame first, so that what drawing itself needs at the start isn't counted as
        // growth.
        stage.Draw();
        var before = Machine.UsedMemory;
        // Goes through the pictures twice. In the second round they must come back after others
        // have taken their place.
        for (var showing = 0; showing < 2 * count; showing++)
        {
            var number = showing % count;
            show = list => Add(list, Rect.Around(default, new(200, 200)), Color.White, 0, texture: pictures[number]);
            stage.Draw();
            // The numbers start at 1 but the array at 0: the first picture has a red of 5, or
            // "050000".
            Assert.Equal($"{(number + 1) * 5:X2}0000", stage.At(0, 0));
        }

        // There is no lower limit, because the used memory may also shrink meanwhile.
        Assert.InRange(Machine.UsedMemory - before, int.MinValue, mostGrowth);
    }

    /// <summary>
    /// Adds a rectangle as four corners and two triangles. The vertical texture coordinate is 1 at
    /// the top edge, which shows the first row of the pixels. Without a material it uses that of
    /// the interface.
    /// </summary>
    private static void Add(DrawList list, Rect place, Color color, int queue, float alpha = 1, ClipArea clip = default, Material? material = null, Texture? texture = null)
    {
        var look = new DrawItem
        {
            Queue = queue,
            Material = material ?? Material.Interface,
            Texture = texture,
            Clip = clip,
            Alpha = alpha,
            Transform = Matrix4x4.Identity,
        };
        list.Add(
            look,
            [
                new(new(place.X, place.Y, 0), new(0, 0), color.Packed),
                new(new(place.Right, place.Y, 0), new(1, 0), color.Packed),
                new(new(place.Right, place.Top, 0), new(1, 1), color.Packed),
                new(new(place.X, place.Top, 0), new(0, 1), color.Packed),
            ],
            quad);
    }

    private void Collect(Camera camera)
    {
        // The event is raised for world cameras as well, which must not get the interface items.
        if (camera == Camera.Interface)
            show?.Invoke(camera.List);
    }
}

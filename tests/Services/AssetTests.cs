/*
 * Checks how Bundle opens zip archives and turns their files into text, textures, sounds, meshes
 * and atlases. Each test that needs an archive builds it in memory with Zip, writes it to its
 * DataFolder and opens it from there. Picture and Triangle make files with known pixels and
 * corners, so the loaded assets can be compared exactly. Loads in the background finish through
 * frames, which AwaitLoads steps, or at once when a test calls Take.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.Engine;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SkiaSharp;
using Texture = Hufu.Engine.Texture;

namespace Hufu.Tests.Services;

public sealed class AssetTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so tests don't share this object
    /// and can reuse file names such as "b".
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Bundles_open_from_any_place_in_a_package()
    {
        byte[] first = Zip(("Assets/lua/main.lua.txt", "return 1"u8.ToArray()), ("a/long.txt", new byte[100_000]));
        byte[] second = Zip(("x.txt", "second"u8.ToArray()));
        byte[] third = Zip();
        // Puts three archives into one file, each starting where the one before ends. A zip keeps
        // its directory at its end, so a search from the end of the file would find the empty
        // third archive instead of the first.
        File.WriteAllBytes(folder.File("package"), [.. first, .. second, .. third]);

        using var one = Bundle.Open(folder.File("package"))!;
        using var two = Bundle.Open(folder.File("package"), first.Length)!;
        using var none = Bundle.Open(folder.File("package"), first.Length + second.Length)!;
        Assert.Equal(["Assets/lua/main.lua.txt", "a/long.txt"], one.Names);
        Assert.Equal(100_000, one.Load<byte[]>("a/long.txt")!.Length);
        // One file answers to its full path, to another case, to its bare name and to the name
        // without the last extension.
        Assert.All(["Assets/lua/main.lua.txt", "assets/lua/MAIN.lua", "main.lua.txt", "main.lua"], name => Assert.Equal("return 1", one.Load<string>(name)));
        Assert.Equal(("second", null), (two.Load<string>("x"), two.Load<string>("main.lua")));
        Assert.Empty(none.Names);
    }

    [Fact]
    public void A_damaged_or_missing_bundle_can_t_be_opened()
    {
        var bundle = Zip(("x.txt", new byte[5000]));
        File.WriteAllBytes(folder.File("good"), bundle);
        // The last 30 bytes include the 22-byte end record, without which the archive's directory
        // can't be found.
        File.WriteAllBytes(folder.File("cut"), bundle[..^30]);
        File.WriteAllBytes(folder.File("empty"), []);

        Assert.All(["cut", "empty", "missing"], name => Assert.Null(Bundle.Open(folder.File(name))));
        // Offset 7 lies inside the header of the first entry, so no archive begins there even
        // though the file is good.
        Assert.Null(Bundle.Open(folder.File("good"), 7));
        var loading = Bundle.OpenAsync(folder.File("missing"));
        Assert.Null(loading.Take());
        Assert.True(loading.IsDone);
    }

    [Fact]
    public void A_load_from_a_bundle_that_was_closed_ends_quietly()
    {
        var faults = new List<string>();
        // A named function, so that the same handler can be removed again. Log.Written is static
        // and would otherwise go on calling it in later tests.
        void Note(LogLine line) => faults.Add(line.Text);
        File.WriteAllBytes(folder.File("b"), Zip(("red.png", Picture())));
        var bundle = Bundle.Open(folder.File("b"))!;
        bundle.Dispose();
        Log.Written += Note;
        var loading = bundle.LoadAsync<Texture>("red");
        Assert.Null(loading.Take());
        Log.Written -= Note;
        Assert.Empty(faults);
    }

    [Fact]
    public void Each_asset_of_a_bundle_loads_as_the_type_of_its_file()
    {
        // The .rgba file begins with width 1 and height 2 as four bytes each, lowest byte first.
        // The other 8 bytes are the pixels, 1 × 2 × 4.
        File.WriteAllBytes(folder.File("b"), Zip(("pic/red.png", Picture()), ("house.glb", Triangle()), ("click.wav", SoundFiles.Wave([100, -100])), ("coin.rgba", [1, 0, 0, 0, 2, 0, 0, 0, 9, 9, 9, 9, 5, 5, 5, 5])));
        using var bundle = Bundle.Open(folder.File("b"))!;

        var texture = bundle.Load<Texture>("red")!;
        Assert.Equal((3, 2), (texture.Width, texture.Height));
        Assert.Equal([200, 100, 50, 128], texture.Pixels![..4]);
        // Another name and a wider type still give the same object, so the asset isn't decoded
        // twice.
        Assert.Same(texture, bundle.Load<object>("pic/red.png"));
        // Asking for the .png finds the .rgba file. Its pixels are marked as already multiplied by
        // alpha.
        var coin = bundle.Load<Texture>("coin.png")!;
        Assert.Equal((1, 2, true, 5), (coin.Width, coin.Height, coin.IsMultiplied, coin.Pixels![^1]));
        Assert.Equal((2, 1), (bundle.Load<Sound>("click")!.Frames, bundle.Load<Sound>("click")!.Channels));
        var mesh = bundle.Load<Hufu.Engine.Mesh>("house")!;
        // The corners contain the node's shift by 10, so (0, 0, 0) has become (10, 0, 0). Triangle
        // writes no indices, yet the mesh has 0, 1, 2.
        Assert.Equal([new Vector3(10, 0, 0), new Vector3(11, 0, 0), new Vector3(10, 1, 0)], mesh.Positions);
        Assert.Equal([0, 1, 2], mesh.Indices);
        // A wrong type throws, unlike a missing asset, which gives null.
        Assert.Throws<InvalidCastException>(() => bundle.Load<Sound>("red"));
    }

    [Fact]
    public void An_asset_that_loads_in_the_background_is_ready_in_a_later_frame_or_when_it_is_needed()
    {
        File.WriteAllBytes(folder.File("b"), Zip(("red.png", Picture()), ("bad.png", "no picture"u8.ToArray())));
        var bundle = Bundle.OpenAsync(folder.File("b")).Take()!;

        var waited = bundle.LoadAsync<Texture>("red");
        var damaged = bundle.LoadAsync<Texture>("bad");
        // No frame has been stepped since the loads began, so neither may be done yet.
        Assert.False(waited.IsDone);
        AwaitLoads();
        Assert.True(waited.IsDone && damaged.IsDone);
        // A damaged file still ends its load, with null as the result, so waiting code doesn't
        // hang.
        Assert.Null(damaged.Result);
        Assert.Same(waited.Result, bundle.LoadAsync<Texture>("red").Take());

        // A picture is only decoded when it is used. This must also work after its bundle was disposed.
        bundle.Dispose();
        Assert.Equal([200, 100, 50, 128], waited.Result!.Pixels![..4]);
    }

    [Fact]
    public void A_finished_load_frees_the_memory_of_the_file()
    {
        var chance = new Random(1);
        // Random samples hardly compress, so the file is about as large as the sound: 5,000,000
        // samples of two bytes, or 10 MB.
        var samples = Enumerable.Range(0, 5_000_000).Select(_ => (short)chance.Next(short.MinValue, short.MaxValue)).ToArray();
        File.WriteAllBytes(folder.File("b"), Zip(("noise.wav", SoundFiles.Wave(samples))));
        using var bundle = Bundle.Open(folder.File("b"))!;
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var loading = bundle.LoadAsync<Sound>("noise");
        AwaitLoads();
        // The upper limit of 15 MB leaves room for the 10 MB of samples but not for a second 10 MB
        // with the file's bytes.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, samples.Length, samples.Length * 3);
        Assert.NotNull(loading.Result);
        // Without this the source array could be collected between the two measurements, which
        // would hide 10 MB of growth.
        GC.KeepAlive(samples);
    }

    [Fact]
    public void An_atlas_finds_its_sprites_with_their_places_and_borders()
    {
        // The columns are name, picture number, x, y, width, height, four borders, bleed and the
        // size in units. The expected 2 pixels per unit agree with 128 / (48 + 2 × 8) and 64 / (16
        // + 2 × 8).
        const string table = "# comment\nframe\t0\t4\t8\t128\t64\t20\t20\t20\t20\t8\t48\t16\nplain\t1\t0\t0\t3\t2\t0\t0\t0\t0\t0\t1.5\t1\n";
        File.WriteAllBytes(folder.File("b"), Zip(("ui.txt", System.Text.Encoding.UTF8.GetBytes(table)), ("ui-0.png", Picture()), ("ui-1.png", Picture())));
        using var bundle = Bundle.Open(folder.File("b"))!;

        var atlas = bundle.LoadAtlas("ui")!;
        var frame = atlas.Find("frame")!;
        Assert.Equal((4, 8, 128, 64, 8f, 2f), (frame.X, frame.Y, frame.Width, frame.Height, frame.Bleed, frame.PixelsPerUnit));
        Assert.Equal((new SpriteBorder(20, 20, 20, 20), new Vector2(48, 16)), (frame.Border, frame.Size));
        // The picture number selects ui-0.png or ui-1.png, so the two sprites have different
        // textures.
        Assert.NotSame(frame.Texture, atlas.Find("plain")!.Texture);
        Assert.Null(atlas.Find("none"));
    }

    /// <summary>
    /// Steps frames of no length until no background work is running, and fails after five seconds.
    /// The step comes before the check because finished loads are handed over in a frame.
    /// </summary>
    private static void AwaitLoads() => Assert.True(SpinWait.SpinUntil(
        static () =>
        {
            Frame.Step(0);
            return Background.Running == 0;
        },
        5000));

    private static byte[] Zip(params (string Name, byte[] Content)[] files)
    {
        var target = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken. The stream has to stay open for that.
        using (var archive = new ZipArchive(target, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, content) in files)
            {
                // Pictures are stored and other files compressed, so the tests read both kinds of
                // entry. Each entry must be closed before the next is created.
                using var entry = archive.CreateEntry(name, name.EndsWith(".png") ? CompressionLevel.NoCompression : CompressionLevel.Optimal).Open();
                entry.Write(content);
            }
        }

        return target.ToArray();
    }

    private static byte[] Picture()
    {
        // Unpremultiplied alpha together with lossless PNG keeps the color at exactly 200, 100,
        // 50, 128.
        using var bitmap = new SKBitmap(new SKImageInfo(3, 2, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.Erase(new SKColor(200, 100, 50, 128));
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    private static byte[] Triangle()
    {
        var model = ModelRoot.CreateModel();
        var corners = model.CreateAccessor();
        var places = MemoryMarshal.AsBytes<Vector3>([Vector3.Zero, Vector3.UnitX, Vector3.UnitY]).ToArray();
        corners.SetVertexData(model.UseBufferView(places, 0, places.Length), 0, 3, AttributeFormat.Float3);
        var mesh = model.CreateMesh();
        mesh.CreatePrimitive().SetVertexAccessor("POSITION", corners);
        var node = model.UseScene(0).CreateNode();
        node.Mesh = mesh;
        node.LocalTransform = Matrix4x4.CreateTranslation(10, 0, 0);
        return model.WriteGLB().ToArray();
    }
}

/*
 * Draws small scenes of boxes and built models through the engine and compares single pixels with
 * light worked out by hand. The constructor sets up a camera and a sun, tests hang objects under
 * the shared scene node with Add, stage.Draw makes a picture, and At, AssertShade, Darkest or
 * MiddleOfRed read it back. Quality and WorldLight are static, so a change reaches beyond the test
 * that makes it until Dispose sets fixed values again. With Quality.HasNoCard set, the software
 * renderer keeps pictures between frames, which is why those tests draw several times. The tests
 * of rays and picking need no drawing.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using Hufu.ContentBuilder.People;
using Hufu.Engine;
using SkiaSharp;
using Solids = Hufu.ContentBuilder.Solids;

namespace Hufu.Tests.Graphics;

/// <summary>
/// xUnit creates a new instance for each test, so every test starts with an empty scene and a new
/// stage, and Dispose runs after each one.
/// </summary>
public sealed class WorldTests : IDisposable
{
    /// <summary>
    /// This field is not readonly because one test replaces the stage to imitate a new device.
    /// Dispose then releases the replacement.
    /// </summary>
    private Stage stage = new();
    private readonly Node scene = new("scene");
    private readonly Camera camera;

    public WorldTests()
    {
        // The camera stands at (0, 10, -10) and looks down at 45 degrees, so the origin lies in
        // the middle of the picture. It sees the tops of objects and the sides that face negative
        // z.
        var node = new Node("camera", scene) { LocalPosition = new(0, 10, -10), LocalRotation = Turns.Towards(new(0, -1, 1)) };
        camera = new Camera { IsMain = true, FieldOfView = 60, Near = 1, Far = 100, Background = Color.Parse("204060") };
        node.Add(camera);
        // The sun stands 45 degrees high on the side of negative x, so shadows fall towards
        // positive x and are as long as the object is high. A house of height 2 whose side is at x
        // = 1 shades the ground from x = 1 to x = 3. The tests therefore expect shade at x = 2 and
        // light at x = 4.
        WorldLight.Current = new WorldLight { ToSun = new(-1, 1, 0), Sun = Vector3.One, Sky = new(0.25f), Ground = new(0.25f) };
    }

    public void Dispose()
    {
        // The scene is destroyed while the stage still exists. The static settings are then put
        // back, because they would otherwise carry over into the next test.
        scene.DestroyNow();
        WorldLight.Current = new WorldLight();
        Quality.Samples = 4;
        Quality.ShadowSize = 2048;
        Quality.HasNoCard = false;
        stage.Dispose();
    }

    [Fact]
    public void Solids_are_lit_throw_shadows_and_have_ink_lines()
    {
        Add("ground", Box(new(60, 1, 60), Color.White, 255), new(0, -0.5f, 0));
        Add("house", Box(new(2, 2, 2), Color.White, 64), new(0, 1, 0));
        stage.Draw();

        // The sun gives level surfaces a light of 0.707. Ambient light adds 0.25 everywhere. The brightness on the screen is the square root of the
        // sum. In the shade, there is only the ambient light, so the brightness is 0.5.
        AssertShade(MathF.Sqrt(0.957f), new(-4, 0, 0));
        AssertShade(MathF.Sqrt(0.957f), new(0, 2, 0));
        AssertShade(0.5f, new(2, 0, 0));
        // The front wall lies in shade without any shadow falling on it: it faces negative z, at a
        // right angle to the sun, so only the ambient light counts.
        AssertShade(0.5f, new(0, 1, -1));

        // There is one dark outline between the ground and the house.
        Assert.InRange(Darkest(new(-1, 1.8f, -1)), 0, 90);

        // A second frame must give the same shade as the first, so nothing left over from the
        // first may change the shadow.
        stage.Draw();
        AssertShade(0.5f, new(2, 0, 0));
    }

    [Fact]
    public void Where_the_processor_draws_things_move_over_a_kept_picture_of_the_rest()
    {
        Quality.HasNoCard = true;
        Add("ground", MeshTools.ShareCorners(Box(new(60, 1, 60), Color.White, 255)), new(0, -0.5f, 0)).Get<MeshRenderer>()!.Material = Material.Still;
        Add("house", MeshTools.ShareCorners(Box(new(2, 2, 2), Color.White, 64)), new(0, 1, 0)).Get<MeshRenderer>()!.Material = Material.Still;
        // The man doesn't get Material.Still as the ground and the house do. That keeps him out of
        // the stored picture, so he can move without a new one.
        var man = Add("man", Box(new(1, 2, 1), Color.Parse("FF0000"), 136), new(-4, 1, 0));
        man.Get<MeshRenderer>()!.CastsShadow = false;
        for (var frame = 0; frame < 4; frame++)
        {
            // The first frame draws all objects. The second frame stores a picture of the ground and the house. From then on, only the man is drawn
            // again. All frames must look the same.
            stage.Draw();
            AssertShade(MathF.Sqrt(0.957f), new(-2.5f, 0, -2));
            AssertShade(0.5f, new(2, 0, 0));
            // The colors are read as hexadecimal text in the order red, green, blue. Skipping the
            // first two digits leaves green and blue, which must both be zero on the red man.
            Assert.Equal("0000", At(new(-4, 2, 0))[2..]);
            Assert.InRange(Darkest(new(-4.5f, 1.8f, -0.5f)), 0, 90);
            Assert.InRange(Darkest(new(-1, 1.8f, -1)), 0, 90);
        }

        // The man goes behind the house. The ground must reappear where he stood, and the wall of
        // the house must not turn red, although the house comes from the stored picture and the
        // man is drawn later.
        man.LocalPosition = new(0, 0.5f, 3);
        stage.Draw();
        AssertShade(MathF.Sqrt(0.957f), new(-4, 0, 0));
        AssertShade(0.5f, new(0, 1, -1));
        Assert.NotEqual("0000", At(new(0, 1.9f, -1))[2..]);

        // Shadows must stay in place while the camera moves, and also when it stops.
        for (var frame = 0; frame < 12; frame++)
        {
            // The camera moves by 0.3 in the first ten frames, 3 units in all, and rests in the
            // last two. AssertShade projects its point again each time, so the same places in the
            // world are checked from every position.
            camera.Node.LocalPosition += new Vector3(frame < 10 ? 0.3f : 0, 0, 0);
            stage.Draw();
            AssertShade(0.5f, new(2, 0, 0));
            AssertShade(MathF.Sqrt(0.957f), new(4, 0, 0));
        }

        // The renderer normally reuses a stored picture of the house. If the house moves, the renderer must draw the house again.
        scene.Find("house")!.LocalPosition = new(6, 1, 0);
        stage.Draw();
        // This point is a bottom corner of the place where the house stood. It must now show
        // plain, lit ground, without the house or its outline.
        AssertShade(MathF.Sqrt(0.957f), new(-1, 0, -1));
    }

    [Fact]
    public void Where_the_processor_draws_a_moving_camera_shows_all_in_the_same_place()
    {
        Quality.HasNoCard = true;
        Add("ground", MeshTools.ShareCorners(Box(new(90, 1, 90), Color.White, 255)), new(0, -0.5f, 0)).Get<MeshRenderer>()!.Material = Material.Still;
        // The four houses stand so that each quarter of the picture holds one. MiddleOfRed can
        // then measure each house separately, which also reveals a picture that is scaled about
        // the wrong point.
        foreach (var place in (Vector3[])[new(-8, 1, -4.5f), new(8, 1, -4.5f), new(-18, 1, 12), new(18, 1, 12)])
            Add("house", MeshTools.ShareCorners(Box(new(2, 2, 2), Color.Parse("FF0000"), 255)), place).Get<MeshRenderer>()!.Material = Material.Still;
        stage.Draw();
        camera.Node.LocalPosition += new Vector3(0.1f, 0, 0);
        stage.Draw();
        // The picture drawn during the movement is kept here for comparison with the one that the
        // three resting frames lead to.
        var moving = stage.Picture;
        for (var frame = 0; frame < 3; frame++)
            stage.Draw();
        // The two pictures must differ. If they were equal, the moving camera would not have used
        // its own way of drawing, and the comparisons below would prove nothing.
        Assert.NotEqual(moving.Pixels, stage.Picture.Pixels);

        var (width, height) = (moving.Width, moving.Height);
        foreach (var quarter in (Rect[])[new(0, 0, 0.5f, 0.5f), new(0.5f, 0, 0.5f, 0.5f), new(0, 0.5f, 0.5f, 0.5f), new(0.5f, 0.5f, 0.5f, 0.5f)])
            Assert.InRange(Vector2.Distance(MiddleOfRed(moving, quarter), MiddleOfRed(stage.Picture, quarter)), 0, 0.5f);

        // While the camera moves, a smaller picture is drawn and scaled up. Its edges must still have the right colors.
        foreach (var (column, row) in ((int, int)[])[(width / 2, 0), (width / 2, height - 1), (0, height / 2), (width - 1, height / 2)])
            Assert.Equal(Stage.At(stage.Picture, column, row), Stage.At(moving, column, row));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_shadows_the_ground_beside_a_house_is_fully_lit(bool hasNoCard)
    {
        Quality.HasNoCard = hasNoCard;
        var look = hasNoCard ? Material.Still : Material.Solid;
        Add("ground", MeshTools.ShareCorners(Box(new(60, 1, 60), Color.White, 255)), new(0, -0.5f, 0)).Get<MeshRenderer>()!.Material = look;
        Add("house", MeshTools.ShareCorners(Box(new(2, 2, 2), Color.White, 64)), new(0, 1, 0)).Get<MeshRenderer>()!.Material = look;

        // Draw several frames, so that the software renderer stores its picture of the scene and reuses it. When the shadows are turned off below,
        // the renderer must draw a new picture.
        for (var i = 0; i < 3; i++)
            stage.Draw();
        AssertShade(0.5f, new(2, 0, 0));

        // Only the ground beside the house may become brighter, from 0.5 to 0.978. The front wall
        // stays at 0.5, because it is dark through its angle to the sun and not through a shadow.
        Quality.ShadowSize = 0;
        stage.Draw();
        AssertShade(MathF.Sqrt(0.957f), new(2, 0, 0));
        AssertShade(0.5f, new(0, 1, -1));
    }

    [Fact]
    public void Distant_models_are_drawn_with_their_simpler_shape()
    {
        // The tree is later about 1004 units away from the camera, which is 710 times the square
        // root of 2. With the Far value of 100 from the constructor, it would be cut off.
        camera.Far = 3000;
        // Red is in the lowest byte of these colors and alpha in the highest. The far triangle is
        // therefore red and the near one green, and the digits of the pixel tell which one was
        // drawn.
        var tree = Add("tree", Model.Read(TwoShapes(far: 0xFD0000FF, near: 0xFE00FF00)).Mesh, Vector3.Zero);
        stage.Draw();
        Assert.Equal("00", At(Vector3.Zero)[..2]);
        Assert.NotEqual("00", At(Vector3.Zero)[2..4]);

        // The tree moves along the line of sight, so it stays in the middle of the picture and
        // only its distance changes.
        tree.LocalPosition = new(0, -700, 700);
        stage.Draw();
        Assert.NotEqual("00", At(tree.Position)[..2]);
        Assert.Equal("00", At(tree.Position)[2..4]);
    }

    [Fact]
    public void Still_models_show_their_outer_side_and_sheets_both()
    {
        Vector3[] flag = [new(-3, 0, 0), new(-3, 4, 0), new(3, 4, 0), new(-3, 0, 0), new(3, 4, 0), new(3, 0, 0)];
        var box = Box(new(4, 4, 4), Color.White, 255).Positions;
        // Each case gives the corners, the z of the side towards the camera, and the expected
        // number of triangles. The flag has 2 triangles and gets a back for each, which makes 4.
        // The closed box keeps its 6 * 2 = 12. With its corners reversed, the box is inside out
        // and also gets backs, which makes 24, so its outer side still shows.
        foreach (var (corners, front, facets) in ((Vector3[], float, int)[])[(flag, 0, 4), ([.. flag.Reverse()], 0, 4), (box, -2, 12), ([.. box.Reverse()], -2, 24)])
        {
            var mesh = Model.Read(Built(corners)).Mesh;
            Assert.Equal(facets * 3, mesh.Indices.Length);
            var thing = Add("thing", mesh, Vector3.Zero);
            thing.Get<MeshRenderer>()!.Material = Material.Still;
            stage.Draw();

            // Check that the side towards the camera is drawn. This side is in the shade, so its brightness is 0.5. If the side were missing, the
            // camera would see what is behind it, and the brightness would be different.
            AssertShade(0.5f, new(0, 1, front));
            // The shape must go before the next one is added at the same place, or the old one
            // could cover a missing side of the new one.
            thing.DestroyNow();
        }
    }

    [Fact]
    public void Heroes_show_all_of_their_flag_and_cape_from_every_side()
    {
        var file = Solids.ModelFile.Write(
            static (solid, move, phase) => Solids.Champions.Build(solid, Weapon.Sword, SKColors.Blue, SKColors.Black, move, phase, SKColors.Blue),
            Solids.Motion.Leader);
        var hero = Add("hero", Model.Read(file).Mesh, Vector3.Zero);
        hero.LocalScale = new Vector3(2);
        for (var side = 0; side < 8; side++)
        {
            hero.LocalRotation = Turns.FromDegrees(new Vector3(0, side * 45, 0));
            // The hero is drawn twice from the same side, once with each shader. The hero shader
            // may lose at most a thousandth of the pixels that the plain one covers, so a missing
            // back of the flag or cape shows up as a lower share.
            Assert.InRange(Covered("World/Hero") / (float)Covered("World/Solid"), 0.999f, 1);
        }

        int Covered(string look)
        {
            hero.Get<MeshRenderer>()!.Material = new Material(look);
            stage.Draw();
            var pixels = MemoryMarshal.Cast<byte, uint>(stage.Picture.Pixels);
            // Counts the pixels that differ from the first one. This works as long as the hero
            // leaves that corner of the picture free, so that it shows the background.
            return pixels.Length - pixels.Count(pixels[0]);
        }
    }

    [Fact]
    public void A_still_mesh_comes_back_from_its_file_for_a_new_device()
    {
        var path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.bundle");
        // The archive must be closed before the bundle is opened, because a zip file gets its
        // directory only when the archive is disposed.
        using (var archive = ZipFile.Open(path, ZipArchiveMode.Create))
        using (var file = archive.CreateEntry("tree.model").Open())
            file.Write(TwoShapes(far: 0xFF0000FF, near: 0xFF0000FF));
        var bundle = Bundle.Open(path)!;
        var mesh = bundle.Load<Model>("tree")!.Mesh;
        // These arrays are kept to show later that the mesh has equal content in a new array,
        // which means that the corners were read again and not just held in memory.
        var corners = mesh.Positions;
        var triangles = mesh.Indices;
        Add("tree", mesh, Vector3.Zero);
        stage.Draw();
        var seen = At(Vector3.Zero);
        Assert.NotEqual("204060", seen);

        // The bundle and its file are gone before the new stage draws, so the mesh must come back
        // without either of them.
        bundle.Dispose();
        File.Delete(path);
        stage.Dispose();
        stage = new Stage();
        stage.Draw();
        Assert.Equal(seen, At(Vector3.Zero));
        Assert.NotSame(corners, mesh.Positions);
        Assert.Equal(corners, mesh.Positions);
        Assert.Equal(triangles, mesh.Indices);
    }

    [Fact]
    public void A_ray_through_a_point_s_place_on_the_screen_hits_that_point()
    {
        camera.Viewport = new Rect(0.25f, 0.25f, 0.5f, 0.5f);
        var seen = camera.ToInterface(new(3, 0, 2));
        var ray = camera.RayAt(new(seen.X, seen.Y));
        // Finds where the ray meets the ground at height 0. From a height of 10 with a direction
        // of -0.5 in y, this is at distance -10 / -0.5 = 20.
        var ground = ray.At(-ray.Origin.Y / ray.Direction.Y);
        Assert.InRange(Vector3.Distance(ground, new(3, 0, 2)), 0, 0.001f);
        // This point lies straight behind the camera. The negative Z is what tells it from a point
        // in front, since X and Y alone don't.
        Assert.True(camera.ToInterface(new(0, 20, -20)).Z < 0);

        Assert.Same(camera, Camera.Main);
        camera.Enabled = false;
        Assert.Null(Camera.Main);
    }

    [Fact]
    public void A_ray_hits_objects_from_near_to_far()
    {
        var near = Add("City1", Box(new(2, 2, 2), Color.White, 255), new(0, 1, 0));
        var far = Add("worldmonster", Box(new(2, 2, 2), Color.White, 255), new(0, 1, 5));
        far.Layer = 19;
        far.LocalRotation = Turns.FromDegrees(new(0, 45, 0));
        near.Add(new Pickable { Size = new(2, 2, 2) });
        // This Pickable gets no size, yet the distance expected below is that of the 2 by 2 by 2
        // mesh.
        far.Add(new Pickable());
        var hits = new List<Hit>();
        var ray = new Ray(new(0, 1, -9), Vector3.UnitZ);

        Pickable.FindAll(ray, hits);
        Assert.Equal(["City1", "worldmonster"], hits.Select(hit => hit.Node.Name));
        // The ray starts at z = -9 and meets the front of the near box at z = -1, which gives 8.
        // The far box is turned by 45 degrees, so an edge points at the ray, the square root of 2
        // before its middle at z = 5. This gives 14 - 1.414 = 12.586.
        Assert.Equal(8, hits[0].Distance, 0.001f);
        Assert.Equal(14 - MathF.Sqrt(2), hits[1].Distance, 0.001f);
        Assert.Equal(far, Pickable.Find(ray, Layers.Mask(19))!.Value.Node);
        // The nearest box is 8 away, so a limit of 7 finds nothing. A ray in the opposite
        // direction finds nothing either.
        Assert.Null(Pickable.Find(ray, distance: 7));
        Assert.Null(Pickable.Find(ray with { Direction = -Vector3.UnitZ }));
    }

    [Fact]
    public void A_camera_can_draw_into_a_texture_and_the_screen_can_be_copied()
    {
        Add("house", Box(new(2, 2, 2), Color.Parse("FF0000"), 255), new(0, 1, 0));
        Quality.Samples = 64;
        // The camera is disabled so that stage.Draw shows only the interface. The explicit call of
        // Render still fills the texture.
        camera.Enabled = false;
        camera.Background = new Color(0, 0, 0, 0);
        camera.Target = new RenderTarget(64, 36);
        camera.Render();
        var shown = new Backdrop(camera.Target);
        stage.Draw();
        // The interface has its origin in the middle. At (0, 0), the red house shows. At x = -800,
        // the transparent background of the texture lets the white behind it through.
        var inside = stage.At(0, 0);
        var outside = stage.At(-800, 0);
        shown.Dispose();
        Assert.Equal(0, Convert.ToInt32(inside[2..4], 16));
        Assert.InRange(Convert.ToInt32(inside[..2], 16), 100, 255);
        Assert.Equal("FFFFFF", outside);

        // The copy is taken from the frame above, which showed the house. Its middle must
        // therefore be red again when the copy is shown in its turn.
        var copy = Snapshot.Take(0.25f, 8);
        Assert.Equal((120, 67), (copy.Width, copy.Height));
        shown = new Backdrop(copy);
        stage.Draw();
        shown.Dispose();
        Assert.InRange(Convert.ToInt32(stage.At(0, 0)[..2], 16), 100, 255);
    }

    [Fact]
    public void Every_shader_draws()
    {
        var mesh = Box(new(2, 2, 2), Color.White, 255);
        foreach (var name in Material.Shaders)
        {
            // Shaders with these prefixes are left out, and every other one gets a box of its own.
            // The test fails if drawing any of them throws.
            if (!name.StartsWith("Hidden/") && !name.StartsWith("Screen/"))
                Add(name, mesh, Vector3.Zero).Get<MeshRenderer>()!.Material = new Material(name);
        }

        stage.Draw();
        Assert.False(Material.HasShader("None"));
        Assert.True(Material.HasShader("Hidden/Particles/Additive 1"));
    }

    /// <summary>
    /// Builds a box around the origin from 3 pairs of axes * 2 sides * 2 triangles = 36 corners. No
    /// two triangles share a corner, so tests that need shared corners pass the result through
    /// MeshTools.ShareCorners.
    /// </summary>
    private static Mesh Box(Vector3 size, Color color, byte part)
    {
        var corners = new List<Vector3>();
        foreach (var (right, up) in ((Vector3, Vector3)[])[(Vector3.UnitX, Vector3.UnitY), (Vector3.UnitY, Vector3.UnitZ), (Vector3.UnitZ, Vector3.UnitX)])
        {
            foreach (var side in (int[])[-1, 1])
            {
                var middle = Vector3.Cross(right, up) * side;
                // The up direction is reversed together with the side, so the corners run the same
                // way around when seen from outside. Without this, one of each two opposite faces
                // would be inside out.
                var over = up * side;
                var a = middle - right - over;
                var b = middle + right - over;
                var c = middle + right + over;
                var d = middle - right + over;
                corners.AddRange([a, b, c, a, c, d]);
            }
        }

        return new Mesh
        {
            Positions = [.. corners.Select(corner => corner * size / 2)],
            Colors = [.. corners.Select(_ => color.Packed & 0xFFFFFF | (uint)part << 24)],
            Indices = [.. Enumerable.Range(0, corners.Count)],
        };
    }

    /// <summary>Builds a model with two triangles in the same place.</summary>
    /// <param name="far">Color of the first triangle. If its alpha value is 0xFD, the triangle is only visible from far away.</param>
    /// <param name="near">Color of the second triangle. If its alpha value is 0xFE, the triangle is only visible from nearby.</param>
    private static byte[] TwoShapes(uint far, uint near)
    {
        Vector3[] facet = [new(-90, 0, -90), new(0, 0, 90), new(90, 0, -90)];
        return ModelFile([far, near], [.. facet, .. facet]);
    }

    /// <summary>
    /// Builds a white model with the content builder. Negates x, because the builder's x axis points in the opposite direction to the game's.
    /// </summary>
    private static byte[] Built(Vector3[] corners)
    {
        var places = Array.ConvertAll(corners, static corner => corner with { X = -corner.X });
        var solid = new Solids.Solid();
        // Negating x mirrors the triangle and turns its front to the back. Swapping the last two
        // corners turns it round again. The number of corners must be a multiple of three.
        for (var i = 0; i < places.Length; i += 3)
            solid.Triangle(places[i], places[i + 2], places[i + 1], SKColors.White);
        return Solids.ModelFile.Write(solid);
    }

    /// <summary>Builds a model file with one color for each facet.</summary>
    private static byte[] ModelFile(uint[] colors, Vector3[] corners)
    {
        // The file holds the number of facets, 6 bytes for each facet, a float, a count, the
        // corners as three shorts each, and a closing count. Two facets take 4 + 12 + 4 + 2 + 36 +
        // 2 = 60 bytes. There must be three corners for each color, and the cast to short drops
        // fractions, so the corners should be whole numbers.
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write(colors.Length);
        foreach (var color in colors)
        {
            file.Write(color);
            file.Write((ushort)0);
        }

        file.Write(1f);
        file.Write((ushort)1);
        foreach (var corner in corners)
        {
            file.Write((short)corner.X);
            file.Write((short)corner.Y);
            file.Write((short)corner.Z);
        }

        file.Write((ushort)0);
        return stream.ToArray();
    }

    /// <summary>
    /// Hangs the new node under the scene, so Dispose removes it with the rest. The node is
    /// returned so that a test can move it or change its material.
    /// </summary>
    private Node Add(string name, Mesh mesh, Vector3 place)
    {
        var node = new Node(name, scene) { LocalPosition = place };
        node.Add(new MeshRenderer { Mesh = mesh });
        return node;
    }

    /// <summary>
    /// Projects a point of the world onto the interface and returns the color drawn there as
    /// hexadecimal text. If something stands in front of the point, the color is that of the nearer
    /// object.
    /// </summary>
    private string At(Vector3 point)
    {
        var at = camera.ToInterface(point);
        return stage.At(at.X, at.Y);
    }

    /// <summary>Returns the lowest red value in a row of seven pixels around a point.</summary>
    private int Darkest(Vector3 point)
    {
        // The interface counts from the middle upwards, but the rows of the picture count from the
        // top downwards. So y = 0 gives the middle row, and y = Screen.Height / 2 gives row 0.
        var row = (int)((0.5f - camera.ToInterface(point).Y / Screen.Height) * stage.Picture.Height);
        var edge = (int)((0.5f + camera.ToInterface(point).X / Screen.Width) * stage.Picture.Width);
        return Enumerable.Range(edge - 3, 7).Min(column => Convert.ToInt32(Stage.At(stage.Picture, column, row)[..2], 16));
    }

    /// <summary>Returns the average position, in pixels, of the red pixels in a part of the picture.</summary>
    private static Vector2 MiddleOfRed(Texture picture, Rect part)
    {
        var red =
            from row in Enumerable.Range((int)(part.Y * picture.Height), (int)(part.Height * picture.Height))
            from column in Enumerable.Range((int)(part.X * picture.Width), (int)(part.Width * picture.Width))
            where Stage.At(picture, column, row)[2..] == "0000"
            select new Vector2(column, row);
        // Any pixel without green and blue counts, so the shaded sides of a house belong to it
        // too. Aggregate throws on an empty list, so a part without a house fails the test.
        var places = red.ToList();
        return places.Aggregate(static (sum, place) => sum + place) / places.Count;
    }

    private void AssertShade(float expected, Vector3 point)
    {
        // Reads only the red value, so the surface must be white or gray. The tolerance covers
        // rounding and small errors: an expected 0.5 accepts the values 123 to 132.
        Assert.InRange(Convert.ToInt32(At(point)[..2], 16) / 255f, expected - 0.02f, expected + 0.02f);
    }

    /// <summary>Fills the interface with a white background and a picture on it.</summary>
    private sealed class Backdrop : IDisposable
    {
        private readonly Texture picture;

        public Backdrop(Texture picture)
        {
            this.picture = picture;
            // The event is static, so the backdrop appears in every following frame until it is
            // disposed.
            Camera.Collecting += Show;
        }

        public void Dispose() => Camera.Collecting -= Show;

        private void Show(Camera camera)
        {
            if (camera != Camera.Interface)
                return;
            // The quad without a texture comes first and gives the white background. The picture
            // then covers it wherever it is not transparent.
            foreach (var texture in (Texture?[])[null, picture])
            {
                camera.List.Add(
                    new DrawItem { Material = Material.Interface, Texture = texture, Alpha = 1, Transform = Matrix4x4.Identity },
                    [
                        new(new(-960, -540, 0), new(0, 0), uint.MaxValue),
                        new(new(960, -540, 0), new(1, 0), uint.MaxValue),
                        new(new(960, 540, 0), new(1, 1), uint.MaxValue),
                        new(new(-960, 540, 0), new(0, 1), uint.MaxValue),
                    ],
                    [0, 1, 2, 0, 2, 3]);
            }
        }
    }
}

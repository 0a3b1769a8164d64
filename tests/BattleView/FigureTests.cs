/*
 * Checks how figures are read from sprite sheets, clip lists and baked meshes, and which frame,
 * color or head they then show. Most tests feed small handmade data to a loader and compare the
 * result with numbers worked out by hand. Others take the shared FigureResources, whose models are
 * cached and whose enemy colors are set by DressEnemies. Tests that provoke a warning remove it
 * from Warnings and check that there was exactly one, because a warning left over fails the test
 * in Dispose.
 */
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.BattleView.Tests;

/// <summary>Tests the files of soldier and hero figures, and which image of a figure is shown.</summary>
public sealed class FigureTests : StageTest
{
    private static readonly SheetLooks looks = new(new Vector2(100, 200), Material.Solid, Material.Solid, Material.Solid, Material.Solid, Material.Solid);

    /// <summary>
    /// Angles are compared around the circle, so 315 is as far from 0 as from 270. In a tie the
    /// side that was added first wins, as the cases 45, 315 and the last one show. At 10, the side
    /// 90 is 80 away and 270 is 100 away, so 90 is shown.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 90, 180, 270 }, 45, 0)]
    [InlineData(new[] { 0, 90, 180, 270 }, 315, 0)]
    [InlineData(new[] { 0, 90, 180, 270 }, 300, 270)]
    [InlineData(new[] { 270, 90, 180 }, 10, 90)]
    [InlineData(new[] { 270, 90, 180 }, 0, 270)]
    public void A_figure_shows_the_picture_of_the_side_that_is_nearest_to_the_camera_s_angle(int[] sides, int angle, int shown)
    {
        var data = new SpriteCharacterAnimationData();
        foreach (var side in sides)
            data.addFrameData(new FrameData(1, (short)side, default, default, looks));
        Assert.Equal(shown, SpriteCharacterAnimationData.selectFrameData(data.getAngleFrames(1)!, angle).CameraAngle);
        Assert.Equal(270, SpriteCharacter.calcualteAngleB(Vector3.UnitZ, Vector3.UnitX));
    }

    [Fact]
    public void Unreadable_frames_of_a_sprite_sheet_are_reported_and_left_out()
    {
        const string picture = """{"frame":{"x":10,"y":20,"w":30,"h":40},"spriteSourceSize":{"x":10,"y":20},"sourceSize":{"w":100,"h":120}}""";
        var complaints = new List<string>();
        // The name ends with angle and frame number, so ".x_y_45_12" is frame 12 at 45 degrees.
        // The other three entries lack a part, have a letter for the angle or have no picture
        // data, and each gives one complaint.
        var read = SpriteCharacterAnimationData.loadFrames(
            $$$"""{"frames":{"a_b_45":{{{picture}}},"a_b_x_1":{{{picture}}},"a_b_0_1":{},".x_y_45_12":{{{picture}}} }}""", looks, complaints.Add);
        var frame = Assert.Single(read);
        // The pivot is the center of the untrimmed picture, seen from the corner of the trimmed
        // one: 100 / 2 - 10 = 40 and 120 / 2 - 20 = 40.
        Assert.Equal((12, 45, new Vector2(40, 40), 3), (frame.FrameNo, (int)frame.CameraAngle, frame.Pivot, complaints.Count));
        Assert.Empty(SpriteCharacterAnimationData.loadFrames("{ cut", looks, complaints.Add));

        // A figure without files still counts as loaded, so that callers need not wait for it. It
        // is reported by one warning.
        var missing = FigureResources.Instance.getSpriteCharacterAnimationData("Nobody", isBattle: true);
        Assert.True(missing.IsLoaded);
        Assert.Equal(1, Warnings.RemoveAll(static warning => warning.Contains("Nobody")));
    }

    /// <param name="leader">Portrait id of the enemy's leader. The enemy's clothes are red for leader 0 and yellow for leader 201.</param>
    /// <param name="own">A color of the player's figures. The test converts this color to the enemy's color.</param>
    /// <param name="leastHue">Minimum hue of the enemy's color, in degrees.</param>
    /// <param name="mostHue">Maximum hue of the enemy's color, in degrees.</param>
    [Theory]
    [InlineData(0, 0x2E78B8, 0, 20)]
    [InlineData(0, 0xDDB66A, 35, 45)]
    [InlineData(201, 0x2E78B8, 38, 50)]
    [InlineData(201, 0xC4CED2, 38, 50)]
    public void A_rider_of_the_enemy_wears_what_his_men_wear(int leader, int own, int leastHue, int mostHue)
    {
        FigureResources.Instance.DressEnemies(leader);
        var (red, green, blue) = ((uint)own >> 16, (uint)own >> 8 & 255, (uint)own & 255);
        // The color table takes red in the lowest byte and blue in the third, the reverse of the
        // test data. 0x2E78B8 is therefore passed as 0xFFB8782E, and the result is taken apart in
        // the same order.
        var worn = FigureResources.Instance.EnemyColors.Of(0xFF000000 | blue << 16 | green << 8 | red);
        var (r, g, b) = ((int)(worn & 255), (int)(worn >> 8 & 255), (int)(worn >> 16 & 255));
        Assert.True(r >= g && g >= b, $"It becomes {worn:X8}.");
        // This short formula for the hue holds only if red is the largest part and blue the
        // smallest, which the line above ensures. For (200, 140, 20) it gives 60 * 120 / 180 = 40
        // degrees.
        Assert.InRange(60f * (g - b) / (r - b), leastHue, mostHue);
    }

    [Fact]
    public void A_hero_keeps_the_head_of_his_portrait_whatever_his_body_does()
    {
        foreach (var card in HeroHeroTable.Instance.filter(static _ => true).DistinctBy(static card => card.Class))
        {
            var hero = FigureResources.Instance.HeroModel(card.HeroModel, card.PaintID);
            var head = ResourceManager.getResource<Model>(ResourceManager.getHeroHeadPath(card.PaintID))!;
            // The vertices of the head come last in the combined mesh, so the difference in length
            // is the index of the first of them.
            var first = hero.Mesh.Positions.Length - head.Mesh.Positions.Length;
            Assert.Equal(head.Mesh.Colors, hero.Mesh.Colors[first..]);

            // The head must have the same size and the same distance to the neck in every frame. In the model, the color 0x030201 marks the neck.
            var neck = Array.FindIndex(hero.Mesh.Colors, static color => (color & 0xFFFFFF) == 0x030201);
            var chin = Vector3.Distance(hero.Frames[0][neck], hero.Frames[0][first]);
            var width = Vector3.Distance(hero.Frames[0][first], hero.Frames[0][first + 9]);
            Assert.All(hero.Frames, frame =>
            {
                Assert.Equal(chin, Vector3.Distance(frame[neck], frame[first]), 0.02);
                Assert.Equal(width, Vector3.Distance(frame[first], frame[first + 9]), 0.02);
            });
        }

        // Models are cached by body and portrait together. If the portrait were left out of the
        // key, two heroes with the same body would share a head.
        Assert.NotSame(FigureResources.Instance.HeroModel("HeroGlaive", 2), FigureResources.Instance.HeroModel("HeroGlaive", 35));
        Assert.Same(FigureResources.Instance.HeroModel("HeroGlaive", 2), FigureResources.Instance.HeroModel("HeroGlaive", 2));
    }

    [Fact]
    public void If_a_clip_list_names_a_clip_twice_the_last_entry_counts()
    {
        var list = new VertexAnimListData();
        // The list covers four cases: "run" lacks its last frame and is left out, "dead" is
        // trimmed and its extra field ignored, and the second "idle" replaces the first but keeps
        // its position in the list.
        list.LoadAnimListData("idle,0,29\r\nrun,30\n dead , 50, 55, more\nidle,40,49");
        Assert.Equal(["idle", "dead"], list.AnimNames);
        // FrameAt takes the progress from 0 to 1 and not an index, so 1 gives the last frame, 49.
        // Both ends count, which makes 10 frames.
        Assert.Equal((40, 49, 10), (list.Anims["idle"].FrameAt(0), list.Anims["idle"].FrameAt(1), list.Anims["idle"].NumFrame));
    }

    [Fact]
    public void A_clip_that_does_not_loop_ends_on_its_last_picture()
    {
        BattlePreview.Stand("BattlePlain");
        var figure = new Node("Archer").Add(new SpriteCharacter { CharacterName = "Archer" });
        figure.play("dead1", isLoop: false);
        // A request for an unknown clip must not interrupt the one that is playing.
        figure.play("unknown", isLoop: true);
        var standing = figure.updateCharacterFrame(Vector3.UnitX)!.FrameNo;
        Run(1);
        Assert.Equal(("dead1", false), (figure.AnimName, figure.IsPlaying));
        // The clip has run out by now, and the figure must rest on its last frame, 12 after the
        // first, and not jump back.
        Assert.Equal(standing + 12, figure.updateCharacterFrame(Vector3.UnitX)!.FrameNo);
    }

    [Fact]
    public void The_preview_of_figures_plays_their_animation_while_its_camera_circles_them()
    {
        var root = new Node("Figures");
        var camera = new Node("Eye") { Position = new Vector3(0, 5, -10) }.Add<Camera>();
        var figure = new Node("Rider", root).Add(new SpriteCharacter { CharacterName = "Cavalry" });
        root.Add(new Play2dCharacterAnim { RenderCamera = camera, CharacterRoot = root, IsRotate = true, RotateSpeed = 90 });
        Run(1);
        Assert.True(figure.isPlaying("idle1"));
        // At 90 degrees per second the camera has gone a quarter of the circle after one second,
        // from (0, 5, -10) to the side where X is -10.
        Assert.Equal(-10, camera.Node.Position.X, 0.1f);
    }

    [Fact]
    public void A_baked_mesh_shows_another_frame_in_place_of_a_missing_one_and_warns()
    {
        // The file holds the frames 0 to 1 and 10 to 12, and an empty group, which is accepted.
        // Scaling doubles positions but not normals: frame 11 lies at 22. Frame 5 is missing, and
        // the next one, frame 10, is shown at 20.
        var mesh = VertexAnimMeshData.LoadAnimMeshData(Baked([(0, 2), (10, 3), (20, 0)], corner: 0));
        mesh.Scale(2);
        Assert.Equal((new Vector3(22), Vector3.UnitY), (mesh.getPos(11)[0], mesh.getNormal(11)[0]));
        Assert.Equal(new Vector3(20), mesh.getPos(5)[0]);
        Assert.Equal(1, Warnings.RemoveAll(static warning => warning.Contains("miss frame 5")));
    }

    [Fact]
    public void A_damaged_baked_mesh_is_refused()
    {
        // The first file has two groups that both contain frame 1, the second has a triangle with
        // a vertex that does not exist, and the third is cut off within its last numbers.
        byte[][] files = [Baked([(0, 2), (1, 1)], corner: 0), Baked([(0, 1)], corner: 1), Baked([(0, 2)], corner: 0)[..^3]];
        Assert.All(files, static file => Assert.Throws<InvalidDataException>(() => VertexAnimMeshData.LoadAnimMeshData(file)));
    }

    /// <summary>Returns the file of an animated mesh with one vertex and one triangle. In frame n, the vertex is at (n, n, n).</summary>
    /// <param name="corner">Index of the vertex at the triangle's third corner. Only 0 is valid, because there is only one vertex. Tests pass another
    /// value to get a damaged file.</param>
    private static byte[] Baked((ushort First, ushort Count)[] groups, ushort corner)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write([1, 0, 1, 0, .. new byte[8], 2, (byte)groups.Length, 0]);
        foreach (var (first, count) in groups)
        {
            file.Write(first);
            file.Write(count);
            // Each frame holds three numbers for the position and three for the normal, which
            // points straight up in all frames.
            foreach (var value in Enumerable.Range(first, count).SelectMany(static frame => new float[] { frame, frame, frame, 0, 1, 0 }))
                file.Write(value);
        }

        foreach (var number in (ushort[])[3, 0, 0, corner])
            file.Write(number);
        return stream.ToArray();
    }
}

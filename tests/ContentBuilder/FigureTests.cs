using System.Text.Json;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;

namespace Hufu.ContentBuilder.Tests;

/// <summary>
/// Checks that the soldiers' sprite sheets fit the game's figures: they have frames of every clip from all sides, with the feet on the ground.
/// </summary>
public sealed class FigureTests
{
    [Fact]
    public void A_sheet_holds_all_sides_of_every_clip()
    {
        var package = new Package();
        Figures.Add(package, "Spearman", (solid, move, phase) => Soldiers.Build(solid, Troop.Infantry, Palette.OwnCamp, move, phase));

        var sheet = package.Find("Character2d/Spearman/sprite0.rgba");
        var (width, height) = (BitConverter.ToInt32(sheet, 0), BitConverter.ToInt32(sheet, 4));
        var frames = JsonDocument.Parse(package.Find("Character2d/Spearman/sprite0_frames.json")).RootElement.GetProperty("frames");
        var sides = new Dictionary<int, List<int>>();
        foreach (var frame in frames.EnumerateObject())
        {
            var fields = frame.Name.Split('.')[0].Split('_');
            var number = int.Parse(fields[3]);
            if (!sides.TryGetValue(number, out var angles))
                sides[number] = angles = [];
            angles.Add(int.Parse(fields[2]));
            var place = frame.Value.GetProperty("frame");
            Assert.InRange(place.GetProperty("x").GetInt32() + place.GetProperty("w").GetInt32(), 1, width);
            Assert.InRange(place.GetProperty("y").GetInt32() + place.GetProperty("h").GetInt32(), 1, height);
            if (number == 1)
                Assert.InRange(FeetBelowMiddle(frame.Value), -8, 16);
        }
        Assert.All(sides.Values, angles => Assert.Equal([0, 45, 90, 135, 180, 225, 270, 315], angles.Order()));

        var clips = System.Text.Encoding.UTF8.GetString(package.Find("Character2d/Spearman/animlist.txt"));
        foreach (var clip in clips.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(',')))
            Assert.Contains(int.Parse(clip[1]), sides.Keys);
    }

    /// <summary>
    /// Returns how many pixels the feet are below the center of the frame. The game puts this center on the ground, so the feet must be close to it.
    /// </summary>
    private static int FeetBelowMiddle(JsonElement frame) =>
        frame.GetProperty("spriteSourceSize").GetProperty("y").GetInt32() + frame.GetProperty("frame").GetProperty("h").GetInt32()
        - frame.GetProperty("sourceSize").GetProperty("h").GetInt32() / 2;

    [Fact]
    public void The_color_map_changes_cloth_and_leaves_the_rest()
    {
        using var map = Figures.ColorMap();
        var cloth = map.GetPixel(Palette.OwnCamp.Blue / 17 * 16 + Palette.OwnCamp.Red / 17, Palette.OwnCamp.Green / 17);
        Assert.True(cloth.Red > cloth.Blue * 2, $"cloth becomes {cloth}");
        var skin = map.GetPixel(0x9A / 17 * 16 + 0xF0 / 17, 0xC4 / 17);
        Assert.True(skin is { Red: > 0xE0, Green: > 0xB0 }, $"skin becomes {skin}");
    }
}

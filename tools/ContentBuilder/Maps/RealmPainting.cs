/*
 * Draws the world map into one bitmap and packs it in two sizes. AddTo lets MapGround paint the
 * ground, then lays waves, ships, borders and roads flat on it. Mountains and trees are first
 * collected in a shared list and drawn only when it is complete, and the clouds of the margins go
 * on top. Drawing uses units of a 1920 by 1080 picture with y pointing down, while the world's y
 * points up; OnMap and InWorld convert between the two.
 */
using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.World;
using SkiaSharp;

namespace Hufu.ContentBuilder.Maps;

/// <summary>
/// Paints the map of the world in the style of a silk painting. The game's world only fills a square of the picture. If you change the position or
/// the size of this square, also change them in the game's class <c>MapProjection</c>.
/// </summary>
public sealed class RealmPainting(Terrain terrain, WorldLayout layout)
{
    public const int Width = 1920;
    public const int Height = 1080;

    /// <summary>Pixels per screen unit in the picture for the strategic map. Above 1, so that the map stays sharp when players zoom in.</summary>
    public const int Density = 2;

    /// <summary>
    /// Length of the sides of the world's square, in picture units. With its corner at (486, 36),
    /// the square ends at (1526, 1076).
    /// </summary>
    private const float Side = 1040;

    private static readonly SKPoint corner = new(486, 36);

    /// <summary>
    /// Mountains and trees waiting to be drawn, each with the point where it stands. Nothing
    /// empties the list, so use a new instance for each map.
    /// </summary>
    private readonly List<(SKPoint Foot, Action<SKCanvas> Draw)> standing = [];

    /// <summary>
    /// Reverses OnMap. For example, (1006, 556) is the middle of the world, because 520 / 1040 =
    /// 0.5 in both directions. Points outside the square give values below 0 or above the size.
    /// </summary>
    public static Vector2 InWorld(float x, float y, float size) => new Vector2((x - corner.X) / Side, 1 - (y - corner.Y) / Side) * size;

    /// <summary>Adds two pictures of the map: a large one for the strategic map, and one of half the size for the small map.</summary>
    public void AddTo(Package package)
    {
        var ground = new MapGround(terrain);
        using var picture = ground.Paint();
        using var canvas = new SKCanvas(picture);
        // From here on, one unit covers two pixels, so the drawing methods can use Width and
        // Height as their limits.
        canvas.Scale(Density);
        DrawSea(canvas, ground);
        DrawBordersAndRoads(canvas);
        RaiseMountains();
        RaiseFarRanges(ground);
        PlantWoods(ground);
        // Things further down in the picture are nearer, so they are drawn later and cover what
        // stands behind them.
        foreach (var (_, draw) in standing.OrderBy(thing => thing.Foot.Y)) draw(canvas);
        DrawMargins(canvas);
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 90));
        package.Add("WorldMap/Realm.webp", data!.ToArray());
        package.Add("WorldMap/Land", picture.Resize(picture.Info.WithSize(Width, Height), new SKSamplingOptions(SKFilterMode.Linear)));
    }

    private static void DrawSea(SKCanvas canvas, MapGround ground)
    {
        const int Across = 30, Down = 11;
        for (var row = 0; row * Down < Height + Down; row++)
        {
            for (var column = 0; column * Across < Width + Across; column++)
            {
                // Every second row is shifted by half a wave, 15 units, so that the waves don't
                // stand in columns.
                var (x, y) = ((column + row % 2 / 2f) * Across, row * Down);
                var strength = Noise.Step(0.42f, 0.62f, Noise.Cloud(x * 0.006f, y * 0.011f, 2, 41));
                if (strength > 0 && ground.IsWater(x, y, reach: 22)) MapSigns.Wave(canvas, x, y, Across / 2f, strength);
            }
        }
        // These places are fixed and not checked for water. Move them by hand if the coast
        // changes.
        foreach (var (x, y, size) in ((float, float, float)[])[(1570, 420, 30), (1612, 446, 21), (1420, 960, 27), (1640, 720, 24)])
            MapSigns.Junk(canvas, x, y, size);
    }

    private static void DrawMargins(SKCanvas canvas)
    {
        (float X, float Y, float Width)[] clouds =
        [
            (30, 150, 230), (250, 250, 150), (-40, 350, 250), (270, 590, 170), (60, 790, 200), (230, 1010, 240), (-30, 1040, 190),
            (470, 60, 130), (1560, 130, 150), (1780, 690, 170),
        ];
        foreach (var (x, y, width) in clouds)
        {
            Scenery.Mist(canvas, Paints.Box(x + width / 2, y - width * 0.04f, width * 1.4f, width * 0.24f), 0.5f);
            Scenery.Cloud(canvas, x, y, width, Palette.Silk.Lighter(0.35f), Palette.SilkLine);
        }

        var whole = new SKRect(0, 0, Width, Height);
        // The line follows the picture's edge, so half of its 70 units falls outside, and the blur
        // lets the rest fade inwards.
        using var age = Paints.Line(Palette.GoldDark.Fade(0.34f), 70);
        age.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 40);
        canvas.DrawRect(whole, age);
    }

    private SKPoint OnMap(Vector2 place) => corner + new SKPoint(place.X / terrain.Size * Side, (1 - place.Y / terrain.Size) * Side);

    private SKPath Line(IEnumerable<Vector2> places) => Shapes.Build(path => path.AddPoly([.. places.Select(OnMap)], false));

    private void DrawBordersAndRoads(SKCanvas canvas)
    {
        var points = layout.BorderPoints.ToDictionary(point => point.Id, point => new Vector2(point.X, point.Z));
        using var dotted = Paints.Line(Palette.InkSoft.Fade(0.5f), 0.9f);
        dotted.PathEffect = SKPathEffect.CreateDash([0.3f, 2.6f], 0);
        // A border is drawn only if the numbers on both of its sides are above 0.
        foreach (var border in layout.Borders.Where(border => border.Left > 0 && border.Right > 0))
        {
            using var path = Line([points[border.Start], .. Curve.Points(border.Nodes), points[border.End]]);
            canvas.DrawPath(path, dotted);
        }

        using var bed = Paints.Line(Palette.Silk.Fade(0.75f), 2.6f);
        using var track = Paints.Line(Palette.GoldDark.Fade(0.9f), 1.1f);
        track.PathEffect = SKPathEffect.CreateDash([4, 3], 0);
        foreach (var road in terrain.Roads)
        {
            using var path = Line(road);
            // The pale bed must come first. It shows 0.75 units on each side of the dashes, (2.6 -
            // 1.1) / 2.
            canvas.DrawPath(path, bed);
            canvas.DrawPath(path, track);
        }
    }

    /// <summary>Draws the high mountains. Where several are close together, draws only the highest of them.</summary>
    private void RaiseMountains()
    {
        var chosen = new List<Peak>();
        foreach (var peak in terrain.Peaks.All.Where(peak => peak.Height > 62).OrderByDescending(peak => peak.Height))
        {
            // Compares only with chosen peaks, not with skipped ones. If peaks of height 100, 90
            // and 80 stand in a row 80 apart, the second is skipped, but the third is drawn, as it
            // is 160 away from the first.
            if (chosen.Exists(other => Vector2.Distance(other.Place, peak.Place) < 105)) continue;
            chosen.Add(peak);
            Raise(OnMap(peak.Place) + new SKPoint(0, 6), 12 + peak.Height * 0.14f, haze: 0.12f);
        }
    }

    /// <summary>Draws the mountain ranges west of the world, which get higher and paler with distance.</summary>
    private void RaiseFarRanges(MapGround ground)
    {
        for (var row = 0; row < 44; row++)
        {
            for (var column = 0; column < 15; column++)
            {
                var foot = new SKPoint((column + Noise.At(column, row, 51)) * 34, (row + Noise.At(column, row, 52)) * 26);
                // Subtracting a part of x tilts the ranges down to the right, and the smaller
                // factor for x stretches them lengthwise.
                var range = Noise.Cloud(foot.X * 0.004f + 3, (foot.Y - foot.X * 0.3f) * 0.011f, 2, 53);
                // The height follows the noise, and the haze follows x. A range of 0.6 at x = 255
                // gives a height of 39 plus the random part, and a haze of 0.36.
                if (range > 0.5f && !ground.IsWater(foot.X, foot.Y, reach: 0))
                    Raise(foot, 20 + (range - 0.5f) * 190 + Noise.At(column, row, 54) * 20, haze: 0.16f + 0.4f * (1 - foot.X / 510));
            }
        }
    }

    private void Raise(SKPoint foot, float height, float haze) => standing.Add((foot, canvas => MapSigns.Mountain(canvas, foot, height, haze)));

    private void PlantWoods(MapGround ground)
    {
        const int Step = 8;
        for (var row = 0; row < Height / Step; row++)
        {
            // Starts at column 60 (486 / 8, rounded down), near the world's western edge, so no
            // trees are planted among the farther ranges.
            for (var column = (int)corner.X / Step; column < Width / Step; column++)
            {
                var foot = new SKPoint((column + Noise.At(column, row, 61)) * Step, (row + Noise.At(column, row, 62)) * Step);
                var place = InWorld(foot.X, foot.Y, terrain.Size);
                var wood = Noise.Cloud(foot.X * 0.022f, foot.Y * 0.03f, 2, 63);
                var chance = Noise.At(column, row, 64);
                // With wood 0.6 and chance 0.5, the sum is 0.67 before lushness. A lushness of 0.9
                // raises it to 0.85, enough for a tree, but 0.8 gives only 0.83.
                if (wood + chance * 0.14f + MapGround.Lushness(foot.X, foot.Y) * 0.2f < 0.84f || !ground.IsDry(foot.X, foot.Y, reach: 5)) continue;
                if (!terrain.IsNearCity(place, 130) && terrain.DistanceToRoad(place, 30) >= 30)
                    standing.Add((foot, canvas => MapSigns.Tree(canvas, foot, Noise.At((int)foot.X, (int)foot.Y, 65))));
            }
        }
    }
}

/*
 * Turns one sheet row into the bytes of a 1600 by 900 WebP painting. Draw parses the row, takes
 * the place's picture from a shared lazy cache, and paints in a fixed order: sky and land inside a
 * layer that the mood's filter tints, then flames or rain, then the people. Whatever is drawn
 * after that layer closes keeps its own colors, so fires stay bright and people look the same in
 * every mood. The cached pictures are static and only read here, so one render serves every row
 * that names the place.
 */
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using Hufu.ContentBuilder.Sheets;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>Draws full-screen paintings. Each shows a place at a certain time of day, and up to three people in front of it.</summary>
public static class Scene
{
    private const int Width = 1600;
    private const int Height = 900;

    private static readonly SKRect full = SKRect.Create(Width, Height);

    /// <summary>
    /// Maps the first word of a row, matched with exact case, to the method that builds the place.
    /// It must stay above the picture cache, because static fields are initialized from top to
    /// bottom and the cache is made from these entries. A new place needs only an entry here.
    /// </summary>
    private static readonly Dictionary<string, Func<Place>> kinds = new()
    {
        ["lake"] = Lake.Build, ["field"] = Field.Build, ["map"] = Map.Build, ["camp"] = Camp.Build,
        ["street"] = Town.Street, ["gate"] = Town.Gate, ["wall"] = Town.WallTop, ["market"] = Town.Market,
        ["farm"] = Town.Farmland, ["flood"] = Town.Flood, ["drill"] = Town.Drill, ["arena"] = Town.Arena, ["palace"] = Town.Palace,
        ["dock"] = Town.Dock, ["mine"] = Town.Mine, ["hut"] = Town.Hut, ["road"] = Town.Road, ["siege"] = Town.Siege,
        ["revolt"] = Town.Revolt, ["windfall"] = Town.Windfall,
        ["hall"] = Rooms.Hall, ["throne"] = Rooms.Throne, ["study"] = Rooms.Study, ["chamber"] = Rooms.Chamber,
        ["tavern"] = Rooms.Tavern, ["banquet"] = Rooms.Banquet, ["prison"] = Rooms.Prison,
        ["smithy"] = Workshops.Smithy, ["armoury"] = Workshops.Armoury,
    };

    /// <summary>
    /// The rendered picture of each place. Each picture is rendered only once, because moods such as night or storm only change its colors.
    /// </summary>
    private static readonly Dictionary<string, Lazy<(SKBitmap Picture, bool HasSky)>> pictures =
        kinds.ToDictionary(p => p.Key, p => new Lazy<(SKBitmap, bool)>(() =>
        {
            // Runs on the first use of Value. Lazy lets one thread run it while others wait, so
            // parallel calls to Draw still share a single render.
            var place = p.Value();
            return (place.Draw(Width, Height), place.HasSky);
        }));

    public enum Mood { Day, Dusk, Night, Fire, Storm }

    /// <summary>Draws the scene described in a row: "PLACE [day|dusk|night|fire|storm] [people ...]".</summary>
    public static byte[] Draw(Row row, IReadOnlyDictionary<string, HeroLook> people)
    {
        var words = new Words(row.Value, row.File, row.Line);
        var name = words.Next();
        // Only the cache entry is looked up here. Its Value is read after the whole row has been
        // parsed, so a wrong place or person is reported without waiting for a render.
        if (!pictures.TryGetValue(name, out var place))
            throw words.Fault($"there is no place '{name}'");
        var mood = words.One(Mood.Day);
        var company = new List<HeroLook>();
        while (words.More)
        {
            var who = words.Next();
            company.Add(people.TryGetValue(who, out var look) ? look : throw words.Fault($"nobody is called '{who}'"));
        }

        using var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        using (var grade = new SKPaint { ColorFilter = Grade(mood) })
        {
            // Everything up to Restore goes into a separate layer, and the filter is applied once
            // when that layer is merged. In daylight the filter is null and the layer is merged
            // unchanged.
            canvas.SaveLayer(grade);
            var (land, hasSky) = place.Value;
            // The sky must come first, since the land picture is laid over it and lets it show
            // only where the land leaves pixels uncovered.
            Sky(canvas, mood, hasSky);
            canvas.DrawBitmap(land, 0, 0, SKSamplingOptions.Default);
            canvas.Restore();
        }
        if (mood == Mood.Fire)
            Flames(canvas);
        if (mood == Mood.Storm)
            Rain(canvas);
        // People come last, so flames and rain are behind them.
        Stand(canvas, company);
        using var pixels = picture.PeekPixels();
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 88));
        return data!.ToArray();
    }

    private static void Sky(SKCanvas canvas, Mood mood, bool open)
    {
        // The backdrop is painted even for places without open sky, because it fills the whole
        // canvas behind the land picture. Only the sun and clouds depend on the flag.
        Scenery.Sky(canvas, full, new SKColor(0xF3, 0xD9, 0xA8), new SKColor(0xFB, 0xEE, 0xD2));
        if (!open)
            return;
        if (mood == Mood.Storm)
        {
            Thunderheads(canvas);
            return;
        }

        // At night the same disc serves as the moon: silk colored, and 64 instead of 104 in size.
        // The layer's filter darkens it along with the land.
        var sun = mood == Mood.Night ? Palette.Silk : new SKColor(0xD9, 0x4E, 0x34);
        Scenery.Sun(canvas, 870, 190, mood == Mood.Night ? 64 : 104, sun);
        Scenery.Cloud(canvas, 640, 176, 250, new SKColor(0xFB, 0xEE, 0xD6), Palette.Gold);
        Scenery.Cloud(canvas, 900, 262, 200, new SKColor(0xFB, 0xEE, 0xD6), Palette.Gold);
    }

    /// <summary>Returns a color filter for a mood, for example a dark blue one for the night. Null for daylight.</summary>
    private static SKColorFilter? Grade(Mood mood)
    {
        // The first three numbers scale red, green and blue, and the last is a small amount added
        // afterwards. Night keeps 0.38 of red but 0.74 of blue, which turns the picture blue.
        var (red, green, blue, lift) = mood switch
        {
            Mood.Dusk => (1.02f, 0.80f, 0.66f, 0.02f),
            Mood.Night => (0.38f, 0.50f, 0.74f, 0.02f),
            Mood.Storm => (0.46f, 0.56f, 0.66f, 0.02f),
            Mood.Fire => (0.78f, 0.40f, 0.32f, 0.01f),
            _ => (1, 1, 1, 0),
        };
        // The matrix has four rows of five numbers, for red, green, blue and alpha, with the added
        // amount last in each row. Blue gets twice the lift, and alpha passes through unchanged.
        return mood == Mood.Day ? null : SKColorFilter.CreateColorMatrix(
        [
            red, 0, 0, 0, lift, 0, green, 0, 0, lift, 0, 0, blue, 0, lift * 2, 0, 0, 0, 1, 0,
        ]);
    }

    /// <summary>Draws two rows of dark clouds that hide the sun.</summary>
    private static void Thunderheads(SKCanvas canvas)
    {
        for (var i = 0; i < 12; i++)
        {
            // Six clouds stand in each row, 300 apart, and the second row is shifted by half a
            // step to cover the gaps. For i = 7, x is 300 + 150 - 60 = 390.
            var x = i % 6 * 300 + i / 6 * 150 - 60;
            var y = 60 + i / 6 * 110 + Noise.At(i, 8) * 40;
            Scenery.Cloud(canvas, x, y, 420, new SKColor(0x8C, 0x96, 0xA2), new SKColor(0x5C, 0x68, 0x78));
        }
    }

    /// <summary>Draws rain as thin, slanting lines.</summary>
    private static void Rain(SKCanvas canvas)
    {
        for (var i = 0; i < 420; i++)
        {
            var x = Noise.At(i, 9) * (Width + 200);
            var y = Noise.At(i, 10) * Height;
            var length = 40 + Noise.At(i, 11) * 70;
            using var stroke = Paints.Line(new SKColor(0xDC, 0xE8, 0xF2).Fade(0.16f + Noise.At(i, 12) * 0.3f), 2);
            canvas.DrawLine(x, y, x - length * 0.28f, y + length, stroke);
        }
    }

    /// <summary>Draws fires with a glow and flying sparks.</summary>
    private static void Flames(SKCanvas canvas)
    {
        for (var i = 0; i < 7; i++)
        {
            var (x, y) = (110 + i * 230 + Noise.At(i, 1) * 90, 470 + Noise.At(i, 2) * 240);
            var size = 80 + Noise.At(i, 3) * 110;
            // The gradient fades to zero alpha at exactly the radius of the circle drawn below, so
            // the glow has no visible rim. Plus blending adds its light to the picture.
            using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), size * 1.6f,
                [new SKColor(0xFF, 0x9A, 0x3A, 0x80), new SKColor(0xFF, 0x6A, 0x2A, 0)], SKShaderTileMode.Clamp);
            using var glow = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Plus };
            canvas.DrawCircle(x, y, size * 1.6f, glow);
            Icons.Flat(canvas, "flame", Paints.Box(x, y, size, size * 1.2f), new SKColor(0xF0, 0x5A, 0x28));
            Icons.Flat(canvas, "flame", Paints.Box(x, y + size * 0.2f, size * 0.6f, size * 0.74f), new SKColor(0xFF, 0xC8, 0x5A));
        }
        for (var i = 0; i < 90; i++)
        {
            using var spark = Paints.Fill(new SKColor(0xFF, 0xD0, 0x7A).Fade(0.4f + Noise.At(i, 6) * 0.6f));
            canvas.DrawCircle(Noise.At(i, 4) * Width, Noise.At(i, 5) * Height, 1.5f + Noise.At(i, 7) * 2.4f, spark);
        }
    }

    /// <summary>Draws up to three people. The first one stands in the middle and is the largest.</summary>
    private static void Stand(SKCanvas canvas, List<HeroLook> company)
    {
        (float X, float Y, float Size)[] places = company.Count == 1
            ? [(1180, 430, 1.2f)] : [(1180, 470, 1.3f), (925, 470, 1.02f), (1435, 492, 1.02f)];
        // Counts down so that the first person is painted last and overlaps the two beside them.
        // An empty list starts at -1 and draws nobody, and names after the third are checked by
        // Draw but not painted.
        for (var i = Math.Min(company.Count, places.Length) - 1; i >= 0; i--)
        {
            canvas.Save();
            canvas.Translate(places[i].X, places[i].Y);
            canvas.Scale(places[i].Size);
            Portrait.Draw(canvas, company[i]);
            canvas.Restore();
        }
    }
}

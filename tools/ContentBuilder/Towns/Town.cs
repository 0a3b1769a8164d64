using System.Globalization;
using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>A town, built from a file in content/towns. The comments at the start of City1.tsv explain the format.</summary>
public sealed class Town
{
    public const float WheelRadius = 4.6f;

    private readonly Plots plots = new();
    private readonly StringBuilder life = new();
    private readonly Fittings kit;
    private readonly Valley valley;
    private readonly int grade;
    private SKRect walls;

    /// <summary>Builds a town.</summary>
    /// <param name="plan">Path of the town's file.</param>
    /// <param name="isClose">Whether the town is for close-up pictures. It then has small details, which would make the game too slow.</param>
    public Town(string plan, bool isClose)
    {
        var rows = Row.Read(plan).ToList();
        var look = new Words(rows[0].Value, plan, rows[0].Line);
        SKColor[] Colors(int count) => [.. Enumerable.Range(0, count).Select(_ => look.Color("white"))];
        grade = (int)look.Number(1);
        kit = new Fittings(Solid, new TownLook(look.Color("white"), look.Color("white"), look.Color("white"), Colors(4), Colors(4)), new Random(grade))
            { IsClose = isClose };
        valley = new Valley(kit, plots);
        foreach (var row in rows.Skip(1))
        {
            var words = new Words(row.Value, plan, row.Line);
            Build(row.Name, words);
            words.End();
        }

        valley.Build();
        valley.Plant(walls);
    }

    public Solid Solid { get; } = new();

    /// <summary>Centre and scale of each building that players can enter.</summary>
    public Dictionary<string, (Vector3 Middle, float Scale)> Sites { get; } = [];

    /// <summary>
    /// The content of life.txt, which lists what the game adds to the town: buttons, water wheels, and moving people, carts and boats. Each line
    /// contains an object and its positions.
    /// </summary>
    public string Life => life.ToString();

    private static Vector2 Point(Words words) => new(words.Number(0), words.Number(0));

    private static SKRect Area(Words words) => new(words.Number(0), words.Number(0), words.Number(0), words.Number(0));

    private static Vector2[] Line(Words words)
    {
        var points = new List<Vector2>();
        while (words.More)
            points.Add(Point(words));
        return [.. points];
    }

    private void Build(string what, Words words)
    {
        switch (what)
        {
            case "walls": Walls(Area(words), words.Number(0), words.Number(6)); break;
            case "hall": Site("CITYHALL", words, Residences.HallSize, new Residences(kit, grade).Hall); break;
            case "mansion": Site("MANSION", words, Residences.MansionSize, new Residences(kit, grade).Mansion); break;
            case "market": Site("MARKET", words, Trades.MarketSize, new Trades(kit).Market); break;
            case "street": Site("STREET", words, Trades.StreetSize, new Trades(kit).Street); break;
            case "barracks": Site("BARRACK", words, Garrison.Size, new Garrison(kit).Build); break;
            case "farm": Site("FARMLAND", words, Farmstead.Size, new Farmstead(kit).Build); break;
            case "pagoda": Pagoda(Point(words), (int)words.Number(5)); break;
            case "avenue": Avenue(Area(words)); break;
            case "bridge": Bridge(Point(words), words.Number(16), words.Number(8), words.Number(0)); break;
            case "wheel": Wheel(Point(words)); break;
            case "houses": new Dwellings(kit).Fill(Area(words), plots, words.Number(0)); break;
            case "fields": new Farmstead(kit).Fill(Area(words), plots); break;
            case "hill": valley.AddHill(Point(words), words.Number(40), words.Number(30)); break;
            case "river": Strip(words, valley.River); break;
            case "road": Strip(words, valley.Road); break;
            case "walk" or "cart" or "boat": Note($"{what} {words.Number(1)}", Line(words).Select(point => new Vector3(point.X, 0.2f, point.Y))); break;
            default: throw words.Fault($"a town has no '{what}'");
        }

        static void Strip(Words words, Action<Vector2[], float> lay)
        {
            var width = words.Number(6);
            lay(Line(words), width);
        }
    }

    /// <summary>
    /// Adds an object and its positions to <see cref="Life"/>. Swaps x and z, because the town's file and the game use different axes.
    /// </summary>
    private void Note(string what, params IEnumerable<Vector3> places)
    {
        life.Append(what);
        foreach (var place in places)
            life.Append(CultureInfo.InvariantCulture, $" {place.Z:0.##} {place.Y:0.##} {place.X:0.##}");
        life.Append('\n');
    }

    private void Site(string building, Words words, Vector2 size, Action build)
    {
        var at = Point(words);
        var scale = words.Number(1);
        var middle = new Vector3(at.X, 0, at.Y);
        Sites[building] = (middle, scale);
        plots.Take(Plots.Around(at.X, at.Y, size.X * scale, size.Y * scale));
        Note($"button {building}", middle + new Vector3(words.Number(0), words.Number(0), words.Number(0)));
        using var _ = Solid.At(at.X, 0, at.Y, 0, scale);
        build();
    }

    private void Walls(SKRect area, float gateX, float height)
    {
        walls = area;
        kit.Pave(area.MidX, area.MidY, area.Width, area.Height, Palette.Mix(Houses.Earth, kit.Look.Meadow, 0.35f).Lighter(0.12f), 0, 6);
        new Ramparts(kit, height, grade).Build(area, gateX);
        plots.Take([new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom), new(area.Left, area.Bottom), new(area.Left, area.Top)],
            Ramparts.Thickness + 2);
        plots.Take(Plots.Around(gateX, area.Bottom, 26, 14));
        Note("button GATE", new Vector3(gateX + 11, 2, area.Bottom + 8));
    }

    /// <summary>Builds a paved street with kerbs. A wide street also has lanterns.</summary>
    private void Avenue(SKRect area)
    {
        const float wide = 8;
        plots.Take(area);
        kit.Patch(area.MidX, area.MidY, area.Width + 0.8f, area.Height + 0.8f, kit.Look.Paving.Darker(0.2f), 0.14f);
        kit.Pave(area.MidX, area.MidY, area.Width, area.Height, kit.Look.Paving, area.Width > area.Height ? 0.18f : 0.22f, 3);
        for (var z = area.Top + 3; area.Width >= wide && area.Height > area.Width && z < area.Bottom; z += 9)
        {
            kit.LampPost(area.Left, z);
            kit.LampPost(area.Right, z);
        }
    }

    private void Bridge(Vector2 at, float length, float width, float turn)
    {
        var stone = Houses.Stone.Lighter(0.45f);
        using var _ = Solid.At(at.X, 0, at.Y, turn);
        Solid.Ink();
        Solid.Box(0, 0, 0, width, 0.34f, length, kit.Look.Paving);
        foreach (var side in (float[])[-width / 2, width / 2])
        {
            Solid.Ink();
            Solid.Box(side, 0, 0, 0.6f, 1.2f, length, stone);
            for (var z = -length / 2; z <= length / 2 + 0.1f; z += length / 5)
                Solid.Box(side, 0, z, 0.95f, 2, 0.95f, stone, 0.8f);
        }
    }

    private void Pagoda(Vector2 at, int storeys)
    {
        plots.Take(Plots.Around(at.X, at.Y, 13, 13));
        using var _ = Solid.At(at.X, MathF.Max(0, valley.HeightAt(at.X, at.Y) - 2.5f), at.Y);
        new Residences(kit, grade).Pagoda(storeys);
    }

    private void Wheel(Vector2 at)
    {
        var hub = new Vector3(at.X, WheelRadius - 0.8f, at.Y);
        plots.Take(Plots.Around(at.X, at.Y, WheelRadius * 2, 10));
        Note("wheel -", hub);
        Solid.Ink();
        Solid.Bar(hub - Vector3.UnitZ * 2, hub + Vector3.UnitZ * 2, 0.35f, 0.35f, Houses.DarkWood, 5);
        foreach (var z in (float[])[-1.7f, 1.7f])
            kit.Post(at.X, 0, at.Y + z, hub.Y, 0.6f, 0.35f, Houses.DarkWood);
        using var _ = Solid.At(hub.X, hub.Y, hub.Z);
        if (kit.IsClose)
            new Farmstead(kit).Wheel(WheelRadius);
    }
}

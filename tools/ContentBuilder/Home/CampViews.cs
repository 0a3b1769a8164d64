using System.Numerics;
using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Home;

/// <summary>
/// Paints the two views of the camp page, the yard and the valley, and a close-up of each building that can be upgraded. Each building must be
/// painted at the position of its button in content/pages/PageCamp.ui.
/// </summary>
public static class CampViews
{
    private const float DrillX = 450;
    private const float DrillY = -205;

    private const string Headquarters = "BaseCamp";

    // The headquarters has one storey at level 1, two at level 2, and three at all higher levels.
    private const int MaxStoreys = 3;
    private static readonly (int Level, int Storeys)[] smaller = [(1, 1), (2, 2)];

    /// <summary>
    /// The part of the yard's painting that shows the headquarters and its shadow. At low levels, the page covers this part with a picture of a
    /// smaller headquarters.
    /// </summary>
    private static readonly SKRectI site = SKRectI.Create(870, 80, 520, 400);

    private static readonly SKColor paving = new(0xB4, 0xAC, 0x9A);
    private static readonly SKColor sand = new(0xBC, 0xA0, 0x78);
    private static readonly SKColor shingle = new(0x8A, 0x6A, 0x42);

    /// <summary>Adds the paintings of the yard and its buildings, in the color of one country.</summary>
    /// <param name="own">The country's color, for roofs, tents and banners.</param>
    /// <param name="ending">End of the picture names: "_" and the country's id. Empty for the default pictures.</param>
    public static void AddYard(Package package, SKColor own, string ending)
    {
        var yard = Yard(own, MaxStoreys);
        Add(package, yard, "Yard", ending);
        Work.Each(smaller, look =>
        {
            var young = Yard(own, look.Storeys);
            var near = young.Portraits.Find(static portrait => portrait.Name == Headquarters)!;
            package.Add($"CampView/Headquarters{look.Level}{ending}.webp", young.Paint(site));
            package.Add($"CampView/{Headquarters}{look.Level}{ending}.webp", near.Paint());
        });

        // The close-up of the drill ground shows recruits. The painting of the whole yard must not contain them, because the camp page shows animated
        // recruits there. So add the recruits only now, after the whole yard has been painted.
        yard.Put(DrillX, DrillY, 0, 1, solid => Recruits(solid, own));
        package.Add($"CampView/Drill{ending}.webp", new Portrait(yard, "Drill", DrillX, DrillY, 1.3f).Paint());
    }

    /// <summary>
    /// Adds the paintings of the valley. All countries use the same paintings, because the page itself adds tents and banners in the country's color.
    /// </summary>
    public static void AddValley(Package package) => Add(package, Valley(), "Valley", "");

    private static void Add(Package package, Stage stage, string name, string ending)
    {
        package.Add($"CampView/{name}{ending}.webp", stage.Paint());
        Work.Each(stage.Portraits, portrait => package.Add($"CampView/{portrait.Name}{ending}.webp", portrait.Paint()));
    }

    /// <summary>Builds the yard: the camp behind its palisade, and the farm, wood, quarry and mine across the river.</summary>
    private static Stage Yard(SKColor own, int storeys)
    {
        var land = new Land(33, 260, 270, 2.2f)
        {
            Mountains = (x, z) => Noise.Step(66, 108, new Vector2(x * 0.72f, (z - 6) * 1.36f).Length() + Ragged(x, z)) * Noise.Step(40, 0, z),
            PeakHeight = 38,
            River = z => -36 + z * 0.15f + MathF.Sin(z * 0.11f) * 2.2f,
            RiverWidth = 4.4f,
        };
        var stage = new Stage(new Camera(new Vector3(0, 80, 98), new Vector3(0, 0, -8), 37), land);
        House[] houses =
        [
            new((solid, color) => CampHouses.Base(solid, color, storeys), 120, 160, 0, 1.6f, Headquarters, 1.45f),
            new(CampHouses.Market, -190, -20, 14, 1.35f, "MarketCamp"),
            new(CampHouses.Barracks, 560, 20, -16, 1.4f, "BarrackCamp"), new(CampHouses.Armoury, 440, 250, -10, 1.4f, "ArmoryCamp"),
            new(CampHouses.Altar, 100, -190, 0, 1.05f), new(CampHouses.Trade, -180, 240, 10, 1.3f),
            new(CampHouses.Farm, -710, -150, 10, 1.1f), new(CampHouses.Wood, -630, 80, 14, 0.95f), new(CampHouses.Stone, -840, 100, 24, 0.95f),
            new(CampHouses.Iron, -660, 260, 16, 1),
        ];
        stage.Clear(170, -40, 33);
        stage.Clear(460, -200, 14);
        stage.Clear(-300, 130, 6);
        stage.Clear(-720, -20, 8);
        stage.Road((110, -540), (100, -190), (120, 100));
        stage.Road((-700, -20), (-450, -150), (-200, -170), (100, -190), (420, -190), (560, -60));
        stage.Road((-700, -20), (-740, 120), (-670, 220));
        stage.Road((-180, 180), (-40, 60), (120, 20), (330, 80), (430, 200));
        stage.Solid.OwnTile = Houses.TileOf(own);
        Settle(stage, own, houses);

        stage.Put(100, -190, 0, 1, Square);
        stage.Put(DrillX, DrillY, 0, 1, solid => DrillGround(solid, own));
        for (var i = 0; i < 4; i++)
            stage.Put(108 + i * 3, -50 + i * 26, 0, 1, solid => Slab(solid, 6.4f, 2.7f, paving.Lighter(i % 2 * 0.14f)));
        stage.Put(-474, -160, -6, 0.85f, solid => Houses.Bridge(solid, 17, 5));
        stage.Palisade((-372, -110), (-384, 40), (-366, 190), (-330, 320), (-60, 345));
        stage.Palisade((290, 345), (600, 325), (760, 150), (830, -60), (800, -240));
        stage.Palisade((-372, -215), (-330, -340), (-10, -445));
        stage.Palisade((220, -445), (560, -410));
        foreach (var (x, y) in ((float, float)[])[(-10, -450), (220, -450), (765, 140)])
            stage.Put(x, y, 0, 0.58f, solid => Props.Tower(solid, own));
        foreach (var (x, y) in ((float, float)[])[(-50, 130), (290, 150), (310, 60), (-270, -270), (-170, -315), (740, -110), (620, 200)])
            stage.Put(x, y, -x / 14, 1.1f, solid => CampHouses.Tent(solid, own));
        stage.Put(-300, 130, 0, 1, Props.Well);
        stage.Put(-100, -120, 0, 1, Supplies);
        stage.Put(370, 10, 70, 1, Supplies);
        stage.Trees(1.4f, (-20, 290), (10, 320), (260, 300), (-310, -130), (-90, -370), (300, -370), (690, 110), (-560, -290), (-900, -60), (-880, -280), (-700, -400), (-620, -330));
        return stage;
    }

    /// <summary>Builds the valley with the farm, wood, quarry and mine, which are closer here than in the view of the yard.</summary>
    private static Stage Valley()
    {
        var land = new Land(12, 220, 220, 1.9f)
        {
            Mountains = (x, z) => Noise.Step(48, 84, new Vector2(x * 0.7f, (z - 6) * 1.25f).Length() + Ragged(x, z)) * Noise.Step(34, 0, z),
            PeakHeight = 32,
            River = z => 1 + MathF.Sin(z * 0.085f + 0.4f) * 4,
            RiverWidth = 3.8f,
        };
        var stage = new Stage(new Camera(new Vector3(0, 62, 78), new Vector3(0, 0, -6), 37), land);
        foreach (var (x, y) in ((float, float)[])[(-770, -40), (-170, -280), (-110, -130), (280, -190), (380, -290), (560, 200), (260, 30)])
            stage.Clear(x, y, 5);
        stage.Road((-960, -330), (-440, -330), (-140, -150), (300, -170), (540, -210), (960, -330));
        stage.Road((-140, -150), (-180, 20), (-330, 130));
        stage.Road((300, -170), (260, 0), (300, 140));
        stage.Solid.OwnTile = shingle;
        Settle(stage, Palette.Ochre,
        [
            new(CampHouses.Farm, -450, -150, 8, 1.5f, "FarmlandCamp"), new(CampHouses.Wood, -360, 200, 10, 1.45f, "WoodCamp"),
            new(CampHouses.Stone, 290, 200, -10, 1.45f, "StoneCamp"), new(CampHouses.Iron, 590, -80, -20, 1.4f, "IronCamp"),
        ]);
        stage.Put(70, -158, 0, 0.8f, solid => Houses.Bridge(solid, 17, 5));
        stage.Put(-740, -170, 0, 1, Supplies);
        stage.Put(-180, -300, 0, 0.9f, Props.Well);
        stage.Put(360, -290, 70, 1.3f, solid => Props.Cart(solid, Palette.Ochre, Move.Idle, 0));
        stage.Trees(1.3f, (-110, 90), (-640, 120), (-600, 200), (-860, -220), (230, -380), (820, 40), (-90, -400), (700, -360), (150, 60),
            (-840, -420), (-760, -470), (-560, -490));
        return stage;
    }

    private static float Ragged(float x, float z) => (Noise.Cloud(x * 0.05f, z * 0.05f, 2, 5) - 0.5f) * 22;

    private static void Settle(Stage stage, SKColor own, House[] houses)
    {
        foreach (var house in houses)
            stage.Clear(house.X, house.Y, house.Size * 8.5f);
        stage.Grow();
        foreach (var house in houses)
        {
            stage.Put(house.X, house.Y, house.Turn, house.Size, solid => house.Build(solid, own));
            if (house.Portrait != null)
                stage.Portraits.Add(new Portrait(stage, house.Portrait, house.X, house.Y, house.Size * house.Distance));
        }
    }

    private static void Slab(Solid solid, float width, float depth, SKColor color)
    {
        solid.NoInk();
        solid.Box(0, -0.3f, 0, width, 0.44f, depth, color);
    }

    /// <summary>Builds a round, paved plaza with lanterns around it.</summary>
    private static void Square(Solid solid)
    {
        solid.NoInk();
        solid.Bar(new(0, -0.4f, 0), new(0, 0.16f, 0), 10.6f, 10.6f, paving, 28);
        solid.Bar(new(0, -0.4f, 0), new(0, 0.22f, 0), 8.8f, 8.8f, paving.Lighter(0.18f), 28);
        for (var i = 0; i < 8; i++)
        {
            using var _ = solid.At(MathF.Cos((i + 0.5f) * MathF.Tau / 8) * 11.4f, 0, MathF.Sin((i + 0.5f) * MathF.Tau / 8) * 11.4f);
            solid.Ink();
            solid.Bar(default, new(0, 3, 0), 0.15f, 0.15f, Houses.DarkWood, 5);
            solid.Ball(new(0, 3.4f, 0), new(0.68f), Palette.CinnabarLight, 5, 8);
        }
    }

    /// <summary>Builds a drill ground of trampled earth with banners at its corners.</summary>
    private static void DrillGround(Solid solid, SKColor own)
    {
        Slab(solid, 19.6f, 16.6f, Houses.Stone);
        for (var i = 0; i < 30; i++)
            solid.Box((i % 6 - 2.5f) * 3.1f, 0, (i / 6 - 2) * 3.1f, 3.1f, 0.2f, 3.1f, sand.Darker(Noise.At(i, 3) * 0.1f));
        foreach (var (x, z) in ((float, float)[])[(-9.4f, -8), (9.4f, -8), (9.4f, 8)])
            Houses.Banner(solid, x, z, 6.4f, own);
    }

    private static void Recruits(Solid solid, SKColor own)
    {
        for (var i = 0; i < 20; i++)
        {
            using var _ = solid.At((i % 5 - 2) * 3.6f, 0.2f, (i / 5 - 1.5f) * 3.7f, -12, 1.5f);
            Soldiers.Build(solid, i / 5 % 2 == 0 ? Troop.Infantry : Troop.Shield, own, Move.Attack, 0.3f);
        }
    }

    /// <summary>Builds barrels and hay.</summary>
    private static void Supplies(Solid solid)
    {
        foreach (var (x, z) in ((float, float)[])[(-1.4f, 0), (0, 0.5f), (-0.6f, -1)])
        {
            solid.Ink();
            solid.Bar(new(x, 0, z), new(x, 1.4f, z), 0.7f, 0.6f, Houses.Wood.Lighter(0.2f), 8);
        }

        solid.Ink();
        solid.Ball(new(1.8f, 0.7f, -0.6f), new(1.2f, 1.1f, 1.2f), new SKColor(0xE2, 0xBE, 0x62), 4, 7);
    }

    /// <param name="X">Horizontal position in the painting, in screen units from its centre.</param>
    /// <param name="Portrait">Name of the close-up picture. Null if the building has none.</param>
    /// <param name="Distance">Factor for the distance of the close-up's camera.</param>
    private readonly record struct House(
        Action<Solid, SKColor> Build, float X, float Y, float Turn, float Size, string? Portrait = null, float Distance = 1);
}

using SkiaSharp;

namespace Hufu.ContentBuilder.Battles;

/// <summary>The colors and plants that distinguish one battlefield from another.</summary>
/// <param name="Bareness">Share of the ground where no grass grows.</param>
/// <param name="Woods">Share of the land around the field that is covered with trees.</param>
/// <param name="Pines">Share of pines among the trees. The crowns of other trees have the colors in <paramref name="Leaves"/>.</param>
public sealed record Climate(int Seed, SKColor Grass, SKColor LushGrass, SKColor Earth, float Bareness, float Woods, float Pines, SKColor[] Leaves, SKColor[] Flowers)
{
    private static readonly SKColor green = new(0x4A, 0x94, 0x68);
    private static readonly SKColor maple = new(0xB4, 0x50, 0x34);
    private static readonly SKColor amber = new(0xC4, 0x90, 0x40);
    private static readonly SKColor blossom = new(0xD8, 0x9C, 0xA0);
    private static readonly SKColor willow = new(0x84, 0xB0, 0x58);
    private static readonly SKColor white = new(0xF0, 0xEC, 0xDC);

    public static Climate Of(string field) => field switch
    {
        "BattleForest" => new(62, new(0x7C, 0x8C, 0x54), new(0x50, 0x78, 0x58), new(0xA0, 0x88, 0x60), 0.4f, 0.8f, 0.45f, [maple, amber, maple, green], [maple, amber]),
        "BattleRiver" => new(63, new(0x80, 0x9C, 0x60), new(0x58, 0x88, 0x60), new(0xB4, 0xA0, 0x74), 0.38f, 0.5f, 0.2f, [blossom, willow, blossom, green], [blossom, white]),
        "BattlePass" => new(64, new(0x94, 0x94, 0x60), new(0x6C, 0x84, 0x60), new(0xB0, 0x98, 0x74), 0.52f, 0.4f, 0.85f, [amber, maple], [amber]),
        _ => new(61, new(0x88, 0x9E, 0x60), new(0x5E, 0x8A, 0x60), new(0xB8, 0xA0, 0x70), 0.43f, 0.48f, 0.62f, [green, willow, maple, blossom], [white, amber, blossom]),
    };
}

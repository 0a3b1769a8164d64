using System.Globalization;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>Sprites by name. They are packed into a few textures so that many can be drawn in one call.</summary>
public sealed class Atlas(string name)
{
    private Dictionary<string, AtlasSprite> sprites = [];
    private Dictionary<string, string[]> frames = [];
    private Atlas? twin;

    /// <summary>The default atlas. Sprites that are missing in a widget's own atlas are also searched for here.</summary>
    public static Atlas Shared
    {
        get;
        set
        {
            field = value;
            Panels.PicturesChanged();
        }
    } = new("shared");

    public string Name { get; } = name;

    public bool IsGray { get; private init; }

    /// <summary>The gray version of this atlas, or the colored version if this one is gray.</summary>
    public Atlas GrayTwin => twin ??= new Atlas(Name) { IsGray = !IsGray, sprites = sprites, frames = frames, twin = this };

    public IReadOnlyDictionary<string, AtlasSprite> Sprites => sprites;

    /// <summary>
    /// Reads the sprite table that belongs to the textures. Each line describes one sprite in tab-separated cells: its name, the number of its
    /// texture, then the values of <see cref="AtlasSprite"/> in their order (x, y, width, height, four border widths, bleed, natural width and
    /// height).
    /// </summary>
    public static Atlas Read(string name, string table, Func<int, Texture> page)
    {
        var atlas = new Atlas(name);
        var row = 0;
        foreach (var line in table.AsSpan().EnumerateLines())
        {
            row++;
            if (line.IsEmpty || line[0] == '#')
                continue;
            var cells = line.ToString().Split('\t');
            if (cells.Length != 13)
                throw new FormatException($"Atlas '{name}', line {row}: 13 cells expected, {cells.Length} found.");
            atlas.Add(ReadSprite(cells, page));
        }

        return atlas;
    }

    public void Add(AtlasSprite sprite)
    {
        sprites[sprite.Name] = sprite;
        frames.Clear();
    }

    /// <summary>
    /// Returns the names of all sprites with this prefix. Numbers in the names are sorted by value, so "run2" comes before "run10".
    /// </summary>
    public string[] Frames(string prefix) => frames.TryGetValue(prefix, out var names) ? names : frames[prefix] = ListFrames(prefix);

    public AtlasSprite? Find(string? sprite) => sprite == null ? null : sprites.GetValueOrDefault(sprite);

    private string[] ListFrames(string prefix) =>
        [.. sprites.Keys.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)).Order(Comparer<string>.Create(NaturalOrder.Compare))];

    private static AtlasSprite ReadSprite(string[] cells, Func<int, Texture> page)
    {
        float Number(int cell) => float.Parse(cells[cell], CultureInfo.InvariantCulture);
        int Whole(int cell) => int.Parse(cells[cell], CultureInfo.InvariantCulture);
        return new AtlasSprite(
            cells[0],
            page(Whole(1)),
            Whole(2),
            Whole(3),
            Whole(4),
            Whole(5),
            new SpriteBorder(Number(6), Number(7), Number(8), Number(9)),
            Number(10),
            new Vector2(Number(11), Number(12)));
    }
}

using System.Globalization;

namespace Hufu.Engine;

/// <summary>Pictures by name that lie together on a few textures.</summary>
public sealed class Atlas
{
    private readonly Dictionary<string, SpriteFrame> frames;
    private Atlas? twin;

    public Atlas(string name)
        : this(name, [])
    {
    }

    private Atlas(string name, Dictionary<string, SpriteFrame> frames)
    {
        Name = name;
        this.frames = frames;
    }

    /// <summary>Where sprites look that name no atlas of their own, and where the others look for what theirs does not hold.</summary>
    public static Atlas Shared { get; set; } = new("shared");

    public string Name { get; }

    /// <summary>Its sprites are drawn without color.</summary>
    public bool IsGrey { get; private init; }

    /// <summary>The same pictures without color; for a grey atlas the colored one.</summary>
    public Atlas GreyTwin => twin ??= new Atlas(Name, frames) { IsGrey = !IsGrey, twin = this };

    public IReadOnlyCollection<SpriteFrame> Frames => frames.Values;

    /// <summary>
    /// Reads the list that lies beside the pictures of an atlas: a line for each name with page, place, border (left, top,
    /// right, bottom) in pixels, then bleed, width and height in units, apart by tabs.
    /// </summary>
    public static Atlas Read(string name, string list, IReadOnlyList<Texture> pages)
    {
        var atlas = new Atlas(name);
        atlas.AddList(list, pages);
        return atlas;
    }

    public void AddList(string list, IReadOnlyList<Texture> pages)
    {
        foreach (var line in list.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#')
                continue;
            var parts = line.Split('\t');
            float Number(int place) => float.Parse(parts[place], CultureInfo.InvariantCulture);
            Add(new SpriteFrame(
                parts[0],
                pages[int.Parse(parts[1], CultureInfo.InvariantCulture)],
                new Rect(Number(2), Number(3), Number(4), Number(5)),
                new Sides(Number(6), Number(7), Number(8), Number(9)),
                Number(10),
                Number(11),
                Number(12)));
        }
    }

    public void Add(SpriteFrame frame) => frames[frame.Name] = frame;

    public SpriteFrame? Find(string name) => frames.GetValueOrDefault(name);
}

using System.Text;

namespace Hufu.Engine;

/// <summary>How the files of one ending become objects of the game.</summary>
/// <param name="Read">Makes the object from the file's path and content.</param>
/// <param name="OnMainThread">Set when making it touches scene objects; everything else is made beside the game.</param>
public sealed record AssetFormat(Func<string, byte[], object> Read, bool OnMainThread = false)
{
    private static readonly AssetFormat bytes = new(static (_, content) => content);
    private static readonly AssetFormat text = new(static (_, content) => Decode(content));
    private static readonly AssetFormat picture = new(static (path, content) => Pictures.Read(content, path)) { ReadInParts = Pictures.Read };
    private static readonly AssetFormat sound = new(static (path, content) => Sound.Read(content, path));

    private static readonly Dictionary<string, AssetFormat> known = new(StringComparer.OrdinalIgnoreCase)
    {
        [".txt"] = text,
        [".json"] = text,
        [".tsv"] = text,
        [".rgba"] = new(static (path, content) => Pictures.ReadPacked(path, () => new MemoryStream(content))) { ReadInParts = Pictures.ReadPacked },
        [".png"] = picture,
        [".jpg"] = picture,
        [".webp"] = picture,
        [".wav"] = sound,
        [".ogg"] = sound,
        [".opus"] = sound,
        [".model"] = new(static (path, content) => Model.Read(content, Path.GetFileNameWithoutExtension(path))),
        [".height"] = new(static (_, content) => HeightField.Read(content)),
        [".glb"] = new(static (path, content) => Meshes.Read(content, path)),
    };

    /// <summary>Set in place of <see cref="Read"/> for pictures: they need only the beginning at first, and open the file again for the rest.</summary>
    internal Func<string, Func<Stream>, Texture>? ReadInParts { get; private init; }

    /// <summary>Teaches all bundles another kind of file; the ending begins with its dot.</summary>
    public static void Add(string ending, AssetFormat format) => known[ending] = format;

    /// <summary>The format that makes a <typeparamref name="T"/> of the file; texts and bytes can be read from any.</summary>
    internal static AssetFormat For<T>(string path)
    {
        if (typeof(T) == typeof(byte[]))
            return bytes;
        if (typeof(T) == typeof(string))
            return text;
        return known.GetValueOrDefault(Path.GetExtension(path), bytes);
    }

    private static string Decode(ReadOnlySpan<byte> content) =>
        Encoding.UTF8.GetString(content.StartsWith(Encoding.UTF8.Preamble) ? content[Encoding.UTF8.Preamble.Length..] : content);
}

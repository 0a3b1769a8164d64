using System.Text;

namespace Hufu.Engine;

/// <summary>Defines how files with a certain extension are turned into assets.</summary>
/// <param name="Read">Creates the asset from the file's path and content.</param>
/// <param name="OnMainThread">Whether the asset must be created on the main thread because it uses scene objects. Other assets are created in the
/// background.</param>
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

    /// <summary>
    /// Creates a texture from a picture file without loading the pixels. The pixels are loaded later, when they are needed. The arguments are the
    /// path of the file and a function that opens the file. Null for formats that aren't pictures.
    /// </summary>
    internal Func<string, Func<Stream>, Texture>? ReadInParts { get; private init; }

    /// <summary>Sets how files with this extension are loaded. The extension includes the dot, as in ".png".</summary>
    public static void Add(string ending, AssetFormat format) => known[ending] = format;

    /// <summary>
    /// Returns the format for loading a file as <typeparamref name="T"/>. Every file can be loaded as bytes or text. For other types, the file
    /// extension determines the format.
    /// </summary>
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

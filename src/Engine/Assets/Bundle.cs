namespace Hufu.Engine;

/// <summary>
/// A file that contains assets. Assets are found by full path or by file name, ignoring case and the file extension. Loaded assets stay valid after
/// the bundle is closed.
/// </summary>
public sealed class Bundle : IDisposable
{
    private readonly Archive archive;
    private readonly Dictionary<string, Archive.Entry> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<Archive.Entry, WeakReference<object>> loaded = [];
    private bool isClosed;

    private Bundle(string path, long offset)
    {
        archive = new Archive(path, offset);
        foreach (var entry in archive.Entries)
            entries[entry.Path] = entry;
        foreach (var entry in archive.Entries)
        {
            entries.TryAdd(Path.ChangeExtension(entry.Path, null), entry);
            entries.TryAdd(Path.GetFileName(entry.Path), entry);
            entries.TryAdd(Path.GetFileNameWithoutExtension(entry.Path), entry);
        }
    }

    /// <summary>Full paths of all assets.</summary>
    public IEnumerable<string> Names => archive.Entries.Select(entry => entry.Path);

    /// <summary>Opens the bundle that starts at the given byte of the file. Logs an error and returns null if there is none.</summary>
    public static Bundle? Open(string path, long offset = 0)
    {
        try
        {
            return new Bundle(path, offset);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The bundle '{path}' can't be opened: {fault.Message}");
            return null;
        }
    }

    public static Loading<Bundle> OpenAsync(string path, long offset = 0) => new(() =>
    {
        var bundle = Open(path, offset);
        return () => bundle;
    });

    public bool Has(string name) => Find(name) != null;

    /// <summary>
    /// Loads an asset as <typeparamref name="T"/>. Returns null if there is no asset with this name. Every asset can be loaded as a byte array or a
    /// string. Any other type must match the asset's file extension, for example <see cref="Texture"/> for ".png". If the type doesn't match, an
    /// exception is thrown.
    /// </summary>
    public T? Load<T>(string name)
        where T : class
    {
        if (Find(name) is not { } entry)
            return null;
        var format = AssetFormat.For<T>(entry.Path);
        return Known<T>(entry) ?? Keep<T>(entry, Make(format, entry, archive.ReadPacked(entry)));
    }

    public Loading<T> LoadAsync<T>(string name)
        where T : class => LoadAsync<T>(name, isSheet: false);

    /// <summary>Loads a sprite table and its textures: for "ui" these are "ui.txt", "ui-0", "ui-1" ...</summary>
    public Atlas? LoadAtlas(string name)
    {
        if (Load<string>(name + ".txt") is not { } table)
            return null;
        var pages = new List<Loading<Texture>>();
        while (Has($"{name}-{pages.Count}"))
            pages.Add(LoadAsync<Texture>($"{name}-{pages.Count}", isSheet: true));
        return Atlas.Read(name, table, number => pages[number].Take() ?? throw new InvalidDataException($"Page {number} of atlas '{name}' is damaged."));
    }

    /// <summary>
    /// Maps a large, uncompressed file into memory. Returns null if there is none with this name. The view stays valid after the bundle is closed.
    /// </summary>
    public FileView? View(string name) => Find(name) is { } entry ? archive.View(entry) : null;

    /// <summary>Closes the file. For assets that haven't been read yet, <see cref="Loading{T}.Result"/> becomes null.</summary>
    public void Dispose()
    {
        if (isClosed)
            return;
        isClosed = true;
        foreach (var link in loaded.Values)
        {
            if (link.TryGetTarget(out var asset))
                FileOf(asset)?.Hold();
        }

        archive.Dispose();
    }

    private Loading<T> LoadAsync<T>(string name, bool isSheet)
        where T : class
    {
        if (Find(name) is not { } entry)
            return new Loading<T>((T?)null);
        if (Known<T>(entry) is { } known)
            return new Loading<T>(known);
        var format = AssetFormat.For<T>(entry.Path);
        return new Loading<T>(() =>
        {
            if (ReadOpen(entry) is not { } packed)
                return static () => null;
            var asset = format.OnMainThread ? null : Make(format, entry, packed);
            if (asset is Texture picture)
            {
                // Set IsDouble first, because UnpackBeside uses it.
                picture.IsDouble = isSheet;
                Pictures.UnpackBeside(picture);
            }

            return () => Known<T>(entry) ?? Keep<T>(entry, asset ?? Make(format, entry, packed));
        });
    }

    private object Make(AssetFormat format, Archive.Entry entry, byte[] packed)
    {
        var file = new PackedFile(archive, entry, packed);
        if (format.ReadInParts is not { } read)
        {
            var asset = format.Read(entry.Path, Archive.Unpack(entry, packed));
            (asset as Model)?.ReadAgainFrom(file);
            return asset;
        }

        var picture = read(entry.Path, file.Open);
        picture.File = file;
        return picture;
    }

    private static PackedFile? FileOf(object asset) => asset switch
    {
        Texture picture => picture.File,
        Model model => model.File,
        _ => null,
    };

    /// <summary>Reads an entry without unpacking it. Returns null if the bundle has been closed in the meantime.</summary>
    private byte[]? ReadOpen(Archive.Entry entry)
    {
        try
        {
            return archive.ReadPacked(entry);
        }
        catch (ObjectDisposedException)
        {
            return null;
        }
    }

    private Archive.Entry? Find(string name) =>
        entries.GetValueOrDefault(name) ?? entries.GetValueOrDefault(Path.ChangeExtension(name, null));

    private T? Known<T>(Archive.Entry entry)
        where T : class => loaded.TryGetValue(entry, out var link) && link.TryGetTarget(out var asset) ? asset as T : null;

    private T Keep<T>(Archive.Entry entry, object asset)
        where T : class
    {
        var result = (T)asset;
        if (asset is not (string or byte[]))
            loaded[entry] = new WeakReference<object>(asset);
        if (!isClosed)
            FileOf(asset)?.LetGo();
        return result;
    }
}

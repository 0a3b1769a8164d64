using SkiaSharp;

namespace Hufu.Engine;

/// <summary>
/// The fonts of the interface. Each kind has a chain of them: a character that one font lacks is taken from the next, then
/// from the kinds that stand nearest to it, then from the system.
/// </summary>
public static class Fonts
{
    private static readonly List<FontFace> faces = [];
    private static readonly List<Lazy<FontFace>>[] chains = [.. Enum.GetValues<FontKind>().Select(static _ => new List<Lazy<FontFace>>())];
    private static readonly Dictionary<int, FontFace?> fromSystem = [];

    private static readonly FontKind[][] related =
    [
        [FontKind.Body, FontKind.Strong, FontKind.Title],
        [FontKind.Strong, FontKind.Body, FontKind.Title],
        [FontKind.Title, FontKind.Strong, FontKind.Body],
        [FontKind.Festive, FontKind.Title, FontKind.Strong, FontKind.Body],
    ];

    /// <summary>Real pixels of the screen for each interface unit: letters are drawn for exactly this size.</summary>
    internal static float Density { get; private set; } = 1;

    /// <summary>Grows when fonts come or go: texts that were read before hold on to the old ones.</summary>
    internal static int Version { get; private set; }

    /// <summary>
    /// Adds a font file (TrueType, OpenType or WOFF) at the end of the kind's chain. It is only opened when a character needs
    /// it, and read where it lies: such files are large.
    /// </summary>
    public static void Register(FontKind kind, Func<FileView> open)
    {
        chains[(int)kind].Add(new Lazy<FontFace>(() => Open(kind, open())));
        Version++;
        Panels.TextChanged();
    }

    /// <summary>Opens the fonts that every page needs, at a time when nothing moves.</summary>
    public static void Prepare()
    {
        foreach (var kind in (ReadOnlySpan<FontKind>)[FontKind.Body, FontKind.Strong, FontKind.Title])
            FaceFor(kind, 'A');
    }

    /// <summary>Forgets all fonts, for whoever wants to load others.</summary>
    public static void Clear()
    {
        Glyphs.Clear();
        foreach (var chain in chains)
            chain.Clear();
        fromSystem.Clear();
        foreach (var face in faces)
            face.Dispose();
        faces.Clear();
        Version++;
    }

    /// <summary>Runs before a frame is built: the window may have another size by now.</summary>
    internal static void Follow(float density)
    {
        if (Density == density)
            return;
        Density = density;
        Glyphs.Clear();
        Panels.PicturesChanged();
    }

    /// <summary>The face that writes the character, or null when there is none at all. The brush only writes Chinese.</summary>
    internal static FontFace? FaceFor(FontKind kind, int character)
    {
        if (kind == FontKind.Festive && !LineBreaks.IsWide(character))
            kind = FontKind.Title;
        foreach (var near in related[(int)kind])
        {
            foreach (var font in chains[(int)near])
            {
                if (font.Value.GlyphFor(character) != 0)
                    return font.Value;
            }
        }

        if (!fromSystem.TryGetValue(character, out var found))
        {
            found = SKFontManager.Default.MatchCharacter(character) is { } typeface ? NewFace(typeface) : null;
            fromSystem[character] = found = found?.GlyphFor(character) > 0 ? found : null;
        }

        return found;
    }

    private static FontFace Open(FontKind kind, FileView view)
    {
        using var file = SKData.Create(view.Address, (int)view.Length, (_, _) => view.Dispose());
        return NewFace(SKTypeface.FromData(file) ?? throw new InvalidDataException($"The file for {kind} is not a font."));
    }

    private static FontFace NewFace(SKTypeface typeface)
    {
        var face = new FontFace(typeface, faces.Count);
        faces.Add(face);
        return face;
    }
}

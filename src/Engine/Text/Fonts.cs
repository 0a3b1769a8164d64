using SkiaSharp;

namespace Hufu.Engine;

/// <summary>
/// The fonts of the interface. If a character is missing in a font, it is taken from similar fonts, or else from the fonts of the system.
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

    /// <summary>Screen pixels per interface unit. Letters are rendered for exactly this density.</summary>
    internal static float Density { get; private set; } = 1;

    /// <summary>Increases when the available fonts change. Texts that were laid out before must be laid out again.</summary>
    internal static int Version { get; private set; }

    /// <summary>
    /// Adds a font file (TrueType, OpenType or WOFF) to a kind of font. The file is used for characters that are missing in the files added before.
    /// It is only opened when such a character is needed.
    /// </summary>
    public static void Register(FontKind kind, Func<FileView> open)
    {
        chains[(int)kind].Add(new Lazy<FontFace>(() => Open(kind, open())));
        Version++;
        Panels.TextChanged();
    }

    /// <summary>Opens the fonts that every page needs. This takes a moment, so call it while nothing on the screen is moving.</summary>
    public static void Prepare()
    {
        foreach (var kind in (ReadOnlySpan<FontKind>)[FontKind.Body, FontKind.Strong, FontKind.Title])
            FaceFor(kind, 'A');
    }

    /// <summary>Removes all fonts, so that others can be registered.</summary>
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

    /// <summary>Updates the pixel density. Called before each frame is built, because the size of the window may have changed.</summary>
    internal static void Follow(float density)
    {
        if (Density == density)
            return;
        Density = density;
        Glyphs.Clear();
        Panels.PicturesChanged();
    }

    /// <summary>Returns the font for a character, or null if no font contains it. The brush font is only used for Chinese characters.</summary>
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

namespace Hufu.Engine;

/// <summary>A character of a laid out text.</summary>
internal struct Letter
{
    public int Character;

    /// <summary>Its place in the text as it was given, marks included.</summary>
    public int Index;

    /// <summary>Belongs to a Chinese word or name that has begun before it.</summary>
    public bool IsWithinWord;

    /// <summary>What it is drawn with in a font of pictures; otherwise its face and glyph say it.</summary>
    public AtlasSprite? Picture;

    public FontFace? Face;
    public ushort Glyph;

    /// <summary>Its share of the font size.</summary>
    public float Width;

    /// <summary>Left end in its line, in shares of the font size.</summary>
    public float X;

    /// <summary>Its own color by a mark, or null.</summary>
    public Color? Color;
}

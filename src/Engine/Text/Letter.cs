namespace Hufu.Engine;

/// <summary>A character of a text that has been laid out.</summary>
internal struct Letter
{
    public int Character;

    /// <summary>Index in the original text, including color marks.</summary>
    public int Index;

    /// <summary>Whether the letter continues a Chinese word or name. A line should not break before such a letter.</summary>
    public bool IsWithinWord;

    /// <summary>The sprite that is drawn instead of the letter, or null if it is drawn with its font.</summary>
    public AtlasSprite? Picture;

    public FontFace? Face;
    public ushort Glyph;

    /// <summary>Width as a fraction of the font size.</summary>
    public float Width;

    /// <summary>Left edge within its line, as a multiple of the font size.</summary>
    public float X;

    /// <summary>The color that a mark like "[FF0000]" in the text gives to this letter. Null if there is no such mark.</summary>
    public Color? Color;
}

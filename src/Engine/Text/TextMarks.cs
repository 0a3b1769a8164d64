using System.Text;

namespace Hufu.Engine;

/// <summary>Reads the marks that color parts of a text: "[RRGGBB]" sets a color, and "[-]" restores the previous one.</summary>
public static class TextMarks
{
    /// <summary>Returns the text without color marks.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('['))
            return text;
        var plain = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length;)
        {
            if (TryRead(text, i, out var length, out _))
                i += length;
            else
                plain.Append(text[i++]);
        }

        return plain.ToString();
    }

    /// <summary>
    /// Reads the color mark at an index. Returns false if there is none. The color is null for the mark that restores the previous color.
    /// </summary>
    internal static bool TryRead(ReadOnlySpan<char> text, int place, out int length, out Color? color)
    {
        length = 0;
        color = null;
        if (text[place] != '[')
            return false;
        var rest = text[(place + 1)..];
        if (rest.StartsWith("-]"))
        {
            length = 3;
            return true;
        }

        foreach (var digits in (ReadOnlySpan<int>)[6, 8])
        {
            if (rest.Length <= digits || rest[digits] != ']' || !Color.TryParse(rest[..digits], out var found))
                continue;
            length = digits + 2;
            color = found;
            return true;
        }

        return false;
    }
}

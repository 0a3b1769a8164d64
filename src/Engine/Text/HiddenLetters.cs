using System.Globalization;
using System.Text;

namespace Hufu.Engine;

/// <summary>Removes invisible characters from texts, because they could be used to imitate another player's name.</summary>
public static class HiddenLetters
{
    private const int FirstSelector = 0xFE00;
    private const int LastSelector = 0xFE0F;
    private const int FirstTag = 0xE0000;
    private const int LastTag = 0xE0FFF;

    /// <summary>
    /// Characters that Unicode classifies as letters, marks or symbols although they are blank: fillers, joiners and the empty braille pattern.
    /// </summary>
    private const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    public static string Remove(string text)
    {
        foreach (var letter in text.EnumerateRunes())
        {
            if (IsHidden(letter))
                return string.Concat(text.EnumerateRunes().Where(static letter => !IsHidden(letter)));
        }

        return text;
    }

    private static bool IsHidden(Rune letter) => letter.Value switch
    {
        < 0x80 => false,
        >= FirstSelector and <= LastSelector => true,
        >= FirstTag and <= LastTag => true,
        _ => Rune.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            || (letter.IsBmp && Blanks.Contains((char)letter.Value)),
    };
}

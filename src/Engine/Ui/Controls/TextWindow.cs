/*
 * Measures the text in units of the font size and cuts out the run of letters that fits the
 * label's width, keeping Start between calls so that the view stays put while the cursor moves
 * inside it.
 */
namespace Hufu.Engine;

/// <summary>The visible part of a line that is too long for its text field. It follows the cursor.</summary>
internal sealed class TextWindow
{
    private readonly TextLayout layout = new();

    /// <summary>Index of the first visible letter in the text.</summary>
    public int Start { get; private set; }

    public string Cut(string text, Label label, int cursor)
    {
        layout.Read(text, label.Font, hasMarks: false);
        layout.Break(0);
        var room = label.Width / label.FontSize;
        if (layout.Width <= room)
        {
            Start = 0;
            return text;
        }

        var letters = layout.Letters;
        Start = Math.Min(Start, cursor);
        var first = IndexOf(letters, Start);
        var last = IndexOf(letters, cursor);
        // With room 5, letters 1 wide, Start 0 and the cursor at 8, first moves to 3, so letters 3
        // to 7 stay visible.
        while (first < last && letters[last - 1].X + letters[last - 1].Width - letters[first].X > room)
            first++;
        var end = first;
        while (end < letters.Length && letters[end].X + letters[end].Width - letters[first].X <= room)
            end++;
        // Once the last letter fits, leftover room is filled with earlier letters, for example
        // after a deletion.
        while (first > 0 && end == letters.Length && letters[end - 1].X + letters[end - 1].Width - letters[first - 1].X <= room)
            first--;
        Start = letters[first].Index;
        return text[Start..(end < letters.Length ? letters[end].Index : text.Length)];
    }

    private static int IndexOf(ReadOnlySpan<Letter> letters, int place)
    {
        var index = 0;
        while (index < letters.Length && letters[index].Index < place)
            index++;
        return index;
    }
}

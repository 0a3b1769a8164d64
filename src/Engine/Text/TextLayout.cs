using System.Text;

namespace Hufu.Engine;

/// <summary>Splits a text into letters and lines. All sizes are relative to the font size.</summary>
internal sealed class TextLayout
{
    /// <summary>Tolerance for rounding errors, so that a text fits into its own measured width.</summary>
    private const float Tolerance = 0.001f;

    private Letter[] letters = [];
    private Line[] lines = [];

    /// <summary>
    /// Colors from the color marks in the text, used while the text is read. Each new letter gets the last color. The mark "[-]" removes the last
    /// color, so that the previous color applies again.
    /// </summary>
    private Stack<Color>? colors;

    /// <summary>A line of the text: the index of its first letter, the number of its letters, and its width without spaces at the end.</summary>
    internal struct Line
    {
        public int First;
        public int Count;
        public float Width;
    }

    public int LetterCount { get; private set; }

    public int LineCount { get; private set; }

    /// <summary>Width of the longest line.</summary>
    public float Width { get; private set; }

    /// <summary>Width of the longest part that can't be broken.</summary>
    public float LongestWord { get; private set; }

    public ReadOnlySpan<Letter> Letters => letters.AsSpan(0, LetterCount);

    public ReadOnlySpan<Line> Lines => lines.AsSpan(0, LineCount);

    /// <summary>Splits a text into letters with their fonts, widths and colors.</summary>
    /// <param name="pictures">Name prefix of the sprites that are drawn instead of letters. Empty to draw letters.</param>
    public void Read(ReadOnlySpan<char> text, FontKind kind, bool hasMarks, string pictures = "")
    {
        LetterCount = 0;
        colors?.Clear();
        for (var i = 0; i < text.Length;)
        {
            if (hasMarks && TextMarks.TryRead(text, i, out var length, out var color))
            {
                colors ??= new Stack<Color>();
                if (color is { } begun)
                    colors.Push(begun);
                else
                    colors.TryPop(out _);
                i += length;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out var rune, out var used);
            Add(rune.Value, i, kind, pictures);
            i += used;
        }

        JoinWords(text);
        MeasureWords();
    }

    /// <summary>Removes all letters and lines, to free their memory. Call <see cref="Read"/> before the layout is used again.</summary>
    public void Drop()
    {
        letters = [];
        lines = [];
        colors = null;
        LetterCount = 0;
        LineCount = 0;
    }

    /// <summary>Breaks the text into lines of the given maximum width. With 0, lines only end at line breaks in the text.</summary>
    public void Break(float room)
    {
        LineCount = 0;
        BreakFrom(0, room);
    }

    /// <summary>Makes the lines similar in length without adding more lines.</summary>
    public void Balance(float room)
    {
        var count = LineCount;
        if (count < 2 || LongestWord > room || lines[count - 1].Width > Width / 2)
            return;
        var narrow = Math.Max(LongestWord, room / 2);
        var wide = room;
        for (var i = 0; i < 6; i++)
        {
            var middle = (narrow + wide) / 2;
            Break(middle);
            if (LineCount > count)
                narrow = middle;
            else
                wide = middle;
        }

        Break(wide);
    }

    /// <summary>
    /// Ends lines after punctuation marks where this is possible without adding a line. Marks in the first half of a line are ignored, because the
    /// line would become too short.
    /// </summary>
    public void KeepPhrases(float room)
    {
        var count = LineCount;
        for (var i = 0; i < count - 1; i++)
        {
            var begin = lines[i].First;
            if (EndOfPhrase(lines[i], room) is not { } next)
                continue;
            LineCount = i;
            EndLine(begin, next);
            BreakFrom(next, room);
            if (LineCount <= count)
                continue;
            LineCount = i;
            BreakFrom(begin, room);
        }
    }

    /// <summary>Makes a very short last line longer by breaking the lines above it earlier. Never adds a line.</summary>
    public void FillLastLine(float room)
    {
        const float Least = 2.5f;
        const float Step = 0.5f;
        var count = LineCount;
        if (count < 2 || LongestWord > room - Least || lines[count - 1].Width is 0 or > Least)
            return;
        for (var less = Step; less <= Least; less += Step)
        {
            Break(room - less);
            if (LineCount == count && lines[count - 1].Width > Least)
                return;
        }

        Break(room);
    }

    private void BreakFrom(int start, float room)
    {
        var mayBreak = start;
        var x = 0f;
        for (var i = start; i < LetterCount; i++)
        {
            ref var letter = ref letters[i];
            if (letter.Character == '\n')
            {
                EndLine(start, i);
                start = i + 1;
                mayBreak = i + 1;
                x = 0;
                continue;
            }

            if (i > start && MayBreakAt(i))
                mayBreak = i;
            if (room > 0 && i > start && x + letter.Width > room + Tolerance && !LineBreaks.IsSpace(letter.Character))
            {
                var next = mayBreak > start ? mayBreak : PartWord(start, i);
                EndLine(start, next);
                start = next;
                mayBreak = next;
                x = 0;
                for (var j = start; j < i; j++)
                {
                    letters[j].X = x;
                    x += letters[j].Width;
                }
            }

            letter.X = x;
            x += letter.Width;
        }

        EndLine(start, LetterCount);
        Width = 0;
        foreach (var line in Lines)
            Width = Math.Max(Width, line.Width);
    }

    /// <summary>
    /// Returns where to split a word that is too long for its line. Avoids a split before closing punctuation, unless there is no other place.
    /// </summary>
    private int PartWord(int start, int end)
    {
        for (var next = end; next > start; next--)
        {
            if (LineBreaks.Allows(letters[next - 1].Character, letters[next].Character))
                return next;
        }

        return end;
    }

    private bool MayBreakAt(int letter) => !letters[letter].IsWithinWord && LineBreaks.Allows(letters[letter - 1].Character, letters[letter].Character);

    /// <summary>
    /// Looks for the last punctuation mark in the second half of a line, so that the line can end there. Returns the index of the letter with which
    /// the next line then begins. Returns null if there is no such mark, or if the line already ends with a mark or a line break.
    /// </summary>
    private int? EndOfPhrase(Line line, float room)
    {
        var end = line.First + line.Count;
        if (letters[end].Character == '\n')
            return null;
        for (var next = end; next > line.First + 1 && letters[next - 1].X > room / 2; next--)
        {
            if (MayBreakAt(next) && LineBreaks.EndsPhrase(letters[LastSeen(line.First + 1, next) - 1].Character))
                return next == end ? null : next;
        }

        return null;
    }

    private void JoinWords(ReadOnlySpan<char> text)
    {
        for (var i = 0; i < LetterCount;)
        {
            var length = LineBreaks.IsWide(letters[i].Character) ? WholeWords.LengthAt(text[letters[i].Index..]) : 0;
            for (var j = 1; j < length; j++)
                letters[i + j].IsWithinWord = true;
            i += Math.Max(1, length);
        }
    }

    /// <summary>
    /// Finds the width of the longest word. In Chinese text, each character counts as a separate word, because Chinese words may be split if the
    /// column is very narrow.
    /// </summary>
    private void MeasureWords()
    {
        LongestWord = 0;
        var word = 0f;
        for (var i = 0; i < LetterCount; i++)
        {
            var letter = letters[i];
            if (letter.Character == '\n' || LineBreaks.IsSpace(letter.Character) || (i > 0 && LineBreaks.Allows(letters[i - 1].Character, letter.Character)))
                word = 0;
            if (!LineBreaks.IsSpace(letter.Character))
                word += letter.Width;
            LongestWord = Math.Max(LongestWord, word);
        }
    }

    private void Add(int character, int index, FontKind kind, string pictures)
    {
        if (character == '\r')
            return;
        if (LetterCount == letters.Length)
            Array.Resize(ref letters, Math.Max(16, LetterCount * 2));
        ref var letter = ref letters[LetterCount++];
        letter = new Letter { Character = character, Index = index, Color = colors != null && colors.TryPeek(out var color) ? color : null };
        if (character == '\n')
            return;
        if (pictures != "" && Atlas.Shared.Find(pictures + char.ConvertFromUtf32(character)) is { } picture)
        {
            letter.Picture = picture;
            letter.Width = picture.Size.X / picture.Size.Y;
            return;
        }

        letter.Face = Fonts.FaceFor(kind, character);
        if (letter.Face == null && !LineBreaks.IsSpace(character) && Fonts.FaceFor(kind, '?') is { } other)
        {
            letter.Face = other;
            character = '?';
        }

        if (letter.Face == null)
        {
            letter.Width = LineBreaks.IsWide(character) ? 1 : 0.5f;
            return;
        }

        letter.Glyph = letter.Face.GlyphFor(character);
        letter.Width = letter.Face.WidthOf(letter.Glyph);
    }

    private void EndLine(int first, int end)
    {
        if (LineCount == lines.Length)
            Array.Resize(ref lines, Math.Max(2, LineCount * 2));
        var seen = LastSeen(first, end);
        if (end < LetterCount && seen > first + 1 && letters[seen - 1].Character == LineBreaks.Separator && LineBreaks.IsSpace(letters[seen - 2].Character))
        {
            seen = LastSeen(first, seen - 1);
            end = seen;
        }

        var width = seen > first ? letters[seen - 1].X + letters[seen - 1].Width : 0;
        lines[LineCount++] = new Line { First = first, Count = end - first, Width = width };
    }

    private int LastSeen(int first, int end)
    {
        while (end > first && LineBreaks.IsSpace(letters[end - 1].Character))
            end--;
        return end;
    }
}

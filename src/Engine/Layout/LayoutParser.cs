using System.Globalization;
using System.Text;

namespace Hufu.Engine;

/// <summary>Parses the text of a layout file into lines. It only knows the syntax, not the meaning of the words.</summary>
public static class LayoutParser
{
    /// <summary>
    /// Parses a layout file into a tree of lines. Returns the first line, which is the root of the tree. The parent of any other line is the nearest
    /// line above it that is indented less.
    /// </summary>
    public static LayoutLine Parse(string file, string text)
    {
        LayoutLine? top = null;
        var open = new Stack<(int Indent, LayoutLine Line)>();
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var content = raw.TrimEnd();
            var indent = content.Length - content.TrimStart(' ').Length;
            var words = Words(content);
            if (words.Count == 0)
                continue;
            if (content.AsSpan(0, Math.Min(indent + 1, content.Length)).Contains('\t'))
                throw new LayoutFault(file, number, "Indent with spaces.");

            var line = ParseLine(file, number, words);
            while (open.TryPeek(out var above) && above.Indent >= indent)
                open.Pop();
            if (open.TryPeek(out var parent))
                parent.Line.Children.Add(line);
            else if (top == null)
                top = line;
            else
                throw line.Fault("Only the first line stands at the left edge.");
            open.Push((indent, line));
        }

        return top ?? throw new LayoutFault(file, 1, "The file is empty.");
    }

    private static LayoutLine ParseLine(string file, int number, List<string> words)
    {
        var line = new LayoutLine(file, number, words[0]);
        for (var i = 1; i < words.Count; i++)
        {
            var word = words[i];
            if (word == ":")
            {
                if (++i == words.Count)
                    throw line.Fault("A class name is missing after ':'.");
                line.Classes.Add(words[i]);
            }
            else if (word[0] == '@')
            {
                line.TextKey = word[1..];
            }
            else if (word[0] == '~')
            {
                line.Sample = word[1..];
            }
            else if (word.IndexOf('=') is > 0 and var equals)
            {
                line.Values.Add(new(word[..equals], word[(equals + 1)..]));
            }
            else if (word.IndexOf(',') is > 0 and var comma)
            {
                (line.X, line.Y) = (word[..comma], word[(comma + 1)..]);
            }
            else if (i == 1 && IsName(word))
            {
                ParseName(line, word);
            }
            else if (SizeBreak(word) is > 0 and var by)
            {
                (line.Width, line.Height) = (word[..by], word[(by + 1)..]);
            }
            else
            {
                line.Flags.Add(word);
            }
        }

        return line;
    }

    /// <summary>
    /// Returns whether a word is the name of the line's node. Names start with a capital letter, '_', '^' or '$'. Flags start with a small letter.
    /// </summary>
    private static bool IsName(string word) => char.IsUpper(word[0]) || word[0] is '_' or '^' or '$';

    private static void ParseName(LayoutLine line, string word)
    {
        var name = word.TrimStart('^');
        line.OuterScopes = word.Length - name.Length;
        if (name.IndexOf('*') is > 0 and var star)
        {
            line.Count = Number(line, name[(star + 1)..]);
            name = name[..star];
        }
        else if (name.IndexOf('[') is > 0 and var bracket && name[^1] == ']')
        {
            line.Index = Number(line, name[(bracket + 1)..^1]);
            name = name[..bracket];
        }

        line.Name = name;
    }

    private static int Number(LayoutLine line, string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw line.Fault($"'{text}' is not a number.");

    /// <summary>
    /// Returns the index of the 'x' in a size such as <c>820x560</c>, <c>w-40x60</c> or <c>wxh-20</c>. Negative if the word isn't a size.
    /// </summary>
    private static int SizeBreak(string word)
    {
        var by = word.IndexOf('x');
        return by > 0 && by < word.Length - 1 && IsMeasure(word.AsSpan(0, by)) && IsMeasure(word.AsSpan(by + 1)) ? by : -1;
    }

    /// <summary>
    /// Whether the text is an arithmetic expression. It can contain numbers, parameters such as <c>$size</c>, and the letters <c>w</c> and <c>h</c>
    /// for the parent's width and height.
    /// </summary>
    private static bool IsMeasure(ReadOnlySpan<char> text)
    {
        var isParameter = false;
        foreach (var letter in text)
        {
            isParameter = letter == '$' || isParameter && char.IsAsciiLetter(letter);
            if (!isParameter && !char.IsAsciiDigit(letter) && letter is not ('w' or 'h' or '.' or '+' or '-' or '*' or '/'))
                return false;
        }

        return char.IsAsciiDigit(text[0]) || text[0] is 'w' or 'h' or '$';
    }

    /// <summary>
    /// Splits a line into words at its spaces, except for spaces in quotes. A word that starts with '~' contains the rest of the line. A word that
    /// starts with '#' begins a comment, which is ignored.
    /// </summary>
    private static List<string> Words(string content)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < content.Length; i++)
        {
            var letter = content[i];
            if (!quoted && word.Length == 0 && letter == '#')
                break;
            if (!quoted && word.Length == 0 && letter == '~')
            {
                var end = content.IndexOf(" #", i, StringComparison.Ordinal);
                words.Add((end < 0 ? content[i..] : content[i..end]).TrimEnd());
                return words;
            }

            if (letter == '"')
            {
                quoted = !quoted;
            }
            else if (letter == ' ' && !quoted)
            {
                if (word.Length > 0)
                    words.Add(word.ToString());
                word.Clear();
            }
            else
            {
                word.Append(letter);
            }
        }

        if (word.Length > 0)
            words.Add(word.ToString());
        return words;
    }
}

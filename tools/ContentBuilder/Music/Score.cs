using Hufu.ContentBuilder.Build;

namespace Hufu.ContentBuilder.Music;

/// <summary>A piece of music as written in a .score file. The comments at the start of content/sounds/tunes.score explain the format.</summary>
public sealed class Score
{
    private readonly Dictionary<string, Note[]> tunes;
    private readonly Dictionary<string, Part> parts = [];
    private readonly List<Part> order = [];

    private Score(IReadOnlyDictionary<string, Note[]> known) => tunes = new Dictionary<string, Note[]>(known);

    public IReadOnlyDictionary<string, Note[]> Tunes => tunes;

    /// <summary>The parts in the order in which they are played. A part can occur several times.</summary>
    public IReadOnlyList<Part> Order => order;

    /// <summary>Number of seconds until the reverb of the hall has faded out.</summary>
    public float Hall { get; private set; } = 1.6f;

    /// <summary>Whether the piece is played once. Otherwise it repeats.</summary>
    public bool IsOnce { get; private set; }

    /// <summary>Reads a .score file.</summary>
    /// <param name="known">Tunes from other files that this one can use.</param>
    /// <param name="players">Names of the musicians that the file can use.</param>
    public static Score Read(string file, IReadOnlyDictionary<string, Note[]> known, IReadOnlyCollection<string> players)
    {
        var score = new Score(known);
        var key = 60;
        var tempo = 72f;
        var beats = 4;
        Part? part = null;
        foreach (var (text, line, isInPart) in Statements(file))
        {
            var (word, rest) = Split(text);
            FaultException Fault(string message) => new(file, line, message);
            float Number(string number) => float.TryParse(number, out var value) ? value : throw Fault($"'{number}' is no number");

            if (isInPart)
            {
                if (part == null)
                    throw Fault("this line belongs to no part");
                if (!players.Contains(word))
                    throw Fault($"there is no player '{word}'");
                part.Lines.Add(new Line(word, new Notation(file, line, part.Beats, score.tunes).Read(rest), line));
                continue;
            }

            switch (word)
            {
                case "key":
                    key = Pitch.KeyOf(rest) ?? throw Fault($"'{rest}' is no key");
                    break;
                case "tempo":
                    tempo = Number(rest);
                    break;
                case "beats":
                    beats = (int)Number(rest);
                    break;
                case "hall":
                    score.Hall = Number(rest);
                    break;
                case "once":
                    score.IsOnce = true;
                    break;
                case "tune":
                    var (name, notes) = Split(rest);
                    score.tunes[name] = new Notation(file, line, beats, score.tunes).Read(notes);
                    break;
                case "part":
                    var words = rest.Split(' ');
                    part = new Part(key, tempo, beats);
                    if (words.Length == 3 && words[1] == "as")
                        part.Copies = score.parts.GetValueOrDefault(words[2]) ?? throw Fault($"there is no part '{words[2]}'");
                    else if (words.Length != 1)
                        throw Fault("a part is written 'part NAME' or 'part NAME as OTHER'");
                    score.parts[words[0]] = part;
                    break;
                case "play":
                    foreach (var next in rest.Split(' '))
                        score.order.Add(score.parts.GetValueOrDefault(next) ?? throw Fault($"there is no part '{next}'"));
                    break;
                default:
                    throw Fault($"'{word}' is none of key, tempo, beats, hall, once, tune, part and play");
            }
        }

        foreach (var written in score.parts.Values)
            written.Check(file);
        return score;
    }

    /// <summary>Splits a file into statements. A statement can be longer than one line.</summary>
    private static IEnumerable<(string Text, int Line, bool IsInPart)> Statements(string file)
    {
        var text = "";
        var start = 0;
        var isInPart = false;
        var number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            var line = raw.Split(" # ")[0].TrimEnd();
            if (line.Length == 0 || line.StartsWith('#'))
                continue;
            var depth = line.Length - line.TrimStart().Length;
            var continuesStatement = depth > 2 || (depth > 0 && text.StartsWith("tune "));
            if (continuesStatement)
            {
                text += " " + line.Trim();
                continue;
            }

            if (text.Length > 0)
                yield return (text, start, isInPart);
            text = line.Trim();
            start = number;
            isInPart = depth > 0;
        }

        if (text.Length > 0)
            yield return (text, start, isInPart);
    }

    private static (string Word, string Others) Split(string text)
    {
        var space = text.IndexOf(' ');
        return space < 0 ? (text, "") : (text[..space], text[(space + 1)..].Trim());
    }

    /// <summary>
    /// The notes that one musician plays in a section of the piece. If the notes are shorter than the section, the musician repeats them.
    /// </summary>
    public sealed record Line(string Player, Note[] Notes, int Number)
    {
        public float Beats => Notes.Sum(note => note.Beats);
    }

    /// <summary>A section of a piece, with the notes of each musician.</summary>
    /// <param name="Key">The pitch of the note that is written as "1" in the score, as a MIDI key number: 60 is middle C.</param>
    /// <param name="Tempo">Beats per minute.</param>
    /// <param name="Beats">Beats per bar.</param>
    public sealed record Part(int Key, float Tempo, int Beats)
    {
        public List<Line> Lines { get; } = [];

        /// <summary>
        /// Another section whose notes are copied into this one. Musicians who have their own notes in this section play those instead.
        /// </summary>
        public Part? Copies { get; set; }

        public IEnumerable<Line> AllLines =>
            Lines.Concat(Copies?.AllLines.Where(line => Lines.All(own => own.Player != line.Player)) ?? []);

        /// <summary>Length of the part in beats.</summary>
        public float Length => AllLines.Max(line => line.Beats);

        public void Check(string file)
        {
            if (!AllLines.Any())
                throw new FaultException(file, 0, "a part has no players");
            foreach (var line in AllLines)
            {
                if (line.Beats == 0)
                    throw new FaultException(file, line.Number, "this player has nothing to play");
                if (Length / line.Beats % 1 is > 0.01f and < 0.99f)
                    throw new FaultException(file, line.Number, $"{line.Beats:0.##} beats don't go round in a part of {Length:0.##}");
            }
        }
    }
}

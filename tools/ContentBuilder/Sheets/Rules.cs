/*
 * Turns one line of text into a Drawing. Read wraps the text in a Words reader, takes the first
 * word as the key into the table and lets the function found there read the rest. These functions
 * pass the values on to Frames, Buttons, Marks, Items and the other drawing classes; the private
 * methods below serve entries that need more than one simple call. Words that nobody has read are
 * a fault at the end.
 */
using Hufu.ContentBuilder.Kit;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.People;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sheets;

/// <summary>
/// Creates drawings from the rules in content/art/sprites.tsv and icons.tsv. The comments at the start of these files explain the rules.
/// </summary>
public static class Rules
{
    /// <summary>
    /// Maps the first word of a rule to the function that reads the others. C# evaluates arguments
    /// from left to right, so the order of the arguments is also the order of the words, and
    /// swapping two reads changes the format of the rules. Most words have a default, but they
    /// count by position: to give "ring" a size, the colour must be written too, as in "ring rank1
    /// 96".
    /// </summary>
    private static readonly Dictionary<string, Func<Words, Drawing>> rules = new()
    {
        ["lacquer"] = _ => Frames.Lacquer,
        ["plate"] = words => Lit(words, Frames.Plate, 9),
        ["well"] = words => Lit(words, Frames.Well, 8),
        ["silk"] = _ => Frames.Silk,
        ["row"] = words => Lit(words, Frames.SilkRow, 8),
        ["chosen"] = _ => Frames.Chosen,
        ["plaque"] = _ => Frames.Plaque,
        ["tab"] = words => Lit(words, Frames.Tab(words.Next("off") == "on"), 9),

        ["button"] = words => Buttons.Plaque(words.One(Kind.Plain), words.One(State.Normal)),
        ["round"] = words => Buttons.Round(words.One(Kind.Plain), words.One(State.Normal), words.Number(31),
            words.Next("") is { Length: > 0 } icon ? icon : null),
        ["close"] = words => Cross(words.One(State.Normal), words.Number(30)),
        ["plus"] = words => Plus(words.One(State.Normal), words.Number(15)),
        ["minus"] = words => Minus(words.One(State.Normal), words.Number(15)),
        ["arrow"] = words => Buttons.Arrow(words.Number(31), words.Next("right") == "left" ? -1 : 1),

        ["icon"] = Icon,
        ["flat"] = Flat,
        ["medal"] = Medal,
        ["tile"] = words => Items.Tile(words.Icon(), words.Color("azurite")),
        ["item"] = Item,
        ["piece"] = words => Keepsakes.Piece(words.Person()),
        ["card"] = words => Keepsakes.Card(words.Person()),
        ["scene"] = words => Items.Scene(words.Icon(), words.Color("gold")),
        ["landscape"] = words => Items.Landscape(words.Color("shu"), words.Color("rank5")),
        ["seal"] = words => Marks.Seal(words.Next(), words.Number(44), words.Color("cinnabar")),
        ["word"] = words => Marks.Word(words.Next(), words.Number(40), words.Color("gold")),

        ["point"] = words => words.Next("") is var kind && kind == "quiet" ? Marks.QuietPoint() : Marks.RedPoint(kind == "number"),
        ["star"] = words => Marks.Star(words.Number(28), words.Next("on") == "on"),
        ["check"] = words => Marks.Check(words.Next("yes") == "yes", words.Number(32)),
        ["chevron"] = words => Marks.Chevron(words.Number(20), words.Color("light")),
        ["pointer"] = words => Marks.Pointer(words.Number(40), words.Color("light")),
        ["track"] = words => Marks.BarTrack(words.Number(22)),
        ["fill"] = words => Marks.BarFill(words.Number(22), words.Color("malachite")),
        ["rule"] = words => Marks.Rule(words.Number(320), words.Color("gold")),
        ["ribbon"] = words => Marks.Ribbon(words.Color("madder")),
        ["pennant"] = words => Marks.Pennant(words.Number(40), words.Number(72), words.Color("cinnabar")),
        ["tail"] = words => Marks.Tail(words.Number(100), words.Number(180), words.Color("cinnabar")),
        ["glow"] = words => Marks.Glow(words.Number(128), words.Color("light")),
        ["rays"] = words => Marks.Rays(words.Number(512), words.Color("light")),
        ["glint"] = words => Marks.Glint(words.Number(64)),
        ["puff"] = words => Marks.Puff(words.Number(96)),
        ["wave"] = words => Marks.Wave(words.Number(128)),
        ["slash"] = words => Marks.Slash(words.Number(128)),
        ["beams"] = words => Lights.Beams(words.Number(256)),
        ["hoop"] = words => Lights.Hoop(words.Number(128)),
        ["halo"] = words => Lights.Halo(words.Number(96)),
        ["tongue"] = words => Lights.Tongue(words.Number(64)),
        ["billow"] = words => Lights.Billow(words.Number(96)),
        ["bolt"] = words => Lights.Bolt(words.Number(128)),
        ["veil"] = words => Marks.Veil(words.Next("foot") == "foot"),
        ["hills"] = words => Marks.Hills(words.Number(560), words.Number(140)),
        ["shadow"] = words => Marks.Shadow(words.Number(96), words.Number(40)),
        ["cloud"] = words => Marks.Cloud(words.Number(330)),
        ["clouds"] = words => Marks.Clouds(words.Number(560)),
        ["white"] = _ => Marks.White(),

        ["ground"] = words => Items.Ground(words.Color("rank1")),
        ["edge"] = words => Items.Edge(words.Color("rank1"), words.Number(4), words.Next("") == "glow"),
        ["badged"] = words => Items.Badged(words.Icon(), words.Color("gold")),
        ["ring"] = words => Items.Ring(words.Color("rank1"), words.Number(96)),
    };

    /// <summary>Creates the drawing that a rule describes.</summary>
    /// <param name="file">The file that contains the rule, for reporting faults.</param>
    /// <param name="people">All people by name. Only needed for rules that show a person.</param>
    public static Drawing Read(string rule, string file, int line, IReadOnlyDictionary<string, Person>? people = null)
    {
        // Without people, a rule that names a person ends in a fault. Atlas passes none, so
        // "piece" and "card" can't be used in its lists.
        var words = new Words(rule, file, line, people);
        var name = words.Next();
        if (!rules.TryGetValue(name, out var read))
            throw words.Fault($"there is no drawing rule '{name}'");
        // The function must read all its words now. A read that waits until the drawing is painted
        // would come after the check below, which would then report those words as too many.
        var drawing = read(words);
        words.End();
        return drawing;
    }

    /// <summary>
    /// Uses up one word, and any word other than "hover" leaves the frame as it is. The frame is an
    /// argument, so its own words are read first: a lit tab that isn't selected is "tab off hover",
    /// while "tab hover" takes "hover" as the answer to on or off and gives an unlit tab.
    /// </summary>
    private static Drawing Lit(Words words, Drawing frame, float notch) => words.Next("") == "hover" ? Frames.Lit(frame, notch) : frame;

    private static Drawing Icon(Words words)
    {
        var icon = words.Icon();
        var size = words.Number(48);
        var color = words.Color("silk");
        // Insets the box by 4 percent of the size, which is 1.92 for the default of 48. The values
        // are captured here, so painting needs no more words.
        return new Drawing(size, size, (canvas, box) => Icons.Draw(canvas, icon, box.Inset(size * 0.04f), color));
    }

    private static Drawing Flat(Words words)
    {
        var icon = words.Icon();
        var size = words.Number(40);
        var color = words.Color("bronze");
        // Unlike Icon, this uses the whole box, and its defaults are smaller and bronze.
        return new Drawing(size, size, (canvas, box) => Icons.Flat(canvas, icon, box, color));
    }

    /// <summary>
    /// The two colours have different defaults. To change only the second, write the first as well.
    /// </summary>
    private static Drawing Medal(Words words) =>
        Marks.Medal(words.Icon(), words.Number(44), words.Color("light"), words.Color("gold"));

    private static Drawing Item(Words words)
    {
        var icon = words.Icon();
        var color = words.Color("silk");
        // Icon has no default and would report a missing word, so More is asked first. "item
        // wood-pile ochre" has no sign. A sign comes after the first colour, as in "item wood-pile
        // ochre wood-pile gold", because the word after the icon is always read as a colour.
        var sign = words.More ? words.Icon() : null;
        return Items.Thing(icon, color, sign, words.Color("silk"));
    }

    /// <summary>
    /// Each SKRect stands for a line from (left, top) to (right, bottom), not for an area. The
    /// second one has its left greater than its right on purpose: it is the other diagonal. If the
    /// sides were sorted, both lines would be the same and the cross would lose one stroke.
    /// </summary>
    private static Drawing Cross(State state, float radius) =>
        Buttons.Strokes(Kind.Primary, state, radius, new SKRect(-1, -1, 1, 1), new SKRect(1, -1, -1, 1));

    /// <summary>
    /// A rectangle without height or width is a level or an upright line here, 2.4 long in both
    /// cases.
    /// </summary>
    private static Drawing Plus(State state, float radius) =>
        Buttons.Strokes(Kind.Gold, state, radius, new SKRect(-1.2f, 0, 1.2f, 0), new SKRect(0, -1.2f, 0, 1.2f));

    /// <summary>
    /// Repeats the level line of Plus with the same kind of button, so keep the two equal if they
    /// should match.
    /// </summary>
    private static Drawing Minus(State state, float radius) =>
        Buttons.Strokes(Kind.Gold, state, radius, new SKRect(-1.2f, 0, 1.2f, 0));
}

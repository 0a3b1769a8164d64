using System.Globalization;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Writes a text. Without a size it takes the room it needs; a text that is too long for the size it was given is written
/// smaller. "[RRGGBB]" colors what follows, "[-]" ends that. Measures are true as soon as the text is set.
/// </summary>
public class Label : Widget
{
    private const float SmallestSize = 8;

    /// <summary>Letters get as small as this before a word is cut.</summary>
    private const float SmallestForWords = 14;

    /// <summary>From the middle of a line down to the ground that letters stand on.</summary>
    internal const float Baseline = 0.37f;

    /// <summary>Null while the text stands only in <see cref="written"/>.</summary>
    private string? text = "";

    private char[] written = [];
    private int writtenLength;
    private readonly TextLayout layout = new();
    private float shownSize;
    private bool isRead;
    private int fonts;
    private bool isLaidOut;

    /// <summary>The size in real pixels in which all digits have been drawn for a counter.</summary>
    private float digitsSize;

    public string Text
    {
        get => text ??= new string(Letters);
        set
        {
            value ??= "";
            var isSame = Letters.SequenceEqual(value);
            text = value;
            if (!isSame)
                Rewrite();
        }
    }

    public FontKind Font { get; set => Rewrite(ref field, value); }

    /// <summary>
    /// A font of pictures: letters for which the shared atlas has a sprite of this name with the letter behind it ("Red7") are
    /// drawn by it.
    /// </summary>
    public string PictureFont { get; set => Rewrite(ref field, value); } = "";

    public float FontSize { get; set => Resize(ref field, value); } = 24;

    public TextAlign Align { get; set => Resize(ref field, value); }

    public VerticalAlign VerticalAlign { get; set => Redraw(ref field, value); }

    /// <summary>Lines end at the width of the label.</summary>
    public bool Wrap { get; set => Resize(ref field, value); }

    /// <summary>The height always follows the text; only the width is kept.</summary>
    public bool Grow { get; set => Resize(ref field, value); }

    /// <summary>From one line to the next, in parts of the font size.</summary>
    public float LinePitch { get; set => Resize(ref field, value); } = 1.5f;

    /// <summary>Width of the dark rim around the letters; 0 for none.</summary>
    public float Outline { get; set => Redraw(ref field, value); }

    public Color OutlineColor { get; set => Redraw(ref field, value); } = Color.Parse("141A1D");

    /// <summary>Where the shadow falls; zero for none.</summary>
    public Vector2 Shadow { get; set => Redraw(ref field, value); }

    public Color ShadowColor { get; set => Redraw(ref field, value); } = Color.Parse("10121CB0");

    /// <summary>The letters run from <see cref="GradientTop"/> to <see cref="GradientBottom"/>.</summary>
    public bool Gradient { get; set => Redraw(ref field, value); }

    public Color GradientTop { get; set => Redraw(ref field, value); } = Color.White;

    public Color GradientBottom { get; set => Redraw(ref field, value); } = Color.Parse("DDB66A");

    /// <summary>It stands on a light ground: colors that can't be read there, from marks too, are written darker.</summary>
    public bool OnLight { get; set => Redraw(ref field, value); }

    /// <summary>Off for texts of players, which are shown letter by letter as they were typed.</summary>
    public bool Marks { get; set => Rewrite(ref field, value); } = true;

    /// <summary>Only so many letters are shown, the others keep their room; negative for all.</summary>
    public int VisibleLetters { get; set => Redraw(ref field, value); } = -1;

    /// <summary>Neighbours are written no larger than this, so that all look alike; <see cref="Match"/> finds it.</summary>
    private float LargestSize { get; set => Resize(ref field, value); } = float.MaxValue;

    /// <summary>How many letters the text has, without its marks.</summary>
    public int LetterCount
    {
        get
        {
            Read();
            return layout.LetterCount;
        }
    }

    public int LineCount
    {
        get
        {
            LayOut();
            return layout.LineCount;
        }
    }

    /// <summary>The size it is written in: <see cref="FontSize"/>, or less where the text is too long for its room.</summary>
    public float ShownSize
    {
        get
        {
            LayOut();
            return shownSize;
        }
    }

    /// <summary>The room that the written text takes now.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            LayOut();
            return Letters.IsEmpty ? Vector2.Zero : new Vector2(layout.Width, layout.LineCount * LinePitch) * shownSize;
        }
    }

    /// <summary>Where the written text stands within the label's area.</summary>
    public Rect PrintedArea
    {
        get
        {
            var area = Area;
            var size = PrintedSize;
            var x = Align switch
            {
                TextAlign.Left => area.X,
                TextAlign.Right => area.Right - size.X,
                _ => area.Center.X - size.X / 2,
            };
            var y = VerticalAlign switch
            {
                VerticalAlign.Top => area.Top - size.Y,
                VerticalAlign.Bottom => area.Y,
                _ => area.Center.Y - size.Y / 2,
            };
            return new Rect(x, y, size.X, size.Y);
        }
    }

    public float PrintedWidth => PrintedSize.X;

    /// <summary>A word is so long that it goes on in the next line.</summary>
    public bool CutsWord
    {
        get
        {
            LayOut();
            return Wrap && HasFixedWidth && layout.LongestWord * shownSize > Math.Max(1, Width) + 0.5f;
        }
    }

    public float PrintedHeight => PrintedSize.Y;

    /// <summary>Height of the lines down to that of the last letter that is shown.</summary>
    public float VisibleHeight
    {
        get
        {
            if (VisibleLetters < 0)
                return PrintedHeight;
            LayOut();
            var lines = 0;
            while (lines < layout.LineCount && layout.Lines[lines].First < VisibleLetters)
                lines++;
            return lines * LinePitch * shownSize;
        }
    }

    public override Vector2 NaturalSize => PrintedSize;

    private ReadOnlySpan<char> Letters => text != null ? text : written.AsSpan(0, writtenLength);

    private protected override bool HasFixedHeight => !Grow && base.HasFixedHeight;

    /// <summary>A text without a size begins, stands or ends at its node, as it is aligned.</summary>
    private protected override Vector2 Anchor => new(
        HasFixedWidth || Pivot.X != 0.5f ? Pivot.X : Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f },
        HasFixedHeight || Pivot.Y != 0.5f ? Pivot.Y : VerticalAlign switch { VerticalAlign.Top => 1, VerticalAlign.Bottom => 0, _ => 0.5f });

    /// <summary>Writes neighbours in one size: that of the text which has the least room. Call it again when a text has changed.</summary>
    public static void Match(IReadOnlyCollection<Label> neighbours)
    {
        var size = float.MaxValue;
        foreach (var label in neighbours)
        {
            label.LargestSize = float.MaxValue;
            size = Math.Min(size, label.ShownSize);
        }

        foreach (var label in neighbours)
            label.LargestSize = size;
    }

    /// <summary>
    /// Place in <see cref="Text"/> of the letter at a point in the node's space; negative when none is there.
    /// </summary>
    public int IndexAt(Vector2 point)
    {
        LayOut();
        var line = LineAt(point.Y);
        if (line < 0 || line >= layout.LineCount)
            return -1;
        var x = (point.X - LineStart(line)) / shownSize;
        foreach (ref readonly var letter in LettersOf(line))
        {
            if (x >= letter.X && x < letter.X + letter.Width)
                return letter.Index;
        }

        return -1;
    }

    /// <summary>The place in <see cref="Text"/> at which typing would go on after a touch at the point.</summary>
    internal int CaretIndexAt(Vector2 point)
    {
        LayOut();
        if (layout.LetterCount == 0)
            return 0;
        var line = Math.Clamp(LineAt(point.Y), 0, layout.LineCount - 1);
        var x = (point.X - LineStart(line)) / shownSize;
        foreach (ref readonly var letter in LettersOf(line))
        {
            if (x < letter.X + letter.Width / 2)
                return letter.Index;
        }

        ref readonly var shown = ref layout.Lines[line];
        var end = shown.First + shown.Count;
        return end < layout.LetterCount ? layout.Letters[end].Index : Text.Length;
    }

    /// <summary>Where the last letter ends, at the middle of its line, in the node's space.</summary>
    public Vector2 End => CaretAt(Text.Length);

    /// <summary>Middle of the gap before a place in <see cref="Text"/>, in the node's space.</summary>
    internal Vector2 CaretAt(int index)
    {
        LayOut();
        for (var line = layout.LineCount - 1; line >= 0; line--)
        {
            var letters = LettersOf(line);
            if (line > 0 && (letters.Length == 0 ? layout.Letters[layout.Lines[line].First - 1].Index >= index : letters[0].Index > index))
                continue;
            var x = 0f;
            foreach (ref readonly var letter in letters)
            {
                if (letter.Index < index)
                    x = letter.X + letter.Width;
            }

            return new Vector2(LineStart(line) + x * shownSize, LineMiddle(line));
        }

        return Vector2.Zero;
    }

    /// <summary>Sets the text without making a string of it: for counters and clocks, which would else leave garbage all the time.</summary>
    public void SetText(ReadOnlySpan<char> letters)
    {
        if (Letters.SequenceEqual(letters))
            return;
        if (written.Length < letters.Length)
            written = new char[2 * letters.Length];
        letters.CopyTo(written);
        text = null;
        writtenLength = letters.Length;
        Rewrite();
    }

    /// <inheritdoc cref="SetText"/>
    public void SetNumber(long number)
    {
        Span<char> digits = stackalloc char["-9223372036854775808".Length];
        number.TryFormat(digits, out var length, provider: CultureInfo.InvariantCulture);
        SetText(digits[..length]);
    }

    protected internal override void OnCloned(Component original)
    {
        text = ((Label)original).Text;
        written = [];
        base.OnCloned(original);
        Rewrite();
    }

    protected override void SizeChanged()
    {
        isLaidOut = false;
        Changed();
    }

    /// <summary>Sets something that changes which letters are written.</summary>
    private void Rewrite<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            Rewrite();
    }

    /// <summary>Fonts or the density of the screen have changed.</summary>
    internal void Rewrite()
    {
        isRead = false;
        SizeChanged();
    }

    internal override void Rest()
    {
        base.Rest();
        layout.Drop();
        isRead = false;
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (Letters.IsEmpty)
            return;
        LayOut();
        var writer = new TextWriter(shape, shownSize, PixelsPerUnit, PanelOffset);
        if (writtenLength > 0 && digitsSize != shownSize * PixelsPerUnit)
        {
            digitsSize = shownSize * PixelsPerUnit;
            writer.PrepareDigits(Font, Outline);
        }

        if (Shadow != Vector2.Zero)
            Write(writer, Ink.Plain(ShadowColor, alpha), Outline, Shadow);
        if (Outline > 0)
            Write(writer, Ink.Plain(OutlineColor, alpha), Outline, Vector2.Zero);
        var color = Ink.On(OnLight, Color).WithAlpha(1);
        var ink = Gradient
            ? new Ink(color * GradientTop, color * GradientBottom, alpha, followsMarks: true, OnLight)
            : new Ink(color, color, alpha, followsMarks: true, OnLight);
        Write(writer, ink, 0, Vector2.Zero);
    }

    private void Write(in TextWriter writer, in Ink ink, float outline, Vector2 shift)
    {
        var left = VisibleLetters < 0 ? int.MaxValue : VisibleLetters;
        for (var line = 0; line < layout.LineCount; line++)
        {
            var pen = new Vector2(LineStart(line), LineMiddle(line) - Baseline * shownSize) + shift;
            foreach (ref readonly var letter in LettersOf(line))
            {
                if (left-- <= 0)
                    return;
                if (letter.Face == null && letter.Picture == null)
                    continue;
                var (top, bottom) = ink.For(letter);
                writer.Write(letter, pen, outline, top, bottom);
            }
        }
    }

    private void Read()
    {
        if (isRead && fonts == Fonts.Version)
            return;
        isRead = true;
        fonts = Fonts.Version;
        isLaidOut = false;
        layout.Read(Letters, Font, Marks, PictureFont);
    }

    private void LayOut()
    {
        Read();
        if (isLaidOut)
            return;
        isLaidOut = true;
        shownSize = Math.Min(FontSize, LargestSize);
        var room = HasFixedWidth ? Math.Max(1, Width) : 0;
        if (Wrap && room > 0 && layout.LongestWord * shownSize > room && Whole(room / layout.LongestWord) is >= SmallestForWords and var size)
            shownSize = size;
        layout.Break(Wrap ? room / shownSize : 0);
        if (room > 0 && !Wrap && layout.Width * shownSize > room)
            shownSize = Math.Max(SmallestSize, Whole(room / layout.Width));
        else if (room > 0 && Wrap && HasFixedHeight)
            FitHeight(room, Height);
        if (!Wrap || room == 0)
            return;
        if (Align == TextAlign.Center)
            layout.Balance(room / shownSize);
        else
            layout.FillLastLine(room / shownSize);
        layout.KeepPhrases(room / shownSize);
    }

    /// <summary>Finds the largest size at which the broken lines fit.</summary>
    private void FitHeight(float room, float height)
    {
        while (shownSize > SmallestSize && layout.LineCount > 1 && layout.LineCount * LinePitch * shownSize > height + 0.5f * shownSize)
        {
            shownSize = Math.Max(SmallestSize, Whole(shownSize * 0.96f));
            layout.Break(room / shownSize);
        }
    }

    /// <summary>Sizes go in half units, so that few different ones have to be drawn.</summary>
    private static float Whole(float size) => MathF.Floor(size * 2) / 2;

    private ReadOnlySpan<Letter> LettersOf(int line) => layout.Letters.Slice(layout.Lines[line].First, layout.Lines[line].Count);

    private float LineStart(int line)
    {
        var area = Area;
        var free = area.Width - layout.Lines[line].Width * shownSize;
        return area.X + Align switch { TextAlign.Left => 0, TextAlign.Right => free, _ => free / 2 };
    }

    private float LineMiddle(int line)
    {
        var area = Area;
        var pitch = LinePitch * shownSize;
        var free = area.Height - layout.LineCount * pitch;
        var top = area.Top - VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => free, _ => free / 2 };
        return top - (line + 0.5f) * pitch;
    }

    private int LineAt(float y) => (int)MathF.Floor((LineMiddle(0) + LinePitch * shownSize / 2 - y) / (LinePitch * shownSize));
}

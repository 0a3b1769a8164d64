using System.Globalization;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Displays a text. Without a fixed size, the label is as large as its text. If a fixed size is too small, the text is shrunk to fit. "[RRGGBB]" sets
/// the color of the text that follows, and "[-]" restores the previous one. All measurements are up to date as soon as the text is set.
/// </summary>
public class Label : Widget
{
    private const float SmallestSize = 8;

    /// <summary>
    /// Smallest font size to which the text is shrunk to make a long word fit into a line. A word that needs an even smaller size is split instead.
    /// </summary>
    private const float SmallestForWords = 14;

    /// <summary>Distance from the middle of a line down to the baseline, as a fraction of the font size.</summary>
    internal const float Baseline = 0.37f;

    /// <summary>
    /// The text as a string. Null after a call of <see cref="SetText"/>, which stores the text in <see cref="written"/> instead. The string is then
    /// created when it is first needed.
    /// </summary>
    private string? text = "";

    private char[] written = [];
    private int writtenLength;
    private readonly TextLayout layout = new();
    private float shownSize;
    private bool isRead;
    private int fonts;
    private bool isLaidOut;

    /// <summary>
    /// Letter size, in screen pixels, for which the digits 0 to 9 have already been rendered. Only labels that show a counter or a clock render them
    /// in advance.
    /// </summary>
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
    /// Beginning of the names of sprites that the label shows instead of letters. For example, with "Red", a 7 is shown as the sprite "Red7". Letters
    /// without such a sprite are written as usual. Empty to use no sprites.
    /// </summary>
    public string PictureFont { get; set => Rewrite(ref field, value); } = "";

    public float FontSize { get; set => Resize(ref field, value); } = 24;

    public TextAlign Align { get; set => Resize(ref field, value); }

    public VerticalAlign VerticalAlign { get; set => Redraw(ref field, value); }

    /// <summary>Whether lines are broken at the width of the label.</summary>
    public bool Wrap { get; set => Resize(ref field, value); }

    /// <summary>Whether the height always adapts to the text. Only the width is fixed then.</summary>
    public bool Grow { get; set => Resize(ref field, value); }

    /// <summary>Distance from one line to the next as a multiple of the font size.</summary>
    public float LinePitch { get; set => Resize(ref field, value); } = 1.5f;

    /// <summary>Width of the dark outline around the letters, or 0 for none.</summary>
    public float Outline { get; set => Redraw(ref field, value); }

    public Color OutlineColor { get; set => Redraw(ref field, value); } = Color.Parse("141A1D");

    /// <summary>Offset of the shadow, or zero for none.</summary>
    public Vector2 Shadow { get; set => Redraw(ref field, value); }

    public Color ShadowColor { get; set => Redraw(ref field, value); } = Color.Parse("10121CB0");

    /// <summary>Whether the letters have a gradient from <see cref="GradientTop"/> to <see cref="GradientBottom"/>.</summary>
    public bool Gradient { get; set => Redraw(ref field, value); }

    public Color GradientTop { get; set => Redraw(ref field, value); } = Color.White;

    public Color GradientBottom { get; set => Redraw(ref field, value); } = Color.Parse("DDB66A");

    /// <summary>
    /// Whether the label has a light background. Text colors that would be unreadable on it are then darkened, including colors set by marks in the
    /// text, such as "[FF0000]".
    /// </summary>
    public bool OnLight { get; set => Redraw(ref field, value); }

    /// <summary>
    /// Whether color marks in the text are interpreted. Turn this off for texts by players, which must be shown exactly as they were typed.
    /// </summary>
    public bool Marks { get; set => Rewrite(ref field, value); } = true;

    /// <summary>Number of letters to show, or negative for all. Hidden letters still take up space.</summary>
    public int VisibleLetters { get; set => Redraw(ref field, value); } = -1;

    /// <summary>Upper limit for the font size. <see cref="Match"/> sets it, so that neighboring labels have the same size.</summary>
    private float LargestSize { get; set => Resize(ref field, value); } = float.MaxValue;

    /// <summary>Number of letters in the text, without color marks.</summary>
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

    /// <summary>The actual font size: <see cref="FontSize"/>, or less if the text is too long for the label.</summary>
    public float ShownSize
    {
        get
        {
            LayOut();
            return shownSize;
        }
    }

    /// <summary>Size of the displayed text.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            LayOut();
            return Letters.IsEmpty ? Vector2.Zero : new Vector2(layout.Width, layout.LineCount * LinePitch) * shownSize;
        }
    }

    /// <summary>Position and size of the displayed text within the label.</summary>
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

    /// <summary>Whether a word is so long that it is split over two lines.</summary>
    public bool CutsWord
    {
        get
        {
            LayOut();
            return Wrap && HasFixedWidth && layout.LongestWord * shownSize > Math.Max(1, Width) + 0.5f;
        }
    }

    public float PrintedHeight => PrintedSize.Y;

    /// <summary>Height of the lines that contain visible letters.</summary>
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

    /// <summary>
    /// The point of the label that lies at the node's position. (0, 0) is the label's lower left corner, and (1, 1) is its upper right corner.
    /// Usually, this point is the pivot. But if the label grows with its text and the pivot is in the middle, the alignment decides. For example, a
    /// left-aligned label has its left edge at the node and grows to the right.
    /// </summary>
    private protected override Vector2 Anchor => new(
        HasFixedWidth || Pivot.X != 0.5f ? Pivot.X : Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f },
        HasFixedHeight || Pivot.Y != 0.5f ? Pivot.Y : VerticalAlign switch { VerticalAlign.Top => 1, VerticalAlign.Bottom => 0, _ => 0.5f });

    /// <summary>Gives neighboring labels the same font size, small enough for all of their texts. Call it again when a text has changed.</summary>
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
    /// Returns the index in <see cref="Text"/> of the letter at a point, or a negative number if there is none. The point is in the node's
    /// coordinates.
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

    /// <summary>Returns the index in <see cref="Text"/> where the cursor is placed after a tap at the point.</summary>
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

    /// <summary>End of the last letter, at half the height of its line, in the node's coordinates.</summary>
    public Vector2 End => CaretAt(Text.Length);

    /// <summary>
    /// Returns where the cursor is drawn when it is in front of the character at this index of <see cref="Text"/>. The position is at half the height
    /// of the line, in the node's coordinates.
    /// </summary>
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

    /// <summary>Sets the text without creating a string. For counters and clocks, which would otherwise allocate memory all the time.</summary>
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

    /// <summary>Sets a property that affects which letters are displayed.</summary>
    private void Rewrite<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            Rewrite();
    }

    /// <summary>Lays the text out again. Call this when the fonts or the pixel density of the screen have changed.</summary>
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

    /// <summary>Finds the largest font size at which the wrapped lines fit into the height.</summary>
    private void FitHeight(float room, float height)
    {
        while (shownSize > SmallestSize && layout.LineCount > 1 && layout.LineCount * LinePitch * shownSize > height + 0.5f * shownSize)
        {
            shownSize = Math.Max(SmallestSize, Whole(shownSize * 0.96f));
            layout.Break(room / shownSize);
        }
    }

    /// <summary>Rounds a font size down to half units, so that letters are rendered in fewer different sizes.</summary>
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

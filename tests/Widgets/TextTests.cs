/*
 * Checks how labels break, shrink and measure text, and how their letters are found and drawn.
 * NewLabel leaves the width to the text, while NewParagraph wraps it at the left edge, so that
 * StartOf can probe a line there for the index of its first letter. No test here steps a frame:
 * sizes and line breaks must be up to date as soon as they are read.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Tests.Widgets;

public sealed class TextTests : Screenplay
{
    private Label NewLabel(string text)
    {
        var label = new Node("label", Page).Add<Label>();
        label.Text = text;
        return label;
    }

    private Label NewParagraph(string text)
    {
        var label = NewLabel(text);
        label.Align = TextAlign.Left;
        label.Wrap = true;
        return label;
    }

    /// <summary>
    /// Only the number of bars in lines is compared, two bars meaning three lines; the places of
    /// the breaks are checked just against the rules for marks. An asterisk asks for more than one
    /// line within the width.
    /// </summary>
    [Theory]
    [InlineData("天下英雄，唯使君与操耳。", 120, "天下英雄|，唯使君与|操耳。", "no closing mark begins a line")]
    [InlineData("完成，请", 56, "完|成，|请", "not even where a word is longer than the line with it")]
    [InlineData("他说“好的”就走了", 96, "他说|“好的”|就走了", "no opening mark ends a line")]
    [InlineData("防御提高，持续12秒。", 240, "防御提高，|持续12秒。", "a number keeps its unit, and no unit stands alone")]
    [InlineData("the heroes of the realm", 130, "the heroes |of the |realm", "words stay whole")]
    [InlineData("Donaudampfschiff", 100, "*", "a word that is too long is cut")]
    [InlineData("one\n\ntwo", 500, "one|\n|two", "empty lines keep their room")]
    public void Lines_break_where_they_may(string text, float width, string lines, string why)
    {
        var label = NewParagraph(text);
        label.Width = width;
        var starts = Enumerable.Range(0, label.LineCount).Select(line => StartOf(label, line)).ToArray();
        if (lines == "*")
        {
            Assert.True(label.LineCount > 1 && label.PrintedWidth <= width, why);
            return;
        }

        // The condition start > 0 leaves out the first line and the -1 that IndexAt gives where
        // there is no letter, so text[start - 1] stays in range.
        Assert.All(starts, start => Assert.False(start > 0 && "，。”".Contains(text[start]), why));
        Assert.All(starts, start => Assert.False(start > 0 && text[start - 1] == '“', why));
        Assert.True(label.PrintedWidth <= width, why);
        Assert.Equal(lines.Count(letter => letter == '|') + 1, label.LineCount);
    }

    /// <summary>
    /// The name has the indexes 5 to 7 and the comma 8. With room for 6 letters the name moves down
    /// whole. Room for 8 would hold it, but then the comma would begin a line, so it moves too.
    /// With room for 2 no line can hold the name, and the first line is simply filled.
    /// </summary>
    [Theory]
    [InlineData(6.5f, 5)]
    [InlineData(8.5f, 5)]
    [InlineData(2.5f, 2)]
    public void A_name_stays_whole_unless_the_line_is_shorter_than_it(float letters, int secondLine)
    {
        WholeWords.SetNames(["诸葛亮"]);
        var label = NewParagraph("车上端坐着诸葛亮，手持羽扇");
        label.Width = letters * label.FontSize;
        var (start, width) = (StartOf(label, 1), label.PrintedWidth);
        // Start and width are read before this, as the layout depends on the names. The assertions
        // come after it, so a failure leaves no name behind for other tests.
        WholeWords.SetNames([]);
        Assert.Equal(secondLine, start);
        Assert.InRange(width, 1, label.Width);
    }

    /// <summary>
    /// The width is given in letters. In the third case 他来。 fills only 3 of 9, too little to end a
    /// line. In the fourth a break after 请坐！ would leave 11 letters for a line of 10, so the line
    /// ends one letter later and two lines suffice.
    /// </summary>
    [Theory]
    [InlineData("于禁有意投效。登门拜访吧！", 11, "于禁有意投效。|登门拜访吧！", "a line ends with a phrase")]
    [InlineData("前往陈留附近击败江上私贩", 7.5f, "前往陈留附近|击败江上私贩", "a common word stays whole")]
    [InlineData("他来。带着三千兵马和粮草", 9, "他来。带着三千兵马|和粮草", "no line is left half empty for it")]
    [InlineData("来者是客。请坐！上茶，上好茶，快快快！", 10, "来者是客。请坐！上|茶，上好茶，快快快！", "nor does it cost a line more")]
    [InlineData("\u3000\u3000\u3000\u3000\u3000\u3000一二三四五六", 8, "\u3000\u3000\u3000\u3000\u3000\u3000一二|三四五六", "a text may begin with more than half a line of spaces")]
    public void A_line_ends_where_a_reader_takes_breath(string text, float letters, string lines, string why)
    {
        var label = NewParagraph(text);
        label.Width = letters * label.FontSize;
        // The text's length closes the last line, so the starts pair up: 0, 7 and 13 give two
        // lines in the first case.
        var starts = Enumerable.Range(0, label.LineCount).Select(line => StartOf(label, line)).Append(text.Length).ToArray();
        Assert.True(lines == string.Join('|', starts.Zip(starts.Skip(1), (start, end) => text[start..end])), why);
    }

    [Fact]
    public void No_dot_hangs_where_a_row_goes_on_in_the_next_line()
    {
        var whole = NewLabel("Chang'an · Ye");
        whole.Width = whole.PrintedWidth * 0.9f;
        whole.Wrap = true;
        Assert.Equal(2, whole.LineCount);
        // The dot at the break is not printed, so the wider line measures like the first name
        // alone. With nothing after it, the dot stays.
        Assert.Equal(NewLabel("Chang'an").PrintedWidth, whole.PrintedWidth, 0.1f);
        whole.Text = "Chang'an ·";
        Assert.Equal(NewLabel("Chang'an ·").PrintedWidth, whole.PrintedWidth, 0.1f);
    }

    [Fact]
    public void A_centred_text_leaves_no_word_alone()
    {
        var label = NewLabel("The heroes of the realm drink to the health of their lord");
        label.Width = label.PrintedWidth * 0.9f;
        label.Wrap = true;
        Assert.Equal(2, label.LineCount);
        // The text is 1 / 0.9 = 1.11 times as wide as the label, so two even lines take about 0.56
        // of it. Aligned left, the first line is filled instead.
        Assert.InRange(label.PrintedWidth, 0.5f * label.Width, 0.7f * label.Width);
        label.Align = TextAlign.Left;
        Assert.True(label.PrintedWidth > 0.85f * label.Width);
    }

    [Theory]
    [InlineData("Fire Breakthrough", 130, false)]
    [InlineData("Donaudampfschifffahrtsgesellschaft", 130, true)]
    public void A_word_is_written_smaller_before_it_is_cut(string text, float width, bool isCut)
    {
        var label = NewLabel(text);
        label.Wrap = true;
        label.Width = width;
        // A word that fits when written smaller is shrunk and stays whole, while one that must be
        // cut keeps the full size. So both values equal isCut.
        Assert.Equal((isCut, isCut), (label.CutsWord, label.ShownSize == label.FontSize));
        Assert.InRange(label.PrintedWidth, 1, width);
    }

    [Fact]
    public void Neighbours_are_written_in_one_size_also_after_a_text_has_changed()
    {
        Label[] tabs = [NewLabel("Souls"), NewLabel("Friendship")];
        foreach (var tab in tabs)
            tab.Width = 80;
        Label.Match(tabs);
        Assert.InRange(tabs[0].ShownSize, 8, tabs[0].FontSize - 1);
        Assert.Equal(tabs[1].ShownSize, tabs[0].ShownSize);
        // Both words now fit, so matching has to return to the full size and not keep the last
        // shrunk one.
        tabs[1].Text = "Atlas";
        Label.Match(tabs);
        Assert.Equal([24, 24], tabs.Select(static tab => tab.ShownSize));
    }

    [Fact]
    public void A_label_s_size_is_right_immediately_after_its_text_has_changed()
    {
        var label = NewLabel("你好");
        // Two letters of 24, and a line height of 36. Later, a width of 60 holds 2 of the 4
        // letters, which gives 2 * 36 = 72.
        Assert.Equal(new Vector2(48, 36), label.PrintedSize);
        label.Text = "你好你好";
        Assert.Equal(96, label.Width, 0.1);
        label.Wrap = true;
        label.Width = 60;
        Assert.Equal(72, label.Height, 0.1);
        Assert.True(label.PrintedHeight > 38);
    }

    [Fact]
    public void Too_long_text_shrinks_to_its_room()
    {
        var label = NewLabel("The quick brown fox jumps over the lazy dog");
        label.Width = 300;
        Assert.InRange(label.PrintedWidth, 250, 300);
        label.Wrap = true;
        label.Height = 40;
        Assert.True(label.PrintedHeight <= 50 && label.PrintedWidth <= 300);
        label.Grow = true;
        Assert.Equal(72, label.Height, 0.1);
    }

    [Fact]
    public void Colour_marks_in_a_text_take_no_room()
    {
        var plain = NewLabel("cost 5 of 9").PrintedWidth;
        Assert.Equal(plain, NewLabel("cost [FF0000]5[-] of [7FD68E]9").PrintedWidth, 0.01);
        Assert.Equal("cost 5 [x] of", TextMarks.Strip("[00000000]cost [FF0000]5[-] [x] of[-]"));
        var raw = NewLabel("[-]");
        raw.Marks = false;
        Assert.Equal(3, raw.LetterCount);
    }

    [Fact]
    public void A_text_can_be_written_with_one_picture_for_each_digit()
    {
        foreach (var digit in "123")
            Atlas.Shared.Add(AtlasSprite.Whole($"Red{digit}", new Texture(20, 40, new byte[20 * 40 * 4])));
        var label = NewLabel("1321");
        label.FontSize = 60;
        label.PictureFont = "Red";
        label.Outline = 4;
        // The pictures are 40 high and scaled to the font size of 60, so their width of 20 becomes
        // 30. Four of them centred on the origin begin at -60, and the outline adds nothing to the
        // 4 vertices of a digit.
        Assert.Equal(4 * 30, label.PrintedWidth);
        var list = Camera.Interface.List;
        list.Clear();
        Panels.Submit(Camera.Interface);
        Assert.Equal(4 * 4, list.Vertices.Length);
        Assert.Equal(new Vector2(-60, -30), new Vector2(list.Vertices[0].Position.X, list.Vertices[0].Position.Y));
        label.Text = "1x";
        Assert.True(label.PrintedWidth > 40);
    }

    [Fact]
    public void A_hidden_text_can_be_shown_again_after_the_fonts_were_reloaded()
    {
        var label = NewLabel("天下英雄");
        var width = label.PrintedWidth;
        // The label is off while the fonts are replaced, so it must find its letters anew when
        // switched on: 4 letters of 4 vertices.
        label.Node.Active = false;
        Fonts.Clear();
        GameFonts.Load(again: true);
        label.Node.Active = true;
        var list = Camera.Interface.List;
        list.Clear();
        Panels.Submit(Camera.Interface);
        Assert.Equal((16, width), (list.Vertices.Length, label.PrintedWidth));
    }

    [Fact]
    public void Every_script_finds_a_font()
    {
        foreach (var text in (string[])["汉字", "Tiếng Việt ậ", "한국어", "ひらがなカタカナ", "◆", "…、"])
        {
            var label = NewLabel(text);
            Assert.True(label.PrintedWidth > text.Length * 4, text);
        }
    }

    [Fact]
    public void A_touch_on_a_text_finds_the_letter_below_it()
    {
        // Indexes count the marks: [FF0000] takes 0 to 7, so 加 is 8 and 会 is 14. Letters are 24
        // wide from x 0 on, so 80 falls into the fourth and 120 past the end.
        var label = NewLabel("[FF0000]加入[-]公会");
        label.Align = TextAlign.Left;
        Assert.Equal(8, label.IndexAt(new Vector2(12, 0)));
        Assert.Equal(14, label.IndexAt(new Vector2(80, 0)));
        Assert.Equal(-1, label.IndexAt(new Vector2(120, 0)));
        Assert.Equal(-1, label.IndexAt(new Vector2(12, 40)));
    }

    /// <summary>
    /// Probes one unit inside the left edge, at half the line's height. That height is taken from
    /// FontSize, so the result holds only for text that isn't shrunk.
    /// </summary>
    private static int StartOf(Label label, int line)
    {
        var top = label.Area.Top - (line + 0.5f) * label.LinePitch * label.FontSize;
        return label.IndexAt(new Vector2(label.Area.X + 1, top));
    }
}

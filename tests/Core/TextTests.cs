/*
 * Checks how numbers, durations, prices, names and banned words are turned into text. The
 * constructor installs a translator that gives short units such as d and h and returns other keys
 * unchanged, so an expected text shows which key was used. Some results depend on the language in
 * the shared BuildConfig. Dispose resets both, because they are static.
 */
using Hufu.Game.Core;

namespace Hufu.Core.Tests;

public sealed class TextTests : IDisposable
{
    public TextTests() => LocalizationManager.SetTranslator(key => key switch
    {
        "LOC_UTIL_DAY" => "d",
        "LOC_UI_COMMON_HOUR" => "h",
        "LOC_UI_COMMON_MINUTE" => "m",
        "LOC_UI_COMMON_SECOND" => "s",
        "LOC_UI_COMMON_WAN" => "{0}w",
        "LOC_UI_COMMON_YI" => "{0}y",
        "LOC_GOAL_CHAPTER" => "<{0}>",
        _ => key,
    });

    public void Dispose()
    {
        LocalizationManager.SetTranslator(null);
        BuildConfig.Instance = new BuildConfig();
    }

    [Theory]
    [InlineData(1, "<一>")]
    [InlineData(10, "<十>")]
    [InlineData(12, "<十二>")]
    [InlineData(20, "<二十>")]
    [InlineData(35, "<三十五>")]
    public void Chapters_are_counted_in_Chinese_words(int number, string chinese)
    {
        // In Chinese, 10 is written without a leading one, and 20 without a trailing zero. In
        // English the number stays in digits.
        BuildConfig.Instance = new BuildConfig { Lang = LocalizationManager.Language.CHS };
        Assert.Equal(chinese, Wording.Chapter(number));
        BuildConfig.Instance = new BuildConfig { Lang = LocalizationManager.Language.ENGLISH };
        Assert.Equal($"<{number}>", Wording.Chapter(number));
    }

    /// <summary>
    /// A part that is zero is left out. A gain gets a plus sign, while a loss keeps its own minus
    /// sign.
    /// </summary>
    [Theory]
    [InlineData(0.125f, 0, "+12.5%")]
    [InlineData(0, -3, "-3")]
    [InlineData(0.023f, 191, "+191 +2.3%")]
    public void The_text_of_a_gain_contains_its_amount_and_its_percentage(float share, float amount, string text) => Assert.Equal(text, Wording.Gain(share, amount));

    /// <summary>
    /// 90,061 seconds are one day, one hour, one minute and one second. Hidden units are dropped
    /// and not added to others: for two days without hours and seconds, 02:00 means days and
    /// minutes.
    /// </summary>
    [Theory]
    [InlineData(90061, true, true, "01:01:01:01")]
    [InlineData(59, false, true, "00:59")]
    [InlineData(3661, false, false, "01")]
    [InlineData(172800, false, false, "02:00")]
    public void A_countdown_shows_the_wanted_units_with_two_digits(int seconds, bool showHour, bool showSecond, string text) =>
        Assert.Equal(text, Util.ConvertSecondToCdTime(seconds, showHour, showSecond));

    [Fact]
    public void Durations_are_written_in_their_units()
    {
        // This form stops at hours, so 90,000 seconds are 25h and not a day.
        Assert.Equal(["1h", "25h", ""], new[] { 3600, 90000, 0 }.Select(Util.ConvertSecondToString));
        // Only the largest unit is kept, rounded down: 3,599 seconds are 59m.
        Assert.Equal(["59m", "", "1d"], new[] { 3599, 0, 90000 }.Select(Util.ConvertToBigTime));
        // Seconds are dropped, so less than a minute gives an empty text.
        Assert.Equal(["", "1d1h1m"], new[] { 59, 90061 }.Select(Util.ConvertTimeMinMinute));
        // Minutes are rounded up: 61 seconds count as 2.
        Assert.Equal([1, 2, 0], new[] { 60, 61, 0 }.Select(Util.GetCDNumberByTime));
    }

    [Fact]
    public void A_day_of_the_game_begins_at_five()
    {
        var day = new DateTime(2024, 5, 1);
        // 4.99 hours is 04:59:24, and the other time is 05:00 on the day before, so both lie in
        // the same game day.
        Assert.True(Util.IsSameDayByFiveAfter(day.AddHours(4.99), day.AddHours(-19)));
        Assert.False(Util.IsSameDayByFiveAfter(day.AddHours(4.99), day.AddHours(5)));
        Assert.False(Util.IsSameDayByFiveAfter(default, day));
    }

    /// <summary>
    /// 6 May 2024 is a Monday. The week ends at five that morning, so 2 hours are left at 03:00 and
    /// 17 at noon on Sunday.
    /// </summary>
    [Theory]
    [InlineData("2024-05-06T03:00", "2h")]
    [InlineData("2024-05-05T12:00", "17h")]
    public void The_week_begins_anew_on_monday(string now, string left)
    {
        // The parsed time has no zone and is taken as the machine's local time.
        Timer.setServerTime((int)new DateTimeOffset(DateTime.Parse(now)).ToUnixTimeSeconds());
        Assert.Equal(left, Util.GetRemainTimeNextWeek());
    }

    [Fact]
    public void Numbers_are_shortened_and_formatted_as_text()
    {
        Assert.Equal(["99999", "10w", "1y"], new long[] { 99999, 100000, 100000000 }.Select(Util.GetNumber));
        // The zero before the point is dropped, 0 itself gives an empty text, and at most three
        // decimals are kept.
        Assert.Equal([".8", "8", "", "12.346"], new[] { 0.8f, 8, 0, 12.3456f }.Select(Util.GetDiscountFormatNumber));
        Assert.Equal(["50%", "12.35%"], new[] { 0.5f, 0.12345f }.Select(Util.GetPercentageByValue));
        Assert.Equal(["1,000,000", "999"], new[] { 1000000, 999 }.Select(Util.GetPriceSpeciallyShowKind));
        // The lowest bit comes first and the list ends at the highest bit set: 6 is binary 110, so
        // 0, 1, 1. A value of -1 has all 32 bits set.
        Assert.Equal([0, 1, 1], Util.GetListBitByBit(6));
        Assert.Equal(32, Util.GetListBitByBit(-1).Count);
        // The result equals 1 times 2^32 plus -1, so the second number keeps its sign.
        Assert.Equal(4294967295, Util.HashToLong(1, -1));
    }

    /// <summary>
    /// The rest is cut off and not rounded: 1,289,999 is 128.9999 times ten thousand and becomes
    /// 128w.
    /// </summary>
    [Theory]
    [InlineData(99_999, "99999")]
    [InlineData(1_289_999, "128w")]
    [InlineData(99_999_999, "9999w")]
    [InlineData(1_289_999_999, "12y")]
    public void Large_counts_are_cut_down_to_their_unit(long number, string text) => Assert.Equal(text, Util.GetNumber(number));

    /// <summary>
    /// For Vietnamese, 99,900 is shown as 999, a hundredth, and 2,500,000 as 25 with a larger unit.
    /// For Korean, the number stays whole and gets a separator. The units appear as keys because
    /// the test's translator does not know them.
    /// </summary>
    [Theory]
    [InlineData(LocalizationManager.Language.VIETNAM, 2500000, "25LOC_UI_COMMON_RMB_UNIT_MILLION")]
    [InlineData(LocalizationManager.Language.VIETNAM, 99900, "999LOC_UI_FONT_COMMON_YUAN")]
    [InlineData(LocalizationManager.Language.KOREAN, 99900, "99,900LOC_UI_FONT_COMMON_YUAN")]
    public void A_price_is_written_as_its_language_does(LocalizationManager.Language edition, int price, string text)
    {
        BuildConfig.Instance = new BuildConfig { Lang = edition };
        Assert.Equal(text, Util.GetPriceNumByLang(price, isSpeciall: true, isSpeciallShow: true));
    }

    [Fact]
    public void A_nickname_consists_of_the_first_and_third_part_of_a_name()
    {
        // A name of only two parts stays as it is, and a fourth part is ignored.
        Assert.Equal(["A|B", "AC", "AC"], new[] { "A|B", "A||C", "A|B|C|D" }.Select(Util.GetNickName));
        Assert.Equal("C", Util.ParserNickName("A|B|C"u8));
        // The digits are joined across the letters between them. Without digits the result is 0.
        Assert.Equal(123, Util.GetIntValueInString("a1b2c3"));
        Assert.Equal(0, Util.GetIntValueInString("abc"));
    }

    /// <summary>
    /// Where ab and abc begin at the same letter, the longer one is masked, and the count of 5
    /// equals both lengths together. In abc, masking ab uses up the b, so bc is no longer found. A
    /// word of one letter masks nothing, and upper and lower case differ.
    /// </summary>
    [Theory]
    [InlineData("ab abc", "xabcx", "x***x", 5)]
    [InlineData("ab bc", "abc", "**c", 2)]
    [InlineData("x", "xyz", "xyz", 0)]
    [InlineData("ab", "AB", "AB", 0)]
    public void Banned_words_are_masked(string words, string text, string masked, int count)
    {
        var filter = new BadWordFilter();
        // The last word is followed by a carriage return, which must be dropped, or abc would not
        // be found.
        filter.loadDict($"title\n{words.Replace(' ', '\n')}\r\n");
        Assert.Equal(count, filter.filter(text, '*', out var result));
        Assert.Equal(masked, result);
    }
}

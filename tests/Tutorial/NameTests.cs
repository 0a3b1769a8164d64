/*
 * Checks the rules for player names: which fault a name is given in each edition, and how an
 * overlong text is cut for a language.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.LocalizationManager;

namespace Hufu.Tutorial.Tests;

public class NameTests : TutorialTest
{
    /// <summary>
    /// Usual names may have 4 characters but not 5, Korean ones 7 but not 8, Latin ones 8 but not
    /// 9. The name with a space is also too long for its edition, so the space is reported first.
    /// </summary>
    [Theory]
    [InlineData("usual", "", "LOC_UI_FONT_NAME_NOT_NULL")]
    [InlineData("usual", "a bcdefgh", "LOC_UI_FONT_NAME_NOT_HAVE_SPACE")]
    [InlineData("usual", "赵", null)]
    [InlineData("usual", "诸葛月英", null)]
    [InlineData("usual", "诸葛月英子", "LOC_UI_FONT_NAME_LENGTH_LIMIT")]
    [InlineData("korean", "a", "LOC_UI_FONT_NAME_LENGTH_LIMIT")]
    [InlineData("korean", "abcdefg", null)]
    [InlineData("korean", "abcdefgh", "LOC_UI_FONT_NAME_LENGTH_LIMIT")]
    [InlineData("latin", "abcdefgh", null)]
    [InlineData("latin", "abcdefghi", "LOC_UI_FONT_NAME_LENGTH_LIMIT_2")]
    public void A_name_must_keep_the_length_and_letters_of_its_edition(string edition, string name, string? fault)
    {
        var rules = edition switch { "korean" => NameRules.Korean, "latin" => NameRules.Latin, _ => NameRules.Usual };
        Assert.Equal(fault == null ? null : string.Format(Util._T(fault), rules.Most, rules.Least), rules.FindFault(name));
    }

    /// <summary>
    /// The horse takes two chars in UTF-16, so a plain cut after four chars would keep half of it.
    /// Korean text of 9 letters stays whole.
    /// </summary>
    [Theory]
    [InlineData(Language.ENGLISH, "Zhaoyunlong", "Zhaoyunl")]
    [InlineData(Language.VIETNAM, "abcdefghi", "abcdefgh")]
    [InlineData(Language.KOREAN, "abcdefghi", "abcdefghi")]
    [InlineData(Language.CHS, "赵子龙🐎", "赵子龙")]
    public void A_name_that_is_too_long_is_cut_to_the_limit_of_its_language(Language language, string text, string kept) => Assert.Equal(kept, NameRules.Cut(text, language));
}

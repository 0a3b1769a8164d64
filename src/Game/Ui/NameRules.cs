using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Ui;

/// <summary>Minimum and maximum length of a player's name, in UTF-16 units. The limits depend on the language edition of the game.</summary>
public sealed record NameRules(int Least, int Most, string LengthKey)
{
    /// <summary>Maximum length of a guild's name. Unlike the limit for players' names, it is the same in every language.</summary>
    public const int MostOfGuild = 8;

    public static readonly NameRules Korean = new(2, 7, "LOC_UI_FONT_NAME_LENGTH_LIMIT");

    /// <summary>The rules for languages with Latin letters. Names can be longer there than in other languages.</summary>
    public static readonly NameRules Latin = new(1, 8, "LOC_UI_FONT_NAME_LENGTH_LIMIT_2");
    public static readonly NameRules Usual = new(1, 4, "LOC_UI_FONT_NAME_LENGTH_LIMIT");

    public static NameRules Current
    {
        get
        {
            if (PlatformUtils.IsKorea())
                return Korean;
            return PlatformUtils.IsVietnam() || BuildConfig.Instance.Lang == LocalizationManager.Language.ENGLISH ? Latin : Usual;
        }
    }

    public string LengthText => Util.Fill(LengthKey, Most, Least);

    /// <summary>Returns the message to show if a name isn't valid; null if it is valid.</summary>
    public string? FindFault(string name)
    {
        if (name.Length == 0)
            return Util._T("LOC_UI_FONT_NAME_NOT_NULL");
        if (name.Contains(' '))
            return Util._T("LOC_UI_FONT_NAME_NOT_HAVE_SPACE");
        return name.Length < Least || name.Length > Most ? LengthText : null;
    }

    /// <summary>Cuts off the end of a text if it is longer than names can be in the given language.</summary>
    public static string Cut(string text, LocalizationManager.Language language)
    {
        var most = language switch
        {
            LocalizationManager.Language.KOREAN => int.MaxValue,
            LocalizationManager.Language.VIETNAM or LocalizationManager.Language.ENGLISH => Latin.Most,
            _ => Usual.Most,
        };
        if (text.Length <= most)
            return text;
        return char.IsHighSurrogate(text[most - 1]) ? text[..(most - 1)] : text[..most];
    }
}

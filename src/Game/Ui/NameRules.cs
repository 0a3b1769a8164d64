using Hufu.Game.Core;
using Hufu.Game.Platform;

namespace Hufu.Game.Ui;

/// <summary>How long a ruler's name may be in this edition, counted in UTF-16 units.</summary>
public sealed record NameRules(int Least, int Most, string LengthKey)
{
    /// <summary>The most that a guild's name may have, in every edition.</summary>
    public const int MostOfGuild = 8;

    public static readonly NameRules Korean = new(2, 7, "LOC_UI_FONT_NAME_LENGTH_LIMIT");

    /// <summary>Names in Latin letters need more of them.</summary>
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

    /// <summary>Says what is wrong with a name; null when it may be used.</summary>
    public string? FindFault(string name)
    {
        if (name.Length == 0)
            return Util._T("LOC_UI_FONT_NAME_NOT_NULL");
        if (name.Contains(' '))
            return Util._T("LOC_UI_FONT_NAME_NOT_HAVE_SPACE");
        return name.Length < Least || name.Length > Most ? LengthText : null;
    }

    /// <summary>What the text field keeps of a text that was handed in; this depends on the language alone.</summary>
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

using System.Globalization;
using System.Text;
using Hufu.Engine;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <summary>Small helper methods, in one file per subject.</summary>
/// <content>Names and other texts for players.</content>
public static partial class Util
{
    /// <summary>
    /// Maximum number of characters that are displayed of a player's name. Valid names are never longer, so only invalid names are cut.
    /// </summary>
    private const int LongestName = 24;

    private const char NameSign = '|';

    /// <summary>Returns the text for a localization key.</summary>
    public static string _T(string key) => LocalizationManager.text(key);

    public static string sGetPropertyName(AwardItemType type) => type switch
    {
        AwardItemType.EXP => _T("LOC_UI_COMMON_EXP"),
        AwardItemType.COIN => _T("LOC_UI_COMMON_NORMAL_MONEY"),
        AwardItemType.GOLD => _T("LOC_UI_COMMON_SPECIAL_MONEY"),
        AwardItemType.CONTRIBUTION => _T("LOC_UI_COMMON_CONTRIBUTION"),
        AwardItemType.REPUTATION => _T("LOC_UI_COMMON_REPUTATION"),
        AwardItemType.SOLDIERS => _T("LOC_UI_COMMON_SOLDIERS"),
        _ => type.ToString(),
    };

    public static string getCommmonItemName(AwardItemType type, int id) => type switch
    {
        AwardItemType.EXP => _T("LOC_UI_COMMON_EXP"),
        AwardItemType.EXP_HERO => _T("LOC_UI_COMMON_EXP_HERO"),
        AwardItemType.COIN => _T("LOC_UI_COMMON_NORMAL_MONEY"),
        AwardItemType.GOLD => _T("LOC_UI_COMMON_SPECIAL_MONEY"),
        AwardItemType.CONTRIBUTION => _T("LOC_UI_COMMON_CONTRIBUTION"),
        AwardItemType.REPUTATION => _T("LOC_UI_COMMON_REPUTATION"),
        AwardItemType.WOOD => _T("LOC_UI_COMMON_WOOD"),
        AwardItemType.IRON => _T("LOC_UI_COMMON_IRON"),
        AwardItemType.STONE => _T("LOC_UI_COMMON_STONE"),
        AwardItemType.PROVISIONS => _T("LOC_UI_COMMON_PROVISIONS"),
        AwardItemType.SOLDIERS => _T("LOC_UI_COMMON_SOLDIERS"),
        AwardItemType.EXPLOIT => _T("LOC_UI_FONT_SANS_COMMON_EXPLOIT_TITLE"),
        AwardItemType.USER_ATTR => UserAttributeName(id),
        _ => "",
    };

    public static string sGetCurrencyName(CurrencyType type, int id) => type switch
    {
        CurrencyType.COIN => _T("LOC_UI_COMMON_NORMAL_MONEY"),
        CurrencyType.GOLD => _T("LOC_UI_COMMON_SPECIAL_MONEY"),
        CurrencyType.REPUTATION => _T("LOC_UI_COMMON_REPUTATION"),
        CurrencyType.CONTRIBUTION => _T("LOC_UI_COMMON_CONTRIBUTION"),
        CurrencyType.PROVISIONS => _T("LOC_UI_COMMON_PROVISIONS"),
        CurrencyType.USER_ATTR when id == 100003 => UserAttributeName(id),
        _ => type.ToString(),
    };

    public static string sGetHeroPropertyName(DoQuestAwardType type) => type switch
    {
        DoQuestAwardType.STRENGTH => _T("LOC_UI_COMMON_STRENGTH"),
        DoQuestAwardType.LEADERSHIP => _T("LOC_UI_COMMON_LEADERSHIP"),
        DoQuestAwardType.WISDOM => _T("LOC_UI_COMMON_WISDOM"),
        DoQuestAwardType.CHARM => _T("LOC_UI_COMMON_CHARM"),
        DoQuestAwardType.LUCK => _T("LOC_UI_COMMON_LUCK"),
        _ => "",
    };

    public static string sGetHeroNameByClass(int heroClass) =>
        HeroHeroClassTable.Instance.findById(heroClass) is { } row ? _T(row.Name1) : "";

    public static string sGetHeroNameById(int heroId) =>
        HeroHeroTable.Instance.findById(heroId) is { } row ? _T(row.Name1) : "";

    public static string sGetForceName(uint forceId, bool withColor)
    {
        if (ForceForceTable.Instance.findById((int)forceId) is not { } force)
            return _T("LOC_PLAYERDATA_NO_FORCE");
        return withColor ? $"{force.Color}{_T(force.Name)}[-]" : _T(force.Name);
    }

    /// <summary>Returns the name of a ruler's office. In the tables, an office is called a title.</summary>
    public static string sGetTitleName(uint title) =>
        TitleTitleTable.Instance.find(row => row.ID == title) is { } row ? _T(row.TitleName) : $"TitleName {title}";

    public static string sGetRankName(uint rank) =>
        TitleRankTable.Instance.find(row => row.Level == rank) is { } row ? _T(row.RankName) : $"RankName {rank}";

    /// <summary>Returns a ruler's rank and office. If the table doesn't contain the rank, the highest one is used.</summary>
    public static string OfficeName(uint rank, uint title)
    {
        var ranks = TitleRankTable.Instance;
        var rankName = _T((ranks.findByLevel((int)rank) ?? ranks.row(ranks.NumRows - 1)).RankName);
        return TitleTitleTable.Instance.findById((int)title) is { } row ? $"{rankName} · {_T(row.TitleName)}" : rankName;
    }

    /// <summary>Returns the name of a post in a guild, such as leader. The server's messages call a post a title.</summary>
    public static string GetTitle(int post) =>
        _T(GuildPositionDataTable.Instance.find(row => row.Position == post)?.Name ?? "LOC_GUILD_MEMBER");

    /// <summary>Returns a player's full name as the servers write it: first name, courtesy name and last name, separated by "|".</summary>
    public static string JoinName(string first, string second, string last) => string.Join(NameSign, first, second, last);

    /// <summary>
    /// Returns the name that is displayed for a player: the first and the last name, without the courtesy name between them. Long names are cut.
    /// </summary>
    public static string GetNickName(string fullName) =>
        OnOneLine(fullName.Split(NameSign) is [var first, _, var last, ..] ? first + last : fullName, LongestName);

    /// <summary>Prepares a text by another player for display. Removes line breaks and invisible characters, and limits the length.</summary>
    /// <param name="most">Maximum number of characters.</param>
    public static string OnOneLine(string text, int most)
    {
        text = HiddenLetters.Remove(text);
        if (text.Length > most)
            text = $"{text.AsSpan(0, most)}…";
        if (!text.Any(char.IsControl))
            return text;
        return string.Concat(text.Select(static letter => char.IsControl(letter) ? ' ' : letter));
    }

    public static string GetSecondName(string fullName) =>
        fullName.Split(NameSign) is [_, var second, ..] ? second : fullName;

    /// <summary>Returns the last of the three names that a player's full name consists of.</summary>
    /// <param name="fullName">The full name in UTF-8, in the format of the servers.</param>
    public static string ParserNickName(ReadOnlySpan<byte> fullName)
    {
        var name = Encoding.UTF8.GetString(fullName);
        return name[(name.LastIndexOf(NameSign) + 1)..];
    }

    public static string GetPlayerName(string name, int sex) => name + (sex == 0 ? '♂' : '♀');

    /// <summary>
    /// Shortens a long Chinese name to four characters. Names with Latin letters stay as they are, because their first four letters would mean
    /// nothing.
    /// </summary>
    public static string GetItemName(string name) =>
        name.Length > PlayerCommonDataTable.Instance.row(0).ItemNameLimit && !name.Any(char.IsAsciiLetter) ? $"{name[..4]}..." : name;

    public static string GetCheckInItemName(string name)
    {
        var limit = BuildConfig.Instance.Lang == LocalizationManager.Language.KOREAN ? 6 : 12;
        return name.Length > limit ? $"{name[..5]}..." : name;
    }

    /// <summary>Joins all digits in a text to one number. If there are none, logs an error and returns 0.</summary>
    public static int GetIntValueInString(string text)
    {
        if (int.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var value))
            return value;
        Log.Error($"String Value [{text}] do not include int value!");
        return 0;
    }

    /// <summary>
    /// Returns the text of a broadcast about a player who got or improved a hero. Returns an empty text if the broadcast's type is unknown.
    /// </summary>
    public static string GetStarUpHeroMessage(SCHeroStrengthenBroadcastNtf broadcast)
    {
        var key = broadcast.Type switch
        {
            1 => "LOC_UI_STAR_UP_TOP_TIP_GET_HERO",
            2 => "LOC_UI_STAR_UP_TOP_TIP_THREE_FOUR_AWAKEN_1",
            3 => "LOC_UI_STAR_UP_TOP_TIP_THREE_FOUR_AWAKEN_2",
            4 => "LOC_UI_STAR_UP_TOP_TIP_FIVE_AWAKEN_1",
            5 => "LOC_UI_STAR_UP_TOP_TIP_FIVE_AWAKEN_2",
            6 => "LOC_UI_STAR_UP_TOP_TIP_FIVE_STAR_UP",
            _ => "",
        };
        if (key.Length == 0)
            return "";
        var hero = HeroHeroTable.Instance.findById((int)broadcast.HeroId);
        var isAwake = hero != null && HeroHeroTable.Instance.findByClass(hero.Class) != hero;
        return Fill(key, GetNickName(broadcast.UserName), sGetHeroNameById((int)broadcast.HeroId),
            isAwake ? _T("LOC_UI_COMMON_AWAKEN_LEVEL_1") : "", broadcast.Level);
    }

    /// <summary>Returns the text for a localization key, with its placeholders filled in.</summary>
    public static string Fill(string key, params ReadOnlySpan<object?> arguments) =>
        string.Format(CultureInfo.InvariantCulture, _T(key), arguments);

    /// <summary>Joins the elements to one line, separated by the comma of the player's language.</summary>
    public static string Listed<TThing>(IEnumerable<TThing> things) =>
        things.Select(static thing => $"{thing}").DefaultIfEmpty("").Aggregate(static (list, next) => Fill("LOC_LIST", list, next));

    private static string UserAttributeName(int id) => id switch
    {
        9 => _T("LOC_ITEM_SOURCE_TYPE_37"),
        11 => _T("LOC_AWARD_DESC_105"),
        100003 => _T("LOC_ITEM_SOURCE_TYPEDESC_32"),
        100005 => _T("LOC_UI_FONT_ACTIVITY_VALUE"),
        100024 => _T("LOC_SOUL_STONE"),
        110309 => _T("LOC_UI_FONT_10869"),
        _ => "",
    };
}

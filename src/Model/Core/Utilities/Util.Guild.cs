using System.Globalization;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>The entries of a guild's history.</content>
public static partial class Util
{
    private const char ValueSign = '$';

    /// <summary>Returns whether an entry of the guild's history contains the number of values that its type needs.</summary>
    public static bool CheckGuildMsgReady(int type, string param) => param.Split(ValueSign).Length == type switch
    {
        1 or 6 => 2,
        0 or 2 or 5 or 7 or 8 => 3,
        3 or 4 or 9 => 4,
        _ => -1,
    };

    /// <summary>Returns the text of an entry in the guild's history. Empty for entries that players don't see.</summary>
    public static string GetMsgToHistoryList(GuildHistoryInfo record)
    {
        if (!CheckGuildMsgReady((int)record.Type, record.Param))
            return "";
        var values = record.Param.Split(ValueSign);
        string Post(int place) => GetTitle(int.TryParse(values[place], CultureInfo.InvariantCulture, out var post) ? post : 0);
        string Nick(int place) => GetNickName(values[place]);
        return (int)record.Type switch
        {
            0 when values[1] == values[2] => Fill("LOC_UTIL_CREATE_GUILD_SUCCESS", Nick(1)),
            0 => Fill("LOC_UTIL_ALLOW_JOIN_GUILD", Post(0), Nick(1), Nick(2)),
            1 => Fill("LOC_UTIL_EXIT_FROM_GUILD", Post(0), Nick(1)),
            2 => Fill("LOC_UTIL_MOVED_FROM_GUILD", Post(0), Nick(1), Nick(2)),
            3 => Fill("LOC_UTIL_APPOINT_SOMEONE", Post(0), Nick(1), Nick(2), Post(3)),
            4 => Fill("LOC_UTIL_GIVE_IMPORTANT_TASK", Nick(0), Post(1), Nick(2), Nick(2), Post(3)),
            5 => Fill("LOC_UTIL_GIVE_RIGHT_TO_THE_OTHER", Nick(1), Post(0), Nick(2)),
            6 => Fill("LOC_UTIL_UPDATE_NOTICE", Post(0), Nick(1)),
            7 => Fill("LOC_UTIL_INVITE_JOIN_WAR", Post(0), Nick(1), ""),
            9 => Fill("LOC_UI_GUILD_NEWS_CHANGE_NAME", Post(0), Nick(1), values[2], values[3]),
            _ => "",
        };
    }
}

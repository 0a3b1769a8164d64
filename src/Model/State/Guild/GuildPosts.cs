using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The posts of guild members, such as leader and deputy. The server's messages call them titles. The leader has the lowest number.
/// </summary>
public static class GuildPosts
{
    public const int Leader = (int)GuildTitleType.EnumGuildTitleTypePresident;

    public const int Deputy = (int)GuildTitleType.EnumGuildTitleTypeVicePresident;

    /// <summary>The post of new members.</summary>
    public const int Member = (int)GuildTitleType.EnumGuildTitleTypeNormal;

    public static IEnumerable<GuildPositionDataData> All => GuildPositionDataTable.Instance.filter(static _ => true).OrderBy(static row => row.Position);

    public static int Lowest => All.Select(static row => row.Position).LastOrDefault(Member);

    /// <summary>Returns how many members of a guild can have this post. The number depends on the guild's level. Null means any number.</summary>
    public static int? Seats(int post, int guildLevel)
    {
        if (post == Leader)
            return 1;
        var belowLeader = GuildLevelDataTable.Instance.find(row => row.Level == guildLevel)?.PositionNumber ?? [];
        return belowLeader.ElementAtOrDefault(post - Leader - 1) is > 0 and var seats ? seats : null;
    }
}

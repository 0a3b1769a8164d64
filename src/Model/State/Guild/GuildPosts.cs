using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>
/// The posts of a guild's members, which messages call titles. Each row of <see cref="GuildPositionDataTable"/> is one; a lower number stands
/// higher.
/// </summary>
public static class GuildPosts
{
    public const int Leader = (int)GuildTitleType.EnumGuildTitleTypePresident;

    public const int Deputy = (int)GuildTitleType.EnumGuildTitleTypeVicePresident;

    /// <summary>What everybody is at first.</summary>
    public const int Member = (int)GuildTitleType.EnumGuildTitleTypeNormal;

    public static IEnumerable<GuildPositionDataData> All => GuildPositionDataTable.Instance.filter(static _ => true).OrderBy(static row => row.Position);

    public static int Lowest => All.Select(static row => row.Position).LastOrDefault(Member);

    /// <summary>How many may hold a post in a guild of that level; null for any number.</summary>
    public static int? Seats(int post, int guildLevel)
    {
        if (post == Leader)
            return 1;
        var belowLeader = GuildLevelDataTable.Instance.find(row => row.Level == guildLevel)?.PositionNumber ?? [];
        return belowLeader.ElementAtOrDefault(post - Leader - 1) is > 0 and var seats ? seats : null;
    }
}

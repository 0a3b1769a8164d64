using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Guild;

/// <summary>The design data of guilds.</summary>
internal static class GuildRules
{
    public static GuildCommonData GuildRow(this Realm realm) => realm.Tables.Get<GuildCommonTable>().row(0);

    /// <summary>What a guild of that level may have; null above the highest.</summary>
    public static GuildLevelDataData? GuildLevel(this Realm realm, uint level) =>
        realm.Tables.Get<GuildLevelDataTable>().find(row => row.Level == level);

    /// <summary>All posts, with what their holders may do.</summary>
    public static List<GuildPositionDataData> Posts(this Realm realm) => realm.Tables.Get<GuildPositionDataTable>().filter(static _ => true);

    /// <summary>How many may hold a post; where the design data has no number, there is no end of them.</summary>
    public static int Seats(this GuildLevelDataData level, GuildPost post)
    {
        if (post == GuildPost.Leader)
            return 1;
        return level.PositionNumber.ElementAtOrDefault(post - GuildPost.Deputy) is > 0 and var seats ? seats : int.MaxValue;
    }
}

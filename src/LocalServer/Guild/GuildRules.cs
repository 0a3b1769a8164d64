using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Guild;

/// <summary>Finds the rules for guilds in the design tables.</summary>
internal static class GuildRules
{
    public static GuildCommonData GuildRow(this Realm realm) => realm.Tables.Get<GuildCommonTable>().row(0);

    /// <summary>
    /// Returns the table row of a guild level, which contains for example how many members may hold each post. Null if there is no such level.
    /// </summary>
    public static GuildLevelDataData? GuildLevel(this Realm realm, uint level) =>
        realm.Tables.Get<GuildLevelDataTable>().find(row => row.Level == level);

    /// <summary>Returns all posts that a guild member can have, such as leader or deputy, with their rights.</summary>
    public static List<GuildPositionDataData> Posts(this Realm realm) => realm.Tables.Get<GuildPositionDataTable>().filter(static _ => true);

    /// <summary>Returns how many members may hold a post. Unlimited if the design tables give no number.</summary>
    public static int Seats(this GuildLevelDataData level, GuildPost post)
    {
        if (post == GuildPost.Leader)
            return 1;
        return level.PositionNumber.ElementAtOrDefault(post - GuildPost.Deputy) is > 0 and var seats ? seats : int.MaxValue;
    }
}

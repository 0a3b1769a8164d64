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

    /// <summary>How many may hold a post; no end of ordinary members.</summary>
    public static int Seats(this GuildLevelDataData level, GuildPost post) => post switch
    {
        GuildPost.Leader => 1,
        GuildPost.Deputy or GuildPost.Elite => level.PositionNumber.ElementAtOrDefault(post - GuildPost.Deputy),
        _ => int.MaxValue,
    };
}

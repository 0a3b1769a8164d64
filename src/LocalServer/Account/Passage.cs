using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Account;

/// <summary>Prepares a player for a new season of the game.</summary>
internal sealed class Passage : RulerPart
{
    private uint season;

    public override void Begin() => season = Realm.Get<Season>().Number;

    /// <summary>
    /// If a new season has begun, restarts the tutorial for the player. Before that, saves the player's level, reputation and similar values, because
    /// the beginning of the tutorial shows them.
    /// </summary>
    [Hears(Order = int.MinValue)]
    private static void Cross(Player player, Entering news)
    {
        var own = player.Get<Passage>();
        var present = player.Realm.Get<Season>().Number;
        if (own.season == present)
            return;
        foreach (var row in player.Realm.Tables.Get<PlayChangePermissionDataTransformTable>().filter(row => row.PlayIDFrom == own.season && row.PlayIDTo == present))
            player.SetAttribute((uint)row.DataFromFirst, Earned(player, row.DataFromType));
        own.season = present;

        // Start the tutorial again.
        player.Record.NewGuide = 0;
    }

    private static uint Earned(Player player, PlayChangePermission kind) => kind switch
    {
        PlayChangePermission.PLAYER_LEVEL => player.Record.Level,
        PlayChangePermission.PLAYER_CONTRIBUTION => (uint)player.Record.Contribution,
        PlayChangePermission.PLAYER_EXPLOIT => player.Record.Exploit,
        PlayChangePermission.PLAYER_REPUTATION => player.Record.Reputation,
        PlayChangePermission.PLAYER_PVPSCORE => player.ReadAttribute(USER_ATTR.SVR_FOREVER_ARENA_PVP_MEDAL),
        _ => 0,
    };
}

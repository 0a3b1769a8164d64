using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Samples;
using NetMsg;

namespace Hufu.LocalServer.Battle;

/// <summary>A ruler in the arena.</summary>
internal sealed class ArenaPlace : RulerPart
{
    /// <summary>0 until he has fought there.</summary>
    public uint Rank { get; set; }

    /// <summary>His attackers and defenders: heroes by place, and where each of them stands.</summary>
    public CSUpdateArenaInfo[] Teams { get; } = [new(), new()];

    [Hears]
    private static void Name(Player player, BusyHeroes busy) => busy.Ids.UnionWith(player.Get<ArenaPlace>().Teams.SelectMany(team => team.Herouid));

    [Hears]
    private static void Furnish(Player player, SampleRuler sample)
    {
        var arena = player.Get<ArenaPlace>();
        arena.Rank = 36;
        var heroes = player.Heroes.Select(hero => hero.Udid).Take(Player.TeamSize);
        for (var team = 0; team < arena.Teams.Length; team++)
            arena.Teams[team] = new CSUpdateArenaInfo { Type = (uint)team, Herouid = { heroes }, Formation = { 0, 1, 2, 3, 4 } };
    }
}

using Hufu.LocalServer.Account;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.World;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>Sets up the teams of the sample player, who is used in tests and screenshots.</summary>
internal static class SampleTeams
{
    /// <summary>Ids of the cities from which the first four teams are on their way home. The fifth team is already at home.</summary>
    private static readonly uint[] visited = [25, 6, 21, 7];

    /// <summary>
    /// Fills the teams with heroes and soldiers, and lets four of the teams march home. Each hero gets as many soldiers as the hero can lead. Weapons
    /// can increase this number, so this method runs after the heroes have been given their weapons.
    /// </summary>
    [Hears(Order = 10)]
    private static void SendTeams(Player player, SampleRuler sample)
    {
        var heroes = player.Heroes.Select(hero => hero.Udid).ToArray();
        for (var team = 0; team < Player.TeamCount; team++)
            TeamAnswers.Fill(player, team, heroes.Skip(team * 4).Take(4).Append(0ul));
        for (var team = 0; team < visited.Length; team++)
        {
            var way = player.Realm.Land.FindWay(visited[team], SampleRuler.Capital, begun: 0.15f + 0.1f * team);
            player.Get<Marches>()[team] = new March(player.Realm.Land, new RunPathAck { Path = way, State = RunState.Runing }, Marches.SpeedOf(player));
        }
    }
}

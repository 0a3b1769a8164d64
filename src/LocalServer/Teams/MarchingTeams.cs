using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>The heroes and soldiers of each of a player's marching teams. An empty slot has the hero id 0.</summary>
internal sealed class MarchingTeams : RulerPart, IPushed<MarchingTeams>
{
    private const uint AllFields = 0b11111;

    public TeamInfo[] All { get; } = [.. Enumerable.Range(0, Player.TeamCount).Select(_ => new TeamInfo())];

    /// <summary>The teams for mini wars.</summary>
    public LittleWarTeam[] Small { get; } = [.. Enumerable.Range(0, Player.TeamCount).Select(index => new LittleWarTeam { Idx = (uint)index })];

    public int Order => RecordOrder.Teams;

    public void Push(MarchingTeams before)
    {
        for (var i = 0; i < All.Length; i++)
        {
            if (!All[i].Equals(before.All[i]))
                Player.Push(MessageId.UpdateTeam, new UpdateTeam { Pos = (uint)i, Mask = AllFields, Data = All[i] });
        }
    }

    [Hears]
    private static void Name(Player player, BusyHeroes busy)
    {
        var teams = player.Get<MarchingTeams>();
        busy.Ids.UnionWith(teams.All.SelectMany(team => team.HeroId).Concat(teams.Small.SelectMany(team => team.Huid)));
    }
}

using Hufu.LocalServer.Account;
using NetMsg;

namespace Hufu.LocalServer.World;

/// <summary>Where each of a ruler's teams marches or stands; null at home.</summary>
internal sealed class Marches : RulerPart
{
    private readonly March?[] teams = new March?[Player.TeamCount];

    public override uint Due => Earliest(teams.Select(march => march?.Arrival ?? 0));

    public March? this[long team]
    {
        get => teams[team];
        set => teams[team] = value;
    }

    public override void Advance()
    {
        for (var team = 0; team < teams.Length; team++)
        {
            if (teams[team] is not { } march || !march.Advance())
                continue;
            Player.Push(MessageId.ReqTeamArrivedTar, new TeamArrivedTarAck { Position = (uint)team, Path = march.Look() });
            Player.Report(new TeamArrived(team, march));
        }
    }
}

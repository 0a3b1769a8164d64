using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Samples;

/// <summary>Gives generated rulers the highest ranks of the arena in a new realm, so that its list shows rulers instead of robots.</summary>
internal static class Renowned
{
    private const uint Ranks = 100;

    /// <summary>Runs after the guild members have been created, because they get these ranks too.</summary>
    [Hears(Order = 30)]
    private static void Seat(Realm realm, Opened news)
    {
        if (!news.IsNew)
            return;
        var ladder = realm.Get<Ladder>();
        var rest = new Queue<Player>(realm.Rulers.All.Where(ruler => !ruler.IsComputer && ruler.Record.Force != 0).OrderByDescending(ruler => ruler.Record.Level));
        for (uint rank = 1; rank <= Ranks; rank++)
        {
            if (ladder.At(rank).Ruler == null && rest.TryDequeue(out var next))
            {
                next.Get<ComputerRuler>().Rest();
                ladder.Swap(Rival.Of(next), rank);
            }

            // A hero's level is limited by the ruler's, so the ruler needs a level that allows the team for this rank.
            if (ladder.At(rank).Ruler is { } holder)
                holder.Record.Level = Math.Max(holder.Record.Level, RobotTeams.Muster(realm, holder.Id, rank).General.Max(static hero => hero.Level));
        }
    }
}

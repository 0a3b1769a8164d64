using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Samples;

/// <summary>
/// Gives the highest arena ranks of a new realm to rulers who were created together with the realm. Otherwise, robots would hold these ranks. Robots
/// are opponents that only exist in the arena.
/// </summary>
internal static class Renowned
{
    private const uint Ranks = 100;

    /// <summary>
    /// Gives the free ranks among the arena's first 100 to the rulers with the highest levels. Runs after the sample guilds have been filled with
    /// members, because these members get ranks too.
    /// </summary>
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

            if (ladder.At(rank).Ruler is { } holder)
            {
                var highestHeroLevel = RobotTeams.Muster(realm, holder.Id, rank).General.Max(static hero => hero.Level);

                // Heroes can't have a higher level than their ruler.
                holder.Record.Level = Math.Max(holder.Record.Level, highestHeroLevel);
            }
        }
    }
}

using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Samples;

/// <summary>
/// Gives the highest arena ranks in a new realm to computer players who also exist outside the arena, for example in guilds. Most other ranks belong
/// to robots, who only exist in the arena.
/// </summary>
internal static class Renowned
{
    private const uint Ranks = 100;

    /// <summary>
    /// Gives the first 100 ranks of the arena to members of the sample guilds. Members with higher levels get better ranks. Ranks that already belong
    /// to a player are skipped. Runs after the sample guilds have been created.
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

                // Raise the player's level to the level of their best hero, if that is higher. The player's level limits the levels of their heroes.
                // Without the raise, the best hero could exceed this limit.
                holder.Record.Level = Math.Max(holder.Record.Level, highestHeroLevel);
            }
        }
    }
}

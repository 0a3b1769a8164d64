using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Samples;

/// <summary>Gives those who were there before any player the arena's upper ranks, so that its list names rulers and not robots.</summary>
internal static class Renowned
{
    private const uint Ranks = 100;

    /// <summary>After the guilds have brought their members.</summary>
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

            // No hero rises above his ruler: whoever leads a team that fits so high a rank has a level to match.
            if (ladder.At(rank).Ruler is { } holder)
                holder.Record.Level = Math.Max(holder.Record.Level, RobotTeams.Muster(realm, holder.Id, rank).General.Max(static hero => hero.Level));
        }
    }
}

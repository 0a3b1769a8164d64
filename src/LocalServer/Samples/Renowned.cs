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
        for (uint rank = 1; rank <= Ranks && rest.Count > 0; rank++)
        {
            if (ladder.At(rank).Ruler != null)
                continue;
            rest.Peek().Get<ComputerRuler>().Rest();
            ladder.Swap(Rival.Of(rest.Dequeue()), rank);
        }
    }
}

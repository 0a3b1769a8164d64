using Hufu.LocalServer.Account;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.World;
using Hufu.Tables;

namespace Hufu.LocalServer.Samples;

/// <summary>Rulers of old renown, who are never met on the map. They fill the lists of the greatest and the arena's upper ranks.</summary>
internal static class Renowned
{
    private const int Ranks = 100;
    private const uint Icons = 4;

    /// <summary>After the strangers have taken their ranks.</summary>
    [Hears(Order = 1)]
    private static void Settle(Realm realm, Opened news)
    {
        if (!news.IsNew)
            return;
        var (ladder, forces) = (realm.Get<Ladder>(), Forces.ToChoose(realm).ToArray());
        for (uint rank = 1, number = 0; rank <= Ranks; rank++)
        {
            if (ladder.At(rank).Ruler != null)
                continue;
            var ruler = realm.Rulers.Create();
            ruler.Get<ComputerRuler>().Rest();
            Naming.Bestow(ruler, RobotTeams.Name(realm, ladder.At(rank).Id));
            var force = forces[number++ % forces.Length];
            Settling.Join(ruler, (uint)force.ID, (uint)force.Capital);

            // Who is high on one list isn't as high on the others.
            var record = ruler.Record;
            var (bold, wise) = (rank * 37 % Ranks, rank * 61 % Ranks);
            (record.Sex, record.Icon, record.Level) = (rank % 2, rank % Icons + 1, 8 + (Ranks - rank) / 2);
            (record.Rank, record.Title) = (1 + record.Level / 8, 1 + record.Level / 8 * 2);
            (record.Reputation, record.Exploit) = ((uint)(120 * wise + 90), (uint)(150 * bold + 60));
            ladder.Swap(Rival.Of(ruler), rank);
        }
    }
}

namespace Hufu.LocalServer.Arena;

/// <summary>Who holds which rank. Every rank begins with a robot of its own; only what differs from that is stored.</summary>
internal sealed class Ladder : RealmPart
{
    public const uint LastRank = 5000;

    /// <summary>A robot's id lies so far behind the rank that he began with.</summary>
    public const uint Robots = 1_000_000;

    private readonly Dictionary<uint, uint> holders = [];
    private readonly Dictionary<uint, uint> movedRobots = [];

    public Rival At(uint rank) => new(Realm, holders.GetValueOrDefault(rank, Robots + rank));

    /// <summary>0 for one who is not on the ladder.</summary>
    public uint RankOf(Rival rival) => rival.Ruler?.Peek<ArenaPlace>().Rank ?? movedRobots.GetValueOrDefault(rival.Id, rival.Id - Robots);

    /// <summary>The winner takes the loser's rank if that is the better one, and leaves him his own.</summary>
    public void Climb(Rival winner, Rival loser)
    {
        var own = RankOf(winner);
        var theirs = RankOf(loser);
        if (theirs != 0 && (own == 0 || theirs < own))
            Swap(winner, theirs);
    }

    /// <summary>Gives somebody a rank; whoever held it gets his.</summary>
    public void Swap(Rival rival, uint rank)
    {
        Seat(At(rank), RankOf(rival));
        Seat(rival, rank);
    }

    /// <summary>Rulers who had their ranks before there was a ladder keep them.</summary>
    [Hears(Order = int.MaxValue)]
    private static void Gather(World.Realm realm, Opened news)
    {
        var ladder = realm.Get<Ladder>();
        if (ladder.holders.Count > 0)
            return;
        foreach (var ruler in realm.Rulers.All)
        {
            var rank = ruler.Peek<ArenaPlace>().Rank;
            if (rank == 0)
                continue;
            ruler.Get<ArenaPlace>().Rank = 0;
            ladder.Swap(new Rival(realm, ruler.Id), rank);
        }
    }

    private void Seat(Rival rival, uint rank)
    {
        if (rank != 0)
            holders[rank] = rival.Id;
        if (rival.Ruler is { } ruler)
            ruler.Get<ArenaPlace>().Rank = rank;
        else
            movedRobots[rival.Id] = rank;
    }
}

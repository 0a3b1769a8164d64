namespace Hufu.LocalServer.Arena;

/// <summary>
/// The ranks of the arena. At first, every rank is held by a computer player (robot). Only the ranks that have changed since then are stored.
/// </summary>
internal sealed class Ladder : RealmPart
{
    public const uint LastRank = 5000;

    /// <summary>The id of a robot is this number plus the rank that it started with.</summary>
    public const uint Robots = 1_000_000;

    private readonly Dictionary<uint, uint> holders = [];
    private readonly Dictionary<uint, uint> movedRobots = [];

    public Rival At(uint rank) => new(Realm, holders.GetValueOrDefault(rank, Robots + rank));

    /// <summary>Returns the rank, or 0 if the rival is not on the ladder.</summary>
    public uint RankOf(Rival rival) => rival.Ruler?.Peek<ArenaPlace>().Rank ?? movedRobots.GetValueOrDefault(rival.Id, rival.Id - Robots);

    /// <summary>
    /// Gives the winner the loser's rank, if that rank is better. The loser then gets the winner's old rank, or no rank if the winner had none.
    /// </summary>
    public void Climb(Rival winner, Rival loser)
    {
        var own = RankOf(winner);
        var theirs = RankOf(loser);
        if (theirs != 0 && (own == 0 || theirs < own))
            Swap(winner, theirs);
    }

    /// <summary>Moves a rival to a rank. The holder of that rank gets the rival's old rank.</summary>
    public void Swap(Rival rival, uint rank)
    {
        Seat(At(rank), RankOf(rival));
        Seat(rival, rank);
    }

    /// <summary>
    /// Fills the ladder when a realm file of an old version is opened. Old files don't contain the ladder, but only the rank of each player.
    /// </summary>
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

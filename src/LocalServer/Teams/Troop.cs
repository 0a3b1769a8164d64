using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>
/// One of a player's marching teams. Only the player and the team's index are stored, so the properties always return the team's current data.
/// </summary>
/// <param name="Team">Index of the team in <see cref="MarchingTeams.All"/>.</param>
internal readonly record struct Troop(Player Ruler, int Team)
{
    public uint Force => Ruler.Record.Force;

    public TeamInfo Info => Ruler.Get<MarchingTeams>().All[Team];

    /// <summary>Ids of the team's heroes, without empty slots.</summary>
    public IEnumerable<ulong> Members => Info.HeroId.Where(static hero => hero != 0);

    /// <summary>The hero in each slot; null if it is empty.</summary>
    public IEnumerable<HeroInfo?> Places => Info.HeroId.Select(Ruler.Heroes.Find);

    public uint Soldiers => (uint)Info.CurrentSoldiers.Sum(soldiers => soldiers);

    public uint MostSoldiers => (uint)Info.TotalSoldiers.Sum(soldiers => soldiers);

    public uint Power => (uint)HeroWorth.Of(Ruler, [.. Places.OfType<HeroInfo>()]).Sum(hero => hero.Power);

    /// <summary>The team's power, reduced in proportion to its missing soldiers.</summary>
    public double Strength => (double)Power * Soldiers / Math.Max(1, MostSoldiers);

    public void SendHome() => Ruler.Get<Marches>().SendHome(Team);

    /// <summary>Sets the number of soldiers and distributes them among the heroes by capacity.</summary>
    public void Stand(int soldiers)
    {
        var most = (int)MostSoldiers;
        if (soldiers == Soldiers || most == 0)
            return;
        var room = 0L;
        var placed = 0L;
        for (var place = 0; place < Info.CurrentSoldiers.Count; place++)
        {
            room += Info.TotalSoldiers[place];
            var upToHere = Math.Min(soldiers, most) * room / most;
            Info.CurrentSoldiers[place] = (uint)(upToHere - placed);
            placed = upToHere;
        }
    }

    /// <summary>Removes the soldiers that the troop has lost in a fight.</summary>
    /// <param name="share">The share of the soldiers that is left, from 0 to 1.</param>
    public void Keep(double share)
    {
        for (var place = 0; place < Info.CurrentSoldiers.Count; place++)
            Keep(place, share);
    }

    public void Keep(int place, double share) => Info.CurrentSoldiers[place] = (uint)(Info.CurrentSoldiers[place] * Math.Clamp(share, 0, 1));
}

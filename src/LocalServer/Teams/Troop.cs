using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>One of a ruler's marching teams as others meet it. It only names the team, so any part may keep it.</summary>
internal readonly record struct Troop(Player Ruler, int Team)
{
    public uint Force => Ruler.Record.Force;

    public TeamInfo Info => Ruler.Get<MarchingTeams>().All[Team];

    /// <summary>The ids of its heroes, without the empty places.</summary>
    public IEnumerable<ulong> Members => Info.HeroId.Where(static hero => hero != 0);

    /// <summary>The hero of each place; null for an empty one.</summary>
    public IEnumerable<HeroInfo?> Places => Info.HeroId.Select(Ruler.Heroes.Find);

    public uint Soldiers => (uint)Info.CurrentSoldiers.Sum(soldiers => soldiers);

    public uint MostSoldiers => (uint)Info.TotalSoldiers.Sum(soldiers => soldiers);

    public uint Power => (uint)HeroWorth.Of(Ruler, [.. Places.OfType<HeroInfo>()]).Sum(hero => hero.Power);

    /// <summary>Its power as far as it has the soldiers for it.</summary>
    public double Strength => (double)Power * Soldiers / Math.Max(1, MostSoldiers);

    public void SendHome() => Ruler.Get<Marches>().SendHome(Team);

    /// <summary>So many soldiers are in it now, spread as there is room at its heroes.</summary>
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

    /// <summary>A fight has left it this share of its soldiers.</summary>
    public void Keep(double share)
    {
        for (var place = 0; place < Info.CurrentSoldiers.Count; place++)
            Keep(place, share);
    }

    public void Keep(int place, double share) => Info.CurrentSoldiers[place] = (uint)(Info.CurrentSoldiers[place] * Math.Clamp(share, 0, 1));
}

using Hufu.LocalServer.Account;
using Hufu.LocalServer.Teams;
using NetMsg;

namespace Hufu.LocalServer.Borders;

/// <summary>
/// The enemy that a patrol meets: heroes of a player from another country. They all have the average level of the patrol's heroes. The enemy never
/// has more heroes than the patrol.
/// </summary>
internal sealed record Scouts(Player Ruler, List<HeroInfo> Heroes)
{
    /// <summary>
    /// Creates the enemy that a patrol meets. The enemy consists of heroes of a computer player from another country. Null if no such computer player
    /// has heroes.
    /// </summary>
    public static Scouts? Against(Troop patrol)
    {
        var realm = patrol.Ruler.Realm;
        var foreigners = realm.Rulers.Computers.Where(ruler => ruler.Record.Force != patrol.Force && ruler.Heroes.Count > 0).ToArray();
        if (foreigners.Length == 0)
            return null;
        var ruler = foreigners[realm.Chance.Next(foreigners.Length)];
        var own = patrol.Places.OfType<HeroInfo>().ToList();
        var level = (uint)own.Average(hero => hero.Level);
        var party = ruler.Heroes.DistinctBy(hero => hero.Id).Take(1 + realm.Chance.Next(own.Count));
        return new Scouts(ruler, [.. party.Select(hero => new HeroInfo { Udid = hero.Udid, Id = hero.Id, Level = level })]);
    }
}

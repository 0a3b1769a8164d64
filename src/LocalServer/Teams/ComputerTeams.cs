/*
 * Gives computer players two teams and keeps them busy. Muster fills the teams when the realm
 * opens and schedules a first march for each; after that, Gather and Guard run on each
 * ComputerTurn. Both return early while their team is away, otherwise they collect possible
 * targets and hand them to Send, which picks one at random. Choices are drawn from the realm's
 * Chance.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Borders;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>Sends out two teams of each computer player: one to gather resources, the other to guard and attack cities.</summary>
internal static class ComputerTeams
{
    private const int Gatherer = 1;
    private const int Warden = 2;
    private const int HeroesInTeam = 3;
    private const int ResourcePointsToChooseFrom = 6;
    private const double RaidChance = 0.25;
    private const double ChanceToLeaveBorder = 0.25;

    /// <summary>Gives each computer player two teams. Runs after the computer players have been created.</summary>
    [Hears(Order = 10)]
    private static void Muster(Realm realm, Opened news)
    {
        // Seat pads the hero list with zeros, so a team that was filled once no longer has a count
        // of 0. Players set up earlier are therefore skipped here.
        foreach (var ruler in realm.Rulers.Computers.Where(ruler => new Troop(ruler, Gatherer).Info.HeroId.Count == 0).ToList())
        {
            var cards = realm.Tables.Get<HeroHeroTable>().filter(card => card.Use).DistinctBy(card => card.Class).ToArray();
            realm.Chance.Shuffle(cards);
            // With one card per class, no class occurs twice across both teams. Five classes, for
            // example, give the gatherers three heroes and the wardens two.
            foreach (var (team, members) in new[] { Gatherer, Warden }.Zip(cards.Chunk(HeroesInTeam)))
                TeamAnswers.Fill(ruler, team, [.. members.Select(card => Recruiting.Give(ruler, (uint)card.ID, ruler.Record.Level).Udid)]);
            // Neither method reads its turn argument, so default is enough.
            realm.Afterwards(() => Gather(ruler, default));
            realm.Afterwards(() => Guard(ruler, default));
        }
    }

    [Hears]
    private static void Gather(Player ruler, ComputerTurn turn)
    {
        if (!ruler.Get<Marches>().IsHome(Gatherer))
            return;
        var land = ruler.Realm.Land;
        var home = land.WayPoint(ruler.Record.CampCityId);
        // Nearest first, measured along the roads from the player's camp city.
        var near = ForcePoint.All(ruler.Realm).Where(point => !point.IsExhausted)
            .OrderBy(point => land.LengthOf(land.FindWayPoints(home, (uint)land.Road((uint)point.Place.Path)!.StartPoint)));
        // One turn in four looks for the nearest point worth a fight, which may not exist; the
        // team then stays at home. With a power of 1000, a foreign defender of 500 qualifies and
        // one of 499 doesn't.
        var targets = ruler.Realm.Chance.NextDouble() < RaidChance ? near.Where(IsWorthAFight).Take(1) : near.Take(ResourcePointsToChooseFrom);
        Send(ruler, Gatherer, RunTargetType.RunToForceResource, [.. targets.Select(point => point.Uid)]);

        // Don't attack the much weaker troops of beginners.
        bool IsWorthAFight(ForcePoint point) =>
            point.Defenders.Any(troop => troop.Force != ruler.Record.Force && troop.Power * 2 >= new Troop(ruler, Gatherer).Power);
    }

    [Hears]
    private static void Guard(Player ruler, ComputerTurn turn)
    {
        var realm = ruler.Realm;
        var marches = ruler.Get<Marches>();
        if (!marches.IsHome(Warden))
        {
            // At a chance of 0.25 per turn, a team stays about four turns after its arrival. The
            // next target is chosen on a later turn, once it is home.
            if (marches[Warden]!.HasArrived && realm.Chance.NextDouble() < ChanceToLeaveBorder)
                marches.SendHome(Warden);
            return;
        }

        var own = realm.Land.Cities.Where(city => city.Force == ruler.Record.Force).Select(city => city.CityId).ToArray();
        // Except also removes duplicates, so a city that borders several own cities is no likelier
        // to be chosen.
        var foreign = own.SelectMany(city => realm.Land.Row(city)!.NeighbourCitys).Select(city => (uint)city).Except(own);
        var cities = realm.Chance.NextDouble() < RaidChance ? foreign.Where(city => Border.MayBeAttacked(realm, city, ruler.Record.Force)) : own;
        Send(ruler, Warden, RunTargetType.RunToBorder, [.. cities.Select(city => (ulong)city)]);
    }

    private static void Send(Player ruler, int team, RunTargetType kind, ulong[] targets)
    {
        if (targets.Length == 0)
            return;
        // Levy comes before the march because Ranks.Inspect refuses such orders for a team without
        // soldiers.
        new Troop(ruler, team).Levy();
        ruler.Get<Marches>().Send(team, kind, targets[ruler.Realm.Chance.Next(targets.Length)]);
    }
}

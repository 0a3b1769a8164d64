using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Teams;

/// <summary>
/// Assigns soldiers to the heroes of marching teams. Heroes get soldiers from the player's reserve when they join a team, and return them when they
/// leave. A hero who moves to another team keeps them.
/// </summary>
internal static class Ranks
{
    /// <summary>Sets the heroes of a team; 0 is an empty slot. A hero who was in another team is removed from it.</summary>
    public static void Seat(this Troop troop, IReadOnlyList<ulong> heroes)
    {
        var info = troop.Info;
        var reserve = troop.Ruler.Record.Soldiers;
        var led = new Dictionary<ulong, uint>();
        foreach (var other in All(troop.Ruler))
        {
            foreach (var (place, hero) in other.Info.HeroId.Index().ToList())
            {
                if (hero == 0 || (other != troop && !heroes.Contains(hero)))
                    continue;
                led[hero] = other.Info.CurrentSoldiers[place];
                other.Info.HeroId[place] = 0;
                other.Info.CurrentSoldiers[place] = 0;
            }
        }

        reserve[0] += (uint)led.Where(hero => !heroes.Contains(hero.Key)).Sum(hero => hero.Value);
        info.HeroId.Clear();
        info.HeroId.Add(heroes.Concat(new ulong[Player.TeamSize]).Take(Player.TeamSize));
        info.CurrentSoldiers.Clear();
        info.CurrentSoldiers.Add(info.HeroId.Select(led.GetValueOrDefault));
        Measure(troop.Ruler);
        foreach (var (place, _) in info.HeroId.Index().Where(seat => !led.ContainsKey(seat.Item)))
            Draw(troop, place);
    }

    /// <summary>Fills the team with soldiers from the reserve as far as possible, starting with the leader.</summary>
    public static void Refill(this Troop troop)
    {
        Measure(troop.Ruler);
        for (var place = 0; place < troop.Info.CurrentSoldiers.Count; place++)
            Draw(troop, place);
    }

    /// <summary>Fills the team with new soldiers, without taking any from the reserve. Used for computer players.</summary>
    public static void Levy(this Troop troop)
    {
        Measure(troop.Ruler);
        troop.Ruler.Record.Soldiers[0] += troop.MostSoldiers - troop.Soldiers;
        troop.Refill();
    }

    /// <summary>
    /// Recalculates how many soldiers each hero can lead. Surplus soldiers return to the reserve, except those of a team in a siege: they are still on
    /// the field, and return when the team leaves it.
    /// </summary>
    public static void Measure(Player player)
    {
        foreach (var troop in All(player))
        {
            var info = troop.Info;
            var isInSiege = Siege.Has(troop);
            var places = troop.Places.ToList();
            var worths = HeroWorth.Of(player, [.. places.OfType<HeroInfo>()]);
            info.TotalSoldiers.Clear();
            var worthIndex = 0;
            var remainder = 0;
            foreach (var (place, hero) in places.Index())
            {
                var health = remainder + (hero == null ? 0 : worths[worthIndex++].SoldierHealth);

                // Divide the health of the hero's soldiers by the health of one soldier to get their number. The remainder is added to the health of
                // the next hero's soldiers. Without the remainders, the team's total could be lower than on the client, which adds up the health of
                // all soldiers before it divides.
                (var most, remainder) = Math.DivRem(health, HeroWorth.HealthPerSoldier);
                var kept = Math.Min(info.CurrentSoldiers[place], (uint)most);
                if (!isInSiege)
                    player.Record.Soldiers[0] += info.CurrentSoldiers[place] - kept;
                info.CurrentSoldiers[place] = kept;
                info.TotalSoldiers.Add((uint)most);
            }
        }
    }

    [Hears]
    private static void Measure(Player player, HeroGrown news) => Measure(player);

    [Hears]
    private static void Measure(Player player, Entering news) => Measure(player);

    /// <summary>
    /// Refuses marches that need soldiers if the team has none. These are marches to gather resources, and to guard or attack a city.
    /// </summary>
    [Hears]
    private static void Inspect(Player player, TeamOrder order)
    {
        if (order.Kind is RunTargetType.RunToResource or RunTargetType.RunToForceResource or RunTargetType.RunToBorder)
            Refusal.Unless(new Troop(player, order.Team).Soldiers > 0, ErrorCode.InvalidDispatchTeamId);
    }

    private static IEnumerable<Troop> All(Player player) =>
        Enumerable.Range(0, Player.TeamCount).Select(team => new Troop(player, team)).Where(troop => troop.Info.HeroId.Count > 0);

    private static void Draw(Troop troop, int place)
    {
        var info = troop.Info;
        var reserve = troop.Ruler.Record.Soldiers;
        var joining = Math.Min(reserve[0], info.TotalSoldiers[place] - info.CurrentSoldiers[place]);
        info.CurrentSoldiers[place] += joining;
        reserve[0] -= joining;
    }
}

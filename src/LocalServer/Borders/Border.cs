/*
 * Runs the struggle for one city with a list of troops and two timers, one for rounds and one for
 * the return of guards. Arrive adds a troop after its march, and Leave removes it. When a round is
 * due, Advance lets the first attacker fight the first defending troop, or a guard if there is no
 * such troop; an undefended city has its walls battered instead. A troop's side isn't stored but
 * follows from who owns the city now, so a change of owner also changes the sides.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using RunTargetType = Shareproto.RunTargetType;

namespace Hufu.LocalServer.Borders;

/// <summary>Contains the troops that attack or defend one city, and lets them fight.</summary>
internal sealed class Border : RealmPart
{
    private const uint SecondsToReplaceGuard = 600;

    /// <summary>Strength of one troop of guards in a city of level 1. It grows in proportion to the city's level.</summary>
    private const double GuardStrength = 6_000;

    /// <summary>Number of soldiers that cause one point of damage to the walls in each round.</summary>
    private const uint SoldiersForOneDamage = 10;

    /// <summary>
    /// Holds both sides in order of arrival. The troop of each side that came first is the one that
    /// fights.
    /// </summary>
    private readonly List<Troop> troops = [];
    private uint fallenGuards;
    private uint nextRound;
    /// <summary>
    /// Time at which one guard returns, or 0 while no guard is missing. Must stay in step with
    /// fallenGuards, because Advance decrements that unsigned number whenever this timer has run
    /// out.
    /// </summary>
    private uint nextGuard;

    public override uint Due => Earliest(nextRound, nextGuard);

    private CityInfoAck City => Realm.Land.City(uint.Parse(Key))!;

    /// <summary>
    /// FindAll creates a new list, here and in Attackers, so troops can be removed while a caller
    /// loops over the result.
    /// </summary>
    private List<Troop> Garrison => troops.FindAll(troop => troop.Force == City.Force);

    private List<Troop> Attackers => troops.FindAll(troop => troop.Force != City.Force);

    /// <summary>
    /// Gives 0 if the table has no row for the city's level, or if more guards have fallen than
    /// that level provides.
    /// </summary>
    private uint Guards =>
        (uint)Math.Max(0, (Realm.Tables.Get<WorldCityLevelDataTable>().find(row => row.Level == City.Level)?.RobotNumber ?? 0) - fallenGuards);

    private BorderCommonDataData Pace => Realm.Tables.Get<BorderCommonDataTable>().row(0);

    /// <summary>
    /// Whether a country may attack a city. The city must border one of the country's own cities, and be neither a capital nor protected.
    /// </summary>
    public static bool MayBeAttacked(Realm realm, uint city, uint by) =>
        realm.Land.City(city) is { Nowstate: not CityWalls.Protected } target
        && !Forces.ToChoose(realm).Any(force => force.ID == target.Force && force.Capital == city)
        && realm.Land.Row(city)!.NeighbourCitys.Any(next => realm.Land.City((uint)next)?.Force == by);

    /// <summary>Returns the troops that defend a city. These troops belong to the country that owns the city.</summary>
    public static IEnumerable<Troop> GarrisonOf(Realm realm, uint city) => Of(realm, city).Garrison;

    public override void Advance()
    {
        // With two fallen guards, the first return leaves 1 and starts another 600 seconds; the
        // second leaves 0 and stops the timer.
        if (nextGuard != 0 && Realm.Left(nextGuard) == 0)
            nextGuard = --fallenGuards > 0 ? Realm.Now + SecondsToReplaceGuard : 0;
        if (nextRound == 0 || Realm.Left(nextRound) > 0)
            return;
        // Without attackers the rounds stop, until Arrive starts them again for the next attacker.
        if (Attackers is not [var attacker, ..])
        {
            nextRound = 0;
            return;
        }

        var isDefended = Garrison.Count + Guards > 0;
        nextRound = Realm.Again((uint)(isDefended ? Pace.BattleInterval : Pace.AttackInterval));
        if (isDefended)
            Fight(attacker);
        else
            Batter();
    }

    [Answers(MessageId.CSBorderTroops)]
    private static SCBorderTroops Show(Player player, CSBorderTroops request)
    {
        var border = Of(player.Realm, request.CityId);
        var garrison = border.Garrison;
        var attackers = border.Attackers;
        return new SCBorderTroops
        {
            CityId = request.CityId,
            StationTroops = { request.IsAttack ? [] : garrison.Select(Show) },
            OffensiveTroops = { request.IsAttack ? attackers.Select(Show) : [] },
            StationNum = (uint)garrison.Count,
            OffensiveNum = (uint)attackers.Count,
            RobotNum = border.Guards,
            IsInBattle = attackers.Count > 0,
        };
    }

    [Hears]
    private static void Lead(Player player, TeamOrder order)
    {
        if (order.Kind != RunTargetType.RunToBorder)
            return;
        var city = Of(player.Realm, order.Target).City;
        var force = player.Record.Force;
        // A team may always go to a city of its own country, to defend it. For other cities, the
        // rules for attacks apply.
        Refusal.Unless(city.Force == force || MayBeAttacked(player.Realm, city.CityId, force), ErrorCode.InvalidDispatchTeamTarget);
        order.LeadToGate(city.CityId);
    }

    [Hears]
    private static void Arrive(Player player, TeamArrived news)
    {
        if (news.Kind == RunTargetType.RunToBorder)
            Of(player.Realm, news.Target).Arrive(new Troop(player, news.Team));
    }

    [Hears]
    private static void Leave(Player player, TeamLeft news)
    {
        // Finds the entry by comparison, so a new Troop of the same player and team must equal the
        // stored one. Nothing happens if the troop was turned away on arrival and never entered
        // the list.
        if (news.Kind == RunTargetType.RunToBorder)
            Of(player.Realm, news.Target).troops.Remove(new Troop(player, news.Team));
    }

    [Hears]
    private static void SendLosersHome(Realm realm, CityFell news)
    {
        // Send home the troops of all countries except the winner. The winner already owns the city, so all other troops now count as attackers, even
        // the former defenders.
        foreach (var troop in Of(realm, news.City).Attackers)
            troop.SendHome();
    }

    /// <summary>
    /// The range check must come before the cast, which could turn 4294967301 into 5 and so select
    /// another city.
    /// </summary>
    private static Border Of(Realm realm, ulong city) =>
        city <= uint.MaxValue && realm.Land.City((uint)city) != null ? realm.Get<Border>(city) : throw new Refusal(ErrorCode.InvalidDispatchTeamTarget);

    private static BorderTroop Show(Troop troop)
    {
        // Keeps each hero's original index, because the soldier counts are stored by place. If
        // only places 0 and 2 are taken, the counts must come from 0 and 2, not from 0 and 1.
        var taken = troop.Places.Index().Where(place => place.Item != null).ToList();
        return new BorderTroop
        {
            UserId = troop.Ruler.Id,
            UserName = troop.Ruler.Name,
            ForceId = troop.Force,
            GuildId = troop.Ruler.Record.GuildId,
            HeroId = { taken.Select(place => place.Item!.Id) },
            HeroLevel = { taken.Select(place => place.Item!.Level) },
            CurrentSoldiers = { taken.Select(place => troop.Info.CurrentSoldiers[place.Index]) },
            TotalSoldiers = { taken.Select(place => troop.Info.TotalSoldiers[place.Index]) },
        };
    }

    private void Arrive(Troop troop)
    {
        var isAttacker = troop.Force != City.Force;
        // Lead has checked this at departure, but the city may have become protected or changed
        // hands during the march.
        if (isAttacker && !MayBeAttacked(Realm, City.CityId, troop.Force))
        {
            troop.SendHome();
            return;
        }

        troops.Add(troop);
        // Only the first attacker starts the timer and alerts the city's country. Later ones join
        // the rounds that are already running.
        if (!isAttacker || Attackers.Count > 1)
            return;
        nextRound = Realm.Now + (uint)Pace.BattleInterval;
        foreach (var ruler in Realm.Rulers.Present.Where(ruler => ruler.Record.Force == City.Force))
            ruler.Push(MessageId.SCBorderAttackedNtf, new SCBorderAttackedNtf { CityId = City.CityId, Force = troop.Force });
    }

    private void Fight(Troop attacker)
    {
        // Null means that a guard fights, which happens only when no player's troop defends the
        // city.
        Troop? defender = Garrison is [var first, ..] ? first : null;
        var ofAttacker = attacker.Soldiers;
        var ofDefender = defender?.Soldiers ?? 0;
        var clash = defender == null ? Clash.Between(Realm.Chance, attacker.Strength, GuardStrength * City.Level) : Clash.Fight(attacker, defender.Value);
        // Soldiers is read again after the clash to get the defender's losses: 500 before and 320
        // after count as 180. A fight against a guard adds 0.
        attacker.Ruler.Did(GoalType.BORDER_ATTACK_SOLDIERS, ofDefender - (defender?.Soldiers ?? 0));
        if (defender == null)
            attacker.Keep(clash.AttackerKeeps);
        attacker.WriteReport(MailType.BattleBorderMail, City.CityId, defender, clash.AttackerWins, ofAttacker);
        defender?.WriteReport(MailType.BattleBorderMail, City.CityId, attacker, !clash.AttackerWins, ofDefender);
        if (!clash.AttackerWins)
        {
            attacker.SendHome();
            return;
        }

        attacker.Ruler.Did(GoalType.BORDER_ATTACK_TEAM);
        defender?.SendHome();
        // Only the first missing guard starts the timer, so guards return one by one. Restarting
        // it at each loss would delay the guard who is already due.
        if (defender == null && fallenGuards++ == 0)
            nextGuard = Realm.Now + SecondsToReplaceGuard;
        attacker.Ruler.Report(new BorderWon(attacker));
    }

    private void Batter()
    {
        foreach (var troop in Attackers)
        {
            // Even a troop of fewer than 10 soldiers causes 1 point of damage; 250 soldiers cause
            // 25. Once Strike returns true, the remaining attackers don't strike in this round.
            if (CityWalls.Strike(troop.Ruler, City.CityId, Math.Max(1, troop.Soldiers / SoldiersForOneDamage)))
                return;
        }
    }
}

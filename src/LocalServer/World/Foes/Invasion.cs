using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Ground;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Teams;
using Hufu.Protocol;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>
/// From time to time a legion camps before a city, for all rulers to fight: first its raiders, then its best, then its chief.
/// What is left of it when its time has come falls upon the walls.
/// </summary>
internal sealed class Invasion : RealmPart
{
    public const uint SecondsOfPeace = 2 * 3600;
    public const uint SecondsToAttack = 3600;

    private const RunTargetType Kind = RunTargetType.RunToLegionInvasion;
    private const uint Away = 1;
    private const uint Raiders = 2;
    private const uint Elite = 3;
    private const uint Chief = 4;
    private const double WallsLost = 0.4;
    private const int RanksShown = 20;

    private readonly List<InvaderCamp> camps = [];
    private readonly Dictionary<uint, uint> scores = [];

    /// <summary>The place of its row; they take turns.</summary>
    private int turn;
    private uint state = Away;
    private uint since;
    private uint until;

    public override uint Due => until;

    private LegionInvasionTriggerData Trigger => Realm.Tables.Get<LegionInvasionTriggerTable>().row(turn);

    private LegionInvasionLegionsData Legion => Realm.Tables.Get<LegionInvasionLegionsTable>().findById(Trigger.LegionID)!;

    private LegionInvasionTroopsData Troops =>
        Realm.Tables.Get<LegionInvasionTroopsTable>().findById(state switch { Chief => Legion.BossTroopID, Elite => Legion.EliteTroopID, _ => Legion.NormalTroopID })!;

    public override void Advance()
    {
        if (state != Away)
        {
            Realm.Get<CityWalls>().Ravage((uint)Trigger.CityID, WallsLost);
            Enter(Away);
            return;
        }

        scores.Clear();
        (since, until) = (Realm.Now, Realm.Now + SecondsToAttack);
        Enter(Raiders);
    }

    [Hears]
    private static void Threaten(Realm realm, Opened news)
    {
        if (realm.Get<Invasion>() is { until: 0 } invasion && realm.Tables.Get<LegionInvasionTriggerTable>().NumRows > 0)
            invasion.until = realm.Now + SecondsOfPeace;
    }

    [Answers(MessageId.CSGetAllLegionInvasion)]
    private static SCGetAllLegionInvasion List(Player player) =>
        player.Realm.Get<Invasion>() is { state: not Away } invasion ? new SCGetAllLegionInvasion { Info = { invasion.Show(player) } } : new();

    [Answers(MessageId.CSGetLegionInvasion)]
    private static SCGetLegionInvasion Look(Player player, CSGetLegionInvasion request) => Camp(player, request.PointId).Show();

    [Answers(MessageId.CSGetLegionInvasionScoreRank)]
    private static SCGetLegionInvasionScoreRank Rank(Player player)
    {
        var scores = player.Realm.Get<Invasion>().scores;
        var order = scores.OrderByDescending(score => score.Value).Select(score => score.Key).ToList();
        return new SCGetLegionInvasionScoreRank
        {
            Info = { order.Take(RanksShown).Select(id => new CacheLegionInvasionUserScore { Userid = id, Score = (int)scores[id], Usernick = player.Realm.Rulers.Handle(id).Name }) },
            Rank = (uint)(order.IndexOf(player.Id) + 1),
            Score = scores.GetValueOrDefault(player.Id),
        };
    }

    [Hears]
    private static void Lead(Player player, TeamOrder order)
    {
        if (order.Kind == Kind && Camp(player, order.Target) is var camp)
            order.LeadTo(camp.Road, camp.Share);
    }

    [Hears]
    private static void Storm(Player player, TeamArrived news)
    {
        if (news.Kind != Kind)
            return;
        var (invasion, troop) = (player.Realm.Get<Invasion>(), new Troop(player, news.Team));
        if (invasion.camps.Find(camp => camp.Id == news.Target) is { } camp)
            invasion.Fight(troop, camp);
        troop.SendHome();
    }

    private static InvaderCamp Camp(Player player, ulong id) =>
        player.Realm.Get<Invasion>().camps.Find(camp => camp.Id == id) ?? throw new Refusal(ErrorCode.InvalidDispatchTeamTarget);

    /// <summary>The team fights one band after the other until it loses.</summary>
    private void Fight(Troop troop, InvaderCamp camp)
    {
        var ruler = troop.Ruler;
        while (camp.Bands is [var band, ..])
        {
            var clash = Clash.Between(Realm.Chance, troop.Strength, (double)band.FightValue * band.CurrentSoldier / band.TotalSoldier);
            troop.Keep(clash.AttackerKeeps);
            if (!clash.AttackerWins)
            {
                band.CurrentSoldier = (uint)(band.CurrentSoldier * clash.DefenderKeeps);
                Tell();
                return;
            }

            camp.Bands.RemoveAt(0);
            scores[ruler.Id] = scores.GetValueOrDefault(ruler.Id) + (uint)Troops.TroopScore;
        }

        ruler.Give(Treasury.Reckon(ruler, state switch { Chief => Legion.BossAward, Elite => Legion.EliteAward, _ => Legion.NormalAward }));
        Strike(camp);
        if (camps.Count > 0)
            Tell();
        else
            Enter(state == Chief ? Away : state + 1);
    }

    private void Strike(InvaderCamp camp)
    {
        camps.Remove(camp);
        foreach (var ruler in Realm.Rulers.Around)
            ruler.Get<Marches>().SendHome(Kind, camp.Id);
    }

    private void Enter(uint next)
    {
        camps.ToList().ForEach(Strike);
        state = next;
        if (next != Away)
        {
            var places = Realm.Tables.Get<LegionInvasionCityPointTable>().find(row => row.CityID == Trigger.CityID)!;
            camps.AddRange(next == Chief ? places.BossPathID.Zip(places.BossPathPercent, Pitch) : places.PathID.Zip(places.PathPercent, Pitch));
            Tell();
            return;
        }

        Tell();
        (turn, until) = ((turn + 1) % Realm.Tables.Get<LegionInvasionTriggerTable>().NumRows, Realm.Again(SecondsOfPeace));
    }

    private InvaderCamp Pitch(int road, float share)
    {
        var (camp, troops) = (new InvaderCamp { Id = Realm.NextId(), Road = (uint)road, Share = share }, Troops);
        for (var i = 0; i < troops.TroopNum; i++)
        {
            var luck = Realm.Chance.NextSingle();
            var teams = luck < troops.LowRate ? troops.LowTroops : luck < troops.LowRate + troops.MainRate ? troops.MainTroops : troops.SeniorTroops;
            var heroes = EnemyTeams.Muster(Realm, teams[Realm.Chance.Next(teams.Length)]);
            heroes.ForEach(hero => hero.Level = (uint)troops.TroopLevel);
            var worths = heroes.ConvertAll(hero => HeroWorth.Of(Realm, hero));
            var soldiers = (uint)Math.Max(1, worths.Sum(hero => hero.SoldierHealth) / HeroWorth.HealthPerSoldier);
            camp.Bands.Add(new LegionInfo { Name = troops.TroopName, FightValue = (uint)worths.Sum(hero => hero.Power), TotalSoldier = soldiers, CurrentSoldier = soldiers });
        }

        return camp;
    }

    private LegionInvasionProgress Show(Player player) => new()
    {
        TriggerId = (uint)Trigger.ID,
        TriggerState = state,
        StartTime = since,
        AttackCityTime = until,
        EndTime = until,
        AttackCityId = (uint)Trigger.CityID,
        AttackCityForce = Realm.Land.City((uint)Trigger.CityID)?.Force ?? 0,
        Score = scores.GetValueOrDefault(player.Id),
        Points = new LegionInvasionPoints
        {
            Point = { camps.Select(camp => new LegionInvasionPoint { PointId = camp.Id, Path = new LegionInvasionPath { PathId = camp.Road, PathPercent = camp.Share } }) },
        },
    };

    private void Tell()
    {
        foreach (var ruler in Realm.Rulers.Around)
            ruler.Push(MessageId.SCNotifyLegionInvasion, new SCLegionInvasionUpdate { Info = Show(ruler) });
    }
}

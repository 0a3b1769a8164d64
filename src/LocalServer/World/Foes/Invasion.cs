/*
 * Runs one invasion at a time as a series of timed steps: announcement, camps, attack on the
 * walls, awards. Advance takes a step whenever the time in until is reached, and PlanNext then
 * picks the following invasion. In between, arriving teams reach Storm and Fight, which wear down
 * the bands. When the last camp of a wave falls, Enter pitches the next, from raiders to elite to
 * chief. The table lookups depend on plan and state, so both must be set before camps are pitched
 * or awards are reckoned.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.Teams;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>Enemies camp near a city. If the players don't defeat all of them in time, the city's walls are damaged.</summary>
internal sealed class Invasion : RealmPart
{
    private const RunTargetType Kind = RunTargetType.RunToLegionInvasion;
    /// <summary>
    /// The values from Raiders to Chief must stay consecutive, because Fight reaches the next wave
    /// with state + 1. Away means that no wave is in the field: before the camps appear, after the
    /// chief is beaten, and after the attack. Show also sends the value to the client.
    /// </summary>
    private const uint Away = 1;
    private const uint Raiders = 2;
    private const uint Elite = 3;
    private const uint Chief = 4;
    private const double WallsLost = 0.4;
    private const int RanksShown = 20;

    private readonly List<InvaderCamp> camps = [];
    /// <summary>
    /// Merit by player id. It outlives the awards and is cleared only when the next invasion
    /// starts, so the ranking can still be requested in between.
    /// </summary>
    private readonly Dictionary<uint, uint> scores = [];

    private InvasionPlan? plan;
    private uint state = Away;
    /// <summary>
    /// Time of the next step. Advance compares it with the times in the plan to find out which step
    /// is due. 0 if there is no plan.
    /// </summary>
    private uint until;

    public override uint Due => until;

    /// <summary>The current invasion, or the next one.</summary>
    public InvasionPlan? Plan => plan;

    public IReadOnlyList<InvaderCamp> Camps => camps;

    /// <summary>Returns all places where legions can camp.</summary>
    public static IEnumerable<RoadSpot> Spots(Realm realm) => realm.Tables.Get<LegionInvasionCityPointTable>().filter(_ => true).SelectMany(row =>
        row.PathID.Concat(row.BossPathID).Zip(row.PathPercent.Concat(row.BossPathPercent), (road, share) => new RoadSpot((uint)road, share)));

    /// <summary>
    /// Builds a new list on each access. Players with equal merit don't share a place; they stay in
    /// the order in which the dictionary yields them.
    /// </summary>
    private List<uint> Ranking => [.. scores.OrderByDescending(score => score.Value).Select(score => score.Key)];

    /// <summary>
    /// Needs a plan. Despite the "!", the result is null if the table has no such row, which
    /// Threaten checks for.
    /// </summary>
    private LegionInvasionTriggerData Trigger => Realm.Tables.Get<LegionInvasionTriggerTable>().findById(plan!.Trigger)!;

    private LegionInvasionLegionsData Legion => Realm.Tables.Get<LegionInvasionLegionsTable>().findById(Trigger.LegionID)!;

    /// <summary>
    /// Follows the current state, so read it only while the wave in question is still the current
    /// one.
    /// </summary>
    private LegionInvasionTroopsData Troops =>
        Realm.Tables.Get<LegionInvasionTroopsTable>().findById(state switch { Chief => Legion.BossTroopID, Elite => Legion.EliteTroopID, _ => Legion.NormalTroopID })!;

    public override void Advance()
    {
        if (until == plan!.Start)
        {
            scores.Clear();
            until = plan.Refresh;
            Tell();
        }
        else if (until == plan.Refresh)
        {
            until = plan.Attack;
            Enter(Raiders);
        }
        else if (until == plan.Attack)
        {
            until = plan.End;
            // If the state is already Away, the players have beaten the chief in time and the
            // walls are spared. This check must come before Enter, which resets the state.
            if (state != Away)
                Realm.Get<CityWalls>().Ravage((uint)Trigger.CityID, WallsLost);
            Enter(Away);
        }
        else
        {
            // The awards come first because they depend on the trigger of the old plan, which
            // PlanNext replaces.
            Reward();
            PlanNext();
        }
    }

    [Hears]
    private static void Threaten(Realm realm, Opened news)
    {
        // Plans anew if there is no plan or if its trigger row can't be found. The null check must
        // come first, since Trigger reads the plan.
        if (realm.Get<Invasion>() is var invasion && (invasion.plan == null || invasion.Trigger == null))
            invasion.PlanNext();
    }

    [Answers(MessageId.CSGetAllLegionInvasion)]
    private static SCGetAllLegionInvasion List(Player player) =>
        player.Realm.Get<Invasion>() is { plan: { } plan } invasion && player.Realm.Left(plan.Start) == 0
            ? new SCGetAllLegionInvasion { Info = { invasion.Show(player) } }
            : new();

    [Answers(MessageId.CSGetLegionInvasion)]
    private static SCGetLegionInvasion Look(Player player, CSGetLegionInvasion request) => Camp(player, request.PointId).Show();

    [Answers(MessageId.CSGetLegionInvasionScoreRank)]
    private static SCGetLegionInvasionScoreRank Rank(Player player)
    {
        var invasion = player.Realm.Get<Invasion>();
        var scores = invasion.scores;
        var order = invasion.Ranking;
        // A player without merit isn't in the order, so IndexOf returns -1 and the rank becomes 0.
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
        // The pattern matches whatever Camp returns. If the camp no longer exists, Camp throws a
        // refusal.
        if (order.Kind == Kind && Camp(player, order.Target) is var camp)
            order.LeadTo(camp.Road, camp.Share);
    }

    [Hears]
    private static void Storm(Player player, TeamArrived news)
    {
        if (news.Kind != Kind)
            return;
        var invasion = player.Realm.Get<Invasion>();
        var troop = new Troop(player, news.Team);
        // The camp may have fallen while the team was marching. Then there is no fight and the
        // team just turns back.
        if (invasion.camps.Find(camp => camp.Id == news.Target) is { } camp)
            invasion.Fight(troop, camp);
        troop.SendHome();
    }

    private static InvaderCamp Camp(Player player, ulong id) =>
        player.Realm.Get<Invasion>().camps.Find(camp => camp.Id == id) ?? throw new Refusal(ErrorCode.InvalidDispatchTeamTarget);

    /// <summary>Lets a team fight the bands of a camp one after another until it loses or all are beaten.</summary>
    private void Fight(Troop troop, InvaderCamp camp)
    {
        var ruler = troop.Ruler;
        var spoils = new Award();
        while (camp.Bands is [var band, ..])
        {
            // A band weakened by earlier teams fights with the remaining share of its strength.
            // For example, a fight value of 1000 with 30 of 120 soldiers left counts as 250.
            var clash = Clash.Between(Realm.Chance, troop.Strength, (double)band.FightValue * band.CurrentSoldier / band.TotalSoldier);
            troop.Keep(clash.AttackerKeeps);
            if (!clash.AttackerWins)
            {
                // The band keeps its losses for the next team, while the loser still gets the
                // spoils for bands beaten earlier in this fight.
                band.CurrentSoldier = (uint)(band.CurrentSoldier * clash.DefenderKeeps);
                if (spoils.Items.Count > 0)
                    ruler.Give(spoils, troop.Members);
                Tell();
                return;
            }

            camp.Bands.RemoveAt(0);
            Credit(ruler, (uint)Troops.TroopScore, spoils);
        }

        // Must be reckoned before Enter below, which changes the state that selects the award.
        spoils.Items.Add(Treasury.Reckon(ruler, state switch { Chief => Legion.BossAward, Elite => Legion.EliteAward, _ => Legion.NormalAward }).Items);
        ruler.Give(spoils, troop.Members);
        Strike(camp);
        if (camps.Count > 0)
            Tell();
        else
            Enter(state == Chief ? Away : state + 1);
    }

    /// <summary>Adds merit for a player. If the new total earns an award, adds this award to the spoils.</summary>
    private void Credit(Player ruler, uint merit, Award spoils)
    {
        var before = scores.GetValueOrDefault(ruler.Id);
        scores[ruler.Id] = before + merit;
        // Excludes the old total but includes the new one, so no step pays twice in an invasion.
        // Going from 25 to 35 merit pays the steps at 30 and 35, but not one at 40.
        foreach (var (_, award) in Trigger.ScoreLevel.Zip(Trigger.ScoreAward).Where(step => step.First > before && step.First <= before + merit))
            spoils.Items.Add(Treasury.Reckon(ruler, award).Items);
    }

    /// <summary>
    /// Sends a letter to each player who has beaten at least one band of invaders. The letter contains the awards for the player's rank and merit.
    /// </summary>
    private void Reward()
    {
        foreach (var (place, id) in Ranking.Index())
        {
            var ruler = Realm.Rulers.Handle(id);
            var award = Treasury.Reckon(ruler, Realm.Tables.Get<LegionInvasionRankAwardTable>().getRankAward(Trigger.ID, place + 1)?.AwardID ?? Trigger.RankAwardID);
            // Only the highest step reached counts. With steps at 10, 50 and 100, a score of 70
            // earns just the award for 50.
            if (Realm.Tables.Get<LegionInvasionScoreAwardTable>().filter(row => row.Score <= scores[id]).MaxBy(row => row.Score) is { } merit)
                award.Items.Add(Treasury.Reckon(ruler, merit.AwardID).Items);
            ruler.Get<MailBox>().Receive(
                MailType.SystemMail, Realm.Text("LOC_INVASION_MAIL_SENDER"), string.Format(Realm.Text("LOC_INVASION_MAIL_TITLE"), Realm.Text(Legion.LegionName)),
                string.Format(Realm.Text("LOC_INVASION_MAIL_TEXT"), scores[id], place + 1), award);
        }
    }

    private void PlanNext()
    {
        camps.ToList().ForEach(Strike);

        // If the program was closed for a long time, skip the missed invasions, except those of the last 12 hours.
        var skippedUntil = Realm.Clock.Present - 12 * GameCalendar.Hour;
        plan = InvasionPlan.After(Realm, (uint)Math.Max(Realm.Now, skippedUntil));
        state = Away;
        until = plan?.Start ?? 0;
    }

    /// <summary>
    /// Removes a camp and turns back the teams marching to it. It doesn't inform the clients; Fight
    /// and Enter do so afterwards.
    /// </summary>
    private void Strike(InvaderCamp camp)
    {
        camps.Remove(camp);
        foreach (var ruler in Realm.Rulers.Around)
            ruler.Get<Marches>().SendHome(Kind, camp.Id);
    }

    private void Enter(uint next)
    {
        // Iterates over a copy, because Strike removes each camp from the list.
        camps.ToList().ForEach(Strike);
        // Must precede the pitching, since Pitch picks the troops by state.
        state = next;
        if (next != Away)
        {
            var places = Realm.Tables.Get<LegionInvasionCityPointTable>().find(row => row.CityID == Trigger.CityID)!;
            camps.AddRange(next == Chief ? places.BossPathID.Zip(places.BossPathPercent, Pitch) : places.PathID.Zip(places.PathPercent, Pitch));
        }

        Tell();
    }

    private InvaderCamp Pitch(int road, float share)
    {
        var camp = new InvaderCamp { Id = Realm.NextId(), Road = (uint)road, Share = share };
        var troops = Troops;
        for (var i = 0; i < troops.TroopNum; i++)
        {
            // One roll chooses the tier. With a LowRate of 0.5 and a MainRate of 0.3, 0.4 gives
            // low troops, 0.6 main troops and 0.9 senior troops.
            var luck = Realm.Chance.NextSingle();
            var teams = troops.SeniorTroops;
            if (luck < troops.LowRate)
                teams = troops.LowTroops;
            else if (luck < troops.LowRate + troops.MainRate)
                teams = troops.MainTroops;
            var heroes = EnemyTeams.Muster(Realm, teams[Realm.Chance.Next(teams.Length)]);
            // Sets the level before the worths are computed from the heroes.
            heroes.ForEach(hero => hero.Level = (uint)troops.TroopLevel);
            var worths = heroes.ConvertAll(hero => HeroWorth.Of(Realm, hero));
            // At least 1, because Fight divides by the total.
            var soldiers = (uint)Math.Max(1, worths.Sum(hero => hero.SoldierHealth) / HeroWorth.HealthPerSoldier);
            camp.Bands.Add(new LegionInfo { Name = troops.TroopName, FightValue = (uint)worths.Sum(hero => hero.Power), TotalSoldier = soldiers, CurrentSoldier = soldiers });
        }

        return camp;
    }

    private LegionInvasionProgress Show(Player player) => new()
    {
        TriggerId = (uint)Trigger.ID,
        TriggerState = state,
        StartTime = plan!.Start,

        // The client hides the camps until this time. Once the camps have appeared, send 0. Otherwise, a client whose clock is slow would hide them
        // for too long.
        RefreshTime = state == Away ? plan.Refresh : 0,
        AttackCityTime = plan.Attack,
        EndTime = plan.End,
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
        // Each player needs a separate message, as it contains their own score.
        foreach (var ruler in Realm.Rulers.Around)
            ruler.Push(MessageId.SCNotifyLegionInvasion, new SCLegionInvasionUpdate { Info = Show(ruler) });
    }
}

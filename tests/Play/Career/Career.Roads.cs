/*
 * Handles what the player does outside the city: adventures, the gauntlet, the arena, challengers,
 * and teams sent to resources, outlaws and sieges. The chores HearOfSieges, Venture, RunGauntlet,
 * FightInArena, MeetChallengers and SendTeams each try for one action per call and return whether
 * it succeeded. Many of them remove their own entry from the shared rests after progress, so that
 * they go on at once and pause only when stuck. SendTeams chooses among war, country points,
 * gathering and hunting, and these all leave through March. GoToWar stores the wars that a team
 * has joined in sieges, and HearOfSieges removes them when their result is in the log.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using NewAdvEventData = NetMsg.NewAdvEventData;
using ResourceType = Shareproto.ResourceType;

namespace Hufu.Play.Tests.Career;

/// <summary><content>What the player does in the world: adventures, the gauntlet, challengers, resources, outlaws and sieges.</content></summary>
internal sealed partial class Career
{
    /// <summary>
    /// With this many open adventures, Venture stops asking for new ones and only works on those it
    /// has.
    /// </summary>
    private const int OpenAdventures = 3;
    /// <summary>
    /// Below this level, SendTeams doesn't try Hunt.
    /// </summary>
    private const uint LevelForOutlaws = 5;

    /// <summary>Ids of the wars to which the player has sent a team. A war is removed when its result is known.</summary>
    private readonly List<ulong> sieges = [];

    /// <summary>
    /// Counts only sieges that the player's force won and in which the player is listed among the
    /// fighters.
    /// </summary>
    public int SiegesWon { get; private set; }

    private bool HearOfSieges()
    {
        // The log has no entry for a war that is still going on; OfType drops these nulls. One
        // ended war is handled per call.
        var ended = Look(ruler => sieges.ConvertAll(ruler.Realm.Get<WarLog>().Find).OfType<Cacheproto.WarInfo>().FirstOrDefault());
        if (ended == null)
            return false;
        // Without this, the same war would be found again in every call, and the chores after this
        // one would never get their turn.
        sieges.Remove(ended.Uid);
        var victor = ended.Scene.Resulttype == (uint)WorldWarResult.Force1Win ? ended.Force1 : ended.Force2;
        // Victory of the force alone isn't enough: the player must also appear in one of the two
        // lists of fighters.
        var isWon = victor == Look(static ruler => ruler.Record.Force) && ended.Tolexploit1.Concat(ended.Tolexploit2).Any(fighter => fighter.Userid == Look(static ruler => ruler.Id));
        SiegesWon += isWon ? 1 : 0;
        return Spend(5, isWon ? "has won a siege" : "hears how a siege has ended");
    }

    /// <summary>
    /// Collects finished adventures first, then works on open ones, and asks for a new one only if
    /// none of them moved on and there is still room.
    /// </summary>
    private bool Venture()
    {
        if (!IsTime("adventures", 30))
            return false;
        // Tackle changes State and Score before it sends an adventure, so it must work on clones
        // and leave the server's own data to the request.
        var own = Look(static ruler => ruler.Get<Adventures>().All.Select(adventure => (Adventure: adventure.Clone(), Row: ruler.Get<Adventures>().Row(adventure))).ToList());
        if (own.Exists(static one => one.Adventure.State >= Adventures.Finished))
        {
            rests.Remove("adventures");
            return Ask(MessageId.NewAdvEventDoneReq, new NewAdvEventDoneReq()) == ErrorCode.NoError && Spend(10, "collects what his adventures have brought");
        }

        var open = own.FindAll(static one => one.Adventure.State == Adventures.Open);
        // Exists stops at the first adventure that makes progress. The pause per adventure keeps
        // one that is stuck from being tried again within ten minutes.
        if (open.Exists(one => IsTime($"adventure {one.Adventure.Eid}", 600) && Tackle(one.Adventure, one.Row)))
            return true;
        if (open.Count >= OpenAdventures)
            return false;
        // A giver qualifies if they list no adventures at all, or at least one that the player
        // doesn't have yet.
        var giver = Ask<NewAdvInfoAck>(MessageId.NewAdvInfoReq, new NewAdvInfoReq())?.Wares
            .FirstOrDefault(ware => ware is { Flag: 1, Use: > 0 } && (ware.Pes.Count == 0 || ware.Pes.Any(one => !own.Exists(known => known.Adventure.Eid == one))));
        if (giver == null)
            return false;
        // This is 0 if the giver lists no adventures; the request is then sent without a
        // particular one.
        var visitor = giver.Pes.FirstOrDefault(one => !own.Exists(known => known.Adventure.Eid == one));
        if (Ask(MessageId.NewAdvEventReq, new NewAdvEventReq { Wareid = giver.Wid, Eventid = visitor }) != ErrorCode.NoError)
            return false;
        rests.Remove("adventures");
        return Spend(20, $"asks {giver.Wid} for news");
    }

    /// <summary>
    /// The order of the cases matters, as the first match wins: a RESOURCE row that also lists
    /// items leads to a march. A CONTINUOUS_BATTLE without a battle id goes on to the cases below.
    /// </summary>
    private bool Tackle(NewAdvEventData adventure, Hufu.Tables.NewAdvEventData row)
    {
        switch (row)
        {
            case { SubType: NewAdvEventSubType.ESSAY_QUESTION or NewAdvEventSubType.KNOWLEDGE_QA }:
                adventure.State = Adventures.Finished;
                // Doesn't work out any answers: it reports the adventure as finished with the full
                // score.
                adventure.Score = Adventures.FullScore;
                return Ask(MessageId.NewAdvEventInfoReq, new NewAdvEventInfoReq { Event = adventure }) == ErrorCode.NoError && Spend(60, "answers questions");
            case { Type: NewAdvEventType.RESOURCE }:
                return March(RunTargetType.RunToResource, adventure.Res.ResourceId, "what an adventure has shown him");
            case { SubType: NewAdvEventSubType.SINGLE_HANDED }:
                // Rested gives 0 if there is no hero for the duel; the case then ends with false,
                // and no request is sent.
                return Rested() is not 0 and var champion && Duel(new ReqVSBattleBegin
                {
                    Type = (uint)VSType.NEWADV, Id = (uint)row.EnemyTeam, HeroId = champion, BioId = (uint)adventure.Wid, ChapterId = (uint)adventure.Eid,
                });
            case { Type: NewAdvEventType.CONTINUOUS_BATTLE } when adventure.Battle is { BattleId: not 0 }:
                return Fight(adventure.Battle.BattleId, "robbers of an adventure");
            case { Type: NewAdvEventType.GOVERNANCE_BATTLE }:
                // Uses NewadvcdTime, a different cooldown from the CdTime that city quests check.
                // The heroes with the highest levels go first.
                var heroes = Look(static ruler => ruler.Heroes.Where(hero => ruler.Realm.Left(hero.NewadvcdTime) == 0)
                    .OrderByDescending(static hero => hero.Level).Take(Player.TeamSize).Select(static hero => hero.Udid).ToList());
                return heroes.Count > 0 && Ask(MessageId.NewAdvEventDoReq, new NewAdvEventDoReq { Wareid = adventure.Wid, Eventid = adventure.Eid, Heroids = { heroes } }) == ErrorCode.NoError
                    ? Spend(20, $"sends {heroes.Count} heroes to govern")
                    : Lack($"heroes for the task {adventure.Eid}");
            case { HindInItem: [var item, ..] }:
                // Tries to hand in first and buys the first listed item only after a refusal.
                // Because of the adventure's pause, the next attempt follows ten minutes later at
                // the earliest.
                return Ask(MessageId.NewAdvEventDoReq, new NewAdvEventDoReq { Wareid = adventure.Wid, Eventid = adventure.Eid }) == ErrorCode.NoError
                    ? Spend(15, "hands in what an adventure asks for")
                    : Buy(CityShop, (uint)item);
            default:
                // Other kinds are given up, so that they don't take one of the places limited by
                // OpenAdventures.
                adventure.State = Adventures.Missed;
                return Ask(MessageId.NewAdvEventInfoReq, new NewAdvEventInfoReq { Event = adventure }) == ErrorCode.NoError && Spend(5, $"gives up adventure {adventure.Eid}");
        }
    }

    /// <summary>
    /// Goes through the stages in order: choose a difficulty, sweep a round, fight a round, start
    /// anew. A stage that isn't possible or is refused leads on to the next, except for the choice
    /// of difficulty, which ends the call.
    /// </summary>
    private bool RunGauntlet()
    {
        if (!IsTime("gauntlet", 600) || Ask<CycleBattleAck>(MessageId.ReqCycleBattle) is not { } gauntlet)
            return false;
        if (gauntlet.CurDifficulty == 0)
        {
            rests.Remove("gauntlet");
            return Ask(MessageId.ReqSelectCycleDiff, new ReqSelectCycleDiff { Difficulty = gauntlet.MaxDifficulty }) == ErrorCode.NoError && Spend(10, "begins the gauntlet");
        }

        // Below the highest difficulty, any round may be swept. At the highest, six more rounds
        // must remain: with a MaxRound of 15, rounds 1 to 9 are swept and later ones are fought.
        if (gauntlet.CurRound > 0 && Look(static ruler => ruler.Get<Gauntlet>().Spot.Road != 0)
            && (gauntlet.CurDifficulty < gauntlet.MaxDifficulty || gauntlet.CurRound + 6 <= gauntlet.MaxRound) && Ask(MessageId.CSCycleClearReq) == ErrorCode.NoError)
        {
            rests.Remove("gauntlet");
            return Spend(6, $"sweeps round {gauntlet.CurRound} of the gauntlet");
        }

        var enemy = Ask<CycleBattleInfoAck>(MessageId.ReqCycleBattleInfo);
        // A lost fight also returns true and lifts the pause, but the next call finds the battle
        // unworthy for an hour and goes on to the restart below.
        if (gauntlet.CurRound > 0 && enemy is { BattleId: not 0 } && Fight(enemy.BattleId, $"round {gauntlet.CurRound} of the gauntlet"))
        {
            rests.Remove("gauntlet");
            return true;
        }

        var hasWonAllRounds = gauntlet.CurRound == 0;
        // Reached only if the current round was neither swept nor fought. The limits are
        // exclusive: at least 9 rounds in total, and at least round 7 now.
        var isStuckInLateRound = gauntlet is { MaxRound: > 8, CurRound: > 6 };
        return gauntlet.LeftUnlockTimes > 0 && (hasWonAllRounds || isStuckInLateRound)
            && Ask(MessageId.ReqRefresshCycle) == ErrorCode.NoError && Spend(10, "begins the gauntlet anew");
    }

    private bool FightInArena()
    {
        // The arena needs both remaining attempts for the day and the level from the table of
        // functions.
        var (isOpen, team) = Look(static ruler => (ruler.ReadAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY) > 0
            && ruler.Record.Level >= ruler.Realm.Tables.Get<FunctionOpenFunctionTable>().find(static row => row.Type == FunctionType.ARENARANK)!.ConditionNum,
            LineUp(ruler).ConvertAll(static hero => hero.Udid)));
        if (!isOpen || !IsTime("arena", 120))
            return false;
        // Registers the same team for types 0 and 1. Formation holds the places in order, so three
        // heroes get 0, 1 and 2.
        for (var side = 0u; side < 2; side++)
            Ask(MessageId.CSUpdateArenaInfo, new CSUpdateArenaInfo { Type = side, Herouid = { team }, Formation = { team.Select(static (_, place) => (ulong)place) } });
        var rivals = Ask<SCGetArenaOpponentListAck>(MessageId.CSGetArenaOpponentList)?.Ranklist.Rankinfo.ToList() ?? [];
        // Picks the rival with the lowest level. The rival's user id serves as the battle id, and
        // the kind Arena means that Fight neither compares strength nor tries to skip.
        return rivals.Count == 0 ? Lack("rivals in the arena") : Fight(rivals.MinBy(static rival => rival.Level)!.Userid, "a rival in the arena", Game.Battles.ServerBattleType.Arena);
    }

    private bool MeetChallengers()
    {
        if (Look(static ruler => ruler.Record.Level) < 10 || !IsTime("challengers", 900))
            return false;
        foreach (var hero in Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge)?.Challenge.ToList() ?? [])
        {
            // A challenge with a result is already decided. Its prize is requested before any
            // later challenger in the list is met.
            if (hero.Result != 0)
            {
                rests.Remove("challengers");
                return Ask(MessageId.ReqChallengeResult, new ReqChallengeResult { Challengeid = hero.Challengeid }) == ErrorCode.NoError && Spend(10, "takes a challenger's prize");
            }

            // Each branch is true only if the challenger was really met. For a question, the
            // correct option is read from the table of questions.
            var isMet = hero.Type switch
            {
                Challengers.Question => Ask(MessageId.ReqChallengeQuestion, new ReqChallengeQuestion
                {
                    Challengeid = hero.Challengeid,
                    Challengeoption = (uint)Look(ruler => ruler.Realm.Tables.Get<NewAdvQuestionsTable>().find(row => row.ID == hero.Qaid)!.Answer),
                }) == ErrorCode.NoError && Spend(30, "answers a challenger"),
                Challengers.Battle => Fight(hero.Battleid, "a challenger"),
                _ => Rested() is not 0 and var champion && Duel(new ReqVSBattleBegin { Type = (uint)VSType.CHALLENGE, HeroId = champion, Challengeid = hero.Challengeid }),
            };
            // One challenger who is too strong doesn't block the others. If none can be met, the
            // pause of 900 seconds stays.
            if (!isMet)
                continue;
            rests.Remove("challengers");
            return true;
        }

        return false;
    }

    private bool SendTeams()
    {
        // This pause isn't lifted after a success, so at most one team leaves per minute.
        if (!IsTime("teams", 60))
            return false;
        if (Wants(GoalType.WORLD_WAR, GoalType.ENTER_WORLD_WAR) && GoToWar())
            return true;
        if (Wants(GoalType.FORCE_RESOURCE_COL_TIMES) && Look(static ruler => ForcePoint.All(ruler.Realm)
                .Where(point => !point.IsExhausted && point.Show().Force == ruler.Record.Force).Select(static point => point.Uid).FirstOrDefault()) is not 0 and var contested
            && March(RunTargetType.RunToForceResource, contested, "a point of his country"))
        {
            return true;
        }

        var isWish = Wants(GoalType.RESOURCE_ANY, GoalType.RESOURCE_WOOD, GoalType.RESOURCE_IRON);
        // A goal for resources puts gathering before hunting; otherwise hunting comes first and
        // gathering is the fallback. The lack is recorded only if a goal asked for resources.
        return (isWish && Gather()) || (Level >= LevelForOutlaws && Hunt()) || Gather() || (isWish && Lack("a place to gather"));
    }

    /// <summary>
    /// Sends a team to gather the resource that a goal asks for. If no goal asks for one, gathers the resource that the player has least of.
    /// </summary>
    private bool Gather()
    {
        var wishes = OpenGoals.ConvertAll(static goal => goal.Type);
        // Points to which a team is already marching are left out. The smallest key wins: with 500
        // wood, 200 iron and 300 stone, iron is chosen, but a goal for wood sets its key to 0 and
        // puts it first. Types without a case of their own are compared by Stamina.
        var point = Look(ruler => ruler.Get<ResourcePoints>().Show().Info
            .Where(found => ruler.Get<Marches>().BoundFor(RunTargetType.RunToResource, found.Uid).Length == 0)
            .OrderBy(found => found.Type switch
            {
                ResourceType.ResourceWood => wishes.Contains(GoalType.RESOURCE_WOOD) ? 0 : ruler.Record.Wood,
                ResourceType.ResourceIron => wishes.Contains(GoalType.RESOURCE_IRON) ? 0 : ruler.Record.Iron,
                ResourceType.ResourceStone => ruler.Record.Stone,
                _ => ruler.Record.Stamina,
            }).Select(static found => found.Uid).FirstOrDefault());
        return point != 0 && March(RunTargetType.RunToResource, point, "a load");
    }

    private bool Hunt()
    {
        var bands = Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier)?.Soldier.ToList() ?? [];
        // Hunting requires a warrant in the bag, a band no higher than the level stored for the
        // player, and a clear advantage: against a power of 1000, the team needs more than 1200.
        // Among these bands, the one with the highest level is chosen.
        var prey = Look(ruler => bands.Where(band => ruler.Get<Marches>().BoundFor(RunTargetType.RunToResourcesSoldier, band.Enemyid).Length == 0
                && LocalServer.Shop.Bag.Stack(ruler, Outlaws.Warrant) != null && band.Enemylevel <= ruler.ReadAttribute(USER_ATTR.SVR_FOREVER_RESOURCES_SOLDIER_LEVEL)
                && ruler.Get<Battles>().Find(band.Enemybattleid) is { } battle && Strength(ruler) > 1.2 * Strength(ruler, battle))
            .MaxBy(static band => band.Enemylevel)?.Enemyid ?? 0);
        return prey != 0 && March(RunTargetType.RunToResourcesSoldier, prey, "outlaws");
    }

    private bool GoToWar()
    {
        // Wars to which the player has already sent a team are skipped, so each war gets one team
        // from here.
        var war = Look(static ruler => ruler.Realm.Get<Wars>().All.FirstOrDefault(war => (war.Force1 == ruler.Record.Force || war.Force2 == ruler.Record.Force)
            && !ruler.Realm.Get<Wars>().Senders(war.Id).Contains(ruler))?.Id ?? 0);
        if (war == 0 || !March(RunTargetType.RunToWorldWar, war, "a siege"))
            return false;
        // Added only after March has confirmed that the team is on its way; HearOfSieges would
        // otherwise wait for the result of a war without the player.
        sieges.Add(war);
        return true;
    }

    /// <summary>Sends the first team that is at home, with the strongest heroes who aren't marching and as many soldiers as they can lead.</summary>
    private bool March(RunTargetType kind, ulong target, string what)
    {
        var (team, heroes) = Look(static ruler =>
        {
            var marches = ruler.Get<Marches>();
            var teams = ruler.Get<MarchingTeams>().All;
            var places = ruler.Realm.Tables.Get<TeamUnlockTable>();
            // A team's place must be unlocked by both level and rank. A place without a row in the
            // table isn't used.
            var free = Enumerable.Range(0, Player.TeamCount).Where(team => marches.IsHome(team)
                && TeamUnlockTableCustom.findByPosition(places, team) is { } place && ruler.Record.Level >= place.Level && ruler.Record.Rank >= place.Rank).ToList();
            if (free.Count == 0)
                return (-1, []);
            // The index in the list is the team's number. Heroes of teams at home aren't excluded,
            // so they may be moved to the team that leaves.
            var away = teams.Where((_, team) => !marches.IsHome(team)).SelectMany(static team => team.HeroId).ToHashSet();
            var limit = ruler.Realm.Tables.Get<PlayerCaptainPointTable>().findByLevel((int)ruler.Record.Level)!.CaptainPoint;
            var heroes = new List<ulong>();
            // The line-up comes first, so the strongest available heroes are preferred; the others
            // fill the places of those who are away.
            foreach (var hero in LineUp(ruler).Concat(ruler.Heroes).Distinct().Where(hero => !away.Contains(hero.Udid)).DistinctBy(hero => Recruiting.Card(ruler, hero).Class))
            {
                if (heroes.Count == Player.TeamSize || Recruiting.Card(ruler, hero).CaptainPoint > limit)
                    continue;
                limit -= Recruiting.Card(ruler, hero).CaptainPoint;
                heroes.Add(hero.Udid);
            }

            return (free[0], heroes);
        });
        if (team < 0 || heroes.Count == 0)
            return false;
        // The list is filled up with zeros to the size of a team: with five places, heroes 7, 8
        // and 9 are sent as 7, 8, 9, 0, 0.
        Report(MessageId.ReqSetTeam, new ReqSetTeam { Pos = (uint)team, HeroId = { heroes.Concat(new ulong[Player.TeamSize]).Take(Player.TeamSize) } });
        // The team must be set before this, since its heroes decide how many soldiers it can lead.
        // The reply isn't checked, because the next step looks at the soldiers themselves, and a
        // team may still have some from before.
        if (Look(static ruler => ruler.Record.Soldiers[0]) > 0)
            Ask(MessageId.ReqRecoverTeamSoldiers, new ReqRecoverTeamSoldiers { TeamPos = (uint)team });
        if (Look(ruler => new Troop(ruler, team).Soldiers) == 0)
            return Lack("soldiers for a team");
        Report(MessageId.SetTeamRunPath, new SetTeamRunPath { Position = (uint)team, Path = new RunPathAck { Path = new PathInfo { RunTarget = kind, TargetID = target } } });
        // SetTeamRunPath has no reply, so the list of marches shows whether the team really left.
        // The chronicle counts teams from 1, the code from 0.
        return Look(ruler => ruler.Get<Marches>().BoundFor(kind, target).Contains(team)) ? Spend(20, $"sends team {team + 1} to {what}") : Lack($"a way for a team to {what}");
    }
}

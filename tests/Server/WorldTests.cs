/*
 * Plays on a local server as one sample ruler and checks marches, bandit bands, challengers,
 * adventures and the legion invasion. The tests reach the server in two ways: messages go through
 * game.Ask and game.Send as from a client, while test.World.Arrange and Look work directly on the
 * ruler's state. Time moves when a test calls test.World.Pass, so each waiting period is stated in
 * the test. The march tests share a path: read the list of bands, send HomeTeam with Order, let
 * time pass, then look at the band, the team or the bag. A fight that the player leads also needs
 * ReqBattleStart after the arrival and ReqBattleEnd after that.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests marches on the roads, and the bandits, challengers and invaders that players meet in the world.</summary>
public sealed class WorldTests : RulerTest
{
    /// <summary>
    /// The team that the tests send out. It has to be at home when a test begins, because the first
    /// test expects to find it there after nothing but refused orders.
    /// </summary>
    private const int HomeTeam = 4;

    [Fact]
    public void A_march_needs_a_target_that_is_there_and_within_his_level()
    {
        var bands = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier;
        Assert.Equal(ErrorCode.ResourcesSoldierNotFound, Order(RunTargetType.RunToResourcesSoldier, 1));
        Assert.Equal(ErrorCode.InvalidDispatchTeamTarget, Order(RunTargetType.RunToLegionInvasion, 1));
        // Needs a band above level 1 in the list, otherwise First throws. The next line expects
        // the same refusal when he asks for a level 2 band to be created.
        Assert.Equal(ErrorCode.ResourcesSoldierLevelNotEnough, Order(RunTargetType.RunToResourcesSoldier, bands.First(band => band.Enemylevel > 1).Enemyid));
        Assert.Equal(ErrorCode.ResourcesSoldierLevelNotEnough, game.Ask(MessageId.CSCreateResourcesSoldier, new CSCreateResourcesSoldier { EnemyLevel = 2 }).Error);

        // The warrants go only now, so that the refusals above can't come from a missing item. The
        // first band passes the level check, which leaves the warrant as the reason for the next
        // refusal.
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Items.RemoveAll(stack => stack.Id == Outlaws.Warrant));
        Assert.Equal(ErrorCode.ItemNotEnough, Order(RunTargetType.RunToResourcesSoldier, bands[0].Enemyid));
        // A refused order must not leave the team on the road, whichever check stopped it.
        Assert.True(Look(ruler => ruler.Get<Marches>().IsHome(HomeTeam)));
    }

    [Fact]
    public void A_beaten_team_goes_home_and_the_band_stays()
    {
        var band = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier[0];
        // Weakens the team so far that it loses. No ReqBattleStart follows, so the fight is
        // settled without the player while the 20 minutes pass, which also cover the way home.
        test.World.Arrange(SampleNames.Ruler, ruler => new Troop(ruler, HomeTeam).Keep(0.01));
        Assert.Equal(ErrorCode.NoError, Order(RunTargetType.RunToResourcesSoldier, band.Enemyid));
        test.World.Pass(TimeSpan.FromMinutes(20));

        Assert.True(Look(ruler => ruler.Get<Marches>().IsHome(HomeTeam)));
        // Single throws if the band is gone, so this line checks both that it stayed and that it
        // counts the one fight.
        Assert.Equal(1u, game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier.Single(other => other.Enemyid == band.Enemyid).Enemyfighttimes);
    }

    [Fact]
    public void A_warrant_comes_back_if_the_band_leaves_before_the_team_arrives()
    {
        var band = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier[0];
        var warrants = Warrants();
        // Stops one second before the band leaves: with 600 seconds left, 599 pass. The order is
        // then still accepted, which the missing warrant proves, and the two seconds after it
        // carry the realm past the band's end while the team is on its way.
        test.World.Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(band.Enemyovertime)) - 1));
        Order(RunTargetType.RunToResourcesSoldier, band.Enemyid);
        Assert.Equal(warrants - 1, Warrants());
        test.World.Pass(TimeSpan.FromSeconds(2));
        Assert.Equal(warrants, Warrants());

        // Reads the stack anew at each call. The ruler must still have a stack of warrants after
        // paying one, or the read fails.
        uint Warrants() => Look(static ruler => Bag.Stack(ruler, Outlaws.Warrant)!.Num);
    }

    [Fact]
    public void The_losses_of_a_led_fight_fall_on_the_heroes_who_had_them()
    {
        var band = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier[0];
        var heroes = Look(ruler => new Troop(ruler, HomeTeam).Info.HeroId.ToArray());
        // Leaves gaps between the heroes, with 0 for an empty place. The report below lists the
        // same three heroes without gaps, so places in the report and in the team differ.
        test.World.Arrange(SampleNames.Ruler, ruler => TeamAnswers.Fill(ruler, HomeTeam, [heroes[0], 0, heroes[1], 0, heroes[2]]));
        Order(RunTargetType.RunToResourcesSoldier, band.Enemyid);
        PassUntilArrival(HomeTeam);
        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = band.Enemybattleid, Battletype = 2 });
        var left = new TeamInfo { HeroId = { heroes[..3] }, CurrentSoldiers = { 3, 2, 1 } };
        game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = band.Enemybattleid, Battletype = 2, Victory = true, Team = left });
        // Soldiers must be matched by hero and not by position. The reported 3, 2, 1 belong to
        // places 0, 2 and 4, which gives 3, 0, 2, 0, 1; copying by position would give 3, 2, 1, 0,
        // 0.
        Assert.Equal([3, 0, 2, 0, 1], Look(ruler => new Troop(ruler, HomeTeam).Info.CurrentSoldiers.ToArray()));
    }

    [Fact]
    public void A_victory_reported_after_his_team_has_gone_home_still_ends_the_band()
    {
        var band = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier[0];
        Order(RunTargetType.RunToResourcesSoldier, band.Enemyid);
        PassUntilArrival(HomeTeam);
        game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = band.Enemybattleid, Battletype = 2 });
        // Weakened after the fight has begun, the team can't beat the band by itself while the
        // time passes. If the band is gone at the end, the late report must have ended it.
        test.World.Arrange(SampleNames.Ruler, ruler => new Troop(ruler, HomeTeam).Keep(0.01));
        test.World.Pass(TimeSpan.FromMinutes(16));

        game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = band.Enemybattleid, Battletype = 2, Victory = true });
        Assert.DoesNotContain(game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier, other => other.Enemyid == band.Enemyid);
    }

    /// <summary>
    /// Goes through the rows of HeroChallengeTroopsTable and musters the first team of each. Its
    /// first enemy has to carry the name of the row's hero class and the row's level, so an edit to
    /// one of these tables that breaks the match fails here.
    /// </summary>
    [Fact]
    public void Whoever_calls_a_ruler_out_leads_his_army_himself_at_his_own_level() => test.World.Arrange(SampleNames.Ruler, static ruler =>
    {
        var tables = ruler.Realm.Tables;
        foreach (var hero in tables.Get<HeroChallengeTroopsTable>())
        {
            var leader = EnemyTeams.Muster(ruler.Realm, hero.TeamID[0])[0];
            var expected = (tables.Get<HeroHeroClassTable>().findById(hero.HeroClass)!.Name1, (uint)hero.Level);
            Assert.Equal(expected, (tables.Get<EnemyEnemyTable>().findById((int)leader.Id)!.Name1, leader.Level));
        }
    });

    [Fact]
    public void A_challengers_question_is_answered_once_and_paid_once()
    {
        var hero = game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge.Single(hero => hero.Type == Challengers.Question);
        var answer = new ReqChallengeQuestion { Challengeid = hero.Challengeid, Challengeoption = 9 };
        var claim = new ReqChallengeResult { Challengeid = hero.Challengeid };
        // The elements are evaluated from top to bottom, so this list is also the order of the
        // messages: a claim before the answer is refused, the first answer counts, the second is
        // refused, then one claim is paid and the next is refused.
        ErrorCode[] errors =
        [
            game.Ask(MessageId.ReqChallengeResult, claim).Error,
            game.Ask(MessageId.ReqChallengeQuestion, answer).Error,
            game.Ask(MessageId.ReqChallengeQuestion, answer).Error,
            game.Ask(MessageId.ReqChallengeResult, claim).Error,
            game.Ask(MessageId.ReqChallengeResult, claim).Error,
        ];
        Assert.Equal([false, true, false, true, false], errors.Select(error => error == ErrorCode.NoError));
    }

    [Theory]
    [InlineData(Challengers.Battle)]
    [InlineData(Challengers.Duel)]
    public void A_challenger_whose_time_ends_during_the_fight_stays_until_his_gift_is_collected(uint kind)
    {
        var hero = game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge.Single(hero => hero.Type == kind);
        var champion = Look(static ruler => ruler.Heroes.First().Udid);
        // Built for both kinds but sent only for a duel. Id carries the hero class, while
        // Challengeid names the challenger himself.
        var duel = new ReqVSBattleBegin { Type = (uint)VSType.CHALLENGE, Id = hero.Heroclass, HeroId = champion, Challengeid = hero.Challengeid };
        var battle = kind == Challengers.Battle
            ? game.Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = hero.Battleid }).BattleId
            : game.Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, duel).BattleId;
        test.World.Pass(TimeSpan.FromHours(3));
        if (kind == Challengers.Battle)
            game.Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = battle, Victory = true });
        else
            game.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = battle });
        // Send returns no answer, so this request gives the server a chance to handle the attack
        // before the clock moves on.
        game.Ask(MessageId.CSHeartbeatReq);
        for (var turn = 0; turn < 20; turn++)
            test.World.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.ReqChallengeResult, new ReqChallengeResult { Challengeid = hero.Challengeid }).Error);
    }

    [Fact]
    public void Only_a_question_can_be_reported_as_finished_and_inquiries_come_back()
    {
        // An adventure without a battle is skipped, since a comparison with null is false. The
        // clone matters: setting State on the server's own object would really finish the
        // adventure, and the refusal would prove nothing.
        var fight = Look(ruler => ruler.Get<Adventures>().All.First(adventure => adventure.Battle?.BattleId > 0).Clone());
        fight.State = Adventures.Finished;
        Assert.Equal(ErrorCode.AdvantureEventNotDone, game.Ask(MessageId.NewAdvEventInfoReq, new NewAdvEventInfoReq { Event = fight }).Error);

        var before = Inquiries();
        Assert.Equal(before - 1, game.Ask<NewAdvEventack>(MessageId.NewAdvEventReq, new NewAdvEventReq { Wareid = 1 }).Tuse);
        test.World.Pass(TimeSpan.FromHours(3));
        // Three hours restore the one inquiry that was used, and the number must not rise above
        // what it was before.
        Assert.Equal(before, Inquiries());
        game.Ask<NewAdvEventack>(MessageId.NewAdvEventDoneReq, new NewAdvEventDoneReq());
        Assert.Empty(Look(ruler => ruler.Get<Adventures>().All.ToArray()));

        uint Inquiries() => game.Ask<NewAdvInfoAck>(MessageId.NewAdvInfoReq, new NewAdvInfoReq()).Tuse;
    }

    [Fact]
    public void A_new_level_allows_one_more_inquiry()
    {
        var before = game.Ask<NewAdvInfoAck>(MessageId.NewAdvInfoReq, new NewAdvInfoReq()).Tuse;
        test.World.Arrange(SampleNames.Ruler, static ruler =>
        {
            var level = ruler.Record.Level;
            // Gains in small steps and stops at the first new level. One large gain could skip
            // levels and would then allow more than one further inquiry.
            while (ruler.Record.Level == level)
                ruler.Gain(100);
        });
        Assert.Equal(before + 1, game.Ask<NewAdvInfoAck>(MessageId.NewAdvInfoReq, new NewAdvInfoReq()).Tuse);
    }

    [Fact]
    public void Computer_rulers_are_still_on_the_roads_a_day_later()
    {
        test.World.Pass(TimeSpan.FromDays(1));
        // Looks at team 0 of each computer ruler. After a day at least one must be out.
        Assert.NotEqual(0, Look(ruler => ruler.Realm.Rulers.Computers.Count(other => !other.Get<Marches>().IsHome(0))));
    }

    [Fact]
    public void An_invasion_keeps_the_times_of_its_trigger_and_pays_for_merit_and_place()
    {
        // Keeps the plan from the beginning, because a different one has taken its place after the
        // end. Its moments divide the test: nothing before Start, no camps until Refresh, camps
        // until Attack, and the reward letter by End.
        var plan = Look(ruler => ruler.Realm.Get<Invasion>().Plan!);
        Assert.Empty(Legions());
        PassUntil(plan.Start);
        Assert.Equal((plan.Refresh, 0), (Legions()[0].RefreshTime, Legions()[0].Points.Point.Count));
        PassUntil(plan.Refresh);
        var gold = new List<uint>();
        // Fights the first camp until the score reaches 100 or no camp is left. The limit of ten
        // rounds keeps a score that doesn't rise from looping forever.
        while (gold.Count < 10 && Legions()[0] is { Score: < 100, Points.Point: [var camp, ..] })
        {
            test.World.Arrange(SampleNames.Ruler, ruler =>
            {
                // Clears the march and reports the arrival directly, so each round needs no time
                // on the road and the invasion stays in the same phase. The bands' fight value of
                // 1 makes the victory certain.
                ruler.Get<Marches>()[HomeTeam] = null;
                ruler.Realm.Get<Invasion>().Camps[0].Bands.ForEach(band => band.FightValue = 1);
                var before = ruler.Record.Gold + ruler.Record.Bindgold;
                ruler.Report(new TeamArrived(HomeTeam, RunTargetType.RunToLegionInvasion, camp.PointId));
                gold.Add(ruler.Record.Gold + ruler.Record.Bindgold - before);
            });
        }

        // Exactly three rounds are expected: the first two pay nothing, and the third, which ends
        // the loop, pays the first score award of the trigger.
        Assert.Equal([0, 0, GoldOf(Table<LegionInvasionTriggerTable>().findById(plan.Trigger)!.ScoreAward[0])], gold);
        PassUntil(plan.Attack);
        Assert.Empty(Legions()[0].Points.Point);
        var letters = Letters();
        PassUntil(plan.End);
        // Letters that were there before are left out by id, so exactly one new letter with an
        // award must have come by the end.
        Assert.True(Assert.Single(Letters().ExceptBy(letters.Select(old => old.Id), letter => letter.Id)).HasAward);
        Assert.NotEqual(plan.Trigger, Look(ruler => ruler.Realm.Get<Invasion>().Plan!.Trigger));

        IList<LegionInvasionProgress> Legions() => game.Ask<SCGetAllLegionInvasion>(MessageId.CSGetAllLegionInvasion).Info;
        MailData[] Letters() => Look(ruler => ruler.Get<MailBox>().Heads.ToArray());
        void PassUntil(uint moment) => test.World.Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(moment))));
    }

    [Fact]
    public void A_challenger_is_held_raised_and_sent_away_but_never_beaten_by_a_word()
    {
        var hero = Waiting()[0];
        var id = hero.Challengeid;
        var gold = Gold();
        game.Send(MessageId.ReqLockHeroChallenge, new ReqLockHeroChallenge { Challengeid = id, Lock = true });
        game.Send(MessageId.ReqUpHeroChallenge, new ReqUpHeroChallenge { Challengeid = id });
        // A claimed victory without a battle is refused. He must still be waiting afterwards, as
        // the checks below rely on him.
        Assert.Equal(ErrorCode.BattleNotFound, game.Ask(MessageId.ReqChallengeEnd, new ReqChallengeEnd { ChallengeId = id, Victory = true }).Error);
        // Holding and raising him cost 30 together, counted over both kinds of gold.
        Assert.Equal(gold - 30, Gold());
        test.World.Pass(TimeSpan.FromHours(3));
        // The variable hero comes from the earlier answer and still has the old level. That he is
        // found after three hours shows that the lock holds him.
        Assert.Equal(hero.Level + 1, Waiting().Single(held => held.Challengeid == id).Level);

        game.Send(MessageId.ReqChallengeEnd, new ReqChallengeEnd { ChallengeId = id });
        Assert.DoesNotContain(Waiting(), other => other.Challengeid == id);

        IList<HeroChallenge> Waiting() => game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge;
        uint Gold() => Look(ruler => ruler.Record.Gold + ruler.Record.Bindgold);
    }

    /// <summary>
    /// Sends the team by a direct call instead of a message and turns a Refusal into its error
    /// code, so tests can compare results. Other exceptions pass through and fail the test.
    /// </summary>
    private ErrorCode Order(RunTargetType kind, ulong target)
    {
        try
        {
            test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Marches>().Send(HomeTeam, kind, target));
            return ErrorCode.NoError;
        }
        catch (Hufu.LocalServer.Net.Refusal refusal)
        {
            return refusal.Code;
        }
    }
}

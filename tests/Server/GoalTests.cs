/*
 * Plays the sample ruler's client against the local servers to check how goals, chapters and
 * adventures pay, and when a sweep is refused. Most tests first read or change the ruler inside
 * the world through Look and Arrange, then send requests through the client and compare the error
 * codes. Claims change the state that later claims meet, so the order inside a list of calls is
 * part of each test. The level test is different: it plays through the chapters inside one Arrange
 * call and uses its client only to bring the account into the world.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests the awards of goals, adventures and the gauntlet, and that each is paid only once.</summary>
public sealed class GoalTests : RulerTest
{
    [Fact]
    public void A_goal_and_its_chapter_pay_once_and_only_when_they_are_reached()
    {
        // The goals come from the open chapter, which the claims below show to be chapter 2 for
        // this ruler.
        var goals = Look(ruler => ruler.Get<GoalProgress>().Goals);
        var reached = goals.Find(goal => goal.Type == GoalType.CAMP_BASE)!;
        var open = goals.Find(goal => goal.Type == GoalType.CAMP_SOLDIERS)!;
        // The calls run from left to right. The reached goal pays, then refuses a second claim.
        // The open goal keeps chapter 2 from paying, chapter 1 was paid earlier, and chapter 3
        // hasn't been reached.
        Assert.Equal(
            [ErrorCode.NoError, ErrorCode.AwardAlreadyGet, ErrorCode.TargetUnfinished, ErrorCode.TargetUnfinished, ErrorCode.AwardAlreadyGet, ErrorCode.TargetUnfinished],
            [Claim(2, reached.ID), Claim(2, reached.ID), Claim(2, open.ID), Claim(2, 0), Claim(1, 0), Claim(3, 0)]);
    }

    [Fact]
    public void Goals_whose_award_the_tutorial_pays_count_as_reached()
    {
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.Report(new GuideRowAhead("TutorialStarAward", IsResumed: false)));
        var goals = Look(ruler => ruler.Get<GoalProgress>().Goals);
        // Progress must equal the target of each goal, in the same order. A goal that asks for 3
        // must therefore show 3, although the test has reported no action that counts towards it.
        Assert.Equal(goals.Select(static goal => (uint)goal.Parameter), game.Ask<GoalAck>(MessageId.ReqGoal).Progress);
    }

    /// <summary>
    /// Checks that the player can complete all chapters of goals in order, and then stays in the last one. The test doesn't play the game. It sets
    /// the levels of heroes and buildings, and reports the actions that the goals count.
    /// </summary>
    [Fact]
    public void The_chapters_follow_one_another_to_the_last_and_he_stays_there()
    {
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            // With Chapter at 0, chapter 1 is the open one, which is why the loop below starts to
            // claim at 1.
            ruler.Get<GoalProgress>().Chapter = 0;
            ruler.Record.Rank = 9;
            ruler.Heroes.First().Level = 60;
            for (var house = CampType.BaseCamp; house <= CampType.SwapCamp; house++)
                ruler.Get<LocalServer.Camp.CampYard>().SetLevel(house, 20);
            // Reports the full target of each goal in the table at once, including those of
            // chapters that aren't open yet. The later chapters can only be completed if these
            // early reports still count when their turn comes.
            ruler.Realm.Tables.Get<GoalGoalsTable>().each(goal => ruler.Did(goal.Type, (uint)goal.Parameter));
        });
        var last = Look(ruler => ruler.Realm.Tables.Get<GoalChapterTable>().NumRows);
        for (var chapter = 1; chapter <= last; chapter++)
        {
            // The request names no goal, so the list only sets how many requests are sent: one for
            // each goal of the chapter.
            foreach (var _ in Look(ruler => ruler.Get<GoalProgress>().Goals))
                game.Ask<FinishGoalAck>(MessageId.ReqFinishGoal);
            // The extra request must come before the claim. It shows that no goal of this chapter
            // is left to pay, whereas after the claim it would meet the goals of the next chapter.
            Assert.Equal((ErrorCode.TargetUnfinished, ErrorCode.NoError), (game.Ask(MessageId.ReqFinishGoal).Error, Claim(chapter, 0)));
        }

        Assert.Equal(ErrorCode.AwardAlreadyGet, Claim(last, 0));
        Assert.Equal((uint)last, game.Ask<SCChapterGoalAck>(MessageId.CSChapterGoalReq).Chapter.Chapter[0].Currentid);
    }

    /// <summary>
    /// Checks that new players have a high enough level for each goal when they get to it. After the last goal, their level must be between 34 and
    /// 40. In this test, players get half of their experience from the awards of goals, and the other half from other activities.
    /// </summary>
    [Fact]
    public void The_awards_take_a_new_ruler_half_of_the_way_to_each_lock_and_past_level_thirty()
    {
        using var newcomer = test.Enter(SampleNames.Guided).Game;
        test.World.Arrange(SampleNames.Guided, ruler =>
        {
            var own = ruler.Get<GoalProgress>();
            var tables = ruler.Realm.Tables;
            // The number of levels by which a hero may be ahead of the ruler, taken once at the
            // starting level. LevelFor subtracts it: if the lead were 5, a goal for a hero of
            // level 20 would need a ruler of level 15.
            var heroLead = (int)tables.Get<PlayerCommonDataTable>().row(0).PlayerLevelLimit(new RulerFacts(ruler)) - (int)ruler.Record.Level;
            while (own.Chapter < tables.Get<GoalChapterTable>().NumRows)
            {
                // Goals with the lowest lock come first, so that their experience counts towards
                // the later ones. OrderBy copies the goals before the first step, so claims inside
                // the loop don't disturb it.
                foreach (var goal in own.Goals.OrderBy(LevelFor))
                {
                    // The level is checked before the goal is reached and claimed, because the
                    // goal's own award must not help to open its lock.
                    Assert.True(ruler.Record.Level >= LevelFor(goal), $"Goal {goal.ID} needs level {LevelFor(goal)}; he has {ruler.Record.Level}.");
                    Reach(goal);
                    own.Claim(goal);
                    GainElsewhere(goal.AwardID);
                }

                // The var pattern matches any value and only gives a name to the id that Close
                // returns. The award of that chapter's row is then gained a second time, as for
                // the goals.
                GainElsewhere(own.Close().Currentid is var closed ? tables.Get<GoalChapterTable>().find(row => row.ID == closed)!.Award : 0);
            }

            Assert.InRange(ruler.Record.Level, 34u, 40u);

            // Simulates the experience that the player gets from activities other than goals. Players get about as much experience from these
            // activities as from goals, so the player gets the experience of the given award once more.
            void GainElsewhere(int award)
            {
                // An award can hold several kinds of items. Only the experience is added up, so
                // coins and other items aren't given twice.
                var items = Treasury.Reckon(ruler, award).Items;
                ruler.Gain((uint)items.Where(static item => item.Type == (uint)AwardItemType.EXP).Sum(static item => item.Num));
            }

            int Lock(FunctionType function) => tables.Get<FunctionOpenFunctionTable>().find(row => row.Type == function)!.ConditionNum;

            // Gives the ruler level at which a goal becomes possible. A base of level 5 is looked
            // up in the row of level 4, since a row holds the requirement for leaving its level.
            // Goals without a known lock get 0 and therefore come first.
            int LevelFor(GoalGoalsData goal) => goal.Type switch
            {
                GoalType.CAMP_BASE => CampBaseCustom.findByLevel(tables.Get<CampBaseTable>(), goal.Parameter - 1)!.RequireLevel,
                GoalType.PVP_TIMES => Lock(FunctionType.ARENARANK),
                GoalType.BIOGRAPHY_HERO => Lock(FunctionType.BIOGRAPHY),
                GoalType.CHECK_HAS_GUILD or GoalType.GUILD_DONATE => Lock(FunctionType.GUILD),
                GoalType.CHECK_HERO_LV => goal.Parameter - heroLead,
                _ => 0,
            };

            // Brings about what the goal asks for. Buildings, rank and hero level are set as
            // state, and other goals are reported as actions.
            void Reach(GoalGoalsData goal)
            {
                var amount = (uint)goal.Parameter;
                // Relies on both enums listing the buildings in the same order: the distance from
                // CAMP_BASE is added to BaseCamp, so the goal type right after CAMP_BASE sets the
                // building right after BaseCamp.
                if (goal.Type is >= GoalType.CAMP_BASE and <= GoalType.CAMP_ARMORY)
                    ruler.Get<LocalServer.Camp.CampYard>().SetLevel(CampType.BaseCamp + (goal.Type - GoalType.CAMP_BASE), amount);
                else if (goal.Type == GoalType.RANK)
                    ruler.Record.Rank = amount;
                else if (goal.Type == GoalType.CHECK_HERO_LV)
                    LocalServer.Heroes.Recruiting.Give(ruler, 5).Level = amount;
                else
                    ruler.Did(goal.Type, amount);
            }
        });
    }

    [Fact]
    public void Only_rested_heroes_who_fit_are_sent_and_each_once()
    {
        var tasks = Look(ruler => ruler.Realm.Tables.Get<NewAdvEventTable>().filter(row => row is { SubType: NewAdvEventSubType.GOVERNANCE_FIEFDOMS, GroupID: 1 }));
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Adventures>().Begin(1, tasks[1]));
        var heroes = start.Heroes.Heros.Take(6).Select(hero => hero.Udid).ToArray();
        // Six heroes are too many, and one hero named three times doesn't count as three. A single
        // hero misses the requirements, and the first four are accepted. The same task can't be
        // started again, and the last team includes three heroes who have just been sent.
        Assert.Equal(
            [ErrorCode.WrongNumber, ErrorCode.WrongNumber, ErrorCode.NotMeetingRequirements, ErrorCode.NoError, ErrorCode.AdvantureEventNotDone, ErrorCode.DoTaskHeroInCD],
            [Send(0, heroes), Send(0, heroes[0], heroes[0], heroes[0]), Send(0, heroes[0]), Send(0, heroes[..4]), Send(0, heroes[..4]), Send(1, heroes[1..])]);

        ErrorCode Send(int task, params ulong[] ids) =>
            game.Ask(MessageId.NewAdvEventDoReq, new NewAdvEventDoReq { Wareid = 1, Eventid = tasks[task].ID, Heroids = { ids } }).Error;
    }

    [Fact]
    public void Innkeeper_and_Stranger_know_enough_adventures_and_neither_speaks_the_others_words()
    {
        var givers = Table<NewAdvWareHouseTable>().filter(static giver => giver.Type is NewAdvType.PROPRIETRESS or NewAdvType.MYSTERIOUS_MAN);
        Assert.Equal(2, givers.Count);
        Assert.All(givers, giver =>
        {
            var other = givers.Find(person => person != giver)!;
            // Counts the adventures from the giver's groups whose lowest level is within the
            // giver's own limit. There must be at least MaxNum of them, or the giver couldn't fill
            // all places.
            var adventures = Table<NewAdvEventTable>().filter(row => giver.Groups.Contains(row.GroupID) && row.LvLimit[0] <= giver.LimitLv);
            var sentences = adventures.SelectMany(static row => row.Talk).SelectMany(talk => Table<DialogDialogTable>().find(row => row.ID == talk)!.Sentences);
            Assert.DoesNotContain($"NPC{other.Producter}", sentences.Select(sentence => Table<DialogSentenceTable>().find(row => row.ID == sentence)!.Speaker));
            Assert.InRange(adventures.Count, giver.MaxNum, int.MaxValue);
        });
    }

    [Fact]
    public void A_round_that_was_never_outgrown_is_not_swept()
    {
        // The refusal changes with the state: before the refresh there is no valid round, and
        // after it the difficulty is what fails.
        Assert.Equal(ErrorCode.ClearCycleRoundInvalid, game.Ask(MessageId.CSCycleClearReq).Error);
        game.Ask<RefresshCycleAck>(MessageId.ReqRefresshCycle);
        Assert.Equal(ErrorCode.ClearCycleDiffInvalid, game.Ask(MessageId.CSCycleClearReq).Error);
        Assert.Equal(ErrorCode.SelectCycDiffError, game.Ask(MessageId.ReqSelectCycleDiff, new ReqSelectCycleDiff { Difficulty = 2 }).Error);
    }

    /// <summary>
    /// Sends one claim and returns its error code. Goal 0 asks for the award of the chapter itself.
    /// </summary>
    private ErrorCode Claim(int chapter, int goal) =>
        game.Ask(MessageId.ChapterAwardReq, new ChapterAwardReq { Chapterid = (uint)chapter, Goalid = (uint)goal }).Error;
}

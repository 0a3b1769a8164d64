/*
 * Plays the tutorial of a new account by reporting its rows one after the other, and checks the
 * resulting state inside the world. Several lessons are prepared when the player logs in, so the
 * tests jump to a row with SkipTo, call Return to reconnect, and then look at what was given. A
 * second Return shows whether a gift is repeated. Each test has its own world and client, because
 * xUnit creates a new instance of the class for each test.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using NetMsg;
using AwardItemType = Hufu.Tables.AwardItemType;
using Givers = Hufu.Tables.NewAdvWareHouseTable;

namespace Hufu.Server.Tests;

/// <summary>
/// Tests what the servers do for the tutorial: they store the player's choices, prepare what each lesson needs, and give nothing twice.
/// </summary>
public sealed class GuideTests : IDisposable
{
    private const string Name = "led";
    private const uint Chengdu = 5;

    private readonly TestWorld test = new();
    /// <summary>
    /// Not readonly, because Return replaces the client whenever the player reconnects.
    /// </summary>
    private RawClient game;

    public GuideTests() => game = test.Enter(Name).Game;

    public void Dispose()
    {
        // The client is closed before the world that it is connected to.
        game.Dispose();
        test.Dispose();
    }

    [Fact]
    public void He_chooses_lord_and_hero_once_and_his_first_quest_waits_at_home()
    {
        // Row 77 is refused as a wrong step, and force 6 can't be chosen. A refused choice doesn't
        // use up the row: the next line reports row 2 again.
        Assert.Equal([ErrorCode.TutorialStepError, ErrorCode.NoError, ErrorCode.NoThisForce], [Report(77), Report(1), Report(2, choice: 6)]);
        // The second report of a row is answered without an error, but its choice is ignored. The
        // force checked below is still 5, not 9.
        Assert.Equal([ErrorCode.NoError, ErrorCode.NoError], [Report(2, Chengdu), Report(2, choice: 9)]);
        Assert.Equal([ErrorCode.NoThisHero, ErrorCode.NoError, ErrorCode.NoError], [Report(3, choice: 3), Report(3, choice: 1), Report(3, choice: 2)]);
        test.World.Arrange(Name, static ruler =>
        {
            Assert.Equal((5u, Chengdu, 0), (ruler.Record.Force, ruler.Record.CampCityId, ruler.Record.CityId));
            // Choice 1 brought the hero with id 6. The later choice 2 added nobody, or there would
            // be two heroes.
            Assert.Equal(6u, Assert.Single(ruler.Heroes).Id);
            var farming = ruler.Get<QuestLog>().Quests.First();
            Assert.Equal((5, QuestType.ConstructAgriculture, Chengdu), (ruler.Get<QuestLog>().Quests.Count, farming.Type, farming.City));

            // The first three quests give enough merit for the rank that the tutorial shows next.
            var awards = ruler.Get<QuestLog>().Quests.Take(3).SelectMany(static quest => quest.Data.RecordOf(quest.Type).Award!.Items);
            Assert.Equal(100, awards.Where(static item => item.Type == (uint)AwardItemType.CONTRIBUTION).Sum(static item => item.Num));
        });
    }

    /// <summary>
    /// Tests what happens if the player loses the connection before accepting or completing a quest of the tutorial. When the player returns, the
    /// servers accept or complete the quest for them, so that the next lesson can begin.
    /// </summary>
    [Fact]
    public void After_a_lost_connection_the_servers_finish_the_quest_step_of_the_last_lesson()
    {
        foreach (var (row, choice) in ((uint, uint)[])[(1, 0), (2, Chengdu), (3, 0), (4, 0)])
            Report(row, choice);
        Assert.Equal(QuestState.NotAcceptQuest, Quest(0));
        Return();
        Assert.Equal(QuestState.AcceptQuest, Quest(0));
        Assert.Equal((int)Chengdu, test.World.Look(Name, static ruler => ruler.Record.CityId));
        // Row 5 is reported without completing the quest, so the next login has to do it.
        Report(5);
        Return();
        Assert.Equal(QuestState.FinishQuest, Quest(0));
    }

    [Fact]
    public void Souls_for_the_visited_hero_come_once_and_are_enough()
    {
        test.World.Arrange(Name, static ruler => GuideRows.SkipTo(ruler, 10));
        // The first login gives the souls and the second must not. A repeated gift would show as
        // 60 instead of 30.
        Return();
        Return();
        test.World.Arrange(Name, static ruler =>
        {
            var host = GuideGifts.VisitHero(ruler)!;
            Assert.Equal(30u, ruler.Get<HeroSouls>().All.Find((uint)host.ID)!.Num);
        });
    }

    [Fact]
    public void The_stores_of_the_camp_are_filled_once_for_its_first_lesson()
    {
        test.World.Arrange(Name, static ruler => GuideRows.SkipTo(ruler, 18));
        Return();
        // Harvest empties the market, so after the second login any coins could only come from a
        // second filling.
        Assert.True(Harvest() > 0);
        Return();
        Assert.Equal(0, Harvest());
    }

    [Fact]
    public void The_levels_that_a_lesson_needs_bring_their_inquiries()
    {
        test.World.Arrange(Name, static ruler =>
        {
            var innkeeper = ruler.Realm.Tables.Get<Givers>().find(static row => row.ID == 2)!;
            // Read before the report, since the report raises the level and the number of
            // inquiries in one go.
            var before = ruler.Get<Adventures>().Inquiries(innkeeper).Left;
            ruler.Report(new GuideRowAhead("TutorialHeroStory", IsResumed: false));
            Assert.Equal((6u, before + 5), (ruler.Record.Level, ruler.Get<Adventures>().Inquiries(innkeeper).Left));
        });
    }

    /// <summary>
    /// Collects the coins of the market and returns their number. Collecting changes the state, so
    /// two calls in a row don't give the same result.
    /// </summary>
    private long Harvest()
    {
        long coins = 0;
        test.World.Arrange(Name, ruler => coins = ruler.Get<CampYard>().Collect(CampType.MarketCamp));
        return coins;
    }

    private ErrorCode Report(uint row, uint choice = 0) => game.Ask(MessageId.SetNewGuide, new SetNewGuide { Step = row, AddData = choice }).Error;

    /// <summary>
    /// Returns the state of the quest at a position in the log, counted from 0.
    /// </summary>
    private QuestState Quest(int place) => test.World.Look(Name, ruler => ruler.Get<QuestLog>().Quests.ElementAt(place).State);

    /// <summary>
    /// Ends the connection and logs in again with the same account, which makes the servers catch
    /// up on the current lesson.
    /// </summary>
    private void Return()
    {
        game.Dispose();
        game = test.Enter(Name).Game;
    }
}

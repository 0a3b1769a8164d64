/*
 * Plays the servers through a client and compares replies, pushed messages and the stored player
 * with the state the player had on entering. The inherited members do the work: `game` talks to
 * the servers, `start` holds the values to compare with, `time` moves the clock, and `test`
 * reaches the world and lets further players in. Order matters within a test, because a push is
 * read right after the request that causes it. Camp and March ask the servers anew on each call,
 * so one call before a step and one after it show the effect of that step.
 */
using System.Collections.Concurrent;
using Hufu.LocalServer;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Checks that the servers charge every price, give every promised award, and don't let any task end early.</summary>
public sealed class PlayTests : RulerTest
{
    /// <summary>
    /// Goes with RunTargetType.RunToBorder in the marches that the tests report themselves.
    /// </summary>
    private const uint OwnBorder = 6;

    [Fact]
    public void Buying_goods_costs_their_price_and_stops_at_their_limit()
    {
        var shop = game.Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = 1 });
        var offer = shop.Items[0];
        // Single demands that the player already holds exactly one stack of these goods, so the
        // count can be compared after the purchase.
        var held = start.Items.Items.Single(item => item.Id == offer.ItemId).Num;
        // ShopPos is left at 0, so this buys the first offer, the one whose price was read above.
        game.Ask<BuyShopAck>(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = 1, BuyNum = 1 });
        Assert.Equal(start.PlayerData.Coin - offer.Price, game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player.Coin);
        Assert.Equal(held + 1, game.Pushed<ItemAck>(MessageId.ReqItem).Items.Single().Num);
        Assert.Equal(1u, game.Pushed<ShopItemAck>(MessageId.ReqShopItem).Items[0].BuyTimes);
        // One piece is already bought, so asking for the full limit goes one over it: with a limit
        // of 5, 1 + 5 = 6.
        Assert.Equal(ErrorCode.NoTimes, game.Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = 1, BuyNum = offer.ItemNum }).Error);
        Assert.Equal(ErrorCode.GoodsNotExist, game.Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = 1, ShopPos = 99, BuyNum = 1 }).Error);
    }

    [Fact]
    public void A_letter_gives_its_award_once_and_can_t_be_deleted_before()
    {
        MailType[] letters = [MailType.SystemMail, MailType.TitleMail];
        var full = game.Ask<MailInfoAck>(MessageId.ReqMailInfo).Mails.Where(mail => mail.HasAward && letters.Contains(mail.Type)).Select(mail => mail.Id).ToArray();
        // The index fails the test if no letter has an award, so the checks below can't pass on an
        // empty list.
        game.Ask(MessageId.ReqMailDetail, new ReqMailDetail { Id = full[0] });
        Assert.Empty(game.Ask<DeleteMailAck>(MessageId.ReqDeleteMail, new ReqDeleteMail { DelType = { letters } }).Id.Intersect(full));
        var emptied = game.Ask<GetMailAwardAck>(MessageId.ReqGetMailAward, new ReqGetMailAward { MailType = { letters } });
        // The first argument is the larger set: each letter that had an award must be among those
        // emptied.
        Assert.Subset(emptied.Id.ToHashSet(), full.ToHashSet());
        Assert.NotEmpty(game.Pushed<GiveAward>(MessageId.GiveAward).Award.Items);
        Assert.Empty(game.Ask<GetMailAwardAck>(MessageId.ReqGetMailAward, new ReqGetMailAward { MailType = { letters } }).Id);

        var deleted = game.Ask<DeleteMailAck>(MessageId.ReqDeleteMail, new ReqDeleteMail { DelType = { letters } });
        Assert.Subset(deleted.Id.ToHashSet(), emptied.Id.ToHashSet());
        // Letters that never had an award must be gone as well, so this looks at the types and not
        // at the ids.
        Assert.DoesNotContain(game.Ask<MailInfoAck>(MessageId.ReqMailInfo).Mails, mail => letters.Contains(mail.Type));
    }

    [Fact]
    public void Houses_are_paid_for_and_take_their_time()
    {
        var before = Camp(CampType.MarketCamp);
        game.Ask<LevelUpCampAck>(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = CampType.MarketCamp });
        Assert.True(game.Pushed<UpdatePlayerAck>(MessageId.UpdatePlayerAck).Player.Coin < start.PlayerData.Coin);
        var building = Camp(CampType.MarketCamp);
        // The price is due at once, but the level must not rise until the time has run out.
        Assert.Equal((before.Level, true), (building.Level, building.LeftTime > 0));
        // The market is still being built and holds the building place, so a second house is
        // refused.
        Assert.Equal(ErrorCode.CampBuildingUpgradePosIsNotEnough, game.Ask(MessageId.ReqLevelUpCamp, new ReqLevelUpCamp { Type = CampType.WoodCamp }).Error);

        // Passes exactly the time left and no second more, so the house must be ready at the very
        // moment its time reaches zero.
        time.Pass(TimeSpan.FromSeconds(building.LeftTime));
        Assert.Equal((before.Level + 1, 0u), (Camp(CampType.MarketCamp).Level, Camp(CampType.MarketCamp).LeftTime));
        var stored = Camp(CampType.MarketCamp).OutputData;
        // The output shown and the output collected agree only if nothing grows in between, so the
        // clock must not be moved between these two requests.
        Assert.Equal([stored], game.Ask<GetCampOutAck>(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.MarketCamp } }).Output);
        Assert.Equal(0u, Camp(CampType.MarketCamp).OutputData);
    }

    [Fact]
    public void City_work_is_accepted_done_and_paid()
    {
        var quest = start.QuestInfo.First(quest => quest is { State: QuestState.NotAcceptQuest, Type: NetMsg.QuestType.ConstructMilitary });
        game.Ask<AcceptQuestAck>(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = quest.Uid });
        Assert.Equal(ErrorCode.TargetUnfinished, game.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = quest.Uid }).Error);
        // Heroes need a rest after working, so each turn sends up to five who haven't worked yet.
        // Twelve heroes would give groups of 5, 5 and 2.
        var heroes = start.Heroes.Heros.Select(hero => hero.Udid).Chunk(5).ToArray();
        // The state is read from the pushed quest before each turn. If the work isn't finished
        // when the groups run out, the index fails the test.
        for (var turn = 0; game.Pushed<QuestInfoAck>(MessageId.ReqQuestInfo).State == QuestState.AcceptQuest; turn++)
        {
            var done = game.Ask<DoQuestAck>(MessageId.ReqDoQuest, new ReqDoQuest { QuestId = quest.Uid, HeroIds = { heroes[turn] } });
            Assert.True(done.Effect > 0);
            Assert.True(game.Pushed<HeroAck>(MessageId.ReqHero).Heros[0].CdTime > 0);
        }
        game.Ask<SubmitQuestAck>(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = quest.Uid });
        Assert.NotEmpty(game.Pushed<GiveAward>(MessageId.GiveAward).Award.Items);
        Assert.Equal(QuestState.SubmitQuest, game.Pushed<QuestInfoAck>(MessageId.ReqQuestInfo).State);
        // Submitting a second time must be refused, or the award could be collected twice.
        Assert.Equal(ErrorCode.TargetUnfinished, game.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = quest.Uid }).Error);
    }

    [Fact]
    public void Marches_advance_with_the_clock_and_arrive()
    {
        var first = March(0);
        time.Pass(TimeSpan.FromSeconds(10));
        var later = March(0);
        var road = later.Path.Path.CurPer - first.Path.Path.CurPer;
        // CurPer is a share of the road. The bounds demand some progress in ten seconds, but no
        // more than a fifth of the road.
        Assert.InRange(road, 0.001f, 0.2f);

        time.Pass(TimeSpan.FromHours(2));
        var home = March(0);
        Assert.Equal((RunState.ArrivedTarget, (int)start.PlayerData.CampCityId), (home.Path.State, home.CurCity));
        Assert.Contains(game.Pushes, push => push.Type == MessageId.ReqTeamArrivedTar);

        // Send the team back along the same road. The client chooses the path and reports it to the server.
        var way = new PathInfo
        {
            WayPoint = { first.Path.Path.WayPoint.Reverse() },
            StartPath = first.Path.Path.EndPath, CurPath = first.Path.Path.EndPath, EndPath = first.Path.Path.StartPath, EndPer = 1,
            RunTarget = RunTargetType.RunToBorder, TargetID = OwnBorder,
        };
        game.Send(MessageId.SetTeamRunPath, new SetTeamRunPath { Path = new RunPathAck { Path = way, State = RunState.Runing } });
        // A team on the road is in no city, which the servers report as -1.
        Assert.Equal((RunState.Runing, -1), (March(0).Path.State, March(0).CurCity));
    }

    /// <summary>
    /// A client reports a march with impossible values, such as a huge speed. The servers must correct the values, because they show the march to all
    /// players.
    /// </summary>
    [Fact]
    public void Impossible_values_of_a_march_are_corrected_before_other_players_see_them()
    {
        var (other, _) = test.Enter("neighbour");
        // The parts of a tuple can't be declared with using, so a second variable disposes of the
        // client at the end of the test.
        using var _1 = other;
        var way = March(0).Path.Path;
        way.CurWayPointInd = uint.MaxValue;
        // NaN makes every comparison with < or > false, so a check such as "below 0 or above 1"
        // would let it through.
        way.CurPer = float.NaN;
        way.EndPer = float.PositiveInfinity;
        way.RunTarget = RunTargetType.RunToBorder;
        way.TargetID = OwnBorder;
        game.Send(MessageId.SetTeamRunPath, new SetTeamRunPath { Path = new RunPathAck { Path = way, State = RunState.PauseRun, Mvspeed = 1e9f } });
        var shown = March(0).Path;
        // The infinite end is cut to 0.99, and a march reported as paused is shown as running.
        Assert.Equal((RunState.Runing, 0.99f), (shown.State, shown.Path.EndPer));
        Assert.InRange(shown.Mvspeed, 6, 7);
        Assert.Contains(other.Ask<OnlineUserTeamsAck>(MessageId.ReqOnlineUserTeams).OnlineUserTeams, team => team.Info.UserId == start.PlayerData.Id);
    }

    [Fact]
    public void Collecting_every_two_seconds_brings_no_less_than_the_hourly_output()
    {
        // Empties the store first, so that the sum below counts only what this hour brings.
        game.Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.WoodCamp } });
        var perHour = 0u;
        // Makes 1,800 collections. At 1,000 an hour, each brings about 0.56, so rounding down
        // without keeping the remainder would give 0 every time.
        for (var second = 0; second < 3_600; second += 2)
        {
            time.Pass(TimeSpan.FromSeconds(2));
            perHour += game.Ask<GetCampOutAck>(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.WoodCamp } }).Output[0];
        }
        Assert.True(perHour > 1_000, $"only {perHour} came together");
    }

    [Fact]
    public void A_request_that_is_refused_half_way_changes_nothing()
    {
        time.Pass(TimeSpan.FromHours(1));
        var stored = Camp(CampType.WoodCamp).OutputData;
        // Forgets earlier pushes, so that the last check sees only what came after this point.
        game.Pushes.Clear();
        // The valid camp stands first and the refused one second. Servers that paid out camp by
        // camp would already have emptied the first one.
        Assert.Equal(ErrorCode.WrongType, game.Ask(MessageId.ReqGetCampOut, new ReqGetCampOut { Type = { CampType.WoodCamp, CampType.BaseCamp } }).Error);
        Assert.Equal((stored, start.PlayerData.Wood), (Camp(CampType.WoodCamp).OutputData, test.World.Look(SampleNames.Ruler, ruler => ruler.Record.Wood)));
        // With an empty store, the comparison above would prove nothing.
        Assert.NotEqual(0u, stored);
        Assert.Empty(game.Pushes);
    }

    [Fact]
    public void A_chat_message_reaches_other_players_and_stays_in_the_list_of_recent_ones()
    {
        var (other, _) = test.Enter("listener");
        using var _1 = other;
        // Ask waits for the reply, so the servers have already served the listener when the
        // message goes out.
        other.Ask(MessageId.ReqGetPushSet);
        var line = game.Ask<ChatAck>(MessageId.ReqChat, new ReqChat { ChatType = 1, Msg = "To arms" });
        Assert.Equal(("To arms", start.PlayerData.Id), (line.Msg, line.FromInfo.UserId));
        Assert.Equal(MessageId.ReqChat, other.Receive().Type);
        Assert.Contains(other.Ask<SCRecentChatInfoNtf>(MessageId.SCRecentChatInfoNtf).WorldChatInfo, said => said.Msg == "To arms");
        Assert.Equal(ErrorCode.UserIsNotExist, game.Ask(MessageId.ReqChat, new ReqChat { ToUserId = 1, Msg = "Hello" }).Error);
    }

    [Fact]
    public void Tests_can_make_the_servers_refuse_and_fall_silent()
    {
        test.World.Interference.Refuse(MessageId.ReqMailInfo, ErrorCode.DataError);
        Assert.Equal(ErrorCode.DataError, game.Ask(MessageId.ReqMailInfo).Error);
        // Refusing with NoError lifts the refusal again.
        test.World.Interference.Refuse(MessageId.ReqMailInfo, ErrorCode.NoError);
        test.World.Interference.Silence(MessageId.ReqWorldWar);
        // Uses Send, because Ask would wait for a reply that doesn't come.
        game.Send(MessageId.ReqWorldWar);
        // This reply shows that the silence covers one kind of request and not the whole
        // connection.
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.ReqMailInfo).Error);
        Assert.DoesNotContain(game.Pushes, push => push.Type == MessageId.ReqWorldWar);
        test.World.DropClients();
        Assert.True(game.IsCut());
    }

    /// <summary>
    /// While many clients flood the servers with requests, another client must still get its reply soon. The test uses more clients than the
    /// processor has cores, so that they could keep all threads of the servers busy.
    /// </summary>
    [Fact]
    public void Clients_that_dont_wait_for_answers_hold_up_nobody_else()
    {
        const int Each = 1_000;
        var crowd = Enumerable.Range(0, Environment.ProcessorCount + 4).Select(_ => new RawClient(test.World.GameAddress)).ToArray();
        var taken = new ConcurrentQueue<MessageId>();
        // Answers in place of the servers and notes the order in which requests are taken up.
        test.World.Interference.Impostor = request =>
        {
            taken.Enqueue(request);
            return (ErrorCode.NoError, []);
        };
        // Requests pile up during the pause, and the heartbeat is sent last. Its place in the
        // queue then shows whether clients are served in turn.
        using (test.World.Pause())
        {
            foreach (var client in crowd)
            {
                for (var i = 0; i < Each; i++)
                    client.Send(MessageId.ReqMailInfo);
            }
            game.Send(MessageId.CSHeartbeatReq);
        }
        game.Receive();
        // With 8 cores there are 12 clients and 12,000 requests, so the heartbeat must come at
        // index 6,000 or earlier. IndexOf gives -1 if it is missing, which the lower bound
        // rejects.
        Assert.InRange(taken.ToList().IndexOf(MessageId.CSHeartbeatReq), 0, crowd.Length * Each / 2);
        Array.ForEach(crowd, client => client.Dispose());
    }

    private CampState Camp(CampType type) => game.Ask<CampStateAck>(MessageId.ReqCampState, new ReqCampState { Types_ = { type } }).States.Single();

    private TeamRunPathAck March(uint team) => game.Ask<TeamRunPathAck>(MessageId.ReqTeamRunPath, new ReqTeamRunPath { Position = team });
}

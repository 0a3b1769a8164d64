/*
 * Sends claims for awards to a local server as the sample ruler and compares the error codes of
 * the replies. Arrange changes the ruler directly inside the server, which stands in for playing
 * and paying, while game.Ask goes through the protocol like a client. The clock moves only with
 * World.Pass, so days and weeks go by at once. Most tests ask before the award is earned, then
 * earn it, then ask again.
 */
using Google.Protobuf;
using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using Ruler = Hufu.LocalServer.Account.Player;

namespace Hufu.Server.Tests;

/// <summary>Checks that activities only give earned awards, and each only once. The tests start at noon on Sunday, 1 March.</summary>
public sealed class ActivityTests : RulerTest
{
    /// <summary>
    /// Online and FestivalOffer are both 15 but don't mix: the first is an activity, the second an
    /// id of goods in the shop.
    /// </summary>
    private const uint Training = 9, Kills = 10, Spending = 12, Online = 15, Border = 28, FestivalCard = 101, FestivalOffer = 15;

    [Fact]
    public void Activity_awards_are_refused_until_they_are_earned_and_given_only_once()
    {
        // Every claim is sent three times with the same request: Before is the expected error
        // while it is unearned, then it must succeed, and Again is the error once it has been
        // taken.
        const ErrorCode Unearned = ErrorCode.ActivityAwardConditioinNotMeet, Had = ErrorCode.ActivityAwardAlreadyGet;
        (MessageId Type, IMessage? Request, ErrorCode Before, ErrorCode Again)[] claims =
        [
            (MessageId.CSGetActivityAwardReq, Stage(Kills), Unearned, Had),
            (MessageId.CSGetActivityAwardReq, Stage(Border, 1), Unearned, Had),
            (MessageId.CSGetActivityAwardReq, Stage(Online), ErrorCode.OnlineTimeNotEnough, Had),
            (MessageId.ReqTakeHuoYueAward, new ReqTakeHuoYueAward { Huoyue = 20 }, ErrorCode.HuoYueDailyAwardNotEnough, ErrorCode.HuoYueDailyAwardTaken),
            (MessageId.ReqTakeHuoYueSingleAward, new ReqTakeHuoYueSingleAward { Id = 3 }, Unearned, ErrorCode.HuoYueDailyAwardTaken),
            (MessageId.CSGetTalentSeekAward, new CSGetTalentSeekAward(), ErrorCode.WeekAwardCanNotGet, ErrorCode.AwardAlreadyGet),
            (MessageId.CSGetSingleDayRechargeAwardReq, null, Unearned, ErrorCode.SingleMaxRechargeAwardAlreadyGet),
            (MessageId.CSGetTotalRechargeAwardReq, new CSGetTotalRechargeAwardReq { Index = 1 }, Unearned, ErrorCode.TotalRechargeAwardAlreadyGet),
            (MessageId.CSGetSingleDayRechargeWeekAward, null, ErrorCode.WeekAwardCanNotGet, ErrorCode.SingleDayRechargeWeekAwardAlreadyTaken),
        ];
        // Three days of payments alone don't open the weekly box, as the first round still expects
        // a refusal. The purchase further down has to complete it.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, 3));
        Assert.Equal(claims.Select(static claim => claim.Before), Ask());

        // Earns the award for time online, which no change to the ruler below provides.
        test.World.Pass(TimeSpan.FromMinutes(5));
        Arrange(static ruler =>
        {
            ruler.Did(GoalType.BORDER_ATTACK_SOLDIERS, 3000);
            // Twenty quests also earn the talent award, as the test of the talent search shows.
            ruler.Did(GoalType.QUEST, 20);
            ruler.Did(GoalType.FEAST);
            Buy(ruler, 11);
        });
        Assert.All(Ask(), static error => Assert.Equal(ErrorCode.NoError, error));
        Assert.Equal(claims.Select(static claim => claim.Again), Ask());
        // Goods 11 were bought above and can't be ordered a second time.
        Assert.Equal(ErrorCode.ExceedUpperLimit, game.Ask(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = 11 }).Error);

        // These keys start with CLI_, yet a client may not write them. The prefix alone gives no
        // right to do so, while CLI_FOREVER_END_KEY can be written.
        uint[] counted =
        [
            USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_KILL_ENEMY, USER_ATTR.CLI_FOREVER_JOIN_GUILD_AWARD_KEY, USER_ATTR.CLI_FOREVER_TOTAL_EXPLOIT_KEY,
            USER_ATTR.CLI_FOREVER_LEARN_TIMES,
        ];
        Assert.All(counted, key => Assert.Equal(ErrorCode.InvalidPrivilege, Write(key)));
        Assert.Equal(ErrorCode.NoError, Write(USER_ATTR.CLI_FOREVER_END_KEY));

        // Leaves the value at 0, because only the permission is tested.
        ErrorCode Write(uint key) =>
            game.Ask(MessageId.CSUpdateUserAttrsForCli, new CSUpdateUserAttrsForCli { Attrs = new UserAttrs { Attr = { new UserAttr { Key = key } } } }).Error;

        // The collection expression sends the requests at once and in order. Each call sends them
        // again, so the number of calls to Ask matters.
        ErrorCode[] Ask() => [.. claims.Select(claim => game.Ask(claim.Type, claim.Request).Error)];
    }

    /// <summary>
    /// An activity that is known but not running is reported as closed, an unknown one as missing.
    /// A stage that the activity doesn't have, such as 32, is reported like a missing activity.
    /// </summary>
    [Theory]
    [InlineData(Training, 0, ErrorCode.ActiviyClose)]
    [InlineData(Spending, 0, ErrorCode.ActiviyClose)]
    [InlineData(4, 0, ErrorCode.ActiviyClose)]
    [InlineData(999, 0, ErrorCode.ActivityNotExist)]
    [InlineData(43, 0, ErrorCode.ActivityNotExist)]
    [InlineData(1, 32, ErrorCode.ActivityNotExist)]
    public void Claims_for_activities_that_don_t_run_are_refused(uint activity, uint stage, ErrorCode expected) =>
        Assert.Equal(expected, game.Ask(MessageId.CSGetActivityAwardReq, Stage(activity, stage)).Error);

    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public void Activities_without_an_end_still_run_after_many_years(int years)
    {
        // The world needs its own clock, moved on before it starts. 15 * 366 = 5490 days are a
        // little more than 15 years.
        var late = new ManualTime();
        late.Pass(TimeSpan.FromDays(366 * years));
        using var fresh = new TestWorld(new LocalWorldOptions { Tables = "", Time = late });
        using var own = fresh.Enter("new").Game;
        var left = own.Ask<SCGetActivityRemainTimeAck>(MessageId.CSGetActivityRemainTimeReq, new CSGetActivityRemainTimeReq { Id = Online }).RemianSec;
        // At least a year, or 31,536,000 seconds, must be left. A number that had overflowed to
        // below zero would fail here.
        Assert.InRange(left, (int)TimeSpan.FromDays(365).TotalSeconds, int.MaxValue);
        var times = own.Ask<SCActivityRemainTimeArr>(MessageId.CSActivityRemainTimeArr).Idremains.Single(static activity => activity.Id == Online).Remaintimes;
        Assert.InRange(late.GetUtcNow().ToUnixTimeSeconds(), times[0].Starttime, times[0].Endtime);
    }

    [Fact]
    public void Only_the_time_online_counts_for_the_award_for_staying()
    {
        test.World.Pass(TimeSpan.FromSeconds(130));
        test.World.Kick(SampleNames.Ruler);
        test.World.Pass(TimeSpan.FromHours(1));
        using var back = test.Enter(SampleNames.Ruler).Game;
        test.World.Pass(TimeSpan.FromSeconds(7));
        var told = back.Ask<SCGetUserAttrAck>(MessageId.CSGetUserAttr, new CSGetUserAttr { Key = { USER_ATTR.SVR_DAY_ONLINE_TIME_TIME } });
        // Of the 130 seconds before the kick, 120 were kept. The hour offline adds nothing, and
        // the 7 seconds since the return count in full.
        Assert.Equal(120u + 7, told.Userattrs.Attr.Single().Value);
    }

    [Fact]
    public void The_search_for_talent_begins_again_after_its_last_week()
    {
        Arrange(static ruler => ruler.Did(GoalType.QUEST, 20));
        game.Ask<SCGetTalentSeekAwardAck>(MessageId.CSGetTalentSeekAward);
        Assert.Equal(ErrorCode.WeekAwardCanNotGet, game.Ask(MessageId.CSBuyTalentSeekAward, new CSBuyTalentSeekAward { Week = 1 }).Error);
        var first = game.Ask<SCGetTalentSeekStartTime>(MessageId.CSGetTalentSeekStartTime).Timestamp;

        test.World.Kick(SampleNames.Ruler);
        test.World.Pass(TimeSpan.FromDays(8 * 7));
        using var back = test.Enter(SampleNames.Ruler).Game;
        var again = back.Ask<SCGetTalentSeekStartTime>(MessageId.CSGetTalentSeekStartTime).Timestamp;
        // Rounded to whole days, because the two start times may differ by a part of a day.
        Assert.Equal(8 * 7, Math.Round(TimeSpan.FromSeconds(again - first).TotalDays));
        // The quests from the first search don't count for the new one, so the same 20 have to be
        // done again.
        Assert.Equal(ErrorCode.WeekAwardCanNotGet, back.Ask(MessageId.CSGetTalentSeekAward).Error);
        Arrange(static ruler => ruler.Did(GoalType.QUEST, 20));
        Assert.Equal(ErrorCode.NoError, back.Ask(MessageId.CSGetTalentSeekAward).Error);
    }

    [Fact]
    public void A_festival_card_is_sold_for_three_days_and_pays_for_seven()
    {
        Assert.Equal(ErrorCode.ActiviyClose, game.Ask(MessageId.CSPayOrderIdReq, new CSPayOrderIdReq { GoodsId = FestivalOffer }).Error);
        // Noon on 13 March. The card bought now pays on seven days, 13 to 19 March.
        test.World.Pass(TimeSpan.FromDays(12));
        Assert.Equal([101u, 102, 103], Offered());
        Arrange(static ruler => Buy(ruler, FestivalOffer));
        Assert.Equal([ErrorCode.NoError, ErrorCode.AlreadyGetDiscountAward], [Claim(), Claim()]);

        test.World.Pass(TimeSpan.FromDays(6));
        // On 19 March the sale is over, so the cards that weren't bought are gone. The bought one
        // remains, because it still pays on this last day.
        Assert.Equal([FestivalCard], Offered());
        Assert.Equal(ErrorCode.NoError, Claim());
        test.World.Pass(TimeSpan.FromDays(1));
        Assert.Equal(ErrorCode.DiscountCardExpired, Claim());
        Assert.Empty(Offered());

        ErrorCode Claim() => game.Ask(MessageId.NewActivityUserGetAwardReq, new NewActivityUserGetAwardReq { Id = FestivalCard }).Error;

        uint[] Offered()
        {
            // Receive all messages that the server has already sent, by waiting for the reply to an unimportant request. One of these messages can
            // have the same type as the reply to the next request, and would be mistaken for that reply.
            game.Ask(MessageId.ReqGetPushSet);
            return [.. game.Ask<NewActivityUserDataAck>(MessageId.NewActivityUserDataReq).Datas.Select(static data => data.Id)];
        }
    }

    private static CSGetActivityAwardReq Stage(uint activity, uint index = 0) => new() { Id = activity, Index = index };

    /// <summary>
    /// Orders and finishes the purchase inside the server, without a payment from the client. The
    /// goods must be among those that Find returns for this ruler.
    /// </summary>
    private static void Buy(Ruler ruler, uint goods) => ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, goods)!));

    private void Arrange(Action<Ruler> change) => test.World.Arrange(SampleNames.Ruler, change);
}

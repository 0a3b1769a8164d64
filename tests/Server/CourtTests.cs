/*
 * Tests offices, gifts and lessons through the client's requests, and arranges rivals, items and
 * attributes directly in the world. Offices are decided when days pass, so an application shows
 * its result only after World.Pass. Give and Study send one request each and return its error
 * code. Several checks rely on the requests before them having used up a limit.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Checks that the servers enforce the rules for offices and mansions, even if a client ignores them.</summary>
public sealed class CourtTests : RulerTest
{
    private const uint Censor = 27;
    private const uint LiuBei = 1;
    private const uint Wine = 1011;

    [Fact]
    public void A_holder_loses_his_seat_to_greater_merits_and_falls_back_on_the_open_office()
    {
        // Title 28 asks for more than the ruler has, while the Censor's office is within his
        // reach.
        Assert.Equal(ErrorCode.PlayChangeAwardRankIsNotEnough, game.Ask(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = 28 }).Error);
        game.Ask<ElectionTitleAck>(MessageId.ReqElectionTitle, new ReqElectionTitle { Title = Censor });
        test.World.Pass(TimeSpan.FromDays(3));
        Assert.Equal(Censor, Look(ruler => ruler.Record.Title));

        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            // The rival must belong to the same force to compete for the same seat. With 50,000
            // contribution against 0 he wins it on the next day.
            var rival = ruler.Realm.Rulers.Computers.First(other => other.Record.Force == ruler.Record.Force);
            ruler.Record.Contribution = 0;
            rival.Record.Contribution = 50_000;
            rival.Record.Rank = 7;
            LocalServer.Court.RankAnswers.Apply(rival, new ReqElectionTitle { Title = Censor });
        });
        test.World.Pass(TimeSpan.FromDays(1));
        var office = game.Ask<TitleInfoAck>(MessageId.ReqTitleInfo, new ReqTitleInfo { Title = Censor });
        // The ruler drops to office 13 without having applied for it, and the Censor's three seats
        // are all taken.
        Assert.Equal((13u, 3u, true), (Look(ruler => ruler.Record.Title), office.CurTitleNum, office.Players[0] is { Id: > 0, IsCurTitle: true }));
    }

    [Fact]
    public void Gifts_are_taken_in_the_heros_city_up_to_his_limit_which_begins_anew_with_the_lessons()
    {
        // 30 cups are more than the test gives away, so a refusal can't come from a lack of wine.
        test.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 30, Wine);
        Assert.Equal(ErrorCode.VisitConditionsNotEnough, Give(heroClass: 2, Wine, 1));
        Assert.Equal(ErrorCode.ItemTypeError, Give(LiuBei, item: 201, 1));
        // Ten gifts reach the hero's limit exactly, and one more is refused.
        Assert.Equal((ErrorCode.NoError, ErrorCode.HeroGetGiftTimesNotEnough), (Give(LiuBei, Wine, 10), Give(LiuBei, Wine, 1)));

        test.World.Arrange(SampleNames.Ruler, ruler => ruler.SetAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES, 1));
        // The only lesson goes to the first request. The second meets a teacher who is resting,
        // and this is reported although no lesson is left either. The third has a rested teacher
        // and another student, so only the missing lesson can refuse it.
        Assert.Equal([ErrorCode.NoError, ErrorCode.DoTaskHeroInCD, ErrorCode.LearnTimesNotEnough], [Study(LiuBei, 0), Study(LiuBei, 1), Study(3, 1)]);
        test.World.Pass(TimeSpan.FromDays(1));
        Assert.Equal((ErrorCode.NoError, ErrorCode.NoError), (Give(LiuBei, Wine, 1), Study(LiuBei, 0)));
    }

    [Fact]
    public void A_best_friend_gives_his_last_award_whenever_the_bar_is_full()
    {
        test.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 2, Wine);
        // Raises the friendship to its highest level at once, where only the repeating award is
        // left.
        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Get<Friendships>().Add(LiuBei, 1_000_000));
        var gold = Look(ruler => ruler.Record.Bindgold);
        Assert.Equal((ErrorCode.NoError, ErrorCode.NoError), (Give(LiuBei, Wine, 1), Give(LiuBei, Wine, 1)));
        // The two gifts fill the bar once: the award's gold is added a single time, and 22 points
        // remain towards the next one.
        Assert.Equal((gold + GoldOf(Table<HeroHeroClassTable>().findById((int)LiuBei)!.InfanityFriendshipAward), 22u), Look(ruler => (ruler.Record.Bindgold, ruler.Get<Friendships>().All.Find(LiuBei)!.FriendshipExp)));
    }

    /// <summary>
    /// Looks up the ruler's stack of the item, because the request needs the stack's own id. The
    /// ruler must have the item, or the lookup fails before anything is sent.
    /// </summary>
    private ErrorCode Give(uint heroClass, uint item, uint number) => game.Ask(MessageId.ReqGiveHeroGift, new ReqGiveHeroGift
    {
        HeroClass = heroClass,
        Item = { new GiftItem { ItemId = Look(ruler => Bag.Stack(ruler, item)!.Uid), ItemNum = number } },
    }).Error;

    /// <summary>
    /// The student is the position of a hero among the ruler's heroes, counted from 0.
    /// </summary>
    private ErrorCode Study(uint heroClass, int student) =>
        game.Ask(MessageId.ReqHeroStudy, new ReqHeroStudy { HeroClass = heroClass, HeroId = Look(ruler => ruler.Heroes.ElementAt(student).Udid) }).Error;
}

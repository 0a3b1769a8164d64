/*
 * Plays arena fights against the local servers, through the same messages that a client sends.
 * Offer fetches the rivals, Start opens a fight against one of them, and a ReqBattleEnd message
 * reports the result. A report counts only after Start has succeeded for that rival. The test
 * world, the client and the snapshot from entering the game are inherited from RulerTest, and the
 * tests measure changes against that snapshot. World.Look and World.Arrange read and change the
 * ruler's state directly, past the messages.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Arena;
using Hufu.LocalServer.Social;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests the arena's ranking, also with invalid requests.</summary>
public sealed class ArenaTests : RulerTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4999)]
    [InlineData(5000)]
    public void Everybody_is_offered_seven_others_with_teams(uint rank)
    {
        test.World.Arrange(SampleNames.Ruler, player => player.Get<ArenaPlace>().Rank = rank);
        var rivals = Offer();
        // The filter comes before the count, so one rival with a rank outside 1 to 5000, with the
        // player's own rank, or offered twice brings the count below seven. The ranks tested lie
        // at both ends of the ladder, where there are few or no neighbours on one side.
        Assert.Equal(7, rivals.Where(rival => rival.Rank is > 0 and <= 5000 && rival.Rank != rank).DistinctBy(static rival => rival.Userid).Count());
        Assert.All(rivals, static rival => Assert.InRange(rival.Troop.General.DistinctBy(static hero => hero.Formation).Count(), 3, 5));
    }

    [Fact]
    public void Those_at_the_top_lead_heroes_of_their_level_and_hold_several_offices()
    {
        var top = game.Ask<TopListAck>(MessageId.ReqTopList, new ReqTopList { Type = TopListType.Arena }).TopData;
        Assert.Equal(100, top.Count);
        Assert.All(top, static ruler => Assert.InRange(ruler.TroopInfo.General.Max(static hero => hero.Level), 1u, ruler.Level + 2));
        Assert.InRange(top.Take(8).DistinctBy(static ruler => ruler.Title).Count(), 2, 8);
    }

    [Fact]
    public void A_win_is_paid_once_moves_both_and_must_have_been_fought()
    {
        var rival = Offer().MinBy(static rival => rival.Rank)!;
        var report = new ReqBattleEnd { BattleId = rival.Userid, Victory = true, Battletype = 1 };
        // Nothing has been started yet, so neither a reported victory nor a skipped battle is
        // accepted, and a rival whose id lies just past Ladder.Robots isn't found.
        Assert.Equal(ErrorCode.BattleNotFound, game.Ask(MessageId.ReqBattleEnd, report).Error);
        Assert.Equal(ErrorCode.SkilpBattleFightValInvalid, game.Ask(MessageId.ReqBattleEnd, new ReqBattleEnd(report) { IsSkip = true }).Error);
        Assert.Equal(ErrorCode.BattleNotFound, Start(Ladder.Robots + 1));

        Assert.Equal(ErrorCode.NoError, Start(rival.Userid));
        // The second, identical report must get the same answer as the first, with the old and the
        // new rank of the fight, although the places have already been exchanged.
        for (var i = 0; i < 2; i++)
        {
            var end = game.Ask<BattleEndAck>(MessageId.ReqBattleEnd, report);
            Assert.Equal((36u, rival.Rank), (end.Oldrank, end.Newrank));
        }

        // The pay depends on the rank that was won: rank 20 would bring 2 * (31 - 20) = 22. It is
        // added once, although the victory was reported twice. The rival now stands at 36, the
        // ruler's former place.
        Assert.Equal((rival.Userid, start.PlayerData.Bindgold + 2 * (31 - rival.Rank)),
            test.World.Look(SampleNames.Ruler, static player => (player.Realm.Get<Ladder>().At(36).Id, player.Record.Bindgold)));
        // The fight above used one of the day's five attempts, so four more starts pass and the
        // one at index 4 is refused.
        Assert.Equal(4, Enumerable.Range(0, 5).Select(_ => Start(rival.Userid)).ToList().IndexOf(ErrorCode.NoTimes));
    }

    [Fact]
    public void A_new_day_in_the_arena_brings_attacks_new_attempts_and_the_pay_of_the_rank()
    {
        // Uses up an attempt, so that the 5 read at the end shows that the new day has restored
        // them.
        Start(Offer()[0].Userid);
        Assert.Equal([ErrorCode.NoError, ErrorCode.ArenaAwardGived, ErrorCode.WrongNumber], [Claim(2), Claim(2), Claim(6)]);
        test.World.Pass(TimeSpan.FromDays(1));
        // Leaves out the records that the realm already held when the player entered.
        var raids = game.Ask<SCGetArenaRecordAck>(MessageId.CSGetArenaRecord).Record.Record.Where(record => record.Time > start.Servtime).ToList();
        Assert.InRange(raids.Count(static record => !record.Isattack), 2, 8);
        // The changes of rank in the records must add up to the move away from 36. If they add up
        // to -7, the ruler must now stand at 36 + 7 = 43.
        Assert.Equal(36 - raids.Sum(static record => record.Rank), (int)game.Ask<SCGetUserArenaInfoAck>(MessageId.CSGetUserArenaInfo, new CSGetUserArenaInfo()).Rank);
        Assert.Equal((5u, true), test.World.Look(SampleNames.Ruler, static player => (player.ReadAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY),
            player.Get<MailBox>().Heads.Any(static mail => mail is { Sender.Name: "Master of the Arena", HasAward: true }))));

        ErrorCode Claim(uint stage) => game.Ask(MessageId.CSGetArenaAward, new CSGetArenaAward { Score = stage }).Error;
    }

    private IList<RankInfo> Offer() => game.Ask<SCGetArenaOpponentListAck>(MessageId.CSGetArenaOpponentList).Ranklist.Rankinfo;

    private ErrorCode Start(uint rival) => game.Ask(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = rival, Battletype = 1 }).Error;
}

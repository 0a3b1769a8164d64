/*
 * Tests duels at two levels. The first tests run Bout directly, a thousand duels at a time, to
 * check the odds. The others play through the client's messages: ReqVSBattleBegin creates a duel,
 * ReqVSBattleAttack sets it going, ReqVSBattleOpt gives orders, and the passing time ends the
 * turns. After lets time pass and returns what the client has heard of the duel. Rewards and costs
 * are read from the ruler's state before and after.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Duels;
using Hufu.LocalServer.Quests;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Server.Tests;

/// <summary>Tests the results and the timing of duels, also with invalid requests.</summary>
public sealed class DuelTests : RulerTest
{
    /// <summary>
    /// Where no choice is fixed, Bout chooses for both sides: equal strength must win about half of
    /// the decided duels, and double strength nearly all. A fighter who only defends or does
    /// nothing must win none.
    /// </summary>
    [Theory]
    [InlineData(80, null, 0.4, 0.6)]
    [InlineData(160, null, 0.97, 1)]
    [InlineData(80, VSInputType.NONE, 0, 0)]
    [InlineData(80, VSInputType.DEFENCE, 0, 0)]
    public void Strength_and_choices_decide_a_thousand_duels(uint strength, VSInputType? always, double least, double most)
    {
        var tables = test.World.Look(SampleNames.Ruler, static player => player.Realm.Tables);
        // The fixed seed makes every run the same. All duels share this one source, so they still
        // differ from each other.
        var chance = new Random(1);
        var decided = Enumerable.Range(0, 1000).Select(_ => Fight()).Where(static victory => victory != Bout.Drawn).ToList();
        // Draws are left out of the share of victories, so this makes sure that enough duels
        // remain to judge it.
        Assert.InRange(decided.Count, 700, 1000);
        Assert.InRange(decided.Average(static victory => victory == Bout.FirstWins ? 1 : 0), least, most);

        uint Fight()
        {
            var duel = new VSBattleBeginAck { Players = { Side(strength), Side(80) } };
            // Clash sets the result when the duel is over, which ends the loop. A fixed choice
            // replaces only the first fighter's, and the second always gets one from Bout.
            for (var bout = new Bout(duel, tables, chance); duel.Result == null;)
                bout.Clash(always ?? bout.Choose(0), bout.Choose(1));
            return duel.Result.Player1Victory;
        }

        // Both sides have the same health and Nuqi, so only strength and choices can decide.
        static VSBattlePlayer Side(uint strength) => new() { Hp = 140, Nuqi = 2, Strength = strength };
    }

    /// <summary>
    /// Tests the duel in the tutorial. The tutorial tells players to attack, so a player who always attacks must nearly always win, with any hero.
    /// But the duel must still last a few turns.
    /// </summary>
    [Theory]
    [InlineData(VSInputType.ATTACK, 950)]
    [InlineData(null, 850)]
    public void A_newcomer_wins_the_guides_duel_nearly_always(VSInputType? always, int least)
    {
        var request = new ReqVSBattleBegin { Type = (uint)VSType.TRAINNING, Id = Duellists.GuidesOpponent };
        var cards = Table<HeroHeroTable>().filter(static card => card.VSHealth > 0).OrderBy(static card => card.Strength).ToList();
        var chance = new Random(1);
        // Tests only the weakest and the strongest card that can fight a duel, as the two ends of
        // the range of strength.
        Assert.All([cards[0], cards[^1]], card =>
        {
            var champion = Duellists.OfCard(card);
            var (tables, guest) = test.World.Look(SampleNames.Ruler, player => (player.Realm.Tables, Duellists.Opponent(player, request, champion)));
            var duels = Enumerable.Range(0, 1000).Select(_ => Fight(tables, champion, guest)).ToList();
            Assert.InRange(duels.Count(static duel => duel.Result.Player1Victory == Bout.FirstWins), least, 1000);
            Assert.InRange(duels.Average(static duel => duel.Turns.Count), 3, 5);
        });

        // All thousand duels get the same two fighters, so Bout must not change them, or a later
        // duel would begin with the wounds of an earlier one.
        VSBattleBeginAck Fight(TableSet tables, VSBattlePlayer champion, VSBattlePlayer guest)
        {
            var duel = new VSBattleBeginAck { Players = { champion, guest } };
            for (var bout = new Bout(duel, tables, chance); duel.Result == null;)
                bout.Clash(always ?? bout.Choose(0), bout.Choose(1));
            return duel;
        }
    }

    /// <summary>
    /// The opponent that a new player fights in the tutorial's practice duel must not be one of the heroes that players can have. Otherwise players
    /// might fight against their own hero.
    /// </summary>
    [Fact]
    public void The_opponent_in_the_tutorial_s_duel_is_no_hero_that_a_player_can_have()
    {
        var guest = Table<EnemyEnemyTable>().findById((int)Duellists.GuidesOpponent)!;
        Assert.DoesNotContain(Table<HeroHeroTable>().filter(static _ => true), card => card.Name1 == guest.Name1 || card.PaintID == guest.PaintID);
    }

    [Fact]
    public void Turns_follow_the_clock_with_or_without_orders_and_the_prize_follows_the_end()
    {
        var request = new ReqVSBattleBegin { Type = (uint)VSType.TRAINNING, Id = 90002, HeroId = start.Heroes.Heros[0].Udid };
        var id = game.Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, request).BattleId;
        // Nothing happens before the client sends the attack, however long it waits.
        Assert.Empty(After(60));

        game.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = id });
        // ULTRA is refused in the first turn, and this must not use up the turn's order, because
        // DEFENCE is still accepted.
        Assert.Equal(ErrorCode.NoTimes, Order(1, VSInputType.ULTRA));
        Assert.Empty(After(3));
        Assert.Equal(ErrorCode.NoError, Order(1, VSInputType.DEFENCE));
        // The turn ends four seconds after the attack: three seconds brought nothing, and one more
        // brings it.
        Assert.Equal([MessageId.VSBattleTurn], After(1));
        // The first turn is over, so an order for it comes too late. The second turn is open and
        // now allows ULTRA.
        Assert.Equal([ErrorCode.WrongNumber, ErrorCode.NoError], [Order(1, VSInputType.ATTACK), Order(2, VSInputType.ULTRA)]);
        // No more orders follow, and the duel still plays on to its end within these 40 seconds.
        // The award must come after the end.
        Assert.Equal([MessageId.VSBattleTurn, MessageId.VSBattleEnd, MessageId.SCGiveLimitBattleAward], [.. Enumerable.Range(0, 5).SelectMany(_ => After(8)).TakeLast(3)]);

        var coins = test.World.Look(SampleNames.Ruler, static player => player.Record.Coin);
        // A client that reports ready after the end is sent the whole duel again, with its turns
        // and its result, but no second prize.
        game.Ask(MessageId.ReqVSBattleReady, new ReqVSBattleReady { BattleId = id });
        var told = game.Pushed<VSBattleBeginAck>(MessageId.ReqVSBattleBegin);
        Assert.Equal(((uint)VSInputType.ULTRA, 0u, true), (told.Turns[1].State[0].OptType, told.Turns[1].State[0].Nuqi, told.Result != null));
        Assert.Equal(coins, test.World.Look(SampleNames.Ruler, static player => player.Record.Coin));

        ErrorCode Order(uint turn, VSInputType action) =>
            game.Ask(MessageId.ReqVSBattleOpt, new ReqVSBattleOpt { BattleId = id, Turn = turn, Type = (uint)action }).Error;
    }

    [Fact]
    public void A_practice_duel_costs_a_lesson_and_the_rest_of_both_heroes_once_they_charge()
    {
        const uint LiuBei = 1, ZhangFei = 3;
        var (hero, other) = (start.Heroes.Heros[0].Udid, start.Heroes.Heros[1].Udid);
        var lessons = Lessons();
        ulong latest = 0;
        // Beginning a duel costs nothing yet, so the same pair can begin again and the lessons
        // stay the same.
        Assert.Equal([ErrorCode.NoError, ErrorCode.NoError], [Begin(hero, LiuBei), Begin(hero, LiuBei)]);
        Assert.Equal(lessons, Lessons());
        game.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = latest });
        // After the attack both must rest: the first request fails because of the champion, the
        // second because of the teacher.
        Assert.Equal([ErrorCode.DoTaskHeroInCD, ErrorCode.DoTaskHeroInCD], [Begin(hero, ZhangFei), Begin(other, LiuBei)]);
        Assert.Equal(lessons - 1, Lessons());
        // This hero and this teacher are both rested, so only the missing lessons can refuse the
        // duel.
        test.World.Arrange(SampleNames.Ruler, static ruler => ruler.SetAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES, 0));
        Assert.Equal(ErrorCode.LearnTimesNotEnough, Begin(other, ZhangFei));

        uint Lessons() => Look(static ruler => ruler.ReadAttribute(USER_ATTR.CLI_FOREVER_LEARN_TIMES));

        ErrorCode Begin(ulong champion, uint teacher)
        {
            var (error, reply) = game.Ask(MessageId.ReqVSBattleBegin, new ReqVSBattleBegin { Type = (uint)VSType.PRACTICE, Id = teacher, HeroId = champion });
            // Keeps the id of the latest duel, so the attack must be sent before Begin is called
            // again.
            latest = VSBattleBeginAck.Parser.ParseFrom(reply).BattleId;
            return error;
        }
    }

    [Fact]
    public void An_adventures_duel_counts_that_is_won_after_its_time()
    {
        const int Giver = 3;
        var champion = start.Heroes.Heros[0].Udid;
        var duel = Table<NewAdvEventTable>().find(static row => row.SubType == NewAdvEventSubType.SINGLE_HANDED)!;
        test.World.Arrange(SampleNames.Ruler, ruler =>
        {
            // Makes the champion strong enough to win for certain.
            ruler.Heroes.Find(champion)!.ExtraStrength = new HeroAttr { Lv = 5000 };
            ruler.Get<Adventures>().All.Clear();
            // Moves the adventure's time back until two seconds are left. If it lasted 3600
            // seconds, it would be moved back by 3598.
            ruler.Get<Adventures>().Begin(Giver, duel).Gt -= (uint)duel.StillTime - 2;
        });
        var request = new ReqVSBattleBegin { Type = (uint)VSType.NEWADV, HeroId = champion, BioId = Giver, ChapterId = (uint)duel.ID };
        var id = game.Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, request).BattleId;
        game.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = id });
        game.Ask(MessageId.ReqVSBattleOpt, new ReqVSBattleOpt { BattleId = id, Turn = 1, Type = (uint)VSInputType.ATTACK });
        // After two seconds the adventure has run out while the duel's first turn is still open.
        // The victory that follows must still turn Missed into Finished.
        Assert.Empty(After(2));
        Assert.Equal(Adventures.Missed, State());
        After(10);
        Assert.Equal(Adventures.Finished, State());

        uint State() => Look(static ruler => Assert.Single(ruler.Get<Adventures>().All).State);
    }

    [Fact]
    public void The_duel_that_tires_nobody_pays_once_and_never_a_player_who_has_left_it()
    {
        Begin(game);
        game.Dispose();
        // The server notices the closed connection only a little later, so the test waits until
        // the ruler counts as absent.
        Assert.True(SpinWait.SpinUntil(() => !Look(static player => player.IsPresent), TimeSpan.FromSeconds(10)));
        // The duel runs to its end without the player and must bring no coins. It must not use up
        // the single payment either, because the next duel still pays.
        Assert.False(IsPaid());
        var (back, _) = test.Enter(SampleNames.Ruler);
        using (back)
        {
            Begin(back);
            Assert.True(IsPaid());
            Begin(back);
            Assert.False(IsPaid());
        }

        void Begin(RawClient client)
        {
            var request = new ReqVSBattleBegin { Type = (uint)VSType.TRAINNING, Id = Duellists.GuidesOpponent, HeroId = start.Heroes.Heros[0].Udid };
            var id = client.Ask<VSBattleBeginAck>(MessageId.ReqVSBattleBegin, request).BattleId;
            client.Send(MessageId.ReqVSBattleAttack, new ReqVSBattleAttack { BattleId = id });
            // Send doesn't wait for an answer. This request does, so the server has handled the
            // attack before the time moves on.
            client.Ask(MessageId.ReqGetPushSet);
        }

        // Lets 100 seconds pass, enough for a duel without orders to end, and tells whether the
        // ruler has more coins than before.
        bool IsPaid()
        {
            var coins = Look(static player => player.Record.Coin);
            for (var turn = 0; turn < 10; turn++)
                test.World.Pass(TimeSpan.FromSeconds(10));
            return Look(static player => player.Record.Coin) > coins;
        }
    }

    /// <summary>Lets seconds pass and returns the types of the messages about the duel that arrive in that time.</summary>
    private MessageId[] After(int seconds)
    {
        test.World.Pass(TimeSpan.FromSeconds(seconds));
        // The answer to this request comes after the pushes, so the client has them all when it
        // arrives.
        game.Ask(MessageId.ReqGetPushSet);
        MessageId[] heard = [.. game.Pushes.Select(static push => push.Type)
            .Where(static type => type is MessageId.VSBattleTurn or MessageId.VSBattleEnd or MessageId.SCGiveLimitBattleAward)];
        // Clears the pushes only after their types have been copied, so that the next call returns
        // just what is new.
        game.Pushes.Clear();
        return heard;
    }
}

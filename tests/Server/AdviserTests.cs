/*
 * Gives advisers of the sample ruler their work through the protocol and checks the errands that
 * result. Work needs a hero in a seat first, and gathering and sieges also need a team, so the
 * tests usually clear the teams' marches before they begin. Arrange and Look change and read the
 * ruler inside the server, for what the protocol doesn't show directly. Hours go by when the test
 * moves the clock.
 */
using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Gathering;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Sieges;
using Hufu.LocalServer.World;
using Hufu.Tests.Shared;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>Tests which heroes can advise the player, and what advisers do while the player is offline.</summary>
public sealed class AdviserTests : FileTest
{
    private const uint ZhugeLiang = 7, LiaoHua = 34, GuoJia = 14, HuaTuo = 33;

    [Fact]
    public void A_seat_takes_one_fitting_hero_and_one_kind_of_work_and_a_team_one_errand()
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        // Takes the five teams off their marches, so that no march of the sample ruler gets in the
        // way of team 0.
        Arrange(test, static ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>()[team] = null));
        // The order of the requests matters from here on. Seat 1 is still empty, so work for it is
        // refused. The refused requests must change nothing, because the later ones rely on a seat
        // 1 that is filled but idle.
        Refused(ErrorCode.WorkAgentNoHero, Quests(seat: 1, 1, 1));
        Assert.Equal(ZhugeLiang, game.Ask<WorkAgentFieldItem>(MessageId.WorkAgentHeroSet, Seat(1, ZhugeLiang)).Heroclass);
        Refused(ErrorCode.WorkAgentFieldNotOpen, Seat(3, LiaoHua));
        Refused(ErrorCode.WorkAgentFieldUsed, Seat(2, ZhugeLiang));
        // Heroes who can't advise are refused with the same error as an empty seat.
        Refused(ErrorCode.WorkAgentNoHero, Seat(2, GuoJia));
        Refused(ErrorCode.WorkAgentNoHero, Seat(2, HuaTuo));
        // No quests at all and 4 of one kind are both wrong numbers, while 1 and 1 pass this check
        // and fail for other reasons.
        Refused(ErrorCode.WrongNumber, Quests(seat: 1, 0, 0));
        Refused(ErrorCode.WrongNumber, Quests(seat: 1, 4, 0));
        Refused(ErrorCode.WorkAgentGatherNotFind, Gather(seat: 1, team: 0, restype: 9));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.WorkAgentEventSet, Gather(seat: 1, team: 0, restype: 1)).Error);
        // The seat is busy now, which other work reports as a used seat. A second errand for the
        // same team is reported as work in progress instead, and so is an attempt to replace the
        // hero.
        Refused(ErrorCode.WorkAgentFieldUsed, Quests(seat: 1, 1, 1));
        Refused(ErrorCode.WorkAgenting, Gather(seat: 1, team: 0, restype: 1));
        Refused(ErrorCode.WorkAgenting, Seat(1, LiaoHua));
        Assert.Equal(ErrorCode.WorkAgenting, game.Ask(MessageId.WorkAgentAwardReq, new WorkAgentAwardReq { Type = WorkAgentType.Gather }).Error);
        // Team 1 has no errand. The award request above names no team and so means team 0.
        Assert.Equal(ErrorCode.WorkAgentNotFind, game.Ask(MessageId.WorkAgentQuickFinishReq, new WorkAgentQuickFinishReq { Type = WorkAgentType.Gather, Teamid = 1 }).Error);
        // Busy heroes are listed by their unique Udid, so it has to be looked up from the hero
        // class first.
        Assert.True(Look(test, static ruler => BusyHeroes.Of(ruler).Contains(ruler.Heroes.First(hero => hero.Id == ZhugeLiang).Udid)));

        // Picks the message id by the type of the request, so it fits just the two kinds of
        // request that set a hero or set work.
        void Refused(ErrorCode error, Google.Protobuf.IMessage request) =>
            Assert.Equal(error, game.Ask(request is WorkAgentHeroSet ? MessageId.WorkAgentHeroSet : MessageId.WorkAgentEventSet, request).Error);
    }

    [Fact]
    public void An_adviser_keeps_gathered_loads_over_a_restart_and_a_recalled_team_brings_home_its_last_one()
    {
        // The block closes the first world before the second one starts from what it saved.
        using (var test = Start())
        {
            using var game = test.Enter(SampleNames.Ruler).Game;
            Arrange(test, static ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>()[team] = null));
            game.Ask(MessageId.WorkAgentHeroSet, Seat(1, ZhugeLiang));
            game.Ask(MessageId.WorkAgentEventSet, Gather(seat: 1, team: 0, restype: 2));
        }

        // Three hours pass while no server runs. The new world has to make up for them.
        time.Pass(TimeSpan.FromHours(3));
        using var again = Start();
        var (back, start) = again.Enter(SampleNames.Ruler);
        // A deconstructed variable can't be declared with using, so this second one closes the
        // connection.
        using var closing = back;
        var errand = back.Ask<WorkAgentEventAllAck>(MessageId.WorkAgentEventAllReq).Events.Single();
        // The errand itself holds the load. The player doesn't have the wood until the errand is
        // ended.
        var kept = errand.Items.Item.Single(static heap => heap.Type == (uint)Tables.AwardItemType.WOOD).Num;
        var before = Look(again, static ruler => ruler.Record.Wood);
        Assert.Equal(WorkAgentStatus.Doing, errand.Status);
        back.Ask(MessageId.WorkAgentQuickFinishReq, new WorkAgentQuickFinishReq { Type = WorkAgentType.Gather });
        // Exactly the kept load arrives at once. The team is still away and needs the next two
        // hours to get home.
        Assert.Equal(before + kept, Look(again, static ruler => ruler.Record.Wood));
        again.World.Pass(TimeSpan.FromHours(2));
        Assert.True(Look(again, static ruler => ruler.Get<Marches>().IsHome(0)));
        Assert.Empty(back.Ask<WorkAgentEventAllAck>(MessageId.WorkAgentEventAllReq).Events);
    }

    [Fact]
    public void What_a_team_gathers_after_its_errand_goes_to_the_player()
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        Arrange(test, static ruler => Array.ForEach([0, 1, 2, 3, 4], team => ruler.Get<Marches>()[team] = null));
        game.Ask(MessageId.WorkAgentHeroSet, Seat(1, ZhugeLiang));
        game.Ask(MessageId.WorkAgentEventSet, Gather(seat: 1, team: 0, restype: 2));
        test.World.Pass(TimeSpan.FromHours(32));
        // The award isn't collected, so the finished errand stays and can be compared later.
        var errand = Errand();
        Assert.Equal(WorkAgentStatus.Finished, errand.Status);

        var wood = Wood();
        // Sends the same team to wood directly, without the adviser.
        Arrange(test, static ruler => ruler.Get<Marches>().Send(
            0, RunTargetType.RunToResource, ruler.Get<ResourcePoints>().Open.First(static point => point.Type == ResourceType.ResourceWood).Uid));
        test.World.Pass(TimeSpan.FromHours(8));
        // Protobuf messages compare by content, so this shows that the new load wasn't added to
        // the old errand. The wood went to the player instead.
        Assert.Equal((errand, true), (Errand(), Wood() > wood));

        WorkAgentEvent Errand() => game.Ask<WorkAgentEvent>(MessageId.WorkAgentEventOneReq, new WorkAgentEventOneReq { Type = WorkAgentType.Gather });
        uint Wood() => Look(test, static ruler => ruler.Record.Wood);
    }

    private static void Arrange(TestWorld test, Action<Player> change) => test.World.Arrange(SampleNames.Ruler, change);

    private static T Look<T>(TestWorld test, Func<Player, T> read) => test.World.Look(SampleNames.Ruler, read);

    [Fact]
    public void An_adviser_leads_a_team_in_a_siege_until_that_is_over()
    {
        using var test = Start();
        using var game = test.Enter(SampleNames.Ruler).Game;
        game.Ask(MessageId.WorkAgentHeroSet, Seat(1, ZhugeLiang));
        var war = test.World.DeclareWar(SampleRuler.Force).Id;
        var seconds = 0u;
        Arrange(test, ruler =>
        {
            ruler.Get<Marches>()[0] = null;
            ruler.Get<Marches>().Send(0, RunTargetType.RunToWorldWar, war);
            // Both the preparation of the war and the march of the team must be over, so the
            // longer of the two counts. The value leaves the lambda through the captured variable.
            seconds = Math.Max(Wars.SecondsToPrepare, ruler.Realm.Left(ruler.Get<Marches>()[0]!.Arrival));
        });
        // No team is named, which means team 0, the one sent above. The same order is refused now
        // and accepted after the wait, so the target is what changes.
        var order = new WorkAgentEventSet { Type = WorkAgentType.WorldWar, Worldwar = new WorkAgentWorldWarParam { Pos = 1 } };
        Assert.Equal(ErrorCode.InvalidDispatchTeamTarget, game.Ask(MessageId.WorkAgentEventSet, order).Error);
        test.World.Pass(TimeSpan.FromSeconds(seconds + 1));
        Assert.Equal(ErrorCode.NoError, game.Ask(MessageId.WorkAgentEventSet, order).Error);
        Arrange(test, ruler => ruler.Realm.Get<Siege>(war).IsHeld = false);
        test.World.Pass(TimeSpan.FromMinutes(5));
        // Losses prove that the team really fought and didn't just stand in the field.
        Assert.True(Look(test, ruler => ruler.Realm.Get<Siege>(war).Field!.Fighters.Single(lord => lord.UserId == ruler.Id).Losses > 0), "The team has not met anybody.");
        test.World.Pass(TimeSpan.FromHours(4));
        // The errand has to disappear by itself when the siege ends, as nobody recalls the team.
        Assert.Empty(game.Ask<WorkAgentEventAllAck>(MessageId.WorkAgentEventAllReq).Events);
    }

    private static WorkAgentHeroSet Seat(uint seat, uint heroClass) => new() { Pos = seat, Heroclass = heroClass };

    private static WorkAgentEventSet Quests(uint seat, uint government, uint military) =>
        new() { Type = WorkAgentType.Quest, Quest = new WorkAgentQuestParam { Pos = seat, Govnum = government, Milnum = military } };

    /// <summary>
    /// Seats are numbered from 1 in these tests, but teams from 0.
    /// </summary>
    private static WorkAgentEventSet Gather(uint seat, uint team, uint restype) =>
        new() { Type = WorkAgentType.Gather, Teamid = team, Gather = new WorkAgentGatherParam { Pos = seat, Restype = restype } };
}

using Hufu.LocalServer;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Quests;
using Hufu.LocalServer.Teams;
using Hufu.LocalServer.World;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Server.Tests;

/// <summary>What the servers allow on the roads, and what goes on there by itself.</summary>
public sealed class WorldTests : RulerTest
{
    private const int HomeTeam = 4;

    [Fact]
    public void A_march_needs_a_target_that_is_there_and_within_his_level()
    {
        var bands = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier;
        Assert.Equal(ErrorCode.ResourcesSoldierNotFound, Order(RunTargetType.RunToResourcesSoldier, 1));
        Assert.Equal(ErrorCode.InvalidDispatchTeamTarget, Order(RunTargetType.RunToLegionInvasion, 1));
        Assert.Equal(ErrorCode.ResourcesSoldierLevelNotEnough, Order(RunTargetType.RunToResourcesSoldier, bands.First(band => band.Enemylevel > 1).Enemyid));
        Assert.Equal(ErrorCode.ResourcesSoldierLevelNotEnough, game.Ask(MessageId.CSCreateResourcesSoldier, new CSCreateResourcesSoldier { EnemyLevel = 2 }).Error);

        test.World.Arrange(SampleNames.Ruler, ruler => ruler.Items.RemoveAll(stack => stack.Id == Outlaws.Warrant));
        Assert.Equal(ErrorCode.ItemNotEnough, Order(RunTargetType.RunToResourcesSoldier, bands[0].Enemyid));
        Assert.True(Look(ruler => ruler.Get<Marches>().IsHome(HomeTeam)));
    }

    [Fact]
    public void A_beaten_team_goes_home_and_the_band_stays()
    {
        var band = game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier[0];
        test.World.Arrange(SampleNames.Ruler, ruler => new Troop(ruler, HomeTeam).Keep(0.01));
        Assert.Equal(ErrorCode.NoError, Order(RunTargetType.RunToResourcesSoldier, band.Enemyid));
        test.World.Pass(TimeSpan.FromMinutes(20));

        Assert.True(Look(ruler => ruler.Get<Marches>().IsHome(HomeTeam)));
        Assert.Equal(1u, game.Ask<GetResourcesSoldiers>(MessageId.CSGetResourcesSoldier).Soldier.Single(other => other.Enemyid == band.Enemyid).Enemyfighttimes);
    }

    [Fact]
    public void A_challengers_question_is_answered_once_and_paid_once()
    {
        var hero = game.Ask<GetHeroChallenges>(MessageId.CSGetHeroChallenge).Challenge.Single(hero => hero.Type == Challengers.Question);
        var (answer, claim) = (new ReqChallengeQuestion { Challengeid = hero.Challengeid, Challengeoption = 9 }, new ReqChallengeResult { Challengeid = hero.Challengeid });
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

    [Fact]
    public void Only_a_question_can_be_reported_as_finished_and_inquiries_come_back()
    {
        var fight = Look(ruler => ruler.Get<Adventures>().All.First(adventure => adventure.Battle?.BattleId > 0).Clone());
        fight.State = Adventures.Finished;
        Assert.Equal(ErrorCode.AdvantureEventNotDone, game.Ask(MessageId.NewAdvEventInfoReq, new NewAdvEventInfoReq { Event = fight }).Error);

        var before = Inquiries();
        Assert.Equal(before - 1, game.Ask<NewAdvEventack>(MessageId.NewAdvEventReq, new NewAdvEventReq { Wareid = 1 }).Tuse);
        test.World.Pass(TimeSpan.FromHours(3));
        Assert.Equal(before, Inquiries());
        game.Ask<NewAdvEventack>(MessageId.NewAdvEventDoneReq, new NewAdvEventDoneReq());
        Assert.Empty(Look(ruler => ruler.Get<Adventures>().All.ToArray()));

        uint Inquiries() => game.Ask<NewAdvInfoAck>(MessageId.NewAdvInfoReq, new NewAdvInfoReq()).Tuse;
    }

    [Fact]
    public void Computer_rulers_are_still_on_the_roads_a_day_later()
    {
        test.World.Pass(TimeSpan.FromDays(1));
        Assert.NotEqual(0, Look(ruler => ruler.Realm.Rulers.Computers.Count(other => !other.Get<Marches>().IsHome(0))));
    }

    private T Look<T>(Func<Player, T> read) => test.World.Look(SampleNames.Ruler, read);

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

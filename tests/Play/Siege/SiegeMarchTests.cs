using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Siege;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Selecting forces and sending them over the field.</summary>
public sealed class SiegeMarchTests : CommandJourney
{
    private const string Question = "PageWorldWarSceneCountDown";

    [Fact]
    public void A_route_is_drawn_confirmed_and_given_up_half_way_and_a_target_is_picked()
    {
        Deploy(Middle, Middle);
        var bars = PlayedGame.Find<WorldWarSceneHealthBarUI>("PageWorldWarSceneHealthBar");
        Assert.Equal(($"{Own.Health}/{Own.HealthMax}", "2"), (Panel.SoldiersLabel.Text, Screen.PlayerInfo.TeamNum.Text));
        TapBlock(Middle);
        var orders = AwaitOrders();
        Assert.NotEqual(Own.UID, Controller.MySelectedForce!.UID);
        Tap(orders.Teams.Single(card => card.Force == Own));
        Assert.Equal((true, false), (Panel.Selected.Active, bars.OverForce(Own.UID)!.Node.Active));
        Keep("siege-orders");
        Refused(orders.AttackBtn.Node, "LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");

        Tap(Draw().CancelBtn);
        Tick();
        Assert.Equal((0, 0, true), (Controller.Path.Count, Own.Path.Count, IsUp(Orders)));
        var question = Draw();
        Keep("siege-route");
        Tap(question.MoveBtn);
        TickUntil(static () => Own.CurrentBlock == Middle + 1);
        Assert.Equal((true, true, false), (Screen.TargetSymbol.Active, Panel.MoveSfx.Active, orders.MoveBtn.Node.Active));
        Keep("siege-marching");
        Tap(orders.StopBtn);
        Tick(15);
        game.Until(static () => Panel.DefenceSfx.Active);
        Assert.Equal((Middle + 1, false), (Own.CurrentBlock, Screen.TargetSymbol.Active));

        Tap(orders.MoveBtn);
        Keep("siege-pick");
        Tap(game.Await<WorldWarSceneCountDownUI>(Question).CancelTipBtn);
        Assert.Equal((null, true), (Controller.MySelectedForce, bars.OverForce(Own.UID)!.Node.Active));
        Tap(Select().MoveBtn);
        TapBlock(Middle + 21);
        TickUntil(static () => Own.CurrentBlock == Middle + 21);
        Back(Orders);
        Assert.Null(Controller.MySelectedForce);
    }

    [Fact]
    public void Teams_and_allies_are_convened()
    {
        const int Meeting = Middle + 4;
        Deploy(Middle, Middle + 20, Middle + 1);
        var orders = Convene();
        Keep("siege-convene");
        Tap(orders.ConveeTeams.Single(card => card.Force == Own));
        Tick();
        Assert.Equal([Own], War.MyForces.Values.Where(static force => force.Path.Count > 0 || force.CurrentBlock == Meeting));

        Assert.True(Convene().ConveeTeams.Single(card => card.Force == Own).HeroIcon.Gray);
        PlayedGame.Tap(orders.SignBtn.Node);
        game.AwaitGone(Orders);
        OnField(static field => Assert.Equal(Meeting, field.Army(Side.Attacker).Sign));
        PlayedGame.Tap(PlaceOf(Meeting).X, PlaceOf(Meeting).Y);
        game.Until(static () => IsUp(Orders));
        PlayedGame.Step(8);
        PlayedGame.Tap(orders.ConveneBtn.Node);
        Tap(orders.SignBtn);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_WORLD_WAR_SCENE_CONVENE_TIP")));
        Tap(orders.ConveneAllBtn);
        TickUntil(static () => War.MyForces.Values.All(static force => force.CurrentBlock == Meeting));

        WorldWarSceneBlockOperationUI Convene()
        {
            TapBlock(Meeting);
            var page = AwaitOrders();
            Assert.False(page.AttackBtn.Node.Active);
            Tap(page.ConveneBtn);
            return page;
        }
    }

    [Fact]
    public void The_orders_for_one_force_alone_lead_to_the_same_commands()
    {
        const string Card = "PageWorldWarMyForceOperation";
        Deploy(Middle);
        Controller.SelectMyForce(Own.UID, init: true);
        MenuManager.Instance.showPage(Card, Own.UID);
        var card = game.Await<WorldWarSceneMyForceOperationUI>(Card);
        Keep("siege-force-card");
        PlayedGame.Step(10);
        Refused(card.AttackBtn.Node, "LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");
        Tap(card.MoveButton);
        TapBlock(Middle + 2);
        Tick();
        Assert.Equal((WorldWarSceneForceState.STATE_MOVE, Util._T("LOC_UI_FONT_SERIF_TEAM_NAME_STRING_1")), (Own.ForceState, Screen.TargetTeamIndex.Text));
    }

    private WorldWarSceneCountDownUI Draw()
    {
        PlayedGame.Drag(PlaceOf(Middle), PlaceOf(Middle + 3), frames: 12);
        var question = game.Await<WorldWarSceneCountDownUI>(Question);
        Assert.Equal([Middle + 1, Middle + 2, Middle + 3], Controller.Path.Select(static block => block.BlockId));
        return question;
    }
}

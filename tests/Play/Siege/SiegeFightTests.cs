/*
 * Plays fights of a siege through the game's own pages and compares what the screen shows with the
 * client's copy of the war. A scenario deploys troops, then sets up its case directly on the
 * battle server with Put, PutEnemy or Change, and goes on by tapping buttons. What the server
 * changes reaches the client with a status update, so Tick, TickUntil or game.Until stands between
 * an action and the check of its result. Own is looked up anew at each use, while values that an
 * action is going to change, such as gold or reserves, are stored before it. Fall is the shared
 * way to lose a troop, and Listed and Open wait for their pages before returning them.
 */
using Hufu.Game.Core;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Common;
using Hufu.Pages.Items;
using Hufu.Pages.Siege;
using Hufu.Protocol;
using Hufu.SiegeField;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests extra attacks that the player orders, and how troops recover after fights.</summary>
public sealed class SiegeFightTests : CommandJourney
{
    private const string BlockInfo = PAGE_WORLD_WAR_BLOCK_INFO;
    private const string Recover = PAGE_WORLD_WAR_SCENE_RECOVER;
    private const int Barn = 295;

    /// <summary>
    /// Adds up the numbers of all entries of this type in the client's data, so tokens split over
    /// several entries are counted too, and no entry gives 0.
    /// </summary>
    private static int Tokens => Player.GetPropListOfType(Tables.ItemType.ITEM_WORLD_WAR_ATTACK).Sum(static item => item.Number);

    [Fact]
    public void A_neighbour_is_beaten_and_the_next_blow_takes_a_token()
    {
        // The enemy stands on one side of the troop, and the block on the other side, Middle - 1,
        // is left without one for the tap that must fail.
        const int Foe = Middle + 1;
        Arrange(static ruler =>
        {
            // The count is read once, before the first token goes, so the loop doesn't depend on
            // when the client learns of the removals. With no tokens left, the second attack has
            // to lead to the shop.
            for (var held = Tokens; held > 0; held--)
                LocalServer.Shop.Bag.TakeOne(ruler, Tables.ItemType.ITEM_WORLD_WAR_ATTACK);
        });
        Deploy(Middle);
        // The two enemies play different parts. The weak one falls to the first blow, and its 10
        // soldiers and streak of 6 turn up in the report. The strong one survives and is still
        // there for the second attack.
        PutEnemy(Foe, soldiers: 10, streak: 6);
        PutEnemy(Foe, soldiers: Own.HealthMax);
        // The victory raises this streak from 2 to 3, which is the number that the report must
        // show for the winner.
        Change(static own => own.Streak = 2);
        game.Until(static () => Controller.Din.IsHeard);
        Tap(Select().AttackBtn);
        var page = game.Await<WorldWarSceneBlockInfoUI>(BlockInfo);
        PlayedGame.Step(20);
        Keep("siege-pick-enemy");
        // A block without an enemy gives a message and leaves the page open, so the next tap can
        // still pick the right block.
        TapBlock(Middle - 1);
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_TROOP")));
        TapBlock(Foe);
        var rows = Listed(page);
        // Both enemies are counted and the free attack is unused, but the strength of an enemy
        // stays hidden behind question marks.
        Assert.Equal(("2", "1/1", "? ? ? ? ?"), (page.AgentNumbers.Text, page.AttackFreeNum.Text, rows[0].AgentSoldiers.Text));
        Assert.StartsWith("[ffd141]", rows[0].MultiKillLabel.Text);
        Keep("siege-block-info");
        Tap(rows[0].AttackBtn);
        Tick();
        Assert.Equal((false, true), (IsUp(BlockInfo), Panel.BattleSfx.Active));
        game.Until(static () => Screen.Report.HeroDeath.KillNum is { Text: "6", Alpha: 1 });
        Assert.Equal(("3", "10"), (Screen.Report.HeroKill.KillNum.Text, Screen.KillLabel.Text));
        Keep("siege-report");
        game.Until(static () => Screen.Report.HeroDeath.EndTag.Active);
        // The report has to be gone before the map is tapped again.
        game.Until(static () => !Screen.Report.InfoRoot.Active);

        // The player can also tap the enemy's block first, and choose the attacking troop afterwards.
        TapBlock(Foe);
        Keep("siege-enemy-block");
        Tap(AwaitOrders().AttackBtn);
        // Assert.Single also proves that the weak enemy is dead, because two were listed before
        // the first attack.
        Tap(Assert.Single(Listed(page)).AttackBtn);
        // The free attack is spent and the bag was emptied at the start, so the next tap on an
        // attacker must offer a token for sale.
        Assert.Equal(("[FF7B5F]0[-]/1", "0"), (page.AttackFreeNum.Text, page.AttackItemNumber.Text));
        Keep("siege-attackers");
        Tap(page.Attackers[0]);
        Confirm();
        Tap(game.Await<BuyItemUI>(PAGE_BUY_ITEM).BuyButton);
        game.AwaitGone(PAGE_BUY_ITEM);
        game.Until(() => page.AttackItemNumber.Text == "1");
        if (IsUp(PAGE_BAG_USE_ITEM))
            TakeAward();

        // The refused attack must not cost the token just bought. The attack after it succeeds
        // with that same token, and the count of 0 at the end shows that it was used then.
        game.World.Interference.Refuse(MessageId.ReqWorldWarAttack, ErrorCode.WorldWarAttackTargetDead);
        Tap(page.Attackers[0]);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.WorldWarAttackTargetDead));
        game.World.Interference.Refuse(MessageId.ReqWorldWarAttack, ErrorCode.NoError);
        PlayedGame.Tap(page.Attackers[0].Node);
        game.Until(static () => Own.Health < Own.HealthMax);
        // The floating number is the loss itself: a troop that falls from 1000 to 940 shows "-60".
        game.See($"-{Own.HealthMax - Own.Health}");
        game.Until(static () => Panel.WinSfx.Active);
        Keep("siege-withstood");
        var bar = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR).OverForce(Own.UID)!;
        Assert.Equal((true, Panel.SoldiersLabel.Text), (bar.Background.ActiveInTree, bar.HealthLabel.Text));
        Assert.Equal((false, true, 0), (IsUp(BlockInfo), Own.Health < Own.HealthMax, Tokens));
    }

    [Fact]
    public void A_fight_hides_its_losses_for_a_moment_but_a_melee_shows_them_at_once()
    {
        Deploy(Middle);
        PutEnemy(Middle + 1, soldiers: Own.HealthMax);
        // Setting NextBlow to 0 makes the blow due at once. The client already knows the lower
        // health here, yet the bar must still be full.
        Change(static own => own.NextBlow = 0);
        Assert.Equal((true, 1f), (Own.Health < Own.HealthMax, Panel.SoldiersProShow.Value));
        Change(static own => own.NextBlow = 0);
        // With the second blow the troop is in a lasting fight, so the bar must match the health
        // at once, for example 0.9 for 900 of 1000.
        Assert.Equal((true, (float)Own.Health / Own.HealthMax), (Panel.BattleSfx.Active, Panel.SoldiersProShow.Value));
    }

    [Fact]
    public void A_barn_is_taken_under_fire_and_the_force_is_refilled_in_three_ways()
    {
        Deploy(Barn + 20);
        var bar = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR).OverBuilding(Barn)!;
        // The strength of a barn that the enemy holds is hidden, and the player starts with one
        // barn of their own.
        Assert.Equal(("?????", "x1"), (bar.HealthLabel.Text, Screen.PlayerInfo.BarnNum.Text));
        TickUntil(static () => Own.Health < Own.HealthMax);
        Tap(Select().MoveBtn);
        TapBlock(Barn);
        TickUntil(static () => Own.CurrentBlock == Barn);
        game.Until(static () => Screen.PlayerInfo.BarnNum.Text == "x2");
        // Once the barn has changed hands, its bar takes another colour and shows the real number,
        // the same one as on the page with the commands.
        Assert.Equal(("BarAzurite", AwaitOrders().BuildingInfo.HpNum.Text), (bar.HealthBar.Foreground!.SpriteName, bar.HealthLabel.Text));
        Keep("siege-barn");
        Back(Orders);

        Put(0, Middle);
        Change(static own =>
        {
            // Leaves about a fifth of the troop: 1000 - 4000 / 5 = 200. The division rounds down,
            // so what is left is rounded up: of 1003 soldiers, 201 stay.
            own.Soldiers = own.FullStrength - own.FullStrength * 4 / 5;
            own.Provisions = 0;
        });
        Assert.True(Panel.HungerSfx.Active);
        var gold = War.MyGold;
        // One gold pays for 100 missing soldiers, rounded down, but the price is at least 1. So
        // 800 missing soldiers cost 8, and 50 cost 1. It must be worked out before the purchase,
        // which changes the health.
        var price = Math.Max(1, (Own.HealthMax - Own.Health) / 100);
        var page = Open(Panel.SoldiersBtn);
        Assert.Equal($"{price}", page.SoldierCards[2].RemainNum.Text);
        Tap(page.SoldierCards[2].Btn);
        // Ending at exactly 100 below the maximum proves that the purchase had filled the troop
        // completely. The gap also gives the next two attempts something to refill.
        Change(static own => own.Soldiers -= 100);
        Assert.Equal((gold - price, Own.HealthMax - 100), (War.MyGold, Own.Health));

        var reserve = War.MySoldiers;
        // Soldiers are missing again, so the waiting time is the reason for this refusal, and not
        // a full troop.
        Refused(Open(AwaitOrders().SoldiersBtn).SoldierCards[2].Btn.Node, "LOC_UI_WORLDWARSCENERECOVERUI_ADD_SOLIDER_IN_COOLING");
        Assert.StartsWith("00:00:", page.SoldierCards[2].CdTime.Text);
        Keep("siege-recover");
        Tap(page.SoldierCards[1].Btn);
        Tick();
        // The second way takes the 100 missing soldiers from the player's reserve instead of
        // asking for gold.
        Assert.Equal((reserve - 100, Own.HealthMax), (War.MySoldiers, Own.Health));
        Refused(Open(AwaitOrders().SoldiersBtn).SoldierCards[1].Btn.Node, "LOC_UI_WORLDWARSCENERECOVERUI_SOLIDER_ENOUGH");
        Back(Recover);

        Tap(Open(Panel.ProvisionsBtn).ProvisionsCards[1].Btn);
        Tick();
        Assert.Equal("2000/2000", Panel.ProvisionsLabel.Text);
        Tap(Open(AwaitOrders().ProvisionsBtn).ProvisionsCards[0].Btn);
        Tick();
        // The other card for provisions doesn't fill the troop up on the spot but sends it to
        // block 185, where a barn stands.
        Assert.Equal(185, Own.Path[^1]);
    }

    [Fact]
    public void The_advice_in_a_siege_names_first_the_towers_and_then_the_base()
    {
        Deploy(Middle);
        // The page stays open while the towers fall, so the advice must change on a page that is
        // already shown.
        var orders = Select();
        Assert.Equal(Util._T("LOC_UI_SIEGE_COUNSEL_ATTACK"), orders.Counsel.Text);
        OnField(static field =>
        {
            foreach (var tower in field.WorksOf(Side.Defender, Tables.WorldWarSceneBuildingType.TOWER))
            {
                tower.Health = 0;
                field.News.Works.Add(tower.Block);
            }
        });
        Tick();
        Assert.Equal(Util._T("LOC_UI_SIEGE_COUNSEL_STORM"), orders.Counsel.Text);
    }

    [Fact]
    public void A_force_on_its_barn_is_loaded_and_unloaded_as_a_cart()
    {
        const int Home = 185;
        // Long enough for the waiting time after loading to run out, so that the same button works
        // afterwards.
        const int SecondsToLoad = 8;
        Deploy(Home);
        Tap(Select().CartBtn);
        Tick();
        // The sign over a troop is hidden while the troop is selected, so the page is closed
        // before the cart's bar is checked.
        Back(Orders);
        Assert.True(PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR).OverForce(Own.UID)!.CartBar.Node.Active);
        Keep("siege-cart-loads");
        var orders = Select();
        Assert.Equal((true, "WorldWarSceneAgentCart", Util._T("LOC_UI_SIEGE_CART_UNLOAD")), (Own.IsCart, orders.Teams[0].StateIcon.SpriteName, orders.CartBtn.Text));
        Keep("siege-cart");
        // Unloading right after loading is refused. The wait that follows makes the same tap
        // succeed.
        Tap(orders.CartBtn);
        Read(Const.GetErrorCodeLoc((int)ErrorCode.AgentIsInCD));

        Tick(SecondsToLoad);
        Tap(AwaitOrders().CartBtn);
        Tick();
        Assert.Equal((false, 0), (Own.IsCart, Own.CartProvisions));
        Tap(AwaitOrders().MoveBtn);
        TapBlock(Home + 1);
        TickUntil(static () => Own.CurrentBlock != Home);
        // Away from the barn there is nothing to load from, so the button must be gone.
        Assert.False(AwaitOrders().CartBtn.Node.Active);
    }

    [Fact]
    public void A_beaten_force_waits_or_is_paid_for()
    {
        const string Question = PAGE_SELECT_CONFIRM_BOX;
        Deploy(Middle);
        Open(Select().SoldiersBtn);
        Fall();
        // The page for refilling was open when the troop fell, and must have closed by itself.
        Assert.False(IsUp(Recover));
        Assert.Equal((true, false), (Panel.TeamIcon.Gray, Screen.Report.HeroKill.Frame.SpriteName == "WorldWar_HeroFrameMyForce"));
        Tap(Select().MoveBtn);
        Read("LOC_UI_WORLDWARSCENEMYFORCEOPERATIONUI_NOT_COLLECTED");
        Keep("siege-beaten");
        // Skips most of the wait in one step and leaves about 2 seconds, so that the client is
        // watched while the troop returns.
        Pass(TimeSpan.FromSeconds(Own.BirthTime - 2));
        TickUntil(static () => !Panel.BirthTimeLabel.Node.Active && !IsUp(Orders), mostSeconds: 10);

        var gold = War.MyGold;
        Fall();
        Tap(Panel.ReviveBtn);
        var question = game.Await<SelectConfirmBoxUI>(Question);
        Assert.Equal(Util.Fill("LOC_UI_WORLDWARUIAGENT_TIP_2", 100, gold), question.MessageLabel.Text);
        // Asks not to be questioned again, which the second revival below relies on.
        Tap(question.Quiet);
        Tap(question.YesButton);
        Tick();
        Assert.Equal((0, gold - 100), (Own.BirthTime, War.MyGold));

        Fall();
        Tap(Panel.ReviveBtn);
        Tick();
        // The second revival costs 150 after 100 for the first, 250 in all, and is paid without a
        // question.
        Assert.Equal((0, gold - 250, false), (Own.BirthTime, War.MyGold, IsUp(Question)));
    }

    [Fact]
    public void The_force_may_step_on_while_its_enemy_is_chosen()
    {
        Deploy(Middle);
        PutEnemy(Middle - 1, soldiers: 10);
        Tap(Select().AttackBtn);
        var page = game.Await<WorldWarSceneBlockInfoUI>(BlockInfo);
        PlayedGame.Step(20);
        Change(static own =>
        {
            own.Path.Add(Middle + 1);
            own.NextStep = 0;
        });
        TickUntil(static () => Own.CurrentBlock == Middle + 1);
        // Picks a block that borders on the troop's new place but not on its old one. The page was
        // opened before the step, so it lists the enemy there only if it goes by where the troop
        // stands now.
        var beyond = Present.Map.BlockConnection[Middle + 1].Except(Present.Map.BlockConnection[Middle]).First(static block => block != Middle);
        PutEnemy(beyond, soldiers: 10);
        TapBlock(beyond);
        Assert.Single(Listed(page));
    }

    private static List<WorldWarSceneBlockInfoInfo> Listed(WorldWarSceneBlockInfoUI page)
    {
        // Gives the page time to fill its rows before they are read.
        PlayedGame.Step(15);
        return Rows<WorldWarSceneBlockInfoInfo>(page.AgentWrapContent);
    }

    private WorldWarSceneRecoverUI Open(Engine.Button way)
    {
        Tap(way);
        return game.Await<WorldWarSceneRecoverUI>(Recover);
    }

    /// <summary>Lets a strong enemy defeat the player's troop, and waits until the troop can be revived.</summary>
    private void Fall()
    {
        // An enemy left over from an earlier fall would disturb the fight, so the field is cleared
        // before the troop is put back and faces one new enemy.
        ClearField();
        Put(0, Middle);
        PutEnemy(Middle + 1, soldiers: Own.HealthMax);
        Change(static own =>
        {
            // One soldier and a blow that is due at once make sure that the troop dies with the
            // next update.
            own.Soldiers = 1;
            own.NextBlow = 0;
        });
        Assert.Equal((true, false, 0f), (Panel.DeathSfx.Active, Panel.BattleSfx.Active, Panel.SoldiersProShow.Value));
        Keep("siege-fallen");
        game.Until(static () => Panel.DefeatSfx.Active);
        game.Until(static () => Panel.ReviveBtn.Node.Active);
    }
}

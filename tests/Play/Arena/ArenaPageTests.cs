/*
 * Plays the arena's main page and the panels that open from it: opponents, attempts, stages,
 * records, awards, shop and defenders. The tests change the account through Arrange, act by taps
 * and drags, and then compare the page with the player's data. The sample ruler begins at rank 36
 * with five attempts, and many of the expected numbers follow from that. The last test also logs
 * in again and looks into the server's world, to show that the defenders were really saved.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer;
using Hufu.LocalServer.Arena;
using Hufu.Pages.Arena;
using Hufu.Pages.Battle;
using Hufu.Pages.Items;
using Hufu.Pages.Teams;
using Hufu.Play.Tests.Teams;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Play.Tests.Arena.PlayedArena;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Arena;

/// <summary>Tests all of the arena except the fights.</summary>
public sealed class ArenaPageTests : TeamJourney
{
    private const string Purchase = PAGE_BUY_USER_ATTR;
    private const string Team = PAGE_PVP_FORMATION_SETTING;
    private const string Places = PAGE_EMBATTLE;

    [Fact]
    public void Opponents_come_in_order_scroll_and_are_exchanged_no_oftener_than_every_five_seconds()
    {
        var row = game.EnterArena().Opponents;
        Keep("arena");
        var first = Ranks();
        // The player's own rank is 36, so five of the seven opponents stand higher and two stand
        // lower.
        Assert.Equal((5, 2), (first.Count(static rank => rank < 36), first.Count(static rank => rank > 36)));
        Assert.Equal(first.Order(), first);
        // The arrows tell where the row can still be scrolled: at its left end only the right
        // arrow shows, and after the drag only the left one.
        Assert.Equal((false, true), (row.ArrowLeft.Active, row.ArrowRight.Active));
        PlayedGame.Drag(new Vector2(700, 100), new Vector2(-500, 100));
        game.Until(() => !row.EnemyRoot.IsMoving);
        Keep("arena-scrolled");
        Assert.Equal((true, false), (row.ArrowLeft.Active, row.ArrowRight.Active));

        Tap(row.RefreshBtn);
        var second = Ranks();
        Assert.NotEqual(first, second);
        // New opponents also bring the row back to its left end.
        Assert.False(row.ArrowLeft.Active);
        game.See(Util.Fill("LOC_UI_PVP_REFRESH_ENEMY_2", 3));
        Tap(row.RefreshBtn);
        // This second tap comes at once, within the five seconds, so the opponents must stay as
        // they are and a message explains why.
        Assert.Equal(second, Ranks());
        game.See(Util._T("LOC_UI_PVP_REFRESH_ENEMY_1"));

        game.LoseLink();
        // After the link is lost the arena loads its opponents again. The test waits for ranks
        // that differ from the old ones, because the old cards could still be showing.
        game.Until(() => row.Cards[0].Node.Active && !Ranks().SequenceEqual(second));
        game.Settle();
        Assert.True(IsUp(Hub) && PlayedGame.Sees(Util.Fill("LOC_UI_PVP_BATTLE_TIME", 5, 5)));

        // Builds a new array on each call, so a list that was kept earlier doesn't change when the
        // cards do.
        uint[] Ranks() => [.. row.Cards.Select(static card => card.Info.Rank)];
    }

    [Fact]
    public void The_arena_is_locked_below_level_eight()
    {
        // The level is lowered before the game starts, so that the player already logs in with it.
        Arrange(static ruler => ruler.Record.Level = 7);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        TapArena();
        game.See(Util.Fill("LOC_FUNCTION_LOCK_LEVEL", 8));
        Assert.False(IsUp(Hub));
    }

    [Fact]
    public void Attempts_are_bought_as_long_as_gold_and_the_day_allow()
    {
        var page = game.EnterArena();
        Assert.False(page.AddRefreshBtn.Node.Active);
        var prices = ParameterCustom.findByKey(ParameterAttrBuyTable.Instance, (int)USER_ATTR.SVR_DAY_ARENA_TIMES_KEY)!.Price;
        // Leaves the player one gold short of the second purchase. If the prices were 10 and 20,
        // the rest would be 19: the player gets 29, pays 10, and can't pay 20 with what remains.
        var rest = prices[1] - 1;
        Arrange(ruler =>
        {
            ruler.SetAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, 0);
            ruler.Record.Gold = 0;
            ruler.Record.Bindgold = (uint)(prices[0] + rest);
        });
        // Without attempts, a tap on an opponent opens the purchase and not the opponent's
        // information.
        Tap(page.Opponents.Cards[1].Ground);
        Tap(game.Await<BuyUserAttrUI>(Purchase).BuyButton);
        game.AwaitGone(Purchase);
        Assert.Equal((1, rest, true, false), (Player.PvpTime, Player.BindSpecialMoney, page.Tip.Active, page.AddRefreshBtn.Node.Active));

        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_DAY_ARENA_TIMES_KEY, 0));
        Tap(page.AddRefreshBtn);
        var offer = game.Await<BuyUserAttrUI>(Purchase);
        Tap(offer.BuyButton);
        game.See(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"));
        game.Tap("NoButton");
        Arrange(static ruler => ruler.SetAttribute(10100, 10));
        // The offer is still open from before. It has to follow the changed attribute and disable
        // its button without being opened again.
        Assert.Equal((true, 0), (offer.BuyButton.Disabled, Player.PvpTime));
    }

    [Fact]
    public void Stages_are_claimed_in_turn_and_are_open_again_the_next_day()
    {
        var page = game.EnterArena();
        // A score of 8 fills the bar to 0.8 and reaches two stages, but not the third.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_DAY_ARENA_SCORE_KEY, 8));
        var medals = Player.PvpMedal;
        for (var stage = 0; stage < 2; stage++)
        {
            // Each tap claims one stage. The page with the award covers the button, so it's closed
            // before the next stage is claimed.
            Tap(page.ActiveBtnAward);
            game.Await(PAGE_BAG_USE_ITEM);
            Back(PAGE_BAG_USE_ITEM);
        }

        Assert.Equal((0.8f, true), (page.ActiveSlider.Value, Player.PvpMedal > medals));
        Assert.Equal(["PVP_Get", "PVP_Get", "PVP_NotReach"], Marks().Take(3));
        Keep("arena-stages");
        // Marks leaves the panel open, so it's closed here before the day passes and Marks opens
        // it again.
        Tap(page.ActivePanel.CloseBtn);
        Pass(TimeSpan.FromDays(1));
        Assert.DoesNotContain("PVP_Get", Marks());

        IEnumerable<string> Marks()
        {
            Tap(page.ActiveBtn);
            return Rows<PvpAwardEntry>(page.ActivePanel.RowWrapContent).Select(static row => row.Tag.SpriteName);
        }
    }

    [Fact]
    public void Records_rank_awards_and_shop_open_and_back_closes_a_panel_before_the_page()
    {
        var page = game.EnterArena();
        Tap(page.RecordBtn);
        Keep("arena-records");
        Assert.Equal(
            [("PVP_Defense", "PVP_Defeat", "5"), ("PVP_Defense", "PVP_Win", ""), ("FightMark", "PVP_Defeat", ""), ("FightMark", "PVP_Win", "16")],
            Rows<PvpRecordEntry>(page.RecordPanel.RowWrapContent).Select(static row => (row.TypeTag.SpriteName, row.ResultTag.SpriteName, row.RankResult.Text)));
        // The key may close only the panel: the next tap is on a button of the arena's page, which
        // must still be there.
        PlayedGame.Escape();
        Tap(page.RankRewardBtn);
        Keep("arena-rank-awards");
        // Exactly one row may carry the tag, namely the player's own. Rank 36 belongs to the row
        // for ranks 11 to 50.
        var own = Rows<PvpAwardEntry>(page.RankPanel.RowWrapContent).Single(static row => row.Tag.Node.Active);
        Assert.Equal((Util.Fill("LOC_UI_PVP_RANK_VALUE", "11-50"), "36", "31"), (own.Caption.Text, page.RankPanel.RankPlayerRank.Text, page.RankPanel.HighestRank.Text));
        PlayedGame.Escape();
        Tap(page.ShopBtn);
        game.Await(PAGE_SHOP_PANEL_UI);
        Keep("arena-shop");
        Back(PAGE_SHOP_PANEL_UI);
        Back(Hub);
    }

    [Fact]
    public void The_defenders_keep_their_slots_gaps_and_cells_over_a_new_login()
    {
        var page = game.EnterArena();
        Tap(page.FormationBtn);
        Tap(game.Await<PvpFormationSettingUI>(Team).EditorButton);
        // A tap on a member takes the hero out of the troop, which leaves the gap in slot 1 that
        // the rest of the test follows.
        Tap(game.Await<TroopSettingUI>(PAGE_TROOP_SETTING_UI).Members[1]);
        Back(PAGE_TROOP_SETTING_UI);
        Tap(PlayedGame.Find<PvpFormationSettingUI>(Team).StartButton);
        game.AwaitGone(Team);
        Assert.True(page.Defenders[1].Empty!.Active);
        Tap(page.Defenders[1]);
        Tap(game.Await<PvpFormationSettingUI>(Team).EmbattleBtn);
        var grid = game.Await<PvpEmbattleUI>(Places);
        Move(grid.Heros[0].Node, grid.Containers[12].Position);
        Move(grid.Heros[2].Node, grid.Containers[4].Position + new Vector3(90, 0, 0));
        // This hero is dropped outside the grid, and so has to end up in a cell of the grid all
        // the same.
        Move(grid.Heros[3].Node, new Vector3(0, 420, 0));
        Assert.Equal((false, grid.Containers[12].Position), (Assert.Single(grid.Tabs).Node.Active, grid.Heros[0].Node.Position));
        Keep("arena-places");
        Back(Places);
        var saved = Defenders();
        // The first hero went to cell 12. The one dropped 90 units beside cell 4 was drawn into
        // it, the one dropped outside is in cell 3, and the empty slot reads -1.
        Assert.Equal([12, -1, 4, 3, 2], saved.Select(static slot => slot.Cell));
        Keep("arena-gap");

        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        page = game.EnterArena();
        Assert.True(page.Defenders[1].Empty!.Active);
        Assert.Equal(saved, Defenders());

        // When a hero takes the empty slot, no other defender moves.
        Player.ChangePvpFormationPos(1, 1, 12);
        // The line above asks for cell 12, which the first defender already holds. The new hero
        // must therefore get another cell, and the checks below demand five different ones.
        Player.ChangePvpFormationSetting(1, 1, Player.Heroes.First(static hero => !PlayerData.StandsIn(Player.PvpFormationSetting, 1, hero.UID)));
        var joined = Defenders();
        Assert.Equal(saved.Index().Where(static slot => slot.Index != 1), joined.Index().Where(static slot => slot.Index != 1));
        Assert.Equal(5, joined.Select(static slot => slot.Cell).Distinct().Count());
        Tap(page.Defenders[1]);
        Tap(game.Await<PvpFormationSettingUI>(Team).EmbattleBtn);
        game.Await(Places);
        // Opening the page with the places must not rearrange anybody.
        Assert.Equal(joined, Defenders());
        Back(Places);
        // The server has to hold the same cells as the player's data, in the order of the slots.
        Assert.Equal(joined.Select(static slot => (ulong)slot.Cell), game.World.Look(SampleNames.Ruler, static ruler => ruler.Get<ArenaPlace>().Teams[1].Formation.ToArray()));

        static void Move(Node hero, Vector3 to) => PlayedGame.Drag(hero.Position.AsVector2(), to.AsVector2());
        // An empty slot becomes (0, -1) whatever cell is stored for it, so a cell left over from
        // an earlier hero doesn't disturb the comparison.
        static (long Hero, int Cell)[] Defenders() =>
            [.. Enumerable.Range(0, 5).Select(static i => Player.PvpFormationSetting[1, i] is { } hero ? (hero.UID, Player.PvpFormationPos[1, i]) : (0, -1))];
    }
}

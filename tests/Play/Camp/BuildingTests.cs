/*
 * Plays upgrades from the tap on a building to the risen house, and compares what the pages show
 * with the tables and with the server's record. `Open` selects a building in the yard and opens
 * its upgrade page, and `Raise` starts the upgrade there and takes the award that follows.
 * `Arrange` sets levels and goods on the server when a case needs them, while `Agree` and
 * `Refused` check the answers of the game. Since the barracks already occupy one builder, a test
 * can start just one more upgrade before it has to hire.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Camp;
using Hufu.Pages.Camp;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Camp;

/// <summary>Tests upgrading buildings and hiring builders. When a test starts, the player's barracks are already being upgraded.</summary>
public sealed class BuildingTests : CampJourney
{
    private const string LevelUp = PAGE_CAMP_LEVEL_UP;

    [Fact]
    public void A_building_rises_in_the_time_and_for_the_price_that_its_page_names()
    {
        Arrange(static ruler => ruler.Get<CampYard>().SetLevel(CampType.MarketCamp, 2));
        // The row of the present level holds the price and time of the step to the next one, so
        // row 2 describes the rise from 2 to 3.
        var row = CampMarketTable.Instance.findByLevel(2)!;
        var coins = Player.NormalMoney;
        var wood = Player.Wood;
        var experience = Look(static ruler => ruler.Record.Exp);
        var page = Open(CampType.MarketCamp);
        Assert.Equal((3, false), (page.Costs.Count(cost => cost.Node.Active), page.Gains.LevelUpCondition.Node.Active));
        var seconds = (int)Look(ruler => Builders.SecondsFor(ruler, row));
        // Without a bonus, the page could show the plain time from the table and the check of its
        // text would still pass.
        Assert.True(seconds < row.LevelUpTime, "The sample ruler has no bonus on building.");
        Assert.Contains(Util.ConvertSecondToString(seconds), page.LevelUpTime.Text);
        Assert.Equal($"+{row.PlayerExp}", page.Gains.ExperienceGain.Text);
        Raise(page);
        Assert.Equal((coins - row.LevelUpCost, wood - row.LevelUpWood), (Player.NormalMoney, Player.Wood));
        // Experience is credited when the upgrade starts; the badge is still counting down after
        // this check.
        Assert.Equal(experience + (uint)row.PlayerExp, Look(static ruler => ruler.Record.Exp));
        game.Until(static () => Badge(CampType.MarketCamp)!.LeftTimeLabel.Text == "00:01:00");
        // One minute left at about half of the bar means a whole of about two minutes: 60 / 120 =
        // 0.5. The range allows totals from about 109 to 133 seconds.
        Assert.InRange(Badge(CampType.MarketCamp)!.LeftTimeProgressBar.Value, 0.45f, 0.55f);
        Keep("badge", 0);
        game.Until(() => Told.Contains(EVENT_CAMP_LEVEL_UP_SFX_CALLBACK));
        Keep("risen", 10);
        game.Settle();
        Assert.Equal((3u, null), (State(CampType.MarketCamp).Level, Badge(CampType.MarketCamp)));
        // Checked after settling, so that a second event sent by the finished upgrade would be
        // seen too.
        Assert.Single(Told, EVENT_CAMP_LEVEL_UP_SFX_CALLBACK);

        var gold = Gold;
        var level = State(CampType.BarrackCamp).Level;
        // The price is one gold for each minute begun: 60 seconds give (60 + 59) / 60 = 1, and 61
        // seconds give 2.
        var price = (Player.CampData.GetLeftTime(CampType.BarrackCamp) + 59) / 60;
        Tap(Badge(CampType.BarrackCamp)!.ClearCDButton);
        Agree("LOC_UI_CAMP_CLEAR_CD_CONFIRM", price);
        // Time runs on while the question is open, so the price may have dropped by one when it is
        // paid.
        Assert.InRange(gold - Gold, price - 1, price);
        Assert.Equal(level + 1, State(CampType.BarrackCamp).Level);
    }

    [Fact]
    public void Each_building_shows_itself_and_what_its_next_level_brings()
    {
        var pictures = new HashSet<Texture?>();
        for (var kind = CampType.BaseCamp; kind <= CampType.IronCamp; kind++)
        {
            // Shown directly instead of through `Open`, so the yard and its selection play no part
            // here.
            MenuManager.Instance.showPage(LevelUp, kind);
            var gains = game.Await<CampLevelUpUI>(LevelUp).Gains;
            Keep("raise-" + kind);
            // `Add` returns false for a picture that is already in the set. A missing picture
            // counts as an entry as well, so a second building without one would fail.
            Assert.True(pictures.Add(gains.BackgroundTexture.Texture), $"{kind} looks like another building.");
            Assert.True(gains.Experience.Active);
            // The armoury describes its gain in two sentences, for the present and the next level,
            // where the other buildings have a result row.
            Assert.Equal(kind != CampType.ArmoryCamp, gains.ResultOne.Active);
            if (kind == CampType.ArmoryCamp)
            {
                var level = (int)State(kind).Level;
                var sentences = (Util.Fill("LOC_CAMP_CONTENT_ARMORY", level), Util.Fill("LOC_CAMP_CONTENT_ARMORY", level + 1));
                Assert.Equal(sentences, (gains.CustomLabel1.Text, gains.CustomLabel2.Text));
            }

            Back();
        }

        Arrange(static ruler =>
        {
            // The number of rows serves as the highest level, so no next level, gain or cost is
            // left to show. The ruler's level of 60 keeps the ruler from being the obstacle.
            ruler.Get<CampYard>().SetLevel(CampType.MarketCamp, (uint)CampMarketTable.Instance.NumRows);
            ruler.Record.Level = 60;
        });
        MenuManager.Instance.showPage(LevelUp, CampType.MarketCamp);
        var page = game.Await<CampLevelUpUI>(LevelUp);
        Keep("raise-highest");
        Assert.Equal((false, false), (page.Gains.Experience.Active, page.Gains.Next.Active));
        Assert.DoesNotContain(page.Costs, static cost => cost.Node.Active);
        Refused(page.LevelUpButton, "LOC_UI_CAMP_LEVEL_LIMIT");
    }

    [Fact]
    public void A_building_shows_in_the_yard_and_from_near_how_far_it_has_risen()
    {
        Assert.Null(Page.Headquarters.Texture);
        // Inactive nodes are included because the banners start hidden. The list is taken once,
        // and the loop counts how many of the same banners are lit at each level.
        var banners = Page.Node.AllBelow<CampGrowth>(includeInactive: true).FindAll(static growth => growth.Kind == CampType.MarketCamp);
        var looks = new HashSet<(Texture? Yard, Texture? Near)>();
        for (var level = 1; level <= 3; level++)
        {
            Arrange(ruler =>
            {
                ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, (uint)level);
                ruler.Get<CampYard>().SetLevel(CampType.MarketCamp, (uint)level);
            });
            Keep($"headquarters-{level}", 30);
            // The picture of the headquarters is enabled at levels 1 and 2 and switched off at 3.
            // The market has no lit banner at level 1 and exactly one from level 2 on.
            Assert.Equal(level < 3, Page.Headquarters.Enabled);
            Assert.Equal(level > 1 ? 1 : 0, banners.Count(static banner => banner.Figure.Active));

            // The label shows the level of the selected building. In the first run of the loop, no building is selected yet.
            if (level > 1)
                Assert.Contains(Wording.Level(level), Page.Buttons.BtnBuildLimit.Text, StringComparison.Ordinal);
            var yard = Page.Headquarters.Texture;
            var near = Open(CampType.BaseCamp).Gains.BackgroundTexture.Texture;
            Keep($"headquarters-near-{level}");
            // Only the pair has to be new, so the yard may repeat a picture. The check after the
            // loop is stricter for the near view, where all three must differ.
            Assert.True(looks.Add((yard, near)), $"Headquarters of level {level} look like those before.");
            Back();
        }

        Assert.Equal(3, looks.Select(static look => look.Near).Distinct().Count());
    }

    [Fact]
    public void The_upgrade_page_names_every_reason_that_prevents_building()
    {
        var barracks = Open(CampType.BarrackCamp);
        Refused(barracks.LevelUpButton, "LOC_UI_CAMP_IS_BUILDING");
        Keep("levelup-barracks");
        Assert.True(barracks.Costs[0].Node.Active && barracks.LevelUpTime.Node.Active && barracks.Gains.Next.Active);
        Back();

        Arrange(static ruler =>
        {
            // The market can't rise to 20 while the headquarters stand at 19, which is the one
            // condition left unmet here.
            ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, 19);
            ruler.Get<CampYard>().SetLevel(CampType.MarketCamp, 19);
            ruler.Record.Level = 60;
        });
        var page = Open(CampType.MarketCamp);
        Keep("levelup");
        Refused(page.LevelUpButton, "LOC_UI_CAMP_BASE_LEVEL_LOW");
        Assert.Equal((true, Util.Fill("LOC_CAMP_CONDITION_BASE", 20)), (page.Gains.LevelUpCondition.Node.Active, page.Gains.LevelUpCondition.Text));
        // This button leads to the headquarters within the same page object, so `page` stands for
        // the headquarters from here to the end of the test.
        Tap(page.LevelUp.GetWayBtn);
        game.Await(LevelUp);
        Assert.Equal(Util._T("LOC_UI_CAMP_NAME_BASE"), page.Title.Text);

        Arrange(static ruler =>
        {
            // Stone is the only good that is short, so the notice must name it. The items go too,
            // because an item that the ruler owns can change the answer of the button, as the gift
            // below shows.
            ruler.Items.Clear();
            var record = ruler.Record;
            record.Coin = 2_000_000;
            record.Stamina = 1_000_000;
            record.Wood = 1_000_000;
            record.Stone = 0;
            record.Iron = 1_000_000;
        });
        Refused(page.LevelUpButton, "LOC_UI_COMMON_CITYTASK_NO_ENOUGH", Util._T("LOC_UI_COMMON_STONE"));
        Tap(page.Costs[^1].GetWayBtn);
        game.Await(PAGE_GET_WAY_MESSAGEBOX_UI);
        Back();
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 1, 51);
        game.Settle();
        // The same button now offers to use items from the bag instead of refusing.
        Tap(page.LevelUpButton);
        game.Await(PAGE_COMMON_GRTUSEBAGITENBOX);
        Back();

        // At level 20 the headquarters meet the limit even for a ruler of level 60. When the ruler
        // falls to 42, the page hides the button and shows the condition on the ruler's level
        // instead.
        Arrange(static ruler => ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, 20));
        Refused(page.LevelUpButton, "LOC_UI_CAMP_LEVEL_LIMIT");
        Arrange(static ruler => ruler.Record.Level = 42);
        Keep("levelup-ruler");
        Assert.Equal((false, true), (page.LevelUpButton.Node.Active, page.PlayerLevelCondition.Node.Active));
    }

    [Fact]
    public void Hired_builders_work_side_by_side()
    {
        // The market takes the second builder beside the barracks, so the armoury is refused, and
        // neither its plate nor the resource button shows a hint.
        Raise(Open(CampType.MarketCamp));
        var page = Open(CampType.ArmoryCamp);
        Keep("levelup-busy");
        Refused(page.LevelUpButton, "LOC_UI_CAMP_NOT_ENOUGH_QUOTA");
        Tap(page.LevelUpIng.GetWayBtn);
        Assert.False(Page.BuildingOf(CampType.ArmoryCamp).Plate.Hint.Active || Page.ResourceBtn.Hint.Active);

        // The filter accepts all rows. The first price belongs to slot 2 and the second to slot 3,
        // and the sum check below relies on the table asking for no further money.
        var prices = CampBuildingUpgradePosTable.Instance.filter(static _ => true).ConvertAll(static slot => slot.Money);
        var panel = Page.InfoShortcut;
        var gold = Gold;
        Tap(panel.ColliderObject);
        Keep("slots");
        // Slots open in order: while slot 2 is locked, a tap on slot 3 asks nothing.
        Tap(panel.ItemSlots[3].UnLockObj);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        Tap(panel.ItemSlots[2].UnLockObj);
        Agree("LOC_UI_CAMP_SHORTCUT_OPEN_SLOT_DESC", prices[0]);
        Tap(panel.ItemSlots[3].UnLockObj);
        Agree("LOC_UI_CAMP_SHORTCUT_OPEN_SLOT_DESC", prices[1]);
        Assert.Equal(gold - prices.Sum(), Gold);

        Tap(Page.BuildingOf(CampType.ArmoryCamp).Plate.Hint);
        Raise(game.Await<CampLevelUpUI>(LevelUp));
        // `NonCampType` marks a slot without work. When the market is finished below, the barracks
        // move up into slot 0.
        Assert.Equal([CampType.MarketCamp, CampType.BarrackCamp, CampType.ArmoryCamp, CampType.NonCampType], panel.ItemSlots.Select(slot => slot.LevelUpType));
        Keep("slots-busy");
        var price = (Player.CampData.GetLeftTime(CampType.MarketCamp) + 59) / 60;
        Tap(panel.ItemSlots[0].LevelUpClearCDBtn);
        Agree("LOC_UI_CAMP_CLEAR_CD_CONFIRM", price);
        Assert.Equal(CampType.BarrackCamp, panel.ItemSlots[0].LevelUpType);

        // The builders' panel is still open, so the first tap closes it.
        Tap(panel.ColliderObject);
        // The panel slides, so the next tap waits until it has reached its hidden position.
        game.Until(() => panel.Background.LocalPosition == panel.HidePosition);
        Tap(panel.ColliderObject);
        PlayedGame.Escape();
        Assert.False(panel.IsShortcutShow);
    }

    private CampLevelUpUI Open(CampType kind)
    {
        Tap(Select(kind).LevelUpButton);
        return game.Await<CampLevelUpUI>(LevelUp);
    }

    private void Raise(CampLevelUpUI page)
    {
        // The award has to be taken before the test goes on, as it appears as soon as the upgrade
        // starts.
        Tap(page.LevelUpButton);
        game.TakeAward();
    }
}

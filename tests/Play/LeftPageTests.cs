using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Camp;
using Hufu.Pages.Heroes;
using Hufu.Pages.Main;
using Hufu.Pages.Skills;
using Hufu.Pages.Weapons;
using Hufu.Play.Tests.Teams;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Play.Tests;

/// <summary>The back key closes a page also while an answer is awaited.</summary>
public sealed class LeftPageTests : TeamJourney
{
    private const int Iron = 5301;
    private const int Frost = 1033;

    [Fact]
    public void What_was_paid_for_is_shown_although_its_page_was_left_before_the_answer()
    {
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 500, Iron);
        game.World.Give(SampleNames.Ruler, AwardItemType.HERO_PATCH, 25, Frost);
        game.CloseAll();
        (string Shown, string Left, Func<Button> Way)[] deeds =
        [
            ("PageWeaponForgeSuccess", "PageWeaponForgeMain", OpenForge),
            ("PageBagUseItem", Const.Menu.PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI, OpenBook),
            ("PageBagUseItem", "PageCampLevelUp", OpenBuilding),
        ];
        foreach (var (shown, left, way) in deeds)
        {
            var button = way();
            Assert.False(button.Disabled, $"{left} offers nothing.");
            PlayedGame.Tap(button.Node);
            PlayedGame.Escape();
            game.AwaitGone(left);
            game.Await(shown);
            game.CloseAll();
        }
    }

    private Button OpenForge()
    {
        Tap(PlayedGame.Find<FeatureBar>("PageMain").BottomButtons[3]);
        Tap(game.Await<WeaponEntranceUI>("PageWeaponEntrance").CreateButton);
        return game.Await<WeaponForgeMainUI>("PageWeaponForgeMain").ForgeButton;
    }

    private Button OpenBook()
    {
        Tap(PlayedGame.Find<MainUI>("PageMain").Node.AllBelow<Door>().Single(static door => door.Page == "PageHeroList"));
        game.Await("PageHeroList");
        Tap(Rows<HeroCard>(PlayedGame.Find<OwnedTab>("PageHeroList").CardWrapContent)[0]);
        Tap(game.Await<HeroInfoUI>("PageHeroInfo").SkillCompoundBtn);
        var page = game.Await<ArtOfWarConvolutionListUI>(Const.Menu.PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI);
        Tap(page.Tabs[1]);
        return Rows<ConvolutionEntry>(page.BookWrapContent)[page.Books.FindIndex(static book => book.ExtraID == Frost)].CompoundBtn;
    }

    private Button OpenBuilding()
    {
        var camp = PlayedGame.Find<PlaceButtons>("PageMain").NewCampBtn;
        Tap(camp);
        game.Until(() => camp.Disabled);
        game.Settle();
        Tap(PlayedGame.Find<CampUI>("PageCamp").BuildingOf(CampType.MarketCamp).Plate.Hint);
        return game.Await<CampLevelUpUI>("PageCampLevelUp").LevelUpButton;
    }
}

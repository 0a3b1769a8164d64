/*
 * Pays for something on three different pages, leaves each page before the server answers, and
 * expects the result page all the same. Each Open method walks from the main screen to one page
 * and returns the button that pays. The test then taps that button, goes back at once and waits
 * for the result.
 */
using Hufu.Engine;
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
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests pages that the player closes with the back key while a reply is pending.</summary>
public sealed class LeftPageTests : TeamJourney
{
    private const int Iron = 5301;
    private const int Frost = 1033;

    [Fact]
    public void What_was_paid_for_is_shown_although_its_page_was_left_before_the_answer()
    {
        // Provide the materials before any page opens, because a disabled button would end the
        // test. Frost is also the ExtraID by which OpenBook finds its row.
        game.World.Give(SampleNames.Ruler, AwardItemType.ITEM, 500, Iron);
        game.World.Give(SampleNames.Ruler, AwardItemType.HERO_PATCH, 25, Frost);
        game.CloseAll();
        (string Shown, string Left, Func<Button> Way)[] deeds =
        [
            (PAGE_WEAPON_FORGE_SUCCESS, PAGE_WEAPON_FORGE_MAIN, OpenForge),
            (PAGE_BAG_USE_ITEM, PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI, OpenBook),
            (PAGE_BAG_USE_ITEM, PAGE_CAMP_LEVEL_UP, OpenBuilding),
        ];
        foreach (var (shown, left, way) in deeds)
        {
            var button = way();
            Assert.False(button.Disabled, $"{left} offers nothing.");
            // Leave directly after the tap. If the game settled in between, the reply could arrive
            // while the page is still open and the test would prove nothing.
            PlayedGame.Tap(button.Node);
            PlayedGame.Escape();
            game.AwaitGone(left);
            game.Await(shown);
            game.CloseAll();
        }
    }

    private Button OpenForge()
    {
        Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[3]);
        Tap(game.Await<WeaponEntranceUI>(PAGE_WEAPON_ENTRANCE).CreateButton);
        return game.Await<WeaponForgeMainUI>(PAGE_WEAPON_FORGE_MAIN).ForgeButton;
    }

    private Button OpenBook()
    {
        Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).Node.AllBelow<Door>().Single(static door => door.Page == PAGE_HERO_LIST));
        game.Await(PAGE_HERO_LIST);
        Tap(Rows<HeroCard>(PlayedGame.Find<OwnedTab>(PAGE_HERO_LIST).CardWrapContent)[0]);
        Tap(game.Await<HeroInfoUI>(PAGE_HERO_INFO).SkillCompoundBtn);
        var page = game.Await<ArtOfWarConvolutionListUI>(PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI);
        Tap(page.Tabs[1]);
        // The index in Books is used as an index into the rows, so the wanted book must be among
        // the rows that the list shows.
        return Rows<ConvolutionEntry>(page.BookWrapContent)[page.Books.FindIndex(static book => book.ExtraID == Frost)].CompoundBtn;
    }

    private Button OpenBuilding()
    {
        var camp = PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn;
        Tap(camp);
        // The button becomes disabled when the tap has taken effect. Only then let the game settle
        // and look for the building.
        game.Until(() => camp.Disabled);
        game.Settle();
        Tap(PlayedGame.Find<CampUI>(PAGE_CAMP).BuildingOf(CampType.MarketCamp).Plate.Hint);
        return game.Await<CampLevelUpUI>(PAGE_CAMP_LEVEL_UP).LevelUpButton;
    }
}

/*
 * Opens a hero's page and uses what it offers: figures, story, voice, books and attribute
 * training. The growth tests share one pattern. They hold an item's button, note what the page
 * shows before the server has answered, let the game settle, and then require the player's real
 * hero and stock to match. The page works on its own hero object during this time, so page.Hero
 * and the recruited hero are compared as two separate things.
 */
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Heroes;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>Tests a hero's page and everything on it that makes the hero stronger.</summary>
public sealed class HeroGrowthTests(PlayedRuler game) : RosterTest(game)
{
    [Fact]
    public void The_page_shows_a_hero_and_steps_round_the_list()
    {
        var page = OpenHero(Player.IsGetHeroByClass(2)!);
        PlayedGame.Step(30);
        PlayedGame.Keep("hero");
        Assert.Equal($"({page.Hero.Strength})", page.RadarChart.ValueNumbers[0].Text);
        // The chart draws a value as a share of RadarChart.FullValue, so the check divides by it
        // too and allows a small tolerance.
        Assert.Equal(page.Hero.Wisdom / RadarChart.FullValue, page.RadarChart.Polygon.Shown[1], 0.011f);
        Assert.Equal(page.Hero.HeroSkills.Count, page.Skills.Slots.Count(static slot => slot.IsStudied));

        PlayedGame.Tap(page.Portrait.SoundButton);
        // Single demands that one line of this hero is playing, neither none nor several at once.
        Assert.Single(HeroSoundUISoundTable.Instance.filter(static line => line.HeroID == 2), static line => HeroUISounds.IsPlaying(2, line.Type));
        Tap(page.BasePropertyButton);
        PlayedGame.Keep("hero-figures");
        Assert.Equal(page.HeroSoldiers.Text, page.RadarChartPropertyInfo.Max_Soilders.Text);
        Tap(page.RadarChartPropertyInfo.ReturnButton!);
        Tap(page.DetailPropertyButton);
        PlayedGame.Keep("hero-story");
        Tap(page.BoxCliderCloseButton);

        var list = PlayedGame.Find<OwnedTab>(Roster).Heroes;
        // Walks back to the first hero, since the page may have opened anywhere in the list. One
        // more step to the left must then wrap round to the last hero, and a step to the right
        // must return.
        while (page.Hero.UID != list[0].UID)
            Tap(page.LeftButton);
        Tap(page.LeftButton);
        Assert.Equal(HeroTexts.Name(list[^1]), page.Portrait.HeroNameLabel!.Text);
        Tap(page.RightButton);
        Assert.Equal(list[0].UID, page.Hero.UID);
    }

    /// <summary>Shows the story of every hero. <c>Settle</c> reports an error if a text is missing or doesn't fit.</summary>
    [Fact]
    public void Every_hero_has_a_story_that_fits_its_page()
    {
        var page = OpenHero(Player.IsGetHeroByClass(2)!);
        Tap(page.DetailPropertyButton);
        foreach (var person in HeroHeroClassTable.Instance.filter(static _ => true))
        {
            page.Story.Show(Util.sGenerateLocalHeroFromHero(person.ID)!);
            Game.Settle();
            PlayedGame.Keep($"story-{person.ID}");
            // The story must be more than three times as long as its summary, which catches a
            // short text put in the wrong place.
            Assert.True(page.Story.Story.Text.Length > 3 * page.Story.Summary.Text.Length);
        }
    }

    [Fact]
    public void Books_raise_a_hero_by_tap_and_by_hold_as_the_page_showed_it()
    {
        Give(AwardItemType.ITEM, 30, 102);
        var hero = Recruit(29);
        var page = OpenHero(hero);
        Tap(page.LevelUpButton);
        var book = page.LevelUpPage.LevelUpItems[1];
        var held = Player.GetPropByid(102)!.Number;
        Tap(book);
        Assert.Equal((4, 88), (hero.HeroLevel, hero.HeroExp));

        // Taps the book slowly, but not long enough to count as holding it.
        PlayedGame.Hold(book.Node, frames: 20);
        Game.Settle();
        Assert.Equal(held - 2, Player.GetPropByid(102)!.Number);
        // Now held is the stock after the first tap. The range checked below therefore includes
        // the book of the slow tap: 8 to 16 means 7 to 15 books used up by the long hold.
        held--;

        PlayedGame.Hold(book.Node, frames: 80);
        // Must be read before Settle, while the page shows its own forecast. Afterwards the hero
        // and the bag have to arrive at the same values.
        var promised = (page.Hero.HeroLevel, page.Hero.HeroExp, page.Hero.HeroSkills.Count, page.HeroAttack.Text, book.CurrentBookExp.Number);
        PlayedGame.Keep("hero-level");
        Game.Settle();
        Assert.InRange(held - promised.Number, 8, 16);
        Assert.Equal(promised, (hero.HeroLevel, hero.HeroExp, hero.HeroSkills.Count, page.HeroAttack.Text, Player.GetPropByid(102)!.Number));

        // Empties the stack on the server, so the tap finds no book and must lead to the page that
        // tells where to get more.
        Arrange(static player => Bag.Take(player, Bag.Stack(player, 101)!, Bag.Stack(player, 101)!.Num));
        Tap(page.LevelUpPage.LevelUpItems[0]);
        Game.Await(Const.Menu.PAGE_GET_WAY_MESSAGEBOX_UI);
    }

    /// <summary>
    /// In the first case the hero, at 44, is above the player's level of 42, so the player's level
    /// is the limit. In the second both are at 60, and the world's objective is named instead.
    /// </summary>
    [Theory]
    [InlineData(42, 44, "LOC_UI_CAMP_PLAYER_LEVEL_LOW")]
    [InlineData(60, 60, "LOC_UI_HERO_INFO_UI_LEVEL_UP_LIMIT_BY_WORLD_OBJ")]
    public void A_hero_at_his_limit_says_what_holds_him_back(uint playerLevel, uint heroLevel, string reason)
    {
        Arrange(player => player.Record.Level = playerLevel);
        Tap(OpenHero(Recruit(30, heroLevel)).LevelUpButton);
        Read(reason);
    }

    [Fact]
    public void All_five_attributes_are_trained_and_even_a_short_hold_is_sent()
    {
        Give(AwardItemType.ITEM, 30, 201, 202, 203, 204, 205);
        var hero = Recruit(33);
        var page = OpenHero(hero);
        Tap(page.PropertyUpButton);
        var panel = page.PropertyPage;
        foreach (var (i, trait) in HeroTrait.All.Index())
        {
            Tap(panel.Btns[i]);
            Tap(panel.PropItem);
            Assert.Equal((1, 20), (trait.Level(hero), trait.Exp(hero)));

            // The first attribute is held for just 28 frames and the others for 60, so a hold that
            // ends early must reach the server as well.
            PlayedGame.Hold(panel.PropItem.Node, frames: i == 0 ? 28 : 60);
            var promised = (panel.Level.Text, panel.Exp.Text, trait.Value(page.Hero), panel.PropItem.CurrentBookExp.Number);
            Game.Settle();
            // Makes sure that the hold trained the hero at all. Otherwise the comparison below
            // could pass with nothing changed.
            Assert.NotEqual((1, 20), (trait.Level(hero), trait.Exp(hero)));
            Assert.Equal(promised, (panel.Level.Text, panel.Exp.Text, trait.Value(hero), Player.GetPropByid(trait.Item)!.Number));
        }

        PlayedGame.Keep("hero-training");
    }
}

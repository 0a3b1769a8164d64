/*
 * Goes through the tabs of the hero list: owned heroes, souls, friendship, atlas, taking apart and
 * splitting. A test usually recruits or gives what it needs, opens one tab with OpenRoster, and
 * uses Reach to get at the card it wants. What a page promises is read before the button is
 * tapped, because the server's answer changes the heroes, the stock and the lists, and the result
 * is then compared with that promise.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Heroes;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the tabs of the hero list.</summary>
public sealed class HeroListTests(PlayedRuler game) : RosterTest(game)
{
    private const uint SoulStones = 100024;

    [Fact]
    public void The_list_is_sorted_narrowed_and_turned_to_other_views()
    {
        var tab = OpenRoster<OwnedTab>();
        PlayedGame.Keep("heroes");
        Assert.Equal($"{Player.Heroes.Count}", tab.HeroNumLabel!.Text);
        // OrderByDescending is stable, so heroes who compare as equal keep their places. The list
        // matches its own sorted copy exactly if the heroes of the team come first, whatever the
        // order within both groups.
        Assert.Equal(tab.Heroes.OrderByDescending(static hero => Player.GetIsTeam(hero.UID)), tab.Heroes);

        Tap(tab.SortMenu.Opener);
        PlayedGame.Keep("heroes-sort");
        Tap(tab.SortMenu.Choices[(int)HeroSortType.Power]);
        Assert.Equal(tab.Heroes.OrderByDescending(static hero => hero.GetCurrentPower()), tab.Heroes);
        // Opens the menu again on purpose, to show that switching the view closes it.
        Tap(tab.SortMenu.Opener);
        Tap(tab.SwitchTypeBtn);
        Assert.False(tab.SortMenu.Menu.Active);
        var first = Cells<HeroListHeroEntry>(tab.CardWrapContent)[0];
        Assert.Equal($"{tab.Heroes[0].Strength}", first.PropertyInfo!.Values[0].Text);
        // The painting has to fit into the part of the frame that the strip with the figures
        // leaves free.
        Assert.True(first.HeroPaint.Area.Height < first.HeroFrame!.Height - first.InfoBg!.Get<Widget>()!.Height);
        PlayedGame.Keep("heroes-attributes");
        Tap(tab.SwitchTypeBtn);
        Assert.Equal(tab.Heroes[0].HeroSkills.Count, first.SkillInfo!.Names.Count(static name => name.Node.ActiveInTree));
        PlayedGame.Keep("heroes-skills");

        Tap(tab.KindTabs[2]);
        Assert.Equal([SoldierType.SOLDIER_CAVALRY], tab.Heroes.Select(static hero => hero.BaseHeroData.SoldierType).Distinct());
        Tap(tab.FilterBtn);
        Tap(tab.HeroFilterUI.StarFilters[2]);
        Tap(tab.HeroFilterUI.ForceFilters[0]);
        PlayedGame.Keep("heroes-filter");
        Tap(tab.HeroFilterUI.ApplyBtn);
        // The filters work on top of the cavalry tab. The classes are put in order first, because
        // the list itself is sorted by power.
        Assert.Equal([2, 4], tab.Heroes.Select(static hero => hero.BaseHeroData.Class).Distinct().Order());
        // The filters still apply here, and no hero passes both them and this tab, so the label
        // for an empty list shows.
        Tap(tab.KindTabs[6]);
        Assert.True(tab.EmptyLabel!.Active);

        var page = PlayedGame.Find<HeroListUI>(Roster);
        // Going to another tab and back drops the kind and the filters, so the full number of
        // heroes returns.
        Tap(page.Tabs[1]);
        Tap(page.Tabs[0]);
        Assert.Equal(Player.Heroes.Count, tab.Heroes.Count);
    }

    [Fact]
    public void Newcomers_and_those_who_can_rise_are_marked_until_the_list_is_left()
    {
        Give(AwardItemType.ITEM, 10, 5101);
        var hero = Recruit(36, copies: 2);
        var card = Reach<HeroListHeroEntry>(OpenRoster<OwnedTab>(), card => card.HeroData == hero);
        // The mark for a newcomer, the one for a possible rise and the tip on the tab must show
        // together.
        Assert.True(card.NewMark!.Active && card.StarUpTip!.Active && PlayedGame.Find<HeroListUI>(Roster).Tips[0].Active);
        PlayedGame.Keep("heroes-marks");

        // Leaving the list counts as having seen the newcomers, so the hero is no longer new
        // afterwards.
        Close(Roster);
        Assert.False(UIUpdateTips.Instance.uiTipsHeroList.IsHeroNew(hero.UID));
    }

    [Fact]
    public void Enough_souls_call_a_hero_and_too_few_tell_where_to_get_more()
    {
        const int LuBu = 25;
        // The call costs 120 souls, so 125 are enough for one hero and leave 5. The row then reads
        // 5/120, and a second tap must point to ways of getting more.
        Give(AwardItemType.GENERALSOUL, 125, LuBu);
        var tab = OpenRoster<SoulTab>(HeroListType.HERO_LIST_SOUL);
        PlayedGame.Keep("heroes-souls");
        Tap(Reach<HeroListSoulEntry>(tab, static row => row.HeroClass == LuBu).HireBtn);
        PlayedGame.Step(60);
        PlayedGame.Keep("heroes-soul-arrival");
        Assert.Same(Player.GetHeroesByClass(LuBu).Single(), tab.Arrival.Card.HeroData);
        Tap(tab.Arrival.Close);

        // Looked up again because the arrival has changed the list, and the earlier row may now
        // show somebody else.
        var row = Reach<HeroListSoulEntry>(tab, static row => row.HeroClass == LuBu);
        Assert.Equal("5/120", row.HeroClassProgress.Text);
        Tap(row.HireBtn);
        Game.Await(PAGE_GET_WAY_MESSAGEBOX_UI);
    }

    [Fact]
    public void A_friend_elsewhere_is_visited_and_one_in_this_city_is_not()
    {
        var tab = OpenRoster<FavorTab>(HeroListType.HERO_LIST_FAVOR);
        PlayedGame.Keep("heroes-favour");
        // Keeps the bars below 1, so no row shows friendship progress as full.
        Assert.All(Cells<HeroListFavorEntry>(tab.CardWrapContent), static row => Assert.InRange(row.HeroClassProgressBar.Value, 0, 0.999f));
        var near = Reach<HeroListFavorEntry>(tab, static row => IsHere(row.HeroClass));
        Tap(near.VisitBtn);
        Read("LOC_UI_HERO_INFO_VISIT_ERROR", $"[57A631]{near.HeroClassNameLabel.Text}[-]");

        Tap(Reach<HeroListFavorEntry>(tab, static row => !IsHere(row.HeroClass)).VisitBtn);
        // Closes the question without agreeing to the journey, so the hero list has to stay open.
        Close(PAGE_MESSAGEBOX_CONFIRM);
        Assert.True(MenuManager.Instance.isPageShowed(Roster));

        static bool IsHere(int heroClass) => WorldData.Instance.GetHeroClass(heroClass)!.CityID == Player.CurrentCityId;
    }

    [Fact]
    public void An_activation_in_the_atlas_adds_what_its_card_promised()
    {
        var tab = OpenRoster<AtlasTab>(HeroListType.HERO_LIST_BOOK);
        PlayedGame.Keep("heroes-atlas");
        Assert.Contains(Cells<HeroMapItem>(tab.CardWrapContent), static card => card.Activate.Active);
        var card = Reach<HeroMapItem>(tab, static card => card.Activate.Active);
        var bonus = AtlasBonus.Of(card.HeroData.BaseHeroData.Class)!.Value;
        // Taken before the activation. FirstOrDefault covers the case that no bonus of this name
        // is in force yet.
        var before = AtlasBonus.Sums().FirstOrDefault(sum => sum.Name == bonus.Name).Effect.Addition;
        Tap(card.Activate);
        PlayedGame.Keep("heroes-atlas-activated");

        var summary = PlayedGame.Find<HeroAttribute>(Roster);
        // With 10 before and an addition of 5, the summary would have to read 15, next to the
        // amount that this card has brought.
        Assert.Equal(($"{before + bonus.Effect.Addition}", $"+{bonus.Amount}"), (summary.EffectNumber.Text, summary.AddEffectNumber.Text));
        Assert.False(card.Activate.Active || card.HeroPaint.Gray);
        // The texts have the form "owned/total". The parts before the slash, added up over the
        // forces, must give the number of different heroes the player has had.
        Assert.Equal(Player.FirstHaveHeros.Count, summary.Forces.Sum(static force => int.Parse(force.Text.Split('/')[0])));

        Tap(tab.GetTimeBtn);
        // Cells returns what the list has on show, so it is scrolled to the top before the first
        // four cards are compared.
        tab.CardWrapContent.MoveActualIndexPos(0);
        Assert.Equal(Player.FirstHaveHeros.Take(4), Cells<HeroMapItem>(tab.CardWrapContent).Take(4).Select(static card => card.HeroData.BaseHeroData.Class));
        Tap(tab.GetTimeBtn);

        Tap(tab.LegionBtns[(int)SoldierType.SOLDIER_ELEPHANT]);
        Assert.Equal([31, 32], Cells<HeroMapItem>(tab.CardWrapContent).Select(static card => card.HeroData.BaseHeroData.Class));
    }

    [Fact]
    public void Heroes_who_are_taken_apart_bring_the_stones_that_were_promised()
    {
        Recruit(34, copies: 3);
        var veteran = Recruit(105, level: 12, starLevel: 2);
        // Gives one skill some experience on the server, so the veteran is more than a plain card
        // when his worth is reckoned.
        Arrange(player => player.Heroes.Find((ulong)veteran.UID)!.Skills[0].SkillExp = 250);
        var stones = Player.PlayerAttributeData.GetUserAttrValue(SoulStones);
        var tab = OpenRoster<DecomposeTab>(HeroListType.HERO_LIST_HERODECOMPOSE);
        Assert.Equal(Vector2.Zero, tab.CardScrollView.GetDragAmount());
        Tap(Reach<HeroPickCard>(tab, static card => card.IsInTeam));
        // A hero of the team can't be picked, so the button has nothing to work on and stays
        // disabled.
        Assert.True(tab.DecompBtn.Disabled);

        Tap(tab.DecompFilterMenu.Opener);
        // This choice picks cards in bulk, and the veteran is added by hand. The test ends with no
        // hero of class 34 outside the team, so the spare copies must have been among those
        // picked.
        Tap(tab.DecompFilterMenu.Choices[2]);
        Tap(Reach<HeroPickCard>(tab, card => card.HeroData == veteran));
        PlayedGame.Keep("heroes-decompose");
        // Read now, because the number belongs to the current choice, which is empty again once
        // the heroes are gone.
        var promised = uint.Parse(tab.DecompAwardNumber.Text);
        Tap(tab.DecompBtn);
        var check = Game.Await<HeroDecompcheck>(HeroDecompcheck.Page);
        PlayedGame.Keep("heroes-decompose-check");
        Assert.Equal([false, true, true], check.Groups.Select(static group => group.Node.Active));
        Tap(check.DecompBtn);
        var confirm = Game.Await<HeroDecompConfirm>(PAGE_HERO_DECOMPOSE_CONFIRM);
        PlayedGame.Keep("heroes-decompose-confirm");
        Tap(confirm.Ok);
        Game.AwaitGone(HeroDecompcheck.Page);
        Game.Await(PAGE_BAG_USE_ITEM);
        PlayedGame.Keep("heroes-decompose-award");

        Assert.Equal($"{stones + promised}", tab.SoulStoneLabel.Text);
        Assert.Equal($"0/{Player.Heroes.Count}", tab.DecompNumber.Text);
        Assert.All(Player.GetHeroesByClass(34), static hero => Assert.True(Player.GetIsTeam(hero.UID)));
        Assert.False(Player.HeroDecompCheckTips);
    }

    [Fact]
    public void The_roster_follows_although_its_pages_were_left_before_the_answer()
    {
        var spare = Recruit(34);
        var risen = Recruit(135, level: 12, starLevel: 1);
        var tab = OpenRoster<DecomposeTab>(HeroListType.HERO_LIST_HERODECOMPOSE);
        Tap(Reach<HeroPickCard>(tab, card => card.HeroData == spare));
        Tap(tab.DecompBtn);
        // The page is left before the answer comes, yet the hero must vanish and the counter must
        // go back to 0 picked.
        Leave(Game.Await<HeroDecompcheck>(HeroDecompcheck.Page).DecompBtn);
        Assert.Null(Player.GetHeroByUid(spare.UID));
        Assert.Equal($"0/{Player.Heroes.Count}", tab.DecompNumber.Text);
        Close(PAGE_BAG_USE_ITEM);

        Tap(PlayedGame.Find<HeroListUI>(Roster).Tabs[(int)HeroListType.HERO_LIST_HEROSPLIT]);
        var splitting = PlayedGame.Find<SplitTab>(Roster);
        var number = splitting.CardWrapContent.MaxSize;
        var card = Reach<HeroPickCard>(splitting, card => card.HeroData == risen);
        Tap(card);
        Tap(splitting.SplitBtn);
        Leave(Game.Await<HeroSplitUI>(PAGE_HERO_SPLIT).SplitButton);
        // The split takes away his star. He then no longer belongs among the heroes that can be
        // split, so the list is one shorter.
        Assert.Equal((0, number - 1), (risen.HeroStarLevel, splitting.CardWrapContent.MaxSize));

        void Leave(Button button)
        {
            // The game settles before the tap, but not between the tap and Escape. A wait there
            // would let the answer arrive while the page is still open, and the case under test
            // would be lost.
            Game.Settle();
            PlayedGame.Tap(button.Node);
            PlayedGame.Escape();
            Game.Settle();
        }
    }

    [Fact]
    public void A_free_hero_who_has_risen_is_split_into_the_cards_that_raised_him()
    {
        const int YuJin = 35;
        const int SkillOfAwakening = 1052;
        // The risen form has the id of the plain hero plus 100, so 135 is recruited here and the
        // split must turn him back into 35.
        var free = Recruit(100 + YuJin, level: 12, starLevel: 1);
        // Leaves out the risen hero himself, so that the cards freed by the split can be counted
        // as a difference later.
        var others = Player.GetHeroesByClass(YuJin).Count - 1;
        // Counted after the recruiting, so he is included. A hero belongs in this list if he has a
        // star or has taken in other cards.
        var risen = Player.Heroes.Count(static hero => hero.HeroStarLevel + hero.Children.Count > 0);
        Assert.NotNull(free.FindUnlockedSkill(SkillOfAwakening));

        var tab = OpenRoster<SplitTab>(HeroListType.HERO_LIST_HEROSPLIT);
        Assert.Equal(risen, tab.CardWrapContent.MaxSize);
        Tap(Reach<HeroPickCard>(tab, static card => card.IsInTeam));
        Assert.Equal(Util._T("LOC_UI_HEROLIST_SPLIT_TIP_1"), tab.SplitLabel.Text);
        Tap(Reach<HeroPickCard>(tab, card => card.HeroData == free));
        Assert.EndsWith($"[4489f0]{Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_1")} +1", tab.SplitLabel.Text);
        PlayedGame.Keep("heroes-split");

        Tap(tab.SplitBtn);
        // Opens and closes the page once without splitting. The choice must survive this, because
        // the next tap relies on it.
        Close(PAGE_HERO_SPLIT);
        Tap(tab.SplitBtn);
        var page = Game.Await<HeroSplitUI>(PAGE_HERO_SPLIT);
        PlayedGame.Keep("heroes-split-page");
        Tap(page.SplitButton);
        Game.AwaitGone(PAGE_HERO_SPLIT);
        PlayedGame.Keep("heroes-split-done");
        // The split takes back the risen form and the star but leaves him at level 12.
        Assert.Equal((YuJin, 0, 12), (free.BaseHeroData.ID, free.HeroStarLevel, free.HeroLevel));
        Assert.Null(free.FindUnlockedSkill(SkillOfAwakening));
        Assert.Equal(page.FreedNumber.Text, $"x{Player.GetHeroesByClass(YuJin).Count - 1 - others}");
        Assert.Equal((risen - 1, true), (tab.CardWrapContent.MaxSize, tab.SplitBtn.Disabled));
    }
}

/*
 * Plays the masters' list from the main screen through to a finished duel or lesson. Find opens
 * the list for one of its purposes, and StudyWith builds on it to reach a master's lesson page
 * with a student chosen. Learn then takes the lesson and walks back out to the world, so that the
 * next StudyWith can begin at the main screen. A finished duel or lesson is recognised by
 * Host.LessonsLeft, which falls by one.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Pages.Advisers;
using Hufu.Pages.Court;
using Hufu.Pages.Main;
using Hufu.Pages.World;
using Hufu.Play.Tests.Court;
using Hufu.Play.Tests.Duel;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Advisers;

/// <summary>Tests the list of masters on the advisers' page, and the duels and lessons that masters offer.</summary>
public sealed class MasterTests : CourtJourney
{
    private const string Masters = PAGE_HEROGUIDEVS;
    private const string Study = PAGE_CITY_MANSION_LEARN;
    private const int ZhangFei = 3;
    private const int ZhaoYun = 4;
    private const int Strength = 0;
    private const int Wisdom = 2;

    [Fact]
    public void A_master_of_another_city_is_ridden_to_and_receives_the_player_for_a_duel()
    {
        Arrange(static ruler => ruler.Heroes.First().ExtraStrength = new NetMsg.HeroAttr { Lv = 200 });
        var list = Find(0);
        Keep("masters-duel");
        // The list begins with a master in the player's own city, so one from another city has to
        // be looked for further down.
        Assert.True(IsHere(Rows<HeroGuideRow>(list.HeroWrapContent)[0]));
        // Each drag moves the list up by 300 units. The loop ends only when a row is both for
        // another city and in sight, so it relies on such a master being in the list.
        while (Rows<HeroGuideRow>(list.HeroWrapContent).All(static row => IsHere(row) || !IsInSight(row)))
            PlayedGame.Drag(new Vector2(-300, -200), new Vector2(-300, 100), frames: 20);
        // The list may still glide after the last drag, so the row is chosen only when it has had
        // time to come to rest.
        PlayedGame.Step(60);
        var master = Rows<HeroGuideRow>(list.HeroWrapContent).First(static row => !IsHere(row) && IsInSight(row));
        var name = master.Name.Text;
        var lessons = Host.LessonsLeft;
        Tap(master.VisitButton);
        Keep("masters-ride");
        // The ride takes place in the world, so the list and the advisers' page beneath it must
        // both have closed.
        Assert.Equal((false, false), (IsUp(Masters), IsUp(PAGE_MILITARYGUIDE)));
        game.Until(static () => IsUp(Popup));
        Tap(game.Await<CityOperationUI>(Popup).EnterButton);
        game.Until(static () => IsUp(PAGE_DIALOG));
        Listen();
        Tap(game.Await<CityMansionHeroesUI>(Guests).Heroes.Single(card => card.Host.Name == name));
        Tap(AwaitVisit().VSButton);
        game.FightDuel();
        TakeAward();
        Assert.Equal(lessons - 1, Host.LessonsLeft);
    }

    [Fact]
    public void Lessons_in_a_skill_and_in_an_attribute_begin_with_the_search_for_who_teaches_them()
    {
        var study = StudyWith(LiuBei, way: 2);
        Tap(study.SelectLearnType.SkillButton);
        Tap(study.SelectLearnType.Skills.SkillRoot.ChildAt(0)!);
        Learn(study.LearnSkill, study);

        study = StudyWith(ZhangFei, way: 1);
        Tap(study.SelectLearnType.PropertyButton);
        Tap(study.SelectLearnType.PropertyButtons[Strength]);
        Learn(study.LearnProperty, study);

        // Zhao Yun doesn't teach wisdom, so the page offers a list of masters who do.
        study = StudyWith(ZhaoYun, way: 1);
        Tap(study.SelectLearnType.PropertyButtons[Wisdom]);
        Agree(Util._T("LOC_UI_HERO_PROPERTY_CAN_NOT LEARN_TIP"), "LOC_UI_HERO_PROPERTY_CAN_NOT LEARN_BTN");
        var list = Rows<HeroGuideRow>(game.Await<HeroGuideUI>(PAGE_HERO_GUIDE_PROPERTY).HeroWrapContent);
        Keep("masters-wisdom");
        // The list has to be filtered by the attribute that was refused, so a single row without
        // wisdom fails the test.
        Assert.All(list, static row => Assert.Contains(Util._T("LOC_UI_COMMON_WISDOM"), row.Offer.Text));
        var name = list[0].Name.Text;
        Tap(list[0].VisitButton);
        Assert.Equal(name, AwaitVisit().HeroName.Text);
    }

    private static bool IsHere(HeroGuideRow row) => row.Way.Text == Util._T("LOC_MASTERS_HERE");

    /// <summary>
    /// Measures the distance from the middle of the screen: a row at 250 or -250 is in sight, and
    /// one at 280 or -300 isn't.
    /// </summary>
    private static bool IsInSight(HeroGuideRow row) => Math.Abs(row.Node.World.Translation.Y) < 280;

    /// <summary>Opens the list of masters from the main screen.</summary>
    /// <param name="way">What the player wants from a master: 0 for a duel, 1 for a lesson in an attribute, 2 for a lesson in a skill.</param>
    private HeroGuideUI Find(int way)
    {
        Tap(PlayedGame.Find<MainUI>(PAGE_MAIN).AdviserButton);
        var page = game.Await<MilitaryGuidePanelUI>(PAGE_MILITARYGUIDE);
        Tap(page.Tabs[1]);
        Keep("masters");
        Tap(page.MastersPage.Ways[way]);
        return game.Await<HeroGuideUI>(Masters);
    }

    /// <summary>Visits a master in the player's city, and chooses the first hero in the list as the student.</summary>
    private CityMansionLearnUI StudyWith(int master, int way)
    {
        Befriend(master, 0, 0);
        var list = Find(way);
        Keep($"masters-{way}");
        // Single fails if the master is missing from the list or stands in it twice.
        Tap(Rows<HeroGuideRow>(list.HeroWrapContent).Single(row => row.Name.Text == Util.sGetHeroNameByClass(master)).VisitButton);
        game.Until(static () => IsUp(PAGE_DIALOG));
        Listen();
        game.Await(Guests);
        Tap(VisitHero(master).LearnButton);
        var study = game.Await<CityMansionLearnUI>(Study);
        Tap(study.EmptyButton);
        Tap(Rows<LearnHeroForSelect>(study.SelectHeroNode.HeroWrapContent)[0].Background);
        Tap(study.LearnTypeBtn);
        return study;
    }

    /// <summary>Takes the lesson and returns to the world.</summary>
    private void Learn(LessonPanel panel, CityMansionLearnUI study)
    {
        var lessons = Host.LessonsLeft;
        Tap(panel.LearnButton);
        // The count is compared, and the page left, only after the panel has finished its
        // animation.
        game.Until(() => !panel.IsAnimating);
        Assert.Equal(lessons - 1, Host.LessonsLeft);
        // One press may close only an inner step of the page, so the key is pressed until the page
        // itself has gone.
        while (IsUp(Study))
            PlayedGame.Escape();
        game.Settle();
        AwaitVisit();
        Back(Visit);
        Back(Guests);
        LeaveByTheGate();
    }
}

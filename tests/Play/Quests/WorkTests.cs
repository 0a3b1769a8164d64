/*
 * Plays quests in which a team of heroes works in a building, and compares the pages with the
 * numbers that the server holds. A test deals or picks a quest, travels by shortcut or card, and
 * reaches the page for choosing heroes through ArriveAtList or ArriveAtWork. Work then sends the
 * team and returns the page with the result, so it must be called while the page for choosing
 * heroes is open or about to open. Other tests choose the team by hand, pay for heroes who are
 * resting, or start a quest during another trip.
 */
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Main;
using Hufu.Pages.Quests;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>Tests quests in which heroes work for a city: on its farms, in its market, in its barracks, or by recruiting soldiers.</summary>
public sealed class WorkTests : QuestJourney
{
    private const string Construct = PAGE_CITY_CONSTRUCT;
    private const string HeroList = PAGE_CITY_CONSTRUCT_HERO_LIST;

    private static string NameOfGold => Wording.Within(Util.sGetCurrencyName(CurrencyType.GOLD, 0));

    [Fact]
    public void Work_in_another_city_goes_on_until_it_is_done_and_is_paid_at_home()
    {
        ClearTable();
        var quest = Deal(QuestType.ConstructAgriculture, change: static (_, quest) =>
        {
            quest.City = Neighbour;
            // The target is more than one round of work yields and less than two, so the test sees
            // both an unfinished and a finished result.
            quest.Data.Agriculture.Target = 600;
        });
        OpenQuests();
        Tap(Accept(quest).ExecuteButton);
        game.Until(static () => Avatar.IsMoving);
        // Breaks off the quest's trip by going to the camp, and then travels to the same city
        // without the quest. The city's popup must open there, and the town must not, because
        // entering it would mean that the quest's trip went on.
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
        game.Await(PAGE_CAMP);
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewWorldBtn);
        AwaitWorld();
        Tap(TapCity(Neighbour).GoToButton);
        game.Await(Popup);
        Assert.False(IsUp(Town), "The trip that he broke off has gone on.");

        TapShortcut(quest);
        var list = ArriveAtList(CityBuildingType.FARMLAND);
        Keep("quest-building-list");
        Tap(Assert.Single(list.Rows).FinishButton);
        // Read before the work, because the expected bar and the text about the next level are
        // computed from the old value.
        var fields = Look(static ruler => ruler.Realm.Land.City(Neighbour)!.Agriculture);
        var first = Work(quest, "quest-construct");
        var level = WorldCityDevelopmentLevelTable.Instance.findByExp((int)fields)!;
        // The bar counts from the start of the level that the city had before the work. With 1000
        // points, 200 gained and a level from 900 to 1500, it shows 300/600.
        Assert.Equal($"{fields + quest.GetProgress() - level.Exp[0]}/{level.Exp[1] - level.Exp[0]}", first.Development.Bar.Number.Text);
        // In the same example 1500 - 1000 - 200 = 300 points are missing. A gain of 500 or more
        // leaves 0 or less, and then the text says that the next level is reached.
        var missing = level.Exp[1] - (int)fields - quest.GetProgress();
        var outlook = missing > 0
            ? Util.Fill("LOC_UI_CITY_WORK_MISSING", missing, level.Level + 1)
            : Util.Fill("LOC_UI_CITY_WORK_REACHED", level.Level + 1);
        Assert.EndsWith(outlook, first.Development.Bar.Title.Text);
        Assert.Equal((Util._T("LOC_QUEST_DESC_24"), false), (first.GoOnButton.Text, first.FinishTag.Active));
        Tap(first.GoOnButton);
        var last = Work(quest, "quest-construct-last");
        Assert.Equal(("100%", "0", true), (last.QuestDonePercent.Text, last.QuestLeft.Text, last.FinishTag.Active));
        // The second round isn't cut off at the target, so the progress ends above 600 while the
        // page shows 100% and 0 left.
        Assert.True(quest.GetProgress() > 600);
        Tap(last.LeaveButton);
        Listen();
        AwaitTown();
        HandInAtHome(quest);
    }

    [Fact]
    public void Market_walls_and_levy_raise_the_city_and_teach_the_heroes()
    {
        ClearTable();
        (QuestType, CityBuildingType, Func<CityInfoAck, uint>)[] works =
        [
            (QuestType.ConstructBusiness, CityBuildingType.MARKET, static city => city.Business),
            (QuestType.ConstructMilitary, CityBuildingType.BARRACK, static city => city.Military),
            (QuestType.ConscriptionQuest, CityBuildingType.STREET, static city => city.Reserver),
        ];
        foreach (var (kind, building, points) in works)
        {
            // The quest is already accepted and set in the camp city, so the shortcut leads
            // straight to work without a visit to the hall.
            var quest = Deal(kind, QuestState.AcceptQuest, static (ruler, quest) =>
            {
                quest.City = ruler.Record.CampCityId;
                quest.Done = 0;
            });
            var before = Look(ruler => points(ruler.Realm.Land.City(ruler.Record.CampCityId)!));
            TapShortcut(quest);
            var hero = ArriveAtWork(building).Heroes[0].HeroData!;
            // Puts both skills one point short of their next level on the server's hero, which is
            // found by the id of the client's hero. Any training then raises a level.
            Arrange(ruler =>
            {
                var worker = ruler.Heroes.Find((ulong)hero.UID)!;
                worker.ExtraLeadership.Exp = Training.Progress(ruler, worker, 1).Need - 1;
                worker.ExtraWisdom.Exp = Training.Progress(ruler, worker, 2).Need - 1;
            });
            var learned = hero.ExtraLeadership + hero.ExtraWisdom;
            var result = Work(quest, $"quest-{building}");
            Assert.Equal(before + quest.GetProgress(), Look(ruler => points(ruler.Realm.Land.City(ruler.Record.CampCityId)!)));
            // For recruiting, the bar shows the whole number of soldiers, so nothing is
            // subtracted. For the other works it counts from the start of the level: 1000 + 200 -
            // 900 gives "300/".
            var start = kind == QuestType.ConscriptionQuest ? 0 : WorldCityDevelopmentLevelTable.Instance.findByExp((int)before)!.Exp[0];
            Assert.StartsWith($"{before + quest.GetProgress() - start}/", result.Development.Bar.Number.Text);
            // The sum must grow by exactly 1, although both skills were ready to rise. So each
            // work teaches one of the two, and the test needn't know which.
            Assert.Equal(learned + 1, hero.ExtraLeadership + hero.ExtraWisdom);
            Assert.Equal(
                [$"{hero.Leadership}", $"{hero.Wisdom}"],
                result.Items[0].PropertyInfos[1..3].Select(static row => row.Level.Text));
            Tap(result.CloseButton);
            var desk = Const.GetBuildingMenuName((int)building) + "Entry";
            game.Await(desk);
            Back(desk);
            AwaitTown();
        }
    }

    [Fact]
    public void The_team_is_chosen_by_hand_and_rests_are_bought_off()
    {
        var quest = Player.Quest.Single(static quest => quest.QuestType == QuestType.ConstructAgriculture);
        TapShortcut(quest);
        var page = ArriveAtWork();
        // Both heroes must be remembered before the slots are emptied below.
        var best = page.Heroes[0].HeroData!;
        var second = page.Heroes[1].HeroData!;
        // The other heroes move up when the first is removed, so emptying the first slot again and
        // again clears the whole team.
        while (page.Heroes[0].HeroData != null)
            Tap(page.Heroes[0].RemoveBtn);
        Tap(page.ExcuteButton);
        ReadBox(Util._T("LOC_UI_CONSTRUCT_QUEST_CHOOSE_HERO"));

        Arrange(ruler =>
        {
            // Gives the player a second copy of the best hero, because the same hero may not be
            // chosen twice. The second-best hero gets a rest of 170 seconds.
            Recruiting.Give(ruler, (uint)best.BaseHeroData.ID);
            ruler.Heroes.Find((ulong)second.UID)!.CdTime = ruler.Realm.Now + 170;
        });
        Tap(page.Heroes[0]);
        var list = game.Await<CityConstructHeroListUI>(HeroList);
        var rows = Rows<CityConstructHeroForSelect>(list.HeroWrapContent).Take(12).ToList();
        var twins = rows.FindAll(row => row.HeroData!.BaseHeroData.Class == best.BaseHeroData.Class);
        var resting = rows.Single(row => row.HeroData == second);
        var gold = Gold;
        Tap(twins[0]);
        Refused(twins[1].Node, "LOC_UI_TEAM_SETTING_SAME_HERO");
        Keep("quest-hero-list");
        // One gold less than the price must be refused. SetGold also sets the bound gold to 0, so
        // that can't make up the difference.
        SetGold(RestPrice.Of(170) - 1);
        Tap(resting);
        Read(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"), PAGE_MESSAGEBOX_CONFIRM);
        SetGold(gold);
        Tap(resting);
        Agree(string.Format(Util._T("LOC_UI_COMMON_REFRESH_HERO_CD"), RestPrice.Of(170), NameOfGold));
        // Paying ends the rest and costs exactly the price, but it doesn't select the hero yet.
        Assert.Equal((gold - RestPrice.Of(170), false, false), (Gold, resting.CdMark.Node.Active, resting.SelectMark.Active));
        // A team has five places. One twin and four heroes of different classes fill it, so the
        // fifth of these others must be refused. Both twins are left out, since their class is
        // already taken.
        var others = rows.Except(twins).DistinctBy(static row => row.HeroData!.BaseHeroData.Class).ToList();
        others[..4].ForEach(Tap);
        Refused(others[4].Node, "LOC_UI_TASK_HERO_FULL_TIP");
        Tap(list.DoneButton);
        Assert.Equivalent(others[..4].Append(twins[0]).Select(static row => row.HeroData!.UID), page.Heroes.Select(static slot => slot.HeroData!.UID));

        // All heroes now rest, so the recommendation finds nobody and leaves the first slot empty.
        // The other button still fills the team with resting heroes, whose rests must be paid for.
        Arrange(static ruler => ruler.Heroes.ToList().ForEach(hero => hero.CdTime = ruler.Realm.Now + 590));
        Tap(page.RecommendButton);
        Assert.Null(page.Heroes[0].HeroData);
        Tap(page.EffectButton);
        Keep("quest-construct-resting");
        Tap(page.ExcuteButton);
        gold = Gold;
        Agree(NameOfGold);
        // The price falls as the rest runs down. The range allows up to 14 seconds to pass since
        // the rests were set, for five heroes: from 5 * 576 = 2880 to 5 * 590 = 2950 seconds.
        Assert.InRange(gold - Gold, RestPrice.Of(5 * 576), RestPrice.Of(5 * 590));
        Tap(game.Await<QuestResultUI>(PAGE_QUEST_RESULT).GoOnButton);
        Tap(game.Await<CityConstructUI>(Construct).EffectButton);
        Tap(page.ExcuteButton);
        Agree(NameOfGold);

        // Set the player's merit to 0, which is too little for the next rank. The tutorial must still lead the player to the page of ranks.
        Arrange(static ruler => ruler.Record.Contribution = 0);
        Tap(game.Await<QuestResultUI>(PAGE_QUEST_RESULT).GoOnButton);
        Listen();
        Goals.Lesson.Follow(game, until: PAGE_CITY_CITY_HALL);
        Listen();
        Goals.Lesson.Follow(game, until: PAGE_CITY_CITY_HALL_TITLE_RANK);
        Assert.True(quest.CanSubmit());
    }

    [Fact]
    public void Starting_a_quest_on_the_way_to_a_goal_leads_to_the_quest_instead()
    {
        const int Elsewhere = 22;
        ClearTable();
        var quest = Deal(QuestType.ConstructAgriculture, QuestState.AcceptQuest, static (_, quest) => quest.City = Neighbour);
        GoalRoutes.Go(GoalType.VISIT_HERO, Elsewhere);
        game.Until(static () => Avatar.IsMoving);
        // Starts the quest while the figure is still on its way to city 22. The quest's city, 20,
        // must replace that destination.
        QuestErrands.ExecuteQuest(quest);
        ArriveAtWork();
        // Gives the abandoned trip time to show up, in case it moves the player on or opens
        // another page after the arrival.
        PlayedGame.Step(120);
        Assert.Equal((Neighbour, false, true), (Player.CurrentCityId, Avatar.IsMoving, IsUp(Construct)));
    }

    /// <summary>Sends the recommended heroes and checks that the result is the one that the page has predicted.</summary>
    private QuestResultUI Work(LocalQuestData quest, string picture)
    {
        var page = game.Await<CityConstructUI>(Construct);
        // The prediction and the old progress must be read before the tap, because the work
        // changes the progress.
        var foretold = page.QuestPrediction.Text;
        var before = quest.GetProgress();
        Keep(picture);
        Tap(page.ExcuteButton);
        // The talk comes only before the first work on a quest. Waiting for it in a later round
        // would fail.
        if (before == 0)
            Listen();
        Keep($"{picture}-process");
        var result = game.Await<QuestResultUI>(PAGE_QUEST_RESULT);
        // The page counts its numbers up, so reading them earlier would give a value in between.
        game.Until(() => !result.IsCounting);
        PlayedGame.Step(50);
        Keep($"{picture}-result");
        // Compares only this round's gain: if the progress goes from 350 to 700, the prediction
        // and the page must both say 350.
        Assert.Equal((foretold, foretold), ($"{quest.GetProgress() - before}", result.QuestDone.Text));
        return result;
    }
}

using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Quests;
using Hufu.Play.Tests.Court;
using Hufu.Tables;
using NetMsg;
using Hall = Hufu.LocalServer.Quests.CityHall;
using QuestType = NetMsg.QuestType;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Quests;

/// <summary>Base of tests about quests. Each test gives the player certain quests, and then plays them.</summary>
public abstract class QuestJourney : CourtJourney
{
    protected const string HallQuests = PAGE_CITY_CITY_HALL_QUEST;
    protected const string Drawer = PAGE_QUEST_SHORTCUT;
    protected const string BuildingList = PAGE_CITY_QUEST_LIST;
    protected const uint Decree = 5001;

    /// <summary>A city of the player's country, next to the city of their camp.</summary>
    protected const int Neighbour = 20;

    protected static int Held(uint item) => Player.GetPropByid((int)item)?.Number ?? 0;

    protected static QuestCardUI Card(CityCityHallQuestUI page, LocalQuestData quest) => page.QuestCards.Single(card => card.QuestUid == quest.UID);

    /// <summary>Removes all quests of the player.</summary>
    protected void ClearTable() => Arrange(static ruler => ruler.Get<QuestLog>().Drop(static _ => true));

    private protected LocalQuestData Deal(QuestType kind, QuestState state = QuestState.NotAcceptQuest, Action<Ruler, QuestInfoAck>? change = null)
    {
        ulong id = 0;
        Arrange(ruler =>
        {
            var quest = Hall.Offer(ruler, kind);
            id = quest.Uid;
            quest.State = state;
            quest.Data.Dialog = 1;
            change?.Invoke(ruler, quest);
        });
        game.Settle();
        return Player.GetQuestByUid((long)id)!;
    }

    protected void Lose(uint item) => Arrange(ruler => ruler.Items.RemoveAll(stack => stack.Id == item));

    protected void SetGold(int gold) => Arrange(ruler =>
    {
        ruler.Record.Gold = (uint)gold;
        ruler.Record.Bindgold = 0;
    });

    protected CityCityHallQuestUI OpenQuests()
    {
        Tap(EnterHall().QuestButton);
        return AwaitQuests();
    }

    protected CityCityHallQuestUI AwaitQuests() => game.Await<CityCityHallQuestUI>(HallQuests);

    /// <summary>
    /// Opens the quest panel and returns its list. First waits until the player's figure on the map has stopped. If the figure has arrived in a city,
    /// the city's page may have opened. This page would block taps on the quest panel, so it is closed.
    /// </summary>
    protected QuestShortcutList OpenDrawer()
    {
        game.Until(static () => !Avatar.IsMoving);
        var drawer = game.Await<QuestShortcutUI>(Drawer);
        if (IsUp(Popup))
        {
            game.Await(Popup);
            Back(Popup);
        }

        if (!drawer.IsShortcutShow)
            Tap(drawer.ColliderObject);
        PlayedGame.Step(45);
        return drawer.List;
    }

    /// <summary>Hides the quest panel and shows it again, as the game does after a battle. Only then does the panel list other adventures.</summary>
    protected void ShowDrawerAgain()
    {
        MenuManager.Instance.hidePage(Drawer, isTransition: false);
        MenuManager.Instance.showPage(Drawer, isTransition: false);
        game.Settle();
    }

    protected void TapShortcut(LocalQuestData quest) =>
        Tap(OpenDrawer().Quests.OfType<QuestShortcutItemQuest>().Single(item => item.QuestId == quest.UID).QuestButton);

    /// <summary>Starts working on a quest. Call this on the city hall's page with quests.</summary>
    /// <param name="byCard">True to tap the quest's card on this page. False to leave the city hall and tap the quest's shortcut in the town.</param>
    protected void SetOut(LocalQuestData quest, bool byCard)
    {
        if (byCard)
        {
            Tap(Card(AwaitQuests(), quest).ExecuteButton);
            return;
        }

        LeaveHall();
        TapShortcut(quest);
    }

    protected void LeaveHall()
    {
        Back(HallQuests);
        Back(HallEntry);
        AwaitTown();
    }

    /// <summary>
    /// Waits until the player has arrived in a building and the given page is open. Taps through a greeting if there is one. Returns the page.
    /// </summary>
    protected TPage Arrive<TPage>(string page)
        where TPage : Hufu.Game.Ui.MenuPanel
    {
        game.Until(() => IsUp(PAGE_DIALOG) || IsUp(page));
        if (IsUp(PAGE_DIALOG))
            Listen();
        return game.Await<TPage>(page);
    }

    /// <summary>Waits until the player has arrived in a building, and opens its list of quests.</summary>
    protected CityQuestListUI ArriveAtList(CityBuildingType building)
    {
        Tap(Arrive<Pages.City.BuildingDesk>(Const.GetBuildingMenuName((int)building) + "Entry").QuestButton);
        var list = game.Await<CityQuestListUI>(BuildingList);
        PlayedGame.Step(15);
        return list;
    }

    /// <summary>
    /// Waits until the player has arrived in a building, and opens the only quest in its list. Returns the page on which the player chooses heroes
    /// for the quest.
    /// </summary>
    protected CityConstructUI ArriveAtWork(CityBuildingType building = CityBuildingType.FARMLAND)
    {
        Tap(Assert.Single(ArriveAtList(building).Rows, static row => row.Node.Active).FinishButton);
        return game.Await<CityConstructUI>(PAGE_CITY_CONSTRUCT);
    }

    /// <summary>Accepts a quest and taps through the talk about it.</summary>
    protected QuestCardUI Accept(LocalQuestData quest)
    {
        Tap(Card(AwaitQuests(), quest).AcceptButton);
        if (quest.QuestType < QuestType.Befriend)
            Listen();
        Assert.True(quest.IsInProgress);
        return Card(AwaitQuests(), quest);
    }

    /// <summary>Taps the quest's shortcut, which opens the city hall. Then hands in the quest and takes the award.</summary>
    protected void HandInAtHome(LocalQuestData quest)
    {
        TapShortcut(quest);
        var card = Card(Arrive<CityCityHallQuestUI>(HallQuests), quest);
        IsPaid(quest, () => Tap(card.SubmitButton));
    }

    /// <summary>
    /// Completes a quest and checks that the player gets the award. The player's contribution must grow by exactly the promised amount.
    /// </summary>
    /// <param name="deed">Completes the quest, for example by tapping its button.</param>
    /// <param name="hearThanks">Taps through the thanks for the quest. Only needed if they aren't shown on the usual page for talks.</param>
    protected void IsPaid(LocalQuestData quest, Action deed, Action? hearThanks = null)
    {
        var promised = quest.GetAwardId()!.Items.Single(static item => item.Type == (uint)AwardItemType.CONTRIBUTION).Num;
        var before = Player.Contribution;
        deed();
        Assert.False(IsUp(PAGE_BAG_USE_ITEM));
        (hearThanks ?? (() => Listen()))();
        TakeAward();
        AwaitQuests();
        Assert.Equal((true, before + promised), (quest.IsDone, Player.Contribution));
    }

    protected void Read(string text, string page)
    {
        game.Await(page);
        Assert.True(PlayedGame.Sees(text), $"'{text}' is not said.");
        Back(page);
    }
}

using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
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

/// <summary>The sample ruler with the quests that a test deals him, and his ways through their pages.</summary>
public abstract class QuestJourney : CourtJourney
{
    protected const string HallQuests = PAGE_CITY_CITY_HALL_QUEST;
    protected const string Drawer = PAGE_QUEST_SHORTCUT;
    protected const string BuildingList = PAGE_CITY_QUEST_LIST;
    protected const uint Decree = 5001;

    /// <summary>A city of his country, next to that of his camp.</summary>
    protected const int Neighbour = 20;

    protected static int Held(uint item) => Player.GetPropByid((int)item)?.Number ?? 0;

    protected static QuestCardUI Card(CityCityHallQuestUI page, LocalQuestData quest) => page.QuestCards.Single(card => card.QuestUid == quest.UID);

    /// <summary>Takes all quests off his table.</summary>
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

    /// <summary>When his figure has come to rest, and the card of the city that it has reached is put away.</summary>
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

    protected void TapShortcut(LocalQuestData quest) =>
        Tap(OpenDrawer().Quests.OfType<QuestShortcutItemQuest>().Single(item => item.QuestId == quest.UID).QuestButton);

    /// <summary>From the hall's quests: by the button of its card, or out in the town by its shortcut.</summary>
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

    /// <summary>Until the trip has led into a building, past its greeting, and to its first page.</summary>
    protected TPage Arrive<TPage>(string page)
        where TPage : Hufu.Game.Ui.MenuPanel
    {
        game.Until(() => IsUp(PAGE_DIALOG) || IsUp(page));
        if (IsUp(PAGE_DIALOG))
            Listen();
        return game.Await<TPage>(page);
    }

    /// <summary>Past the greeting and the desk to the building's list of quests.</summary>
    protected CityQuestListUI ArriveAtList(CityBuildingType building)
    {
        Tap(Arrive<Pages.City.BuildingDesk>(Const.GetBuildingMenuName((int)building) + "Entry").QuestButton);
        var list = game.Await<CityQuestListUI>(BuildingList);
        PlayedGame.Step(15);
        return list;
    }

    /// <summary>Through the list, which holds one quest, to where the heroes are chosen.</summary>
    protected CityConstructUI ArriveAtWork(CityBuildingType building = CityBuildingType.FARMLAND)
    {
        Tap(Assert.Single(ArriveAtList(building).Rows, static row => row.Node.Active).FinishButton);
        return game.Await<CityConstructUI>(PAGE_CITY_CONSTRUCT);
    }

    /// <summary>Accepts it on its card, and hears what is said about it.</summary>
    protected QuestCardUI Accept(LocalQuestData quest)
    {
        Tap(Card(AwaitQuests(), quest).AcceptButton);
        if (quest.QuestType < QuestType.Befriend)
            Listen();
        Assert.True(quest.IsInProgress);
        return Card(AwaitQuests(), quest);
    }

    /// <summary>By its shortcut to the hall, and there through thanks and award.</summary>
    protected void HandInAtHome(LocalQuestData quest)
    {
        TapShortcut(quest);
        var card = Card(Arrive<CityCityHallQuestUI>(HallQuests), quest);
        IsPaid(quest, () => Tap(card.SubmitButton));
    }

    /// <summary>After the deed come the thanks, only then the award, and then the quests again; he has what the card promised, once.</summary>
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

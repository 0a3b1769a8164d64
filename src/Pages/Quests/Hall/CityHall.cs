using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using NetMsg;

namespace Hufu.Pages.Quests;

/// <summary>Switches between the pages of the city hall, and closes them when the player leaves it.</summary>
internal static class CityHall
{
    /// <summary>Seconds from the camera's return to the city until <see cref="WhenBackInTown"/> sends its event.</summary>
    private const double SecondsAfterReturn = 0.1;

    private static MenuManager Pages => MenuManager.Instance;

    public static void Switch(string page, object? data = null, ActionResult? shown = null) => MenuHelper.SwitchCityHall(page, data, shown);

    /// <summary>Hides all pages of the city hall, so that they don't cover a talk.</summary>
    public static void ClearTheRoom() => Switch("");

    public static void BackToQuests(bool isRewardTab) => Switch(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, isRewardTab);

    /// <summary>Opens the page on which the player hands in goods for a quest.</summary>
    /// <param name="face">What the page shows. AcceptQuest: the governor's request. SubmitQuest: the choice of goods. FinishQuest: the final words,
    /// after the goods were handed in.</param>
    public static void OpenHandIn(LocalQuestData quest, QuestState face, bool isRewardTab)
    {
        Pages.sendEvent(Const.UIEvents.EVENT_BUILDING_CITY_HALL_QUEST_HAND_IN_ITEM_SET_QUEST_STATE, new Const.HandInItemQuestState(face));
        Switch(Const.Menu.PAGE_CITY_CITY_QUEST_HANDIN, new Const.QuestTaskData(quest, isRewardTab));
    }

    public static void OpenCollection(LocalQuestData quest, bool isRewardTab) =>
        Pages.showPage(CityCityMaterialsCollection.Name, new Const.QuestTaskData(quest, isRewardTab));

    /// <summary>Leaves the city hall. The main screen then leads the player to the place of the quest.</summary>
    public static void LeaveFor(long questUid)
    {
        WhenBackInTown(Const.UIEvents.EVENT_MAIN_UPDATE_QUEST_STATE, new Const.UpdateMainQuestState(questUid, isExecuteElse: true));
        Pages.sendEvent(Const.UIEvents.EVENT_CITY_HALL_BACK);
    }

    /// <summary>Sends an event once the camera is back over the city.</summary>
    public static void WhenBackInTown(string name, EventArgs args) => WorldEventCenter.Instance.ListenOnce(
        WorldEventType.WORLD_EVENT_BACK_TO_CITY, _ => Timer.once(SecondsAfterReturn, () => Pages.sendEvent(name, args)));

    /// <summary>Returns whether the page with the city hall's quests is open.</summary>
    public static bool TellOfChange() => Pages.AskAll(Const.UIEvents.EVENT_CITY_CITY_HALL_QUEST_IS_QUEST_CHANGE);
}

using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Game.Quests;

/// <summary>Starts the next action for a quest, for example a ride to the quest's city. The action depends on the quest's type.</summary>
public static class QuestErrands
{
    public static void ExecuteQuest(LocalQuestData quest)
    {
        switch (quest.QuestType)
        {
            case QuestType.BattleCateran or QuestType.BattleTeam:
            case QuestType.Discovery when quest.QuestData?.Discovery is { City: 0 }:
                QuestTrip.GoToFigure(quest);
                break;
            case QuestType.Collection when quest.GetCurrentNumber() < quest.GetTarget():
                MenuManager.Instance.showPage(Const.Menu.PAGE_MATERIALS_COLLECTION, new Const.QuestTaskData(quest, quest.IsRewardQuest));
                break;
            case QuestType.Collection:
                QuestTrip.GoToHall();
                break;
            case QuestType.HandInItem when quest.QuestData?.HandInItem is { } goods && Lack(goods) is { } lack:
                MenuHelper.ShowMessageBoxPage(Util._T(lack));
                break;
            case QuestType.HandInItem:
                SubmitQuest();
                break;
            case >= QuestType.ConstructAgriculture and <= QuestType.Purchase:
                if (quest.QuestType == QuestType.VisitQuest)
                    Player.IsShowCitysfx = quest.GetCity();
                QuestTrip.AdjustIsCampCity(quest.GetCity(), quest.GetPlace());
                break;
        }

        Guiding.Tell(Const.Menu.PAGE_MAIN, Const.TutorialGuide.EVENT_QUEST_SHORT_CUT_QUEST_CLICK_EXCUTE_BUTTON);
    }

    /// <summary>Takes the player to the city hall, where they can hand in the quest.</summary>
    public static void SubmitQuest()
    {
        QuestTrip.GoToHall();
        Guiding.Tell(Const.Menu.PAGE_MAIN, Const.TutorialGuide.EVENT_QUEST_SHORT_CUT_QUEST_CLICK_SUBMIT_BUTTON);
    }

    /// <summary>Returns the localization key of the reason why the player can't hand in the goods, or null if they can.</summary>
    public static string? Lack(QuestHandInItem goods)
    {
        const string None = "LOC_UI_QUEST_HANDINITEM_NO_TITEM";
        if (!goods.IsSpecialty)
            return QuestHandInItemGroupTable.Instance.some(row => row.GroupID == goods.GroupId && Player.GetPropByid(row.ItemId) != null) ? null : None;
        if (Player.GetPropByid((int)goods.ItemId) is not { } stack)
            return None;
        return stack.Number < goods.Target ? "LOC_UI_QUEST_HANDINITEM_NOT_ENOUGH" : null;
    }
}

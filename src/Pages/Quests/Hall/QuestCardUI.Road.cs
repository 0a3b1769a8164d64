/*
 * Leads a quest from its acceptance to its award, choosing the way by quest type. Goods are handed
 * in on a page of their own, collections open the collection page, and other quests send the
 * player out of the city hall. Talks take place with the hall's pages hidden, so each path has to
 * bring the quest page back afterwards. The guide can take over a talk, and the normal steps after
 * it are then left out here. isPutOutTask goes along to the other pages, so that the player
 * returns to the right tab.
 */
using Hufu.Game.Core;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.TutorialGuide;
using QuestType = NetMsg.QuestType;

namespace Hufu.Pages.Quests;

/// <content>The steps of a quest: accepting it, doing it and collecting its award.</content>
public sealed partial class QuestCardUI
{
    /// <summary>
    /// Holds the award from the submit request until the closing talk has ended.
    /// </summary>
    private readonly HeldAward award = new();

    private void OnClickAcceptButton(LocalQuestData quest)
    {
        var limit = TitleTitleTable.Instance.findById(Player.TitleId)?.NumGetQuest ?? 1;
        // Quests that are ready to submit still take up a place, but reward quests and shared
        // quests don't. With a limit of 2, one quest in progress and one ready to submit block a
        // third. Without a title row, the limit is 1.
        var underWay = Player.Quest.Count(static own => own is { IsRewardQuest: false, IsSharedQuest: false } && (own.IsInProgress || own.CanSubmit()));
        if (underWay >= limit)
        {
            MenuHelper.ShowMessageBoxPage(Util.Fill("LOC_UI_QUEST_CARD_TOO_MANY", limit));
        }
        else if (Orders.Held(Orders.For(quest.Row)) < 1)
        {
            Orders.TellOfLack(Orders.For(quest.Row));
        }
        else
        {
            Guiding.Tell(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_ACCEPT_BUTTON);
            this.Ask(MessageId.ReqAcceptQuest, new ReqAcceptQuest { QuestId = (ulong)quest.UID }, () => onAcceptQuestAck(quest), told: () =>
            {
                if (quest.QuestType == QuestType.BattleTeam)
                    quest.SetQuestStartTime();
            });
        }
    }

    private void onAcceptQuestAck(LocalQuestData quest)
    {
        if (quest.QuestType == QuestType.HandInItem)
        {
            CityHall.OpenHandIn(quest, QuestState.AcceptQuest, isPutOutTask);
        }
        else if (quest.QuestType < QuestType.Befriend && quest.TalkAt(QuestDialogType.Get) > 0)
        {
            CityHall.ClearTheRoom();
            if (!Guiding.TakesOver(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_START))
                quest.Talk(QuestDialogType.Get, () => EndDialogDealWith(quest));
        }
    }

    private void EndDialogDealWith(LocalQuestData quest)
    {
        if (Guiding.TakesOver(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_ACCEPT_DIALOG_END))
            return;
        // The pages were hidden for the talk, so the quest page returns first. The collection
        // opens from the callback, once that page is shown.
        CityHall.Switch(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, shown: _ =>
        {
            if (quest.QuestType == QuestType.Collection)
                CityHall.OpenCollection(quest, isPutOutTask);
        });
    }

    private void OnClickExecute(LocalQuestData quest)
    {
        if (quest.QuestType == QuestType.Collection)
            CityHall.OpenCollection(quest, isPutOutTask);
        else if (quest.QuestType == QuestType.HandInItem)
            CityHall.OpenHandIn(quest, QuestState.SubmitQuest, isPutOutTask);
        else
            CityHall.LeaveFor(quest.UID);
    }

    private void OnClickSubmitButton(LocalQuestData quest)
    {
        if (quest.QuestType != QuestType.Collection)
        {
            Guiding.Tell(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_SUBMIT_BUTTON);
        }
        else if (!quest.CanSubmit())
        {
            // A collection that isn't complete can't be submitted, so the click opens its page
            // instead.
            CityHall.OpenCollection(quest, isPutOutTask);
            return;
        }

        // The award comes ahead of the reply, so waiting has to begin before the request is sent.
        award.Await();
        this.Ask(MessageId.ReqSubmitQuest, new ReqSubmitQuest { QuestId = (ulong)quest.UID }, () => OnSubmitQuestAck(quest), _ => award.StopWaiting());
    }

    private void OnSubmitQuestAck(LocalQuestData quest)
    {
        if (quest.QuestType == QuestType.HandInItem)
        {
            // The hand-in page has its own HeldAward and shows the award when the player leaves
            // it, so the award is passed on before that page opens.
            if (award.Award is { } earned)
                MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_QUEST_HAND_IN_ITEM_CHANGE_AWARD, new Const.UpdateQuestHandInAward(earned));
            CityHall.OpenHandIn(quest, QuestState.FinishQuest, isPutOutTask);
            return;
        }

        CityHall.ClearTheRoom();
        if (!Guiding.TakesOver(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_START))
            quest.Talk(QuestDialogType.Commit, CommitQuestOfEndDialogDW);
    }

    /// <summary>
    /// The quest page returns only after the award has been shown, or at once if none came. The
    /// guide is told last, when the switch has been requested.
    /// </summary>
    private void CommitQuestOfEndDialogDW() => award.Show(() =>
    {
        CityHall.BackToQuests(isPutOutTask);
        Guiding.Tell(Const.Menu.PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_SUBMIT_DIALOG_END);
    });
}

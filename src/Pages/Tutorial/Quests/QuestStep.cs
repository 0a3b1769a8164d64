using Hufu.Engine;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Base of the steps on the quest page of the city hall. Skips a quest that the player has already accepted or handed in.</summary>
public abstract class QuestStep : WayStep
{
    public QuestType QuestType { get; set; }

    private IEnumerable<LocalQuestData> Quests => Player.Quest.Where(quest => quest.QuestType == QuestType && !quest.IsRewardQuest);

    /// <summary>Waits until the player has accepted the quest.</summary>
    /// <param name="talk">Decides whether the player sees the dialog that normally follows. Pass the event for the end of the dialog to show the
    /// dialog and wait for its end. Pass the event for the start of the dialog to skip the dialog.</param>
    protected IEnumerator<Wait> Accept(string talk)
    {
        if (IsUnderWay)
        {
            yield return Report();
            yield break;
        }

        var isTold = TakeOver(PAGE_CITY_CITY_HALL_QUEST, talk);
        yield return Press(() => Button(QuestState.NotAcceptQuest), When(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_ACCEPT_BUTTON));
        yield return Report();
        yield return isTold;
    }

    protected IEnumerator<Wait> HandIn()
    {
        var handedIn = When(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_CARD_CLICK_SUBMIT_BUTTON);
        yield return Press(() => Button(QuestState.FinishQuest), handedIn);
    }

    private bool IsUnderWay => Quests.Any(static quest => quest.IsInProgress || quest.CanSubmit());

    protected bool CanHandIn => Quests.Any(static quest => quest.CanSubmit());

    private Node? Button(QuestState state) =>
        TutorialSystem.Instance.GetData(PAGE_CITY_CITY_HALL_QUEST, DATA_CITY_HALL_QUEST)?.Get<IQuestCards>()?.ButtonOf(QuestType, state);
}

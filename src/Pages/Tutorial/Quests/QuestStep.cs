using Hufu.Engine;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Base class for tutorial steps in which the player accepts a quest in the city hall or hands one in. The player isn't asked to accept a quest that
/// they have already accepted, or to hand in a quest that can't be handed in now.
/// </summary>
public abstract class QuestStep : WayStep
{
    public QuestType QuestType { get; set; }

    private IEnumerable<LocalQuestData> Quests => Player.Quest.Where(quest => quest.QuestType == QuestType && !quest.IsRewardQuest);

    /// <summary>Waits until the player has accepted the quest, and then until the quest's dialog starts or ends.</summary>
    /// <param name="talk">The event to wait for: the start or the end of the dialog. At this event, the tutorial takes over from the quest page. If
    /// the event is the start, the player therefore doesn't see the dialog.</param>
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

using Hufu.Engine;
using Hufu.Game.Quests;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>A step at the cards of the city hall's quests. What was accepted or handed in before is not asked for again.</summary>
public abstract class QuestStep : WayStep
{
    public QuestType QuestType { get; set; }

    private IEnumerable<LocalQuestData> Quests => Player.Quest.Where(quest => quest.QuestType == QuestType && !quest.IsRewardQuest);

    /// <summary>Lights the button that takes on the quest, unless one is under way already.</summary>
    /// <param name="talk">The moment of the quest's own talk at which the guide takes over.</param>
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

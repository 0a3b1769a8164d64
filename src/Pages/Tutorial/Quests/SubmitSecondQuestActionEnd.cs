using Hufu.Engine;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player leaves the city hall after a quest. After the last of the tutorial's three quests, the step opens the governor's page
/// instead.
/// </summary>
public sealed class SubmitSecondQuestActionEnd : WayStep
{
    private const int FINISH_QUEST_NUMBER = 3;

    protected override IEnumerator<Wait> Guide()
    {
        if (Player.Quest.Count(static quest => quest.IsDone) != FINISH_QUEST_NUMBER || !IsOpen(PAGE_CITY_CITY_HALL))
        {
            yield return Wait.For(LeaveHall());
            yield break;
        }

        // The player has finished all three quests of the tutorial. Open the governor's page, because the next part of the tutorial begins there.
        var entry = When(PAGE_CITY_CITY_HALL_ENTRY, EVENT_CITY_CITY_HALL_ENTRY_SHOW_END);
        MenuHelper.SwitchCityHall(PAGE_CITY_CITY_HALL_ENTRY);
        yield return entry;
    }
}

/*
 * Acts only while the governor's page is the open one, and finishes with the quest page's enter
 * event.
 */
using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the governor's page to the quests.</summary>
public sealed class TutorialActionCityHallQuestList : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // The name is empty outside the city hall, so this also skips players who aren't there.
        if (HallPages.Current == PAGE_CITY_CITY_HALL_ENTRY)
        {
            yield return PressInto(
                PAGE_CITY_CITY_HALL_ENTRY, DATA_CITY_HALL_ENTRY_QUEST_BUTTON, EVENT_CITY_CITY_HALL_ENTRY_CLICK_QUEST_BUTTON,
                When(PAGE_CITY_CITY_HALL_QUEST, EVENT_CITY_CITY_HALL_QUEST_ENTER_QUEST_CALLBACK));
        }
    }
}

/*
 * Has the player tap the farmland in the city and waits until its entry page is shown.
 */
using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the city to its fields.</summary>
public sealed class ExcuteFirstQuestActionEnterFarmland : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // Either page means that the player is already past this tap, so the step ends without
        // asking for it.
        if (IsOpen(PAGE_CITY_FARMLAND_ENTRY) || IsOpen(PAGE_CITY_QUEST_LIST))
            yield break;
        var entry = When(PAGE_CITY_FARMLAND_ENTRY, EVENT_CITY_FARMLAND_ENTRY_SWITCH_SHOW_END);
        yield return Wait.For(Enter(DATA_CITY_BUILDING_FARMLAND_BUTTON, EVENT_CITY_CLICK_ENTER_FARMLAND_BUTTON, entry, "LOC_UI_FONT_11188"));
    }
}

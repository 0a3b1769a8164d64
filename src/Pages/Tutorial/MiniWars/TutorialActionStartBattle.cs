/*
 * Takes the player through three taps, from a chapter to its details to the team button, and ends
 * when the page for choosing teams raises its event.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the list of mini wars to a level and on to the selection of teams.</summary>
public sealed class TutorialActionStartBattle : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // Created before the presses, because the last tap leads to this event and the wait must
        // exist by then.
        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        Hint("LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_1");
        yield return Press(PAGE_MINI_WORLD_WAR_LIST, DATA_MINI_WORLD_WAR_LIST_UI_CHAPTER_BTN, EVENT_CLICK_MINI_WORLD_WAR_LIST_UI_CHAPTER_BTN);
        // The hint is only for the chapter button, so it goes before the details page's press.
        Controller.HintObject.ShowOrHide(false);
        yield return Press(PAGE_MINI_WORLD_WAR_DETAIL, DATA_MINI_WORLD_WAR_DETAIL_UI_ENTER_BTN, EVENT_CLICK_MINI_WORLD_WAR_DETAIL_UI_ENTER_BTN);
        yield return Press(PAGE_MINI_WORLD_WAR_TEAM, DATA_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN, EVENT_CLICK_MINI_WORLD_WAR_TEAM_UI_TEAM_BTN);
        yield return listed;
    }
}

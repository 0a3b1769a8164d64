using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which the player selects their first team for the war and presses the button to enter the siege. Nothing is sent to the server.
/// </summary>
public sealed class WorldWarActionChooseTeam : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // The tutorial's siege always uses the player's first team. Skip the selection if the player can't select this team now, for example because
        // it is on the road.
        if (Util.CanTeamMove(0) && !Util.IsTeamPositionEmpty(0) && IsThere(Page, DATA_WORLD_WAR_EMTRY_BUTTON))
        {
            var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
            yield return Press(Page, DATA_WORLD_WAR_EMTRY_BUTTON, When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_WORLD_WAR_CLICK_EMPTY_BUTTON));
            yield return listed;
            yield return PressFirstTeam(When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON));
            yield return Press(
                PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON,
                TakeOver(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON));
        }

        yield return Press(Page, DATA_WORLD_WAR_ENTER_BUTTON, TakeOver(Page, EVENT_WORLD_WAR_CLICK_ENTER_BUTTON));
    }
}

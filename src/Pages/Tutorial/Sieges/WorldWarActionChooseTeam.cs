using Hufu.Engine;
using Hufu.Game.Core;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player names his first team for the war and presses the button that leads into it. Nothing is sent.</summary>
public sealed class WorldWarActionChooseTeam : WarPageStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // A team that is away can't be named, but the field of the lesson has it all the same.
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

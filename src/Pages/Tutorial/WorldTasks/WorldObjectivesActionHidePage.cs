using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the objectives back to the main screen.</summary>
public sealed class WorldObjectivesActionHidePage : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(
            PAGE_WORLD_OBJECTIVES_SELECT, DATA_WORLD_OBJECTIVES_SELECT_CLOSE, EVENT_WORLD_OBJECTIVES_SELECT_CLICK_CLOSE_BUTTON, Light.Ring);
    }
}

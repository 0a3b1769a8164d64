using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>Back from the tasks to the main screen.</summary>
public sealed class WorldObjectivesActionHidePage : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(
            "PageWorldObjectivesSelect", "WorldObjectivesSelectCloseButton", "on_world_objectives_select_click_close_button", Light.Ring);
    }
}

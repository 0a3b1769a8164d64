using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>From the main screen to the long tasks of the player's force.</summary>
public sealed class WorldObjectivesActionShowPage : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When("PageWorldObjectivesNew", "on_world_objectives_show_end");
        OpenMenus();
        yield return Press("PageMiniMap", Const.TutorialGuide.DATA_MINI_MAP_WORLD_EVENT_BUTTON, "on_mini_map_click_world_events_button", Light.Ring);
        FoldMenus();
        yield return shown;
    }
}

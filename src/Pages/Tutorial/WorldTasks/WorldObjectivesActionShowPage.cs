using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the main screen to the objectives of their country.</summary>
public sealed class WorldObjectivesActionShowPage : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var shown = When(PAGE_WORLD_EVENTS, EVENT_WORLD_OBJECTIVES_SHOW_END);
        MenuHelper.OpenMenu(MenuHelper.UpperMenu);
        yield return Press(PAGE_MINI_MAP, DATA_MINI_MAP_WORLD_EVENT_BUTTON, EVENT_MINI_MAP_CLICK_WORLD_EVENTS_BUTTON, Light.Ring);
        FoldMenus();
        yield return shown;
    }
}

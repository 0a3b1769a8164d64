using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the main screen to the page for recruiting random heroes.</summary>
public class TutorialEnterFeastAction : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_TAVERN_FEAST_UI))
            yield break;
        var shown = When(PAGE_TAVERN_FEAST_UI, EVENT_CITY_FEAST_SHOW_END);
        MenuHelper.OpenMenu(MenuHelper.UpperMenu);
        yield return Press(PAGE_MAIN, DATA_MINI_MAP_FEAST_BTN, EVENT_MINIMAP_UI_CLICK_FEAST_BTN);
        yield return shown;
        FoldMenus();
    }
}

/*
 * Has the player open the upper menu and press the banquet button, then folds the menus once the
 * list is shown; does nothing if it is already up.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the main screen to the list of banquets.</summary>
public class EnterBanquetListN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_BANQUET_LIST))
            yield break;
        // Set up before the presses, so that the event can't slip by.
        var shown = When(PAGE_BANQUET_LIST, EVENT_CITY_BANQUET_SHOW_END);
        yield return OpenMenu(MenuHelper.UpperMenu);
        yield return Press(PAGE_MAIN, DATA_MINI_MAP_BANQUET_BTN, EVENT_MINIMAP_UI_CLICK_BANQUET_BTN);
        yield return shown;
        FoldMenus();
    }
}

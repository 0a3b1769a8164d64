/*
 * Has the player press the banquet's back button if that page is up, then hides the list of
 * banquets without a tap and waits for its hide event.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the banquet back to the main screen.</summary>
public sealed class EnterBanquetActionBackN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsUp(PAGE_BANQUET))
            yield return Press(PAGE_BANQUET, DATA_BANQUET_BACK_BTN, EVENT_BANQUET_CLICK_CLOSE_BTN);
        if (!IsUp(PAGE_BANQUET_LIST))
            yield break;
        // Set up before hidePage, so that an event sent during that call still counts.
        var left = When(PAGE_BANQUET_LIST, EVENT_BANQUET_LIST_HIDE_PAGE);
        MenuManager.Instance.hidePage(PAGE_BANQUET_LIST);
        yield return left;
    }
}

/*
 * Leads the player to the gift page, has them send a gift and waits until the action page is back;
 * with no gift item, it only reports.
 */
using Hufu.Engine;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player gives a gift to the visited hero.</summary>
public sealed class TutorialActionGiftAction : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (Player.GetPropListOfType(ItemType.ITEM_GIFT).Count == 0)
        {
            yield return Report();
            yield break;
        }

        // Created before the press that opens the page, so that the wait already exists when the
        // event comes. The same holds for "back" below.
        var gifts = When(PAGE_CITY_MANSION_GIFT, EVENT_CITY_MANSION_GIFT_SHOW_END);
        yield return Press(PAGE_CITY_MANSION_ACTION, DATA_CITY_MANSION_ACTION_GIFT_BTN, EVENT_CITY_MANSION_ACTION_CLICK_GIFT_BTN);
        yield return gifts;
        var back = When(PAGE_CITY_MANSION_ACTION, EVENT_CITY_MANSION_ACTION_SHOW_END);
        yield return Press(PAGE_CITY_MANSION_GIFT, DATA_CITY_MANSION_GIFT_SEND_BTN, EVENT_CITY_MANSION_GIFT_CLICK_SEND_BTN);
        yield return Report();
        yield return back;
    }
}

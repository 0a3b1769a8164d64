using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player asks for an adventure in the camp and learns what it is about.</summary>
public sealed class CampAdvantureActionAdvanture : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var accepted = When(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_GET_BUTTON);
        var declined = When(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_COLLIDER_BUTTON);

        // Hide the dialog's button for doing the adventure later. In this lesson, the player must accept the adventure at once.
        When("", EVENT_DIALOG_UI_BUTTON_SHOW, static moment => ((Const.DialogUIButtonShowArgs)moment.Args).obj.Active = false);
        if (!IsUp(PAGE_ADVANTURE_UI))
            yield return Press(PAGE_CAMP, DATA_CAMP_ADVANTURE_ADV_BUTTON, When(PAGE_ADVANTURE_UI, EVENT_ADV_PANEL_SHOW_END), Light.Ring);
        yield return PressAndReport(PAGE_ADVANTURE_UI, DATA_ADV_ADV_BUTTON, EVENT_ADV_CLICK_ADV_BUTTON);
        Free(true);
        yield return Wait.Until(() => accepted.IsPast || declined.IsPast);
        Free(false);

        // Close the pages of the adventure. If the player has accepted it, they can find it in their list later.
        MenuManager.Instance.hidePage(PAGE_ADV_INPUIRING_UI);
        MenuManager.Instance.hidePage(PAGE_ADVANTURE_UI);
    }
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player asks for an adventure in the camp, and hears what it is about.</summary>
public sealed class CampAdvantureActionAdvanture : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        var accepted = When(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_GET_BUTTON);
        var declined = When(PAGE_ADV_EVENT_INFO, EVENT_ADVANTURE_EVENT_INFO_CLICK_COLLIDER_BUTTON);

        // There is only one answer in a lesson.
        When("", EVENT_DIALOG_UI_BUTTON_SHOW, static moment => ((Const.DialogUIButtonShowArgs)moment.Args).obj.Active = false);
        if (!IsUp(PAGE_ADVANTURE_UI))
            yield return Press(PAGE_CAMP, DATA_CAMP_ADVANTURE_ADV_BUTTON, When(PAGE_ADVANTURE_UI, EVENT_ADV_PANEL_SHOW_END), Light.Ring);

        // Whom he asks speaks for herself.
        Hush();
        yield return PressAndReport(PAGE_ADVANTURE_UI, DATA_ADV_ADV_BUTTON, EVENT_ADV_CLICK_ADV_BUTTON);
        Free(true);
        yield return Wait.Until(() => accepted.IsPast || declined.IsPast);
        Free(false);
        if (!MenuManager.Instance.IsTaken(PAGE_ADV_INPUIRING_UI))
        {
            yield return Press(PAGE_ADVANTURE_UI, DATA_ADV_CLOSE_BUTTON, EVENT_ADV_CLICK_CLOSE_BUTTON, Light.Ring);
            yield break;
        }

        // The place of which he has heard is the next lesson.
        var arrival = When(PAGE_PLAYER_RESOURCE, EVENT_PLAYER_RESOURCE_SHOW_END);
        yield return Press(PAGE_ADV_INPUIRING_UI, DATA_ADV_INQ_GOTO_BUTTON, EVENT_ADV_INQ_CLICK_GOTO_BUTTON);
        yield return arrival;
    }
}

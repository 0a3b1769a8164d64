using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player through a whole adventure, starting with the button that requests it.</summary>
public sealed class TutorialExeAdvN1 : GuideStep
{
    private const float AfterNotice = 0.5f;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();

        // Hide the second answer, because the lesson only continues with the first one.
        When("", EVENT_DIALOG_UI_BUTTON_SHOW, static moment => ((Const.DialogUIButtonShowArgs)moment.Args).obj.Active = false);
        yield return PressAndReport(PAGE_ADVANTURE_UI, DATA_ADV_ADV_BUTTON, EVENT_ADV_CLICK_ADV_BUTTON);
        yield return Press(PAGE_ADV_INPUIRING_UI, DATA_ADV_INQ_GOTO_BUTTON, EVENT_ADV_INQ_CLICK_GOTO_BUTTON);
        var told = When(PAGE_MESSAGEBOX, EVENT_MESSAGE_BOX_HIDE);
        yield return Press(PAGE_ADV_GOVERNANCE_UI, DATA_ADV_GOV_GOTO_BUTTON, EVENT_ADV_INQ_CLICK_GOTO_BUTTON);
        IsPatient = true;
        yield return told;
        yield return Wait.Seconds(AfterNotice);
        IsPatient = false;
        yield return Press(PAGE_ADVANTURE_UI, DATA_ADV_CLOSE_BUTTON, EVENT_ADV_CLICK_CLOSE_BUTTON);
    }
}

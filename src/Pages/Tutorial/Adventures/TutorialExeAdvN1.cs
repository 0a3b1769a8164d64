using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Tutorial;

/// <summary>An adventure from the inquiry to its end.</summary>
public sealed class TutorialExeAdvN1 : GuideStep
{
    private const string List = PAGE_ADVANTURE_UI;
    private const string Briefing = PAGE_ADV_INPUIRING_UI;
    private const string Governing = PAGE_ADV_GOVERNANCE_UI;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();

        // There is only one answer in a lesson.
        When("", "on_dialog_ui_button_show", static moment => ((Const.DialogUIButtonShowArgs)moment.Args).obj.Active = false);
        yield return PressAndReport(List, "AdvAdvButton", "on_adv_click_adv_button");

        // Work at home needs no briefing.
        yield return Wait.Until(static () => IsThere(Briefing, "AdvInqGotoButton") || IsThere(Governing, "AdvGovGotoButton"));
        if (IsThere(Briefing, "AdvInqGotoButton"))
            yield return Press(Briefing, "AdvInqGotoButton", "on_adv_inq_click_goto_button");
        var told = When("PageMessageBox", "on_message_box_hide");
        yield return Press(Governing, "AdvGovGotoButton", "on_adv_inq_click_goto_button");
        IsPatient = true;
        yield return told;
        IsPatient = false;
        yield return Press(List, "AdvCloseButton", "on_adv_click_close_button");
    }
}

using Hufu.Engine;
using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>An adventure from the inquiry to its end.</summary>
public sealed class TutorialExeAdvN1 : GuideStep
{
    private const string List = "PageAdvantureUI";

    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        yield return PressAndReport(List, "AdvAdvButton", "on_adv_click_adv_button");
        yield return Press("PageAdvInquiringUI", "AdvInqGotoButton", "on_adv_inq_click_goto_button");
        var told = When("PageMessageBox", "on_message_box_hide");
        yield return Press("PageAdvGovernance", "AdvGovGotoButton", "on_adv_inq_click_goto_button");
        IsPatient = true;
        yield return told;
        IsPatient = false;
        yield return Press(List, "AdvCloseButton", "on_adv_click_close_button");
    }
}

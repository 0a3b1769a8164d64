using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>The player asks for an adventure in the camp, and hears what it is about.</summary>
public sealed class CampAdvantureActionAdvanture : GuideStep
{
    private const string List = "PageAdvantureUI";
    private const string TalkPage = "PageAdvantureEventInfo";

    protected override IEnumerator<Wait> Guide()
    {
        var accepted = When(TalkPage, "on_advanture_event_info_click_colse_button");
        var declined = When(TalkPage, "on_advanture_event_info_click_collider_button");

        // There is only one answer in a lesson.
        When("", "on_dialog_ui_button_show", static moment => ((Const.DialogUIButtonShowArgs)moment.Args).obj.Active = false);
        if (!IsUp(List))
            yield return Press("PageCamp", "CampAdvantureAdvButton", When(List, "on_adv_panel_show_end"), Light.Ring);
        yield return PressAndReport(List, "AdvAdvButton", "on_adv_click_adv_button");
        Free(true);
        yield return Wait.Until(() => accepted.IsPast || declined.IsPast);
        Free(false);
        yield return Press(List, "AdvCloseButton", "on_adv_click_close_button", Light.Ring);

        // What he has heard of stays in his list, and not on the screen.
        MenuManager.Instance.hidePage("PageAdvInquiringUI");
    }
}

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
    private const string List = PAGE_ADVANTURE_UI;
    private const string TalkPage = PAGE_ADV_EVENT_INFO;

    protected override IEnumerator<Wait> Guide()
    {
        var accepted = When(TalkPage, EVENT_ADVANTURE_EVENT_INFO_CLICK_GET_BUTTON);
        var declined = When(TalkPage, EVENT_ADVANTURE_EVENT_INFO_CLICK_COLLIDER_BUTTON);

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

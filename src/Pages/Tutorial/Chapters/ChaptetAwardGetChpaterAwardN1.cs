using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player collects an award on the page of their chapter. The page closes after the award has been shown.</summary>
public class ChaptetAwardGetChpaterAwardN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return PressAndReport(PAGE_GOAL_PANEL_UI, DATA_GOAL_PANEL_GET_AWARD_BUTTON, EVENT_GOAL_PANEL_CLICK_GET_AWARD_BTN);
        yield return Uncovered();
        MenuManager.Instance.hidePage(PAGE_GOAL_PANEL_UI);
    }
}

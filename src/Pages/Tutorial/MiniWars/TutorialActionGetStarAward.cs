using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player opens the first chest for stars won in mini wars.</summary>
public sealed class TutorialActionGetStarAward : GuideStep
{
    private const float AboveTitle = 34;

    protected override IEnumerator<Wait> Guide()
    {
        Hint("LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_5", AboveTitle);
        yield return Press(PAGE_MINI_WORLD_WAR_LIST, DATA_MINI_WORLD_WAR_LIST_UI_AWARD_BTN, EVENT_CLICK_MINI_WORLD_WAR_LIST_UI_AWARD_BTN, Light.Ring);
        Controller.HintObject.ShowOrHide(false);
        yield return Uncovered();
        MenuManager.Instance.hidePage(PAGE_MINI_WORLD_WAR_LIST);
    }
}

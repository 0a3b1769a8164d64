using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chest that the stars of the mini wars have earned.</summary>
public sealed class TutorialActionGetStarAward : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        Hint("LOC_UI_TUTORIAL_MINI_WORLD_WAR_HINT_5");
        yield return Press("PageMiniWarList", DATA_MINI_WORLD_WAR_LIST_UI_AWARD_BTN, EVENT_CLICK_MINI_WORLD_WAR_LIST_UI_AWARD_BTN, Light.Ring);
    }
}

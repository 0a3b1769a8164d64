using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the page for recruiting random heroes back to the main screen.</summary>
public sealed class TutorialFeastEnd : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(PAGE_TAVERN_FEAST_UI, DATA_CITY_FEAST_BACK_BTN, EVENT_CITY_FEAST_CLICK_BACK_BTN);
    }
}

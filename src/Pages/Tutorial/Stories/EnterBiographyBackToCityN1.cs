using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the stories back to the main screen.</summary>
public sealed class EnterBiographyBackToCityN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // After the battle, the story may show more dialogs and awards. Wait until the player has closed them.
        yield return Uncovered();
        if (IsUp(PAGE_BIO_COUNTRY_COUNTRY))
        {
            yield return Press(PAGE_BIO_COUNTRY_COUNTRY, DATA_BIO_COUNTRY_CLOSE, When(PAGE_BIO, EVENT_BIO_SHOW_END));
            yield return Press(PAGE_BIO, DATA_BIO_CLOSE_BTN, EVENT_BIO_CLICK_CLOSE);
        }
        else
        {
            MenuManager.Instance.hidePage(PAGE_CITY_OPERATION);
        }
    }
}

using Hufu.Engine;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player to the page of all stories. Does nothing if that page is already open.</summary>
public class EnterBiographyN1 : GuideStep
{
    /// <summary>Page that lists the stories of heroes. When the player closes this page, the page of all stories opens.</summary>
    protected const string HeroPage = PAGE_BIO_HERO;

    protected override IEnumerator<Wait> Guide()
    {
        // Skip this step if the player is already on the page of all stories. Also skip it on the list of mini wars, because the player has already
        // passed the page of all stories to get there.
        if (IsUp(PAGE_BIO) || IsUp(PAGE_MINI_WORLD_WAR_LIST))
            yield break;
        var shown = When(PAGE_BIO, EVENT_BIO_SHOW_END);
        if (IsUp(HeroPage))
        {
            yield return Press(HeroPage, DATA_BIO_HERO_CLOSE, EVENT_BIO_HERO_CLOSE, Light.Ring);
        }
        else
        {
            yield return OpenMenu(MenuHelper.LowerMenu, pause: 0.2f);
            yield return Press(PAGE_MAIN, DATA_MAIN_BIO_BUTTON, EVENT_MAIN_CLICK_BIO_BUTTON, Light.Ring);
            FoldMenus();
        }

        yield return shown;
    }
}

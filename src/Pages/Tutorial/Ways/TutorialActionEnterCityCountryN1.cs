using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from a hero's story back to the page of all stories. If no story is open, guides them into the city.</summary>
public sealed class TutorialActionEnterCityCountryN1 : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(PAGE_BIO))
            yield break;
        if (!IsOpen(PAGE_BIO_HERO))
        {
            yield return Wait.For(EnterTown());
            yield break;
        }

        var stories = When(PAGE_BIO, EVENT_BIO_SHOW_END);
        yield return Press(PAGE_BIO_HERO, DATA_BIO_HERO_CLOSE, EVENT_BIO_HERO_CLOSE, Light.Ring);
        yield return stories;
        Free(false);
        Pages.showPage("TutorialMask");
    }
}

using Hufu.Engine;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Out of a hero's story and back to all stories; otherwise into the town.</summary>
public sealed class TutorialActionEnterCityCountryN1 : WayStep
{
    private const string Stories = PAGE_BIO;
    private const string HeroStory = PAGE_BIO_HERO;

    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(Stories))
            yield break;
        if (!IsOpen(HeroStory))
        {
            yield return Wait.For(EnterTown());
            yield break;
        }

        var stories = When(Stories, EVENT_BIO_SHOW_END);
        yield return Press(HeroStory, DATA_BIO_HERO_CLOSE, EVENT_BIO_HERO_CLOSE, Light.Ring);
        yield return stories;
        Free(false);
        Pages.showPage("TutorialMask");
    }
}

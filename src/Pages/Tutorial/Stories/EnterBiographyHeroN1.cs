/*
 * Walks from the page of all stories to a hero's story, lets the player read it, and then
 * highlights the close button of the hero page.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player reads the first story of a hero.</summary>
public sealed class EnterBiographyHeroN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(PAGE_BIO, DATA_BIO_HERO_BTN, When(PAGE_BIO_HERO, EVENT_BIO_HERO_SHOW_END));
        yield return Press(PAGE_BIO_HERO, DATA_BIO_HERO_LIST_ITEM, EVENT_BIO_HERO_CLICK_LIST_ITEM);
        yield return Press(PAGE_BIO_HERO, DATA_BIO_HERO_GRID_ITEM, EVENT_BIO_HERO_CLICK_GRID_ITEM);
        // Listen before the OK press that leads to the story. That press also sends the report, so
        // the report doesn't wait for the story's end.
        var told = When(PAGE_BIO_HERO_INFO_STORY, EVENT_BIO_INFO_STORY_HIDE);
        yield return PressAndReport(PAGE_BIO_INFO_UI, DATA_BIO_INFO_OK_BTN, EVENT_BIO_INFO_CLICK_OK);
        // Taps must pass while the story is on screen. Both flags are reset before the next
        // highlight.
        Free(true);
        IsPatient = true;
        yield return told;
        IsPatient = false;
        Free(false);
        yield return Press(PAGE_BIO_HERO, DATA_BIO_HERO_CLOSE, EVENT_BIO_HERO_CLOSE, Light.Ring);
    }
}

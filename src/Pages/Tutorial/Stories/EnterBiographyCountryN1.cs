using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player into the first battle of their country's story.</summary>
public sealed class EnterBiographyCountryN1 : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Said();
        yield return Press(PAGE_BIO, DATA_BIO_COUNTRY_BTN, When(PAGE_BIO_COUNTRY_COUNTRY, EVENT_BIO_COUNTRY_SHOW_END));
        yield return Press(PAGE_BIO_COUNTRY_COUNTRY, DATA_BIO_COUNTRY_CHAPTER_ITEM, When(PAGE_BIO_INFO_UI, EVENT_BIO_INFO_SHOW_END));
        var enemy = When(PAGE_BATTLE_INFO, EVENT_BATTLE_INFO_SHOW_END);
        yield return Press(PAGE_BIO_INFO_UI, DATA_BIO_INFO_OK_BTN, EVENT_BIO_INFO_CLICK_OK);

        // The story is told on its own page. Allow all taps there, until the page of the first battle opens.
        Free(true);
        yield return enemy;
        Free(false);
        yield return Press(PAGE_BATTLE_INFO, DATA_BATTLE_INFO_UI_START_BUTTON, When(PAGE_PVP_FORMATION_SETTING, EVENT_PVP_FORMATION_SETTING_SHOW_END));
        yield return PressIntoBattle(PAGE_PVP_FORMATION_SETTING, DATA_PVP_FORMATION_SETTING_START_BUTTON, EVENT_PVP_FORMATION_SETTING_CLICK_START_BUTTON);
    }
}

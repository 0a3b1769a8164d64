using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Battle;

/// <summary>What the pages before a battle have in common when the player turns back: a story that he is in would be lost.</summary>
internal static class Leaving
{
    private const int NoCity = -1;

    public static bool IsOnRoad => PlayerData.Instance.CurrentCityId == NoCity;

    /// <summary>A stray tap beside the page doesn't end a story.</summary>
    public static void ByBackground(Action leave)
    {
        if (!PlayerData.Instance.IsBioHeroBattle)
            leave();
    }

    public static void Ask(bool isInStory, Action leave)
    {
        if (!isInStory)
        {
            leave();
            return;
        }

        MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_FONT_SANS_BIO_IS_CUREENT_LEAVE"), isYes =>
        {
            if (isYes)
                leave();
        });
    }

    public static void EndStory()
    {
        PlayerData.Instance.IsBioHeroBattle = PlayerData.Instance.IsBioHero = false;
        MenuManager.Instance.hidePage(Const.Menu.PAGE_BIO_HERO_INFO_STORY);
    }
}

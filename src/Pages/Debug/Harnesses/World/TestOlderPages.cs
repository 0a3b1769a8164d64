using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Debug;

/// <summary>Opens pages that the player can't open with a button, at least not in this edition of the game.</summary>
[Harness("pages", "pages that no button of the game opens", Place = HarnessPlace.World)]
public sealed class TestOlderPages : WindowHarness
{
    /// <summary>Pages that need no initial data.</summary>
    private static readonly string[] plain =
    [
        PAGE_MINI_WORLD_WAR_LIST,
        PAGE_WORLD_WAR_APPLICATION,
        PAGE_WORLD_WAR_PREPARE,
        PAGE_CITY_CITY_HALL_TITLE,
        PAGE_CAMP_BARRACK_SOLDIERS_RESULT,
        PAGE_TEAM_SHORTCUT,
        PAGE_ACTIVITYCHUJIANG,
        PAGE_FEAST_BACKGROUND_UI,
        PAGE_IOS_SHOP_GOLD_RECHANGE,
        PAGE_SELECT_PLATFORM,
        PAGE_LOGIN_SELECT,
        PAGE_CARRY_ON_PANEL_UI,
        PAGE_TERM_OF_SERVICES,
        PAGE_DEBUG_GM,
    ];

    protected override void Write(DebugWindow window)
    {
        if (window.Button(PAGE_SET_ANCHOR))
            MenuManager.Instance.showPage(PAGE_SET_ANCHOR, Player.GetSelfFriendData());
        if (window.Button(PAGE_DECLARE_WAR_CHOOSE))
            MenuManager.Instance.showPage(PAGE_DECLARE_WAR_CHOOSE, Player.CampCityId);
        if (window.Button(PAGE_PROP_GETWAY_BOX_UI))
            MenuManager.Instance.showPage(PAGE_PROP_GETWAY_BOX_UI, new ShowItemDetail { mType = AwardItemType.WOOD });
        foreach (var page in plain)
        {
            if (window.Button(page))
                Toggle(page);
        }
    }

    /// <summary>
    /// Opens a page, or closes it if it is already open. Some of the pages have no close button, so the button that opened them also closes them.
    /// </summary>
    private static void Toggle(string page)
    {
        if (MenuManager.Instance.isPageShowed(page))
            MenuManager.Instance.hidePage(page);
        else
            MenuManager.Instance.showPage(page);
    }
}

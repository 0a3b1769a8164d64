/*
 * Turns a link into the page it leads to, mostly by sorting its type into one of three groups.
 * GotoPage first asks GoalOf whether the link matches a goal, whose route GoalRoutes then follows,
 * next asks WelfareOf whether it is a tab of the welfare page, and only then tries the types that
 * it handles itself. The class keeps no state of its own: whether a feature is open, new or being
 * taught is read at the moment of the call. The main menu shares the weapons entry, so a link and
 * the button open it the same way.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Main;

/// <summary>Opens the page or website that a link leads to.</summary>
internal static class GoalLinks
{
    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>Whether the player has never opened the weapons page and no lesson is running.</summary>
    public static bool IsFirstVisitToWeapons =>
        UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.WEAPON) && !Pages.ShowPanels.Any(static page => page is TutorialControllerBase);

    /// <summary>
    /// Callers work out withLesson beforehand from IsFirstVisitToWeapons; the main menu does so
    /// before it marks the feature as seen.
    /// </summary>
    public static void ShowWeapons(bool withLesson)
    {
        Pages.showPage(PAGE_WEAPON_ENTRANCE);
        // The lesson is opened second, after the page that it belongs to.
        if (withLesson)
            Pages.showPage("TutorialActionGodSolider");
    }

    /// <summary>
    /// A type that matches no case does nothing, without a message.
    /// </summary>
    public static void GotoPage(MenuHelper.GotoPageWrapper link)
    {
        switch (link.Type)
        {
            // The cases are tested from the top, so a type added to GoalOf never reaches a case of
            // its own below.
            case var _ when GoalOf(link.Type) is { } goal:
                GoalRoutes.Go(goal);
                break;
            case var _ when WelfareOf(link.Type) is { } tab:
                // If the feature can't be entered, the link ends here and no page opens.
                if (Util.TryEnterFunc(FunctionType.WELFARE))
                    Pages.showPage(PAGE_FU_LI, tab);
                break;
            case GotoPageType.GO_TO_TXDS:
                Pages.showPage(PAGE_WORLD_OBJECTIVES_SELECT);
                break;
            case GotoPageType.GO_TO_FIRST_RECHARGE:
                RechargeEffectShow.Open();
                break;
            case GotoPageType.GO_TO_GUILD_SHOP:
                OpenGuildShop();
                break;
            case GotoPageType.GO_TO_EQUIP:
                if (Util.TryEnterFunc(FunctionType.WEAPON))
                    ShowWeapons(IsFirstVisitToWeapons);
                break;
            case GotoPageType.GO_TO_HERO:
                Guiding.Tell(PAGE_MAIN, EVENT_MAIN_CLICK_HERO_BUTTON);
                Pages.showPage(PAGE_HERO_LIST);
                break;
            case GotoPageType.GO_TO_URL:
                Machine.OpenBrowser(link.Param);
                break;
        }
    }

    /// <summary>
    /// Several links may share a goal: GO_TO_WEEK_CARD and GO_TO_RECHARGE_SHOP both give
    /// NUM_RECHARGE_NUM. Null, not a default goal, means no match, so even a goal with the value 0
    /// would count.
    /// </summary>
    private static GoalType? GoalOf(GotoPageType link) => link switch
    {
        GotoPageType.BANQUET => GoalType.BANQUET,
        GotoPageType.NUM_TEN_RAFFLE_HERO => GoalType.NUM_TEN_RAFFLE_HERO,
        GotoPageType.ACTIVE_DAILY => GoalType.ACTIVE_DAILY,
        GotoPageType.GO_TO_ACTIVITY or GotoPageType.GO_TO_CZJJ => GoalType.ACTIVITY,
        GotoPageType.GO_TO_MONTH_CARD or GotoPageType.GO_TO_WEEK_CARD or GotoPageType.GO_TO_MONEY_SHOP or GotoPageType.GO_TO_RECHARGE_SHOP =>
            GoalType.NUM_RECHARGE_NUM,
        GotoPageType.GO_TO_COTY_SHOP => GoalType.MARKET_QUEST_SHOP,
        GotoPageType.PVP_SHOP => GoalType.PVP_SHOP,
        GotoPageType.GO_TO_ZG_SHOP => GoalType.CONTRIBUTION_STORE,
        GotoPageType.GO_TO_SOUL_SHOP => GoalType.SOUL_SHOP,
        GotoPageType.GO_TO_MAIL => GoalType.TITLE_AWARD_MAIL,
        GotoPageType.GO_TO_PVP => GoalType.PVP_TIMES,
        GotoPageType.GO_TO_BIO_COUNTRY => GoalType.BIOGRAPHY_COUNTRY,
        GotoPageType.GO_TO_BIO_HERO => GoalType.BIOGRAPHY_HERO,
        GotoPageType.GO_TO_BIO_WAR => GoalType.WORLD_WAR,
        _ => null,
    };

    /// <summary>
    /// Returns the tab's name, which is passed to PAGE_FU_LI as an argument rather than opened
    /// itself.
    /// </summary>
    private static string? WelfareOf(GotoPageType link) => link switch
    {
        GotoPageType.GO_TO_YXZL => PAGE_FU_LI_SEVEN_QUESTION,
        GotoPageType.GO_TO_YXRL => PAGE_FU_LI_HERO_COLLECT,
        GotoPageType.GO_TO_QXL => PAGE_FU_LI_QIU_XIAN,
        GotoPageType.GO_TO_SEVEN_SIGN => PAGE_FU_LI_SEVEN_DAY,
        GotoPageType.GO_TO_DAILY_SIGN => PAGE_FU_LI_CHECK_IN,
        _ => null,
    };

    private static void OpenGuildShop()
    {
        // Reaching the level exactly is enough: if row 0 asked for 3, a guild at 2 would get the
        // message and one at 3 the shop.
        if (Player.LGData.LegionGuildInfo.legionLevel < GuildCommonTable.Instance.row(0).GuildShopLV)
            Tip.Say("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN");
        else
            MenuHelper.OpenShopPanel(ShopShowUIType.Guild, 0);
    }
}

using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Quests;

/// <summary>What it costs to cut the rest of heroes short, by each minute begun.</summary>
public static class RestPrice
{
    public static CurrencyType Currency => Terms.ClearCDCostType;

    private static QuestQuestCommonInfoData Terms => QuestQuestCommonInfoTable.Instance.row(0);

    public static int Of(int seconds) => Util.GetCDNumberByTime(seconds) * Terms.ClearCDCostMoney;

    /// <param name="text">Has room for price and currency.</param>
    public static string Tell(string text, int seconds) => Util.Fill(text, Of(seconds), Wording.Within(Util.sGetCurrencyName(Currency, 0)));

    /// <summary>Asks whether it is to be paid, and goes on if it is and still can be.</summary>
    /// <param name="rest">The seconds that are left, which grow fewer while the player thinks.</param>
    /// <param name="question">A text with room for price and currency.</param>
    public static void Offer(Func<int> rest, Action pay, string question = "LOC_UI_COMMON_REFRESH_HERO_CD") =>
        MenuHelper.Confirm(Tell(question, rest()), () =>
        {
            if (Util.sHasEnoughMoney(Currency, Of(rest())))
                pay();
            else
                MenuHelper.ShowMessageBoxConfirmByCurrencyType(Currency);
        });

    /// <summary>Offers it to whoever can pay, and to others the way to the shop.</summary>
    public static void OfferOrRecharge(Func<int> rest, Action pay, string question = "LOC_UI_COMMON_REFRESH_HERO_CD")
    {
        if (Util.HasEnoughMoney(Currency, Of(rest()), 0))
        {
            Offer(rest, pay, question);
            return;
        }

        MenuHelper.Confirm(Util._T("LOC_UI_POINT_GOAL_NOENCOUGH"), static () =>
        {
            MenuManager.Instance.hidePage(PAGE_ADV_GOVERNANCE_UI);
            MenuManager.Instance.hidePage(PAGE_TROOP_SETTING_UI);
            MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
        });
    }
}

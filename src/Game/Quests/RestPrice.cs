using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Quests;

/// <summary>The price for ending a hero's rest period early. It depends on the remaining minutes, rounded up.</summary>
public static class RestPrice
{
    public static CurrencyType Currency => Terms.ClearCDCostType;

    private static QuestQuestCommonInfoData Terms => QuestQuestCommonInfoTable.Instance.row(0);

    public static int Of(int seconds) => Util.GetCDNumberByTime(seconds) * Terms.ClearCDCostMoney;

    /// <summary>Returns a text with the price for ending a hero's rest period now.</summary>
    /// <param name="text">Localization key of the text. The text has placeholders for the price and the currency.</param>
    /// <param name="seconds">Remaining seconds of the rest period.</param>
    public static string Tell(string text, int seconds) => Util.Fill(text, Of(seconds), Wording.Within(Util.sGetCurrencyName(Currency, 0)));

    /// <summary>Offers to end a hero's rest period for a price. Calls <paramref name="pay"/> if the player agrees and has enough money.</summary>
    /// <param name="rest">Returns the remaining seconds of the rest period.</param>
    /// <param name="question">Localization key of a text with placeholders for the price and the currency.</param>
    public static void Offer(Func<int> rest, Action pay, string question = "LOC_UI_COMMON_REFRESH_HERO_CD") =>
        MenuHelper.Confirm(Tell(question, rest()), () =>
        {
            if (Util.sHasEnoughMoney(Currency, Of(rest())))
                pay();
            else
                MenuHelper.ShowMessageBoxConfirmByCurrencyType(Currency);
        });

    /// <summary>Calls <see cref="Offer"/> if the player has enough money. Otherwise offers to open the shop.</summary>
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

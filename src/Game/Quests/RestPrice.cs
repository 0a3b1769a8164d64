using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.Quests;

/// <summary>What it costs to cut the rest of heroes short, by each minute begun.</summary>
public static class RestPrice
{
    public static CurrencyType Currency => Terms.ClearCDCostType;

    private static QuestQuestCommonInfoData Terms => QuestQuestCommonInfoTable.Instance.row(0);

    public static int Of(int seconds) => Util.GetCDNumberByTime(seconds) * Terms.ClearCDCostMoney;

    /// <summary>Asks whether it is to be paid, and goes on if it is and still can be.</summary>
    /// <param name="rest">The seconds that are left, which grow fewer while the player thinks.</param>
    public static void Offer(Func<int> rest, Action pay)
    {
        var question = Util.Fill("LOC_UI_COMMON_REFRESH_HERO_CD", Of(rest()), Util.sGetCurrencyName(Currency, 0));
        MenuHelper.ShowMessageBoxConfirmPage(question, isSure =>
        {
            if (isSure && Util.sHasEnoughMoney(Currency, Of(rest())))
                pay();
            else if (isSure)
                MenuHelper.ShowMessageBoxConfirmByCurrencyType(Currency);
        });
    }
}

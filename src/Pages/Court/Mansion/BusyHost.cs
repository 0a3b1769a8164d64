using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>
/// Shows how long a hero is still busy. The player can pay to end this time at once. The price rises with each use on the same day.
/// </summary>
public sealed class BusyHost : Component
{
    private const int TeacherRestType = 2;

    public Label HeroState;
    public Label ClearCDDesc;
    public Button ClearCDBtn;

    private Host host;

    private static QuestQuestCommonInfoData Prices => QuestQuestCommonInfoTable.Instance.random()!;

    private static int Price => Math.Min(
        Prices.LearnCDCostMax,
        Prices.LearnCDCostStart + Prices.CostGrownup * (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_DAY_CLEAR_TEACHER_TIMES));

    private static string Currency => Prices.LearnCDCostType switch
    {
        CurrencyType.COIN => Wording.Within(Util._T("LOC_UI_COMMON_NORMAL_MONEY")),
        CurrencyType.GOLD => Wording.Within(Util._T("LOC_UI_COMMON_SPECIAL_MONEY")),
        _ => "",
    };

    /// <param name="left">The time until the hero is free, as text; null if they are free now.</param>
    public void Show(Host busy, string? left)
    {
        host = busy;
        Node.Active = left != null;
        if (left == null)
            return;
        HeroState.Text = Util._T("LOC_UI_CITYMANSIONACTIONUI_BUSY") + left;
        ClearCDDesc.Text = $"[FFEEC3]{Util.Fill("LOC_UI_MASION_ACTION_CLEAR_CD", $"[FEA03C]{Price}[-]", $"[FEA03C]{Currency}[-]")}[-]";
    }

    protected override void OnWake() => ClearCDBtn.Click.Set(Offer);

    private void Offer()
    {
        if (!Util.sHasEnoughMoney(CurrencyType.GOLD, Price))
        {
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(CurrencyType.GOLD);
            return;
        }

        MenuHelper.Confirm(Util.Fill("LOC_UI_MASION_ACTION_MASSAGE_CLEAR_CD_CONFIRM", Price, Currency), () =>
            this.Ask(MessageId.ReqClearHeroCD, new ReqClearHeroCD { HeroId = (ulong)host.Class, Type = TeacherRestType }));
    }
}

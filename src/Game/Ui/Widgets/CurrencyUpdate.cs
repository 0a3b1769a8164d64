/*
 * Writes eight player balances into seven optional labels and wires the buttons that lead to ways
 * of getting more. A change signal doesn't say which label to update: each one registered in
 * Follow runs InitBaseData, which rewrites them all, and Refresh does the same. OnWake only wires
 * buttons.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>Shows the player's money and resources, and updates them when they change. All labels and buttons are optional.</summary>
public sealed class CurrencyUpdate : PagePart
{
    /// <summary>
    /// Coins are requested as an ITEM under this id, whereas the four resources use RESOURCE with
    /// the numbers 0 to 3.
    /// </summary>
    private const int CoinSource = 5011;

    public Label? ProvisionsLabel;
    public Label? WoodLabel;
    public Label? StoneLabel;
    public Label? IronLabel;
    public Label? NormalMoney;

    /// <summary>Shows the player's gold: the sum of the gold that they bought and the gold that they were given.</summary>
    public Label? SpecialMoney;

    public Label? PvpMoney;
    public Node? RechargeButton;
    public Node? GetWayProvisionsButton;
    public Node? GetWayWoodButton;
    public Node? GetWayStoneButton;
    public Node? GetWayIronButton;
    public Node? GetWayNormalMoneyButton;

    public void InitBaseData()
    {
        Show(ProvisionsLabel, Player.Provisions);
        Show(WoodLabel, Player.Wood);
        Show(StoneLabel, Player.Stone);
        Show(IronLabel, Player.Iron);
        Show(NormalMoney, Player.NormalMoney);
        Show(SpecialMoney, Player.SpecialMoney + Player.BindSpecialMoney);
        Show(PvpMoney, Player.PvpMedal);
    }

    /// <summary>
    /// Both special money signals are listed because that label shows a sum: 30 and 20 give 50, and
    /// a change of either part makes it stale. A balance added to InitBaseData needs its signal
    /// here too, or its label stays old until the next Refresh.
    /// </summary>
    protected override void Follow(Following on) => on.Hear(
        [
            Player.OnProvisionsChanged, Player.OnWoodChanged, Player.OnStoneChanged, Player.OnIronChanged, Player.OnNormalMoneyChanged,
            Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged, Player.OnPvpMoneyChanged,
        ],
        InitBaseData);

    protected override void Refresh() => InitBaseData();

    protected override void OnWake()
    {
        if (RechargeButton != null)
            Door.To(RechargeButton, PAGE_SHOP_PANEL_UI, static () => MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge));
        On(GetWayProvisionsButton, static () => ShowSource(0, AwardItemType.PROVISIONS));
        On(GetWayWoodButton, static () => ShowSource(1, AwardItemType.WOOD));
        On(GetWayStoneButton, static () => ShowSource(2, AwardItemType.STONE));
        On(GetWayIronButton, static () => ShowSource(3, AwardItemType.IRON));
        On(GetWayNormalMoneyButton, static () => MenuHelper.ShowGetWayMessageBoxUI(CoinSource, SourceItemType.ITEM, varType: AwardItemType.COIN));
    }

    /// <summary>
    /// Both arguments denote the same resource, so a caller must change them together.
    /// </summary>
    private static void ShowSource(int resource, AwardItemType type) =>
        MenuHelper.ShowGetWayMessageBoxUI(resource, SourceItemType.RESOURCE, varType: type);

    private static void On(Node? button, Action call)
    {
        if (button != null)
            Events.Of(button).Click.Set(call);
    }

    /// <summary>
    /// If the label is null, the number isn't formatted either.
    /// </summary>
    private static void Show(Label? label, long number) => label?.Text = Util.GetNumber(number);
}

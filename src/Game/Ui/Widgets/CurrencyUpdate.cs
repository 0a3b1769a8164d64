using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.Ui;

/// <summary>
/// What the player holds, as a bar of a page. The page calls <see cref="SetupListeners"/> and <see cref="InitBaseData"/> when it is
/// shown, and lets go when it is hidden. Every piece of the bar may be missing.
/// </summary>
public sealed class CurrencyUpdate : Component
{
    private const int CoinSource = 5011;

    public Label? ProvisionsLabel;
    public Label? WoodLabel;
    public Label? StoneLabel;
    public Label? IronLabel;
    public Label? NormalMoney;

    /// <summary>Gold of both kinds as one number.</summary>
    public Label? SpecialMoney;

    public Label? PvpMoney;
    public Node? RechargeButton;
    public Node? GetWayProvisionsButton;
    public Node? GetWayWoodButton;
    public Node? GetWayStoneButton;
    public Node? GetWayIronButton;
    public Node? GetWayNormalMoneyButton;

    private PlayerData? followed;

    public void InitBaseData()
    {
        var player = PlayerData.Instance;
        Show(ProvisionsLabel, player.Provisions);
        Show(WoodLabel, player.Wood);
        Show(StoneLabel, player.Stone);
        Show(IronLabel, player.Iron);
        Show(NormalMoney, player.NormalMoney);
        Show(SpecialMoney, player.SpecialMoney + player.BindSpecialMoney);
        Show(PvpMoney, player.PvpMedal);
    }

    /// <summary>Follows the player's model, or lets go of the one that was followed.</summary>
    public void SetupListeners(bool reg)
    {
        if (followed is { } old)
        {
            old.OnProvisionsChanged -= Refresh;
            old.OnWoodChanged -= Refresh;
            old.OnStoneChanged -= Refresh;
            old.OnIronChanged -= Refresh;
            old.OnNormalMoneyChanged -= Refresh;
            old.OnSpecialMoneyChanged -= Refresh;
            old.OnBindSpecialMoneyChanged -= Refresh;
            old.OnPvpMoneyChanged -= Refresh;
        }

        followed = reg ? PlayerData.Instance : null;
        if (followed is not { } player)
            return;
        player.OnProvisionsChanged += Refresh;
        player.OnWoodChanged += Refresh;
        player.OnStoneChanged += Refresh;
        player.OnIronChanged += Refresh;
        player.OnNormalMoneyChanged += Refresh;
        player.OnSpecialMoneyChanged += Refresh;
        player.OnBindSpecialMoneyChanged += Refresh;
        player.OnPvpMoneyChanged += Refresh;
    }

    protected override void OnWake()
    {
        On(RechargeButton, static () => MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge));
        On(GetWayProvisionsButton, static () => ShowSource(0, AwardItemType.PROVISIONS));
        On(GetWayWoodButton, static () => ShowSource(1, AwardItemType.WOOD));
        On(GetWayStoneButton, static () => ShowSource(2, AwardItemType.STONE));
        On(GetWayIronButton, static () => ShowSource(3, AwardItemType.IRON));
        On(GetWayNormalMoneyButton, static () => MenuHelper.ShowGetWayMessageBoxUI(CoinSource, SourceItemType.ITEM, varType: AwardItemType.COIN));
    }

    protected override void OnDestroy() => SetupListeners(false);

    private static void ShowSource(int resource, AwardItemType type) =>
        MenuHelper.ShowGetWayMessageBoxUI(resource, SourceItemType.RESOURCE, varType: type);

    private static void On(Node? button, Action call)
    {
        if (button != null)
            Events.Of(button).Click.Set(call);
    }

    private static void Show(Label? label, long number) => label?.Text = Util.GetNumber(number);

    private void Refresh(int original, int now) => InitBaseData();
}

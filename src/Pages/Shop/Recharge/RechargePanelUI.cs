/*
 * Puts together the parts of the page for buying gold and decides by platform and configuration
 * which of them are visible. _init_ connects payments to the cards, _prepare_ sets the visibility
 * and passes on the week card's state from the initial data, and Follow keeps the two money
 * numbers current.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Shop;

/// <summary>
/// Sells gold, and the weekly and monthly cards, which give an award every day. The page is shown inside the frame that all shops share.
/// </summary>
public sealed class RechargePanelUI : PopupPage
{
    private const int PicturedHeroClass = 7;

    public Button CloseButton;
    public GoldOffers Offers;
    public BuiltInCards Cards;
    public FirstRechargeArea RechargeObj;
    public Image LeftTexture;
    public Label SpeciallyMoney;
    public Label BindSpeciallyMoney;

    public PocketMoney PocketMoney;
    public Button KRCheckBtn;
    public Node RefundDesc;

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        Door.Lead(KRCheckBtn, PAGE_FU_LI, PAGE_FU_LI_CHECK_IN);
        // After each payment, GoldOffers passes the new state of the week card on, so the cards
        // change without reopening the page.
        Offers.Paid = Cards.Show;
        Util.SetHeroTexture(LeftTexture, PicturedHeroClass);
    }

    protected override void _prepare_()
    {
        var hasActivities = RemoteConfig.Instance.EnableActivity;
        var isKorea = PlatformUtils.IsKorea();
        // The hero picture takes the place of the cards when these are hidden. Korea gets the
        // weekly card but not the monthly one.
        var hasCards = hasActivities && !PlatformUtils.IsAuditColseFunction();
        Cards.WeekCard.Node.Active = hasCards;
        Cards.MonthCard.Node.Active = hasCards && !isKorea;
        LeftTexture.Node.Active = !hasCards;
        RechargeObj.Node.Active = hasActivities;
        KRCheckBtn.Node.Active = hasActivities && isKorea;
        RefundDesc.Active = isKorea;
        PocketMoney.Node.Active = !isKorea;
        Cards.Show(InitialData as SCQueryDiscountCardInfoAck);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged], SetMoneyNumber);
        // The events only report changes, so the first numbers are set here.
        SetMoneyNumber();
    }

    /// <summary>
    /// Doesn't close this page alone: ShopPanelUI hears the event and closes the whole window.
    /// </summary>
    protected override void Leave() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOP_PANEL_CLOSE);

    private void SetMoneyNumber()
    {
        SpeciallyMoney.Text = Util.GetNumber(Player.SpecialMoney);
        BindSpeciallyMoney.Text = Util.GetNumber(Player.BindSpecialMoney);
    }
}

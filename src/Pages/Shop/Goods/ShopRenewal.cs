using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>
/// Shows the time until the shop gets new goods. With a button, the player can get new goods at once. This costs a delivery note (an item), or money
/// if the player has no note. The price in money rises each time.
/// </summary>
public sealed class ShopRenewal : PagePart
{
    private const float SecondsBetweenQuestions = 2;

    public Node RefreshObj;
    public Label RefreshTime;
    public Node RefreshCost;
    public Sprite RefreshIcon;
    public Label CostNumber;
    public Button RefreshButton;

    private int shownSeconds = -1;
    private bool isRenewing;

    public ShopKind Shop { get; set; }

    /// <summary>Returns true once after each refresh of the shop. Other changes of the goods, such as a purchase, don't count.</summary>
    public bool TakeRenewal()
    {
        var wasRenewing = isRenewing;
        isRenewing = false;
        return wasRenewing;
    }

    protected override void OnWake() => RefreshButton.Click.Set(OnClickRefreshButton);

    protected override void Follow(Following on)
    {
        isRenewing = false;
        on.Hear(RenewalTerms.Notices, Refresh);
        on.Every(SecondsBetweenQuestions, () =>
        {
            if (Shop.Record is not { RefreshTime: 0 })
                return;
            isRenewing = true;
            NetHelper.reqShopItem(Shop.Id);
        });
        new RenewalTerms(Shop.Rules).AskForCounter();
    }

    protected override void Refresh()
    {
        var terms = new RenewalTerms(Shop.Rules);
        RefreshObj.Active = Shop is { Id: not Const.Shops.SHOP_FIXED, Record: not null, Rules: not null };
        RefreshCost.Active = RefreshButton.Node.Active = Shop.Rules is { CanRefreshByItem: true };
        var price = RenewalTerms.Notes > 0 ? null : terms.NextPrice;
        RefreshIcon.SpriteName = price == null ? "Shop_RefreshIcon" : "CommonIngots";
        CostNumber.Text = price == null ? $"{RenewalTerms.Notes}/1" : terms.Hindrance ?? $"{Util.GetNumber(terms.Money)}/{price}";
        RefreshButton.Disabled = terms.Hindrance != null;
        ShowTime();
    }

    protected override void OnUpdate() => ShowTime();

    private void ShowTime()
    {
        if (Shop.Record is { } shop && shop.RefreshTime != shownSeconds)
            RefreshTime.SetClock(shownSeconds = shop.RefreshTime);
    }

    private void OnClickRefreshButton()
    {
        if (new RenewalTerms(Shop.Rules).Hindrance is { } hindrance)
        {
            MenuHelper.ShowChatTooFastIndicator(hindrance);
            return;
        }

        isRenewing = true;
        this.Ask(
            done => NetHelper.reqRefreshShop(Shop.Id, done),
            static () => Tip.Say("LOC_UI_PROPSHOPUI_REFRESH_SICCESS"),
            _ => isRenewing = false);
    }
}

/*
 * Runs the tabs of the shop window and switches the page inside it. _prepare_ sets up the tabs and
 * reads the wished tab, and _showEnd opens it once the window is shown. A click on a shop tab
 * stores the shop in awaited and requests its goods; OnShopChanged then selects the tab and
 * switches the page. The gold tab instead asks for the state of the week card and switches when
 * the answer comes.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;
using Shops = Hufu.Game.Core.Const.Shops;

namespace Hufu.Pages.Shop;

/// <summary>
/// The window with a tab for each shop and a tab for buying gold. Requests the data that a tab needs, and then shows the tab's page.
/// </summary>
public sealed class ShopPanelUI : PopupPage
{
    private const string SHOW_ANIM_NAME = "world_ui_shop";

    public Button BackButton;
    public ShopPanelTab RechargeButton;
    public ShopPanelTab CityShopButton;
    public ShopPanelTab ShopButton;
    public ShopPanelTab GuildButton;
    public ShopPanelTab PvpButton;
    public ShopPanelTab TimeLimitButton;
    public ShopPanelTab ExploitButton;
    public ShopPanelTab ScriptBtn;
    public Grid ListGrid;
    public Node RechargeAwardTips;

    private readonly SubPages inner = new();
    private (ShopPanelTab Tab, ShopShowUIType Type, int Shop)[] shops;
    private ShopShowUIType firstTab = ShopShowUIType.recharge;
    /// <summary>
    /// Passed to the first shop page that opens, then set back to 0, so that later tabs don't use
    /// it.
    /// </summary>
    private int defaultSelectId;

    /// <summary>Id of the shop whose goods have been requested, or null.</summary>
    private int? awaited;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        setAnimationTransition(TRANSITION_HIDE, "@" + SHOW_ANIM_NAME);
        // Links each tab with its type and shop id; clicks, selection and the first tab all use
        // this table. RechargeButton is not in it, because it has no shop id and needs another
        // request.
        shops =
        [
            (CityShopButton, ShopShowUIType.cityShop, Shops.SHOP_CITY),
            (ShopButton, ShopShowUIType.shop, Shops.SHOP_FIXED),
            (GuildButton, ShopShowUIType.Guild, Shops.SHOP_GUILD),
            (PvpButton, ShopShowUIType.Pvp, Shops.SHOP_PVP),
            (TimeLimitButton, ShopShowUIType.TimeLimit, Shops.SHOP_TIMELIMIT),
            (ExploitButton, ShopShowUIType.Exploit, Shops.SHOP_Exploit),
            (ScriptBtn, ShopShowUIType.ScriptShop, Shops.SHOP_SCRIPT),
        ];
        foreach (var (tab, _, shop) in shops)
            Events.Of(tab).Click.Set(() => OnClickButton(shop));
        Events.Of(RechargeButton).Click.Set(OnClickRechargeButton);
        LeaveBy(BackButton.Node);
    }

    protected override void _prepare_()
    {
        RechargeButton.Node.Active = !RemoteConfig.Instance.IsAuditColseFunction;
        ScriptBtn.Node.Active = Player.GetSeasonID() > 1;
        GuildButton.Node.Active = Player.GuildId != 0;
        ListGrid.Reposition();
        // Only visible tabs take part, so this must come after the tabs have been switched on or
        // off.
        Label.Match([.. shops.Select(static shop => shop.Tab).Append(RechargeButton).Where(static tab => tab.Node.Active).Select(static tab => tab.TabName)]);
        Select(null);
        ClearTheView();
        AudioManager.Instance.EnterAudioBus(AudioBus.SHOP);
        // Without a wish, firstTab keeps its value, which is recharge at the start.
        if (InitialData is MenuHelper.DataWrapper<ShopShowUIType, int> wish)
        {
            firstTab = wish.Item1;
            defaultSelectId = wish.Item2;
        }
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnShopChanged, OnShopChanged);
        on.Hear<Const.ChangeShopType>(Const.UIEvents.EVENT_CHANGE_SHOP_TYPE, ChangeShopTypeEvent);
        // The gold page sends this event when the player leaves it.
        on.Hear(Const.UIEvents.EVENT_SHOP_PANEL_CLOSE, Leave);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, OnRefreshMainUITips);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, OnRefreshMainUITips);
        // If the window ends before the goods arrive, the waiting sign must not stay on the
        // screen.
        on.AtEnd(StopWaiting);
        OnRefreshMainUITips();
    }

    protected override void _showEnd()
    {
        // If activities are disabled, a wish for the gold tab leads to the fixed shop instead.
        var type = firstTab == ShopShowUIType.recharge && !RemoteConfig.Instance.EnableActivity ? ShopShowUIType.shop : firstTab;
        // If no entry matches, Array.Find returns a tuple with a null Tab. This happens for
        // recharge, which then goes to the else branch.
        if (Array.Find(shops, entry => entry.Type == type) is { Tab: not null } first)
            OnClickButton(first.Shop);
        else
            OnClickRechargeButton();
    }

    protected override void _submit_()
    {
        inner.Switch("");
        // Matches EnterAudioBus in _prepare_. The manager may no longer exist here, so it is not
        // created again.
        AudioManager.Existing?.LeaveAudioBus(AudioBus.SHOP);
    }

    private void OnClickButton(int shop)
    {
        // Set before the request, because OnShopChanged ignores changes while nothing is awaited.
        // A click on another tab replaces the value, so the last clicked shop is shown.
        awaited = shop;
        MenuHelper.ShowWaiting();
        NetHelper.reqShopItem(shop);
    }

    /// <summary>Shows the requested shop. If the server has refused the request, the page shows the goods known so far.</summary>
    private void OnShopChanged()
    {
        // Shop data also changes without a click on a tab, for example through a purchase. The
        // page must not be switched then.
        if (awaited is not { } shop)
            return;
        // This clears awaited, so the id was copied to a local variable before.
        StopWaiting();
        Select(Array.Find(shops, entry => entry.Shop == shop).Tab);
        inner.Switch(Const.Menu.PAGE_SHOP_PROP, new MenuHelper.DataWrapper<int, int>(shop, defaultSelectId));
        defaultSelectId = 0;
    }

    private void StopWaiting()
    {
        // Hides the waiting sign only if this window has asked for goods, as the method also runs
        // at the end of following, when there may be nothing to hide.
        if (awaited != null && MenuManager.Existing != null)
            MenuHelper.HideWaiting();
        awaited = null;
    }

    private void OnClickRechargeButton()
    {
        Select(RechargeButton);
        // If the gold page is already open, the request would only load it again.
        if (inner.Current != Const.Menu.PAGE_SHOP_GOLD_RECHANGE)
            this.Ask(done => NetHelper.reqQueryDiscountCardInfo(done), (SCQueryDiscountCardInfoAck card) => inner.Switch(Const.Menu.PAGE_SHOP_GOLD_RECHANGE, card));
    }

    private void ChangeShopTypeEvent(Const.ChangeShopType wish)
    {
        // Other windows can lie above the shop when the event arrives. Only the gold tab and the
        // fixed shop are opened from here.
        ClearTheView();
        if (wish.type == ShopShowUIType.recharge)
            OnClickRechargeButton();
        else if (wish.type == ShopShowUIType.shop)
            OnClickButton(Shops.SHOP_FIXED);
    }

    /// <summary>Closes the pages from which the player came here, because they would cover the shop.</summary>
    private void ClearTheView()
    {
        // Takes pages on higher layers, except notices, from the end of the list to its start.
        // ToArray makes a copy, because closing pages can change ShowPanels during the loop.
        foreach (var box in MenuManager.Instance.ShowPanels.OfType<PopupPage>().Where(page => page.Layer > Layer && !page.IsNotice).Reverse().ToArray())
        {
            // Closing one page can close others too, so each is checked again just before its
            // turn.
            if (box.IsShowed)
                box.tryBack();
        }
    }

    /// <summary>
    /// Null deselects all tabs, which _prepare_ uses until the first page is chosen.
    /// </summary>
    private void Select(ShopPanelTab? chosen)
    {
        RechargeButton.SetSelected(chosen == RechargeButton);
        foreach (var (tab, _, _) in shops)
            tab.SetSelected(tab == chosen);
    }

    /// <summary>
    /// The sign on the gold tab is off while the first purchase offer runs as an activity, because
    /// the award is then not collected by the claim button.
    /// </summary>
    private void OnRefreshMainUITips() => RechargeAwardTips.Active =
        UIUpdateTips.Instance.uiTipsShop.GetFirstRechargeAwardState() && !Player.CheckOneNewActivityInOpenTime(NewActivityType.FirstRecharge);
}

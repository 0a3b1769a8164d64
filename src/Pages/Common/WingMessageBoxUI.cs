/*
 * Fills a popup from the NoEnoughItem it was opened with and offers two ways on, both of which
 * close the popup first. The shop button opens the shop directly, or first takes the player out of
 * the city hall and waits for the event that reports the return to the city. The other button
 * opens the list of sources for the item.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Common;

/// <summary>Tells the player that they lack an item. A button leads to the shop or to other ways to get the item.</summary>
public sealed class WingMessageBoxUI : PopupPage
{
    public Node ColliderBackground;
    public Image ItemIcon;
    public Sprite ItemFrame;
    public Label ItemName;
    public Label ItemDes;
    public Label DescLabel;
    public Button CloseButton;
    public Button ShopBuyButton;
    public Button GetWayButton;

    /// <summary>
    /// Set on each opening and read later by ShowWays. Null if the page was opened without item
    /// data.
    /// </summary>
    private ItemPropData? item;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        ShopBuyButton.Click.Set(GoToShop);
        GetWayButton.Click.Set(ShowWays);
    }

    protected override void _prepare_()
    {
        var missing = InitialData as NoEnoughItem;
        item = missing?.Data;
        DescLabel.Text = missing?.TipStr ?? "";
        Audio.Play(Const.SoundEffect.WINDOW_POP);
        // Without an item only the tip text is updated, and the item's labels and pictures keep
        // their previous content.
        if (item == null)
            return;
        ItemName.Text = Util._T(item.Name);
        ItemName.Color = Const.GetItemNameColorByStar(item.Star);
        ItemFrame.SpriteName = Const.GetItemFrameSpriteNameByStar(item.Star);
        ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.ID);
        ItemDes.Text = Util._T(item.Desc);
    }

    /// <summary>Opens the shop. The shop can't be opened inside the city hall, so the player leaves the hall first.</summary>
    private void GoToShop()
    {
        Leave();
        if (!MenuManager.Instance.isPageShowed(PAGE_CITY_CITY_HALL))
        {
            OpenShop();
            return;
        }

        // Listen before the hall is told to close, or the event could pass unheard. The page check
        // skips the shop if the city page isn't showing by then.
        WorldEventCenter.Instance.ListenOnce(WorldEventType.WORLD_EVENT_BACK_TO_CITY, static _ =>
        {
            if (MenuManager.Instance.isPageShowed(PAGE_CITY))
                OpenShop();
        });
        MenuHelper.SwitchCityHall(PAGE_CITY_CITY_HALL_ENTRY);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CITY_HALL_BACK);
    }

    private static void OpenShop() => MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop);

    private void ShowWays()
    {
        Leave();
        MenuHelper.ShowGetWayMessageBoxUI(item?.ID ?? 0, SourceItemType.ITEM, varType: AwardItemType.ITEM);
    }
}

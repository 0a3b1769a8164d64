/*
 * Shows the offer to fill a store and passes the player's decision on. Init stores the offer and
 * writes the texts that stay the same, while Refresh keeps the item count, the button and the
 * countdown current. Use doesn't contact the server itself: it raises an event that CampHarvest
 * hears, which then sends the request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Camp;

/// <summary>
/// Offers to fill one of the camp's resource stores immediately. This is free from time to time; otherwise it costs an item, which can be bought.
/// </summary>
public sealed class FullPropsUsePanel : SubPanel
{
    private const float CountSeconds = 0.2f;

    public Label FullTitle;
    public Label FullSubTitle;
    public Label GetResources;
    public Sprite GoodIcon;
    public Label ItemName;
    public Image ItemIcon;
    public Label FullPropsNumber;
    public Label CountDownTime;
    public Button UseButton;
    public Button CloseButton;
    public Node ColliderButton;

    private FullPropsInitData? info;

    /// <summary>
    /// Free once less than one second is left. Reads info, so it may be used only after Init.
    /// </summary>
    private bool IsFree => House.Camp.GetLeftTimeCampFullProps(info!.Type) < 1;

    public void Init(FullPropsInitData offer)
    {
        info = offer;
        var store = Store.Of(offer.Type)!;
        var name = store.House.Name;
        FullTitle.Text = $"{Util._T(store.IsInValley ? "LOC_ITEM_CAMP_FULL_OUTPUT_1_NAME" : "LOC_ITEM_CAMP_FULL_OUTPUT_2_NAME")} - {name}";
        FullSubTitle.Text = Util.Fill("LOC_UI_CAMP_FULL_UI_SUB_TITLE", Util._T(store.Good.WordKey), name);
        GetResources.Text = offer.ResourcesStr;
        GoodIcon.SpriteName = store.Good.Icon;
        // The item is null if the table has no row for it. FullPropsNumber is then 0, so only the
        // free use remains.
        if (offer.Item is { } item)
        {
            ItemName.Text = Util._T(item.Name);
            ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.ID);
        }

        Node.Get<Panel>()!.Depth = CampResourcePanel.PANEL_DEPTH + 2;
        Node.ShowAnew();
    }

    public void Close() => Node.Active = false;

    protected override void OnWake()
    {
        UseButton.Click.Set(Use);
        CloseButton.Click.Set(Close);
        Events.Of(ColliderButton).Click.Set(Close);
    }

    protected override void Follow(Following on)
    {
        on.Every(CountSeconds, Refresh);
        on.Hear(Player.OnItemsChanged, Refresh);
    }

    protected override void Refresh()
    {
        // The timer or a change of items can call this before Init has set an offer.
        if (info == null)
            return;
        FullPropsNumber.SetNumber(info.FullPropsNumber);
        UseButton.LookLikeUse(IsFree || info.FullPropsNumber > 0, "LOC_UI_FONT_SANS_COMMON_USE");
        if (IsFree)
            CountDownTime.Text = Util._T("LOC_UI_FONT_SANS_COMMON_FREE_USE");
        else
            CountDownTime.SetClock(House.Camp.GetLeftTimeCampFullProps(info.Type), Util._T("LOC_UI_FONT_SANS_COMMON_FREE_USE_TIME"));
    }

    private void Use()
    {
        // Checked again at the click, because the button's look can be up to CountSeconds old. The
        // panel stays open behind the purchase, and OnItemsChanged then updates the count.
        if (!IsFree && info!.FullPropsNumber < 1)
        {
            MenuHelper.ShowBuyItemPage(FullPropsInitData.FULL_GRANARY_ORDER_ID);
            return;
        }

        // With mBool false, CampHarvest tries to fill the store instead of only redrawing the
        // bubbles.
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CAMP_RESQUEST_USE_FULL_AND_UPDATE, new Const.CampReqUseFullAndUpdate(info!.Type, mBool: false));
        Close();
    }
}

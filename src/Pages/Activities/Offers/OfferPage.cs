using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>A window with the offer of one activity. It opens on top of the list of all activities.</summary>
public abstract class OfferPage : PopupPage
{
    private static readonly Color onGold = Color.Parse("4A2A10");
    private static readonly Color onRed = Color.Parse("F8F0DC");

    public Button Close;
    public Node Collider;

    protected static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    protected static PlayerAttribute Attributes => Player.PlayerAttributeData;

    /// <summary>Sets the caption and the style of a button with which the player buys an offer or claims an award.</summary>
    /// <param name="key">Key of the caption in the text table.</param>
    /// <param name="isClaim">True for the style of a claim, false for the style of a purchase.</param>
    /// <param name="isSpent">True to gray the button out, because the player has already bought the offer or claimed the award.</param>
    protected static void Dress(Button button, string key, bool isClaim, bool isSpent = false)
    {
        button.Text = Util._T(key);
        button.Frame!.SpriteName = isClaim ? "Shop_ButtonBlue" : "Active_EveryDayPay";
        button.Label!.Color = isClaim ? onGold : onRed;
        button.Frame.Atlas = WorldUIAtlasHelper.GetHeroInfoAtlas(isGray: isSpent);
    }

    /// <summary>
    /// Calls <paramref name="show"/> now, and again whenever attributes of the player change. Attributes are numbers that the server stores for each
    /// player.
    /// </summary>
    /// <param name="keys">The attributes that the page needs. If any of them is still unknown, they are requested from the server.</param>
    protected static void FollowAttributes(Following on, Action show, params uint[] keys)
    {
        on.Hear(Attributes.OnAttributeChanged, show);
        show();
        if (!Array.TrueForAll(keys, static key => Attributes.HasUserAttr(key)))
            NetHelper.reqGetUserAttr(keys);
    }

    protected override void _init_() => LeaveBy(Close.Node, Collider);

    /// <summary>Closes the activities and opens the shop.</summary>
    protected void GoRecharge() => MenuManager.Instance.hidePage(PageName, static _ =>
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY);
        MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
    });
}

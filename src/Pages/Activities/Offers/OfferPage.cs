using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>The window of one activity, over the list of all.</summary>
public abstract class OfferPage : PopupPage
{
    private static readonly Color onGold = Color.Parse("4A2A10");
    private static readonly Color onRed = Color.Parse("F8F0DC");

    public Button Close;
    public Node Collider;

    protected static UITipsActive Tips => UIUpdateTips.Instance.uiTipsActive;

    protected static PlayerAttribute Attributes => Player.PlayerAttributeData;

    /// <summary>A button looks like what it does: lead to a purchase, hand something out, or nothing more for now.</summary>
    protected static void Dress(Button button, string key, bool isClaim, bool isSpent = false)
    {
        button.Text = Util._T(key);
        button.Frame!.SpriteName = isClaim ? "Shop_ButtonBlue" : "Active_EveryDayPay";
        button.Label!.Color = isClaim ? onGold : onRed;
        button.Frame.Atlas = WorldUIAtlasHelper.GetHeroInfoAtlas(isGray: isSpent);
    }

    /// <summary>Shows the attributes now and at every change, and asks for those that aren't known.</summary>
    protected static void FollowAttributes(Following on, Action show, params uint[] keys)
    {
        on.Hear(Attributes.OnAttributeChanged, show);
        show();
        if (!Array.TrueForAll(keys, static key => Attributes.HasUserAttr(key)))
            NetHelper.reqGetUserAttr(keys);
    }

    protected override void _init_() => LeaveBy(Close.Node, Collider);

    /// <summary>The activities make room for the shop.</summary>
    protected void GoRecharge() => MenuManager.Instance.hidePage(PageName, static _ =>
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY);
        MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
    });
}

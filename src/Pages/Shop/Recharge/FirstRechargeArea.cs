/*
 * Switches between two ways to hand out the first purchase award: a claim button here, or a button
 * that leads to the activity's page. Follow sets the picture, the hero's name and the promise once
 * from the player's offer. Refresh changes only what is visible, and runs again when attributes or
 * activities change or when the panel's update event arrives.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Shareproto;

namespace Hufu.Pages.Shop;

/// <summary>
/// Shows the hero that comes with the first purchase, and a button to collect this award. If the server runs the offer as an activity, the button
/// opens the activity's page instead.
/// </summary>
public sealed class FirstRechargeArea : PagePart
{
    public Image RechargeBackground;
    public Sprite RechargeHeroName;
    public Label Promise;
    public Button RechargeHeroButton;
    public Node RechargeSfx;
    public Node HaveReceiveObj;
    public Button PlayerEffect;
    public Button FirstRechargeBtnMSXT;

    protected override void OnWake()
    {
        RechargeHeroButton.Click.Set(OnClickRechargeHeroButton);
        PlayerEffect.Click.Set(RechargeEffectShow.Open);
        FirstRechargeBtnMSXT.Click.Set(static () => MenuManager.Instance.sendEvent(Const.UIEvents.ON_CLICK_SHOP_RECHARGE_MSXT_BTN));
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.PlayerAttributeData.OnAttributeChanged, Player.OnChangeNewActivityOneDetail], Refresh);
        on.Hear(Const.UIEvents.EVENT_UPDATE_FIRST_RECHARGE_PANEL_BTN_STATE, Refresh);
        // A player without an offer gets no hero name, and the picture and the promise keep their
        // content. Refresh hides the promise in that case.
        RechargeHeroName.Node.Active = FirstRechargeOffer.OfPlayer != null;
        if (FirstRechargeOffer.OfPlayer is not { } offer)
            return;
        RechargeBackground.Texture = ResourceManager.getTexture(offer.Picture);
        RechargeHeroName.SpriteName = offer.NameSprite;
        // The text differs if the offered hero already serves the player.
        var promise = Player.IsServing(offer.Hero) ? "LOC_SHOP_FIRST_TWIN" : "LOC_SHOP_FIRST_PROMISE";
        Promise.Text = Util.Fill(promise, Util.sGetHeroNameById(offer.Hero));
    }

    protected override void Refresh()
    {
        var isActivity = Player.CheckOneNewActivityInOpenTime(NewActivityType.FirstRecharge);
        var activityWaits = Player.IsOpenMSXTActivity();
        // Without an activity, the award goes through three states: not earned shows the promise,
        // earned but not taken shows this button, and taken shows HaveReceiveObj. During an
        // activity, activityWaits alone chooses between HaveReceiveObj and the activity's button.
        RechargeHeroButton.Node.Active = RechargeSfx.Active = !isActivity && FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
        HaveReceiveObj.Active = isActivity ? !activityWaits : FirstRechargeOffer.IsEarned && FirstRechargeOffer.IsTaken;
        FirstRechargeBtnMSXT.Node.Active = isActivity && activityWaits;
        PlayerEffect.Node.Active = !isActivity && FirstRechargeOffer.OfPlayer != null;
        Promise.Node.Active = FirstRechargeOffer.OfPlayer != null && !FirstRechargeOffer.IsEarned;
    }

    private void OnClickRechargeHeroButton()
    {
        // Checks the state again, because it can have changed since the last Refresh. In the else
        // branch, an earned award must already be taken, so IsEarned is enough to choose the
        // message.
        if (FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken)
            FirstRechargeOffer.Claim();
        else
            MenuHelper.ShowMessageBoxPage(Util._T(FirstRechargeOffer.IsEarned ? "LOC_UI_RECHARGEPANELUI_HAVE_GOT_AWARD" : "LOC_UI_RECHARGEPANELUI_NOT_RECHARGE"));
    }
}

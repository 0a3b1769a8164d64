/*
 * Runs a timed presentation: Follow plays two clips and schedules ShowCard and, a little later,
 * the buttons. The jump button brings the clips to their last pose at once. RefreshBtn matches the
 * main button to the state in FirstRechargeOffer, and a click on it either claims the award or
 * leads to the shop.
 */
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Presents the hero that players get with their first purchase, in a short scene. Then a button leads to the purchase.</summary>
public sealed class RechargeEffectShow : PopupPage
{
    private const string CardClip = "SC_ZhouYuani_UI_Card";
    private const string SceneClip = "SC_ZhouYuani_In_Card";
    /// <summary>
    /// Seconds into both clips. ShowCard is scheduled for the same moment, so waiting and skipping
    /// end in the same picture.
    /// </summary>
    private const float LastPose = 13;
    private const float SecondsUntilButtons = 15.6f;

    public Button GoRechargeButton;
    public Button CloseButton;
    public Button JumpButton;
    public Node Effect1;
    public Node Effect2;
    public Node EffectCard;
    public ClipPlayer UiAnimation;
    public ClipPlayer BgAnimation;

    /// <summary>Presents the hero that the player's country offers for the first purchase. Does nothing if the country has no such offer.</summary>
    public static void Open()
    {
        if (FirstRechargeOffer.OfPlayer is { } offer)
            MenuManager.Instance.showPage(offer.Showcase);
    }

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        JumpButton.Click.Set(OnClickJumpButton);
        GoRechargeButton.Click.Set(OnClickGoRechargeButton);
    }

    protected override void _prepare_()
    {
        Effect1.Active = Effect2.Active = JumpButton.Node.Active = true;
        EffectCard.Active = GoRechargeButton.Node.Active = CloseButton.Node.Active = false;
    }

    protected override void Follow(Following on)
    {
        UiAnimation.Play(CardClip);
        BgAnimation.Play(SceneClip);
        CallLater(LastPose, ShowCard);
        CallLater(SecondsUntilButtons, InitButtonState);
        // Both calls may still be pending when the page ends, and would then change the nodes of a
        // page that is no longer shown.
        on.AtEnd(() =>
        {
            CancelLater(ShowCard);
            CancelLater(InitButtonState);
        });
        on.Hear(Const.UIEvents.EVENT_UPDATE_FIRST_RECHARGE_PANEL_BTN_STATE, RefreshBtn);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, RefreshBtn);
        RefreshBtn();
    }

    private void InitButtonState() => GoRechargeButton.Node.Active = CloseButton.Node.Active = true;

    private void RefreshBtn()
    {
        // Three states: not earned leads to the shop, earned but not taken claims the award, and
        // earned and taken disables the button.
        GoRechargeButton.Disabled = FirstRechargeOffer.IsEarned && FirstRechargeOffer.IsTaken;
        var award = FirstRechargeOffer.IsTaken ? "LOC_UI_RECHARGE_HAS_RECEIVE" : "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD";
        GoRechargeButton.Text = Util._T(FirstRechargeOffer.IsEarned ? award : "LOC_SHOP_FIRST_GO");
    }

    private void OnClickGoRechargeButton()
    {
        if (FirstRechargeOffer.IsEarned)
        {
            // The page stays open here, so that the event sent by Claim reaches RefreshBtn and the
            // button shows the award as received.
            FirstRechargeOffer.Claim();
            return;
        }

        MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);
        Leave();
    }

    private void OnClickJumpButton()
    {
        foreach (var player in (ReadOnlySpan<ClipPlayer>)[UiAnimation, BgAnimation])
        {
            // A clip that is already past the pose mustn't jump back to it.
            if (player.Time >= LastPose)
                continue;
            player.Time = LastPose;
            player.Sample();
            player.Stop();
        }

        // The scheduled ShowCard still runs at its time and only sets the same values again.
        // Skipping doesn't bring the buttons forward: they appear 15.6 seconds after the start.
        ShowCard();
    }

    private void ShowCard()
    {
        Effect1.Active = Effect2.Active = JumpButton.Node.Active = false;
        EffectCard.Active = true;
    }
}

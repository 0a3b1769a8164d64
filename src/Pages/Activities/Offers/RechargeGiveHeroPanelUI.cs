/*
 * Presents the first payment award and leads the player from paying to claiming it. Preparing the
 * page picks the picture and the items by country. After that, attribute changes and a button
 * event both run UpdateUI, which derives the visible state from FirstRechargeOffer. The click
 * handler checks the same state again before it acts.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>The award for the player's very first payment. It includes a hero, who depends on the player's country.</summary>
public sealed class RechargeGiveHeroPanelUI : OfferPage
{
    private const int Wei = 3;
    private const int Shu = 5;
    private const int Wu = 6;

    public Button PlayerEffect;
    public Button ReceiveButton;
    public Node HaveReceiveObj;
    public Image Background;
    public Node HeroName;
    public AwardThings Award;

    /// <summary>Shown if the player already has the hero. Explains what a second card of the hero can be used for.</summary>
    public Node Twin;

    protected override void _init_()
    {
        base._init_();
        PlayerEffect.Click.Set(RechargeEffectShow.Open);
        ReceiveButton.Click.Set(OnClickRechargeHeroButton);
    }

    protected override void _prepare_()
    {
        HeroName.Active = Player.ForceId == Wu;
        // For a country other than these three the pattern does not match, and the background
        // keeps the texture it had.
        if (Player.ForceId switch { Wei => "RechargeGuoJia", Shu => "RechargeHuangYueYing", Wu => "RechargeZhouYu", _ => null } is { } picture)
            Background.Texture = ResourceManager.getTexture(Const.ResourcePath.RECHARGE + picture);
        // A missing parameter gives award id 0, and a missing award gives an empty list.
        var things = Util.GetCommonAwardData(GetNumbers(ActivityParameter.FIRST_RECHARGE_AWARD)?[0] ?? 0) ?? [];
        // The hero comes from the offer rather than from the award's items, so it is put in front
        // of them here. Without an offer for the player only the items are shown.
        Award.Show(FirstRechargeOffer.OfPlayer is { } offer ? [new() { Type = AwardItemType.HERO, Id = offer.Hero, Number = 1 }, .. things] : things);
    }

    protected override void Follow(Following on)
    {
        FollowAttributes(on, UpdateUI, USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL);
        on.Hear(Const.UIEvents.EVENT_UPDATE_FIRST_RECHARGE_PANEL_BTN_STATE, UpdateUI);
    }

    private void UpdateUI()
    {
        Twin.Active = !FirstRechargeOffer.IsTaken && FirstRechargeOffer.OfPlayer is { } offer && Player.IsServing(offer.Hero);
        HaveReceiveObj.Active = FirstRechargeOffer.IsEarned && FirstRechargeOffer.IsTaken;
        // The button stays until the award is both earned and taken. Before the payment it leads
        // to the shop, afterwards it claims.
        ReceiveButton.Node.Active = !HaveReceiveObj.Active;
        ReceiveButton.Text = Util._T(FirstRechargeOffer.IsEarned ? "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD" : "LOC_SHOP_FIRST_GO");
    }

    private void OnClickRechargeHeroButton()
    {
        if (!FirstRechargeOffer.IsEarned)
            GoRecharge();
        else if (FirstRechargeOffer.IsTaken)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_RECHARGEGIVEHEROPANELUI_HAVE_GOT_AWARD"));
        else
            FirstRechargeOffer.Claim();
    }
}

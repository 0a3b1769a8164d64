using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>The award for the first payment ever, with the hero of the player's power.</summary>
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
    public AwardStrip Award;

    private static PlayerData Player => PlayerData.Instance;

    private static bool HasPaid => Value(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) > 0;

    protected override void _init_()
    {
        base._init_();
        PlayerEffect.Click.Set(static () => RechargeEffectShow.Open());
        ReceiveButton.Click.Set(OnClickRechargeHeroButton);
    }

    protected override void _prepare_()
    {
        HeroName.Active = Player.ForceId == Wu;
        if (Player.ForceId switch { Wei => "RechargeGuoJia", Shu => "RechargeHuangYueYing", Wu => "RechargeZhouYu", _ => null } is { } picture)
            Background.Texture = ResourceManager.getTexture(Const.ResourcePath.RECHARGE + picture);
        Award.Show(GetNumbers(ActivityParameter.FIRST_RECHARGE_AWARD)?[0] ?? 0);
    }

    /// <summary>The award can also be taken in the hero's scene.</summary>
    protected override void Follow(Following on)
    {
        FollowAttributes(on, UpdateUI, USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL);
        on.Hear(Const.UIEvents.EVENT_UPDATE_FIRST_RECHARGE_PANEL_BTN_STATE, UpdateUI);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_TIPS, UpdateUI);
    }

    private void UpdateUI()
    {
        HaveReceiveObj.Active = HasPaid && Player.GetFirstRechargeReward;
        ReceiveButton.Node.Active = !HaveReceiveObj.Active;
        ReceiveButton.Text = Util._T(HasPaid ? "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD" : "LOC_UI_RECHARGE_EVERYDAY_TIP_2");
    }

    private void OnClickRechargeHeroButton()
    {
        if (!HasPaid)
            GoRecharge();
        else if (Player.GetFirstRechargeReward)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_RECHARGEGIVEHEROPANELUI_HAVE_GOT_AWARD"));
        else
            this.Ask(NetHelper.reqFirstRechargeAward, OnRechargeAwardAck);
    }

    private static void OnRechargeAwardAck()
    {
        Player.GetFirstRechargeReward = true;
        foreach (var news in (ReadOnlySpan<string>)[Const.UIEvents.TIPS_ACTIVE_EVENT, Const.UIEvents.TIPS_MINIUI_EVENT, Const.UIEvents.ON_UPDATE_MAINUI_TIPS])
            MenuManager.Instance.sendEvent(news);
        Tips.GetIsGetFirstAward();
        Player.GetSomeUserData();
    }
}

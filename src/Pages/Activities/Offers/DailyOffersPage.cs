using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>Offers that the player can buy once a day. Players who buy offers on several days of a week can also open a chest.</summary>
/// <param name="firstId">Id of the first offer in <see cref="ShopRechargeTable"/>. The other offers have the next ids.</param>
/// <param name="boughtKey">Key of the player attribute that stores which offers the player has bought today.</param>
/// <param name="box">Parameter with two numbers: the days needed to open the chest, and the id of the chest's award.</param>
public abstract class DailyOffersPage(int firstId, uint boughtKey, uint daysKey, uint takenKey, ActivityParameter box, MessageId claim) : OfferPage
{
    private const int UsualDays = 3;

    public DailyOffer[] Offers;
    public Node StageTemplate;
    public Label TimeTip;
    public Label ActiveTip;
    public ProgressBar RechargePro;
    public Sprite BoxAward;
    public RechargeEveryDayShowAward AwardPanel;

    private int daysNeeded = UsualDays;

    private bool HasEnoughDays => Value(daysKey) >= daysNeeded;

    private bool IsBoxTaken => Value(takenKey) != 0;

    /// <summary>Updates the red dot that shows whether the player can open the chest.</summary>
    protected abstract void CheckTip();

    /// <summary>Returns the items to display for an offer.</summary>
    /// <param name="awardId">Id of the award that comes with the offer.</param>
    protected virtual IEnumerable<Util.CommonAwardItem> ThingsOf(int awardId) => Util.GetCommonAwardData(awardId) ?? [];

    protected override void _init_()
    {
        base._init_();
        if (GetNumbers(box) is [var days, ..])
            MarkDays(daysNeeded = days);
        ActiveTip.Text = Util.Fill("LOC_UI_RECHARGE_EVERYDAY_TIP_1", daysNeeded);
        Events.Of(BoxAward).Click.Set(OnClickBoxAward);
        foreach (var (place, offer) in Offers.Index())
            offer.RechargeBtn.Click.Set(() => OnClickRechargeBtn(firstId + place));
    }

    protected override void _prepare_()
    {
        AwardPanel.Node.Active = false;
        foreach (var (place, offer) in Offers.Index())
        {
            var row = ShopRechargeTable.Instance.findById(firstId + place);
            offer.Node.Active = row != null;
            if (row != null)
                offer.Show(row, ThingsOf(row.GiftGoalNumber));
        }
    }

    protected override void Follow(Following on)
    {
        FollowAttributes(on, UpRechargeState);

        // Ask the server for today's purchases. The stored ones may be from yesterday.
        ReqAttr();
        on.Every(1, ShowTimeLeft);
        ShowTimeLeft();
    }

    private void MarkDays(int days)
    {
        for (var day = 1; day < days; day++)
        {
            var mark = StageTemplate.Clone(RechargePro.Node);
            mark.LocalPosition = new Vector3(RechargePro.Foreground!.Width * ((float)day / days - 0.5f), 0, 0);
            mark.GetInChildren<Label>(includeInactive: true)!.Text = $"{day}";
            mark.Active = true;
        }
    }

    private void ShowTimeLeft() => TimeTip.Text = Util.Fill("LOC_UI_RECHARGE_EVERYDAY_TIP_6", Util.GetRemainTimeNextWeek());

    private bool IsBought(int id) => IsTaken(Value(boughtKey), id);

    private void UpRechargeState()
    {
        RechargePro.Value = (float)Value(daysKey) / daysNeeded;
        BoxAward.SpriteName = BoxLook.Of(HasEnoughDays, IsBoxTaken);
        foreach (var (place, offer) in Offers.Index())
        {
            var isBought = IsBought(firstId + place);
            Dress(offer.RechargeBtn, isBought ? "LOC_UI_RECHARGE_TODAY_RECEVIE" : "LOC_UI_RECHARGE_EVERYDAY_TIP_2", isClaim: false, isBought);
        }

        CheckTip();
    }

    private void ReqAttr() => NetHelper.reqGetUserAttr(boughtKey, daysKey, takenKey);

    private void OnClickRechargeBtn(int id)
    {
        if (IsBought(id))
            Tip.Say("LOC_UI_RECHARGE_EVERYDAY_TIP_3");
        else
            Recharging.Buy(this, (uint)id, ReqAttr);
    }

    private void OnClickBoxAward()
    {
        if (GetNumbers(box) is [_, var award, ..])
            AwardPanel.ShowAward(award, HasEnoughDays && !IsBoxTaken, Util._T("LOC_UI_ACTIVITY_SHOW_AWARD"), TakeBox);
    }

    /// <summary>
    /// Claims the award of the weekly box. First checks again whether the player may claim it, because a new week may have started since they opened
    /// the preview.
    /// </summary>
    private void TakeBox()
    {
        if (!HasEnoughDays || IsBoxTaken)
        {
            Tip.Say(HasEnoughDays ? "LOC_UI_RECHARGE_EVERYDAY_TIP_5" : "LOC_UI_RECHARGE_EVERYDAY_TIP_4");
            return;
        }

        this.Ask(claim, null, AwardPanel.OnClickClose, refused: _ => AwardPanel.OnClickClose(), told: ReqAttr);
    }
}

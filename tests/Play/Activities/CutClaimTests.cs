using Hufu.Engine;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.LocalServer.Shop;
using Hufu.Pages.Activities;
using Hufu.Pages.Main;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Activities;

/// <summary>
/// Checks that no award is lost if the connection breaks while the player claims it: they either have the award or can claim it again.
/// </summary>
public sealed class CutClaimTests : ActivityJourney
{
    private const uint WeekCard = 1;
    private const uint DearestOffer = 11;

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_claim_that_is_cut_off_has_either_paid_or_can_be_made_again(bool hasArrived, bool isKilled)
    {
        game.World.Pass(TimeSpan.FromMinutes(6));
        Arrange(static ruler =>
        {
            ruler.SetAttribute(USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, 4);
            ruler.Did(GoalType.QUEST, 20);
            ruler.Did(GoalType.FEAST);
            foreach (var goods in new[] { WeekCard, DearestOffer })
                ruler.Get<Purchases>().Finish(ruler.Get<Purchases>().Order(Purchases.Find(ruler, goods)!));
        });
        Begin();

        // Each entry contains a request that claims an award, and a function that opens the page with the button for this request. The function
        // returns the button. If there is no award to claim, the function returns null or a hidden button.
        (MessageId Request, Func<Component?> Way)[] claims =
        [
            (MessageId.CSGetActivityAwardReq, () => Open<OnlineAwardUI>(Menu.OnlineAward.OnLineAwardButton, PAGE_ONLINE_AWARD_UI).TakeButton),
            (MessageId.ReqTakeHuoYueAward, () => OpenDaily().Awards[0] is { Shine.Active: true } box ? box : null),
            (MessageId.CSGetTalentSeekAward, () => Open<FuLiQiuXianUI>(Menu[TopButton.BUTTON_FULI], PAGE_FU_LI_QIU_XIAN).Items[0].AwardButton),
            (MessageId.CSGetSingleDayRechargeAwardReq, () => Lit(Offer<RechargeOnce>(ActivityId.SingleRecharge, PAGE_ACTIVITYRECHARGEONCE).RechButton)),
            (MessageId.CSGetTotalRechargeAwardReq, () => Offer<ActivityWorldWarUI>(ActivityId.TotalRecharge, PAGE_ACTIVITYWORLDWARUI).GetAwardBtn),
            (MessageId.CSGetDiscountAwardReq, () => Lit(Offer<WeekCardPanelUI>(ActivityId.WeekCard, PAGE_ACTIVITY_WEEK_CARD_UI).ReceiveButton)),
            (MessageId.CSGetSingleDayRechargeWeekAward, OpenWeekBox),
        ];
        foreach (var (request, way) in claims)
        {
            var wealth = Wealth();
            Cut(way()!, request, hasArrived, isKilled);
            Assert.Equal((request, hasArrived, !hasArrived), (request, Wealth() > wealth, way() is { Node.ActiveInTree: true }));
            for (var page = 0; page < 3 && !IsAtMainScreen(); page++)
                Back();
        }

        static long Wealth() => Gold + Player.NormalMoney + Player.Props.Sum(static stack => stack.Number);

        static bool IsAtMainScreen() => !TitleBar.IsShown && !IsUp(PAGE_ONLINE_AWARD_UI);
    }

    private static Button? Lit(Button button) => button.Frame!.Atlas == Atlas.Shared ? button : null;

    private HuoYueDailyUI OpenDaily() => Open<HuoYueDailyUI>(Menu[TopButton.BUTTON_HUOYUE], PAGE_HUO_YUE_DAILY);

    private TPage Offer<TPage>(int activity, string page)
        where TPage : Component
    {
        OpenEvents();
        return OpenOffer<TPage>(activity, page);
    }

    private Button OpenWeekBox()
    {
        var page = Offer<DailyOffersPage>(ActivityId.DailyOffers, PAGE_ACTIVITY_RECHARGE_EVERYDAY);
        Tap(page.BoxAward);
        return page.AwardPanel.Get;
    }
}

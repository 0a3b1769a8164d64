/*
 * Joins the card activities with the player's own data for them, and swaps the standard cards for
 * the activity cards while at least one activity is open. Follow lets Refresh run again when the
 * activity data changes. Refresh decides which group is visible and passes each activity with
 * readable terms to Show, which picks the card by type, fills its texts and connects its button to
 * Offers.Buy or to a claim request.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Pages.Shop;

/// <summary>
/// Shows cards that pay gold every day. The player can buy them during certain activities. While these cards are shown, the two standard cards are
/// hidden.
/// </summary>
public sealed class ActivityCards : PagePart
{
    private const uint Week = 0;
    private const uint Month = 1;
    private const uint WithoutDate = 3;

    public Node OldCardRoot;
    public Grid NewCardRoot;
    public RechargeCard NWeekCard;
    public RechargeCard NMonthCard;
    public RechargeCard NLeftTimeCard;
    public GoldOffers Offers;

    protected override void Follow(Following on) => on.Hear([Player.OnChangeNewActivityOneDetail, Player.OnChangeNewActivityUserDatas], Refresh);

    protected override void Refresh()
    {
        var now = Util.UnixNow;
        // An activity counts only if the player has a data entry with the same id. Start and end
        // both belong to the open time.
        var cards = (
            from activity in Player.NewActivityConfigDatas
            where activity.Type == NewActivityType.Card
            join user in Player.NewActivityUserDatas on activity.Id equals user.Id
            select (Activity: activity, IsOpen: user.Starttime <= now && now <= user.Endatime)).ToList();
        var isOpen = cards.Exists(static card => card.IsOpen) && !PlatformUtils.IsHmt() && !PlatformUtils.IsKorea();
        OldCardRoot.Active = !isOpen;
        NewCardRoot.Node.Active = isOpen;
        if (!isOpen)
            return;
        // Start with all three hidden, because Show only switches cards on. A type without an
        // activity stays hidden this way.
        NWeekCard.Node.Active = NMonthCard.Node.Active = NLeftTimeCard.Node.Active = false;
        foreach (var (activity, _) in cards)
        {
            if (PlayerData.ParseActivity<NewActivityCardCfg>(activity.Cfgjsonstr) is { } terms)
                Show(activity.Id, terms);
        }

        NewCardRoot.Reposition();
    }

    /// <summary>Returns the gold that a card pays per day. The award can depend on the player's country.</summary>
    private static int GoldOf(NewActivityValue? award)
    {
        // An entry for the player's force wins over the general value. With a general value of 500
        // and an entry of 700 for force 2, players of force 2 get award 700 and others get award
        // 500. A missing entry or a 0 falls back to the general value.
        var own = award?.Fvalue.LastOrDefault(static entry => entry.Force == Player.ForceId)?.Value ?? 0;
        return Util.GetCommonAwardData((int)(own != 0 ? own : award?.Value ?? 0))?.FindLast(static item => item.Type == AwardItemType.GOLD)?.Number ?? 0;
    }

    private void Show(uint activityId, NewActivityCardCfg terms)
    {
        var (card, description) = terms.Type switch
        {
            Week => (NWeekCard, "LOC_UI_SHOP_WEEK_DESC"),
            Month => (NMonthCard, "LOC_UI_SHOP_MONTH_DESC"),
            WithoutDate => (NLeftTimeCard, "LOC_UI_SHOP_LEFTTIME_DESC"),
            _ => (null, ""),
        };
        if (card == null)
            return;
        card.Node.Active = true;
        // The monthly text takes its second number from the recharge table, the other two from the
        // award of the activity. Without a table row, the old text stays.
        if (ShopRechargeTable.Instance.findById((int)terms.Rechargeid) is { } row)
            card.Desc.Text = Util.Fill(description, row.GoalNumber, terms.Type == Month ? row.GiftGoalAllNum : GoldOf(terms.Award));
        // A player without a detail record, or with an empty one, gets a state with default
        // values, so the card can still be shown and bought.
        var told = Player.NewActivityUserDetailDatas.FindLast(detail => detail.Data?.Id == activityId)?.Datajsonstr;
        var state = (string.IsNullOrEmpty(told) ? null : PlayerData.ParseActivity<NewActivityCardData>(told)) ?? new();
        var term = new CardTerm(state.Endtime, state.Lastget);
        card.Show(terms.Rechargeid, term, Offers.Buy, () =>
            this.Ask(MessageId.NewActivityUserGetAwardReq, new NewActivityUserGetAwardReq { Id = activityId }));
        card.Time.Node.Active = term.Runs && terms.Type != WithoutDate;
        var lastDay = Wording.Date(state.Endtime);
        card.Time.Text = Util.Fill("LOC_UI_FONT_SANS_MONTHLYCARD_RENEWALFEE", lastDay);
    }
}

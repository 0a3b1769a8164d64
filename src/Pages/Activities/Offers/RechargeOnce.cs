/*
 * Compares the largest payment of the day with a limit from the activity parameters and lets the
 * player pay or claim accordingly. Amount and Limit are read afresh on each use, so the button's
 * look and its click handler follow the same three cases: below the limit, ready to claim, and
 * already claimed. The hero cards are filled once, from ids bound to the node.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>
/// Offers an award for a large payment, and shows the heroes that the award may contain. Small payments aren't added up: only the largest payment of
/// the day counts.
/// </summary>
public sealed class RechargeOnce : OfferPage
{
    private const uint Largest = USER_ATTR.SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD;
    private const uint Taken = USER_ATTR.SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD_AWARD;

    public Button RechButton;
    public HeroCard[] HeroDetail;
    public Label ForeverRechargeText;
    public Label Rule;
    public AwardThings Award;

    private static int Amount => Util.GetRushNumber((int)Value(Largest));

    /// <summary>
    /// Without the parameter the limit is the largest int, so the award stays out of reach instead
    /// of being open to everyone.
    /// </summary>
    private static int Limit => GetNumbers(ActivityParameter.SINGLE_RECHARGE_LIMIT)?[0] ?? int.MaxValue;

    protected override void _init_()
    {
        base._init_();
        RechButton.Click.Set(OnClickRech);
        // Ids for which no hero data results are dropped, so later heroes move up and leave no gap
        // between the cards.
        var heroes = (Node.Get<BindingData>()?.GetIntList("HeroIds") ?? []).Select(Util.sGenerateLocalHeroFromHero).OfType<LocalHeroData>().ToList();
        foreach (var (place, card) in HeroDetail.Index())
            card.Node.Active = place < heroes.Count;
        // Zip stops at the shorter list. With 5 cards and 3 heroes, cards 0 to 2 are filled, and
        // the loop above has hidden 3 and 4.
        foreach (var (card, hero) in HeroDetail.Zip(heroes))
        {
            card.Show(hero);
            Events.Of(card).Click.Set(() => MenuHelper.ShowFeastHeroPage(hero, heroes));
        }
    }

    protected override void _prepare_()
    {
        Rule.Text = Util.Fill("LOC_ACTIVITY_50_RULE", Util.GetAccumulatedPriceNumByLang(Limit));
        Award.Show(GetNumbers(ActivityParameter.SINGLE_RECHARGE_AWARD)?[0] ?? 0);
    }

    protected override void Follow(Following on) => FollowAttributes(on, UpdateBtnState, Largest, Taken);

    private void UpdateBtnState()
    {
        ForeverRechargeText.Text = Wording.Value(Util._T("LOC_UI_ACTIVITY_RECHARGEONE_FOREVERRECHARGE"), Amount);
        if (Amount < Limit)
            Dress(RechButton, "LOC_UI_RECHARGEONCE_GO_RECHARGE", isClaim: false);
        else if (Value(Taken) == 0)
            Dress(RechButton, "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD", isClaim: true);
        else
            Dress(RechButton, "LOC_UI_RECHARGE_HAS_RECEIVE", isClaim: true, isSpent: true);
    }

    private void OnClickRech()
    {
        // Once the award is taken neither branch applies, and a click does nothing. A refused
        // claim runs the same tip update as a successful one.
        if (Amount < Limit)
            GoRecharge();
        else if (Value(Taken) == 0)
            MenuManager.Instance.Ask(NetHelper.reqGeSingleDayRechargeAward, Tips.OnGetRechargeOne, refused: static _ => Tips.OnGetRechargeOne());
    }
}

/*
 * Tracks which cards a player has bought and turns this state, together with the activity table,
 * into the replies and pushes that the client gets. An order passes through Allow, which can
 * refuse it, and a payment reaches HandOut, which starts or extends a card. Running decides
 * whether a card still counts, and both the daily award and the replies depend on it. After a
 * purchase, a collected award or a new day, Tell sends the state again if the player is present.
 */
using System.Globalization;
using Google.Protobuf;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// Handles the activities whose rules the server sends to the client: the week card, the month card, and the offer for the first purchase with real
/// money. Players buy a card in the shop. They can then collect an award every day until the card expires.
/// </summary>
/// <remarks>The rules of a card are in the activity table. The column Award contains the number of days and the daily award. The column Param
/// contains the id of the shop offer that sells the card.</remarks>
internal sealed class ConfiguredActivities : RulerPart
{
    private static readonly Activity[] all = [Activity.WeekCard, Activity.MonthCard, Activity.FirstRecharge];

    /// <summary>
    /// Bought cards by activity. Expired entries stay here until the next purchase replaces them,
    /// so read them through Running.
    /// </summary>
    private readonly Dictionary<Activity, NewActivityCardData> cards = [];

    /// <summary>
    /// Compares the later of the two end times with now, so one running discount card is enough.
    /// TimeOf then hides the cards that the player hasn't bought.
    /// </summary>
    private bool HasDiscountCard =>
        Math.Max(Player.ReadAttribute(DiscountCard.Week.EndKey), Player.ReadAttribute(DiscountCard.Month.EndKey)) > Realm.Now;

    /// <summary>
    /// Sends the rules of the whole list, whatever the client already knows. Delids names the known
    /// ids that aren't in the list.
    /// </summary>
    [Answers(MessageId.NewActivityCfgReq)]
    public static NewActivityCfgAckCompress Rules(Player player, NewActivityCfgReq request) => new()
    {
        Cps = { all.Select(activity => ByteString.CopyFromUtf8(MessageJson.Write(new NewActivityCfgAck { Ncfg = RulesOf(player, activity) }))) },
        Delids = { request.Cvs.Select(known => known.Id).Where(id => !all.Contains((Activity)id)) },
    };

    [Answers(MessageId.NewActivityUserDataReq)]
    public static NewActivityUserDataAck Times(Player player) =>
        new() { Datas = { all.Select(player.Get<ConfiguredActivities>().TimeOf).OfType<NewActivityUserSimpleData>() } };

    [Answers(MessageId.NewActivityUserDetailReq)]
    public static NewActivityUserDetailAck Details(Player player, NewActivityUserDetailReq request) =>
        player.Get<ConfiguredActivities>().DetailsOf(all.Where(activity => request.Ids.Contains((uint)activity)));

    [Answers(MessageId.NewActivityUserGetAwardReq, IsAwaited = true)]
    public static void TakeDailyAward(Player player, NewActivityUserGetAwardReq request)
    {
        var realm = player.Realm;
        var activity = (Activity)request.Id;
        var card = player.Get<ConfiguredActivities>().Running(activity) ?? throw new Refusal(ErrorCode.DiscountCardExpired);
        // A purchase doesn't change Lastget, so extending a card after collecting today's award
        // doesn't allow a second one.
        Refusal.Unless(realm.Calendar.Turned(card.Lastget, realm.Now) != null, ErrorCode.AlreadyGetDiscountAward);
        card.Lastget = realm.Now;
        player.Give(Treasury.Reckon(player, (int)realm.Row(activity).Stages()[0].Award));
        Tell(player);
    }

    private static uint OfferOf(ActivityActivityData row) => uint.Parse(row.Param, CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns null unless exactly one card belongs to this offer. The first purchase is excluded
    /// before OfferOf parses Param, which throws if the text isn't a number.
    /// </summary>
    private static Activity? CardOf(Player player, ShopRechargeData goods) =>
        Array.FindAll(all, activity => activity != Activity.FirstRecharge && OfferOf(player.Realm.Row(activity)) == goods.ItemID) is [var card] ? card : null;

    private static NewActivityCfgData RulesOf(Player player, Activity activity)
    {
        var row = player.Realm.Row(activity);
        var rules = new NewActivityCfgData { Id = (uint)activity, Name = player.Realm.Text(row.Desc), Type = NewActivityType.FirstRecharge };
        // A row with exactly one stage is a card: "30;500" gives 30 days and award 500. Other rows
        // keep the type FirstRecharge and get no JSON rules.
        if (row.Stages() is not [var (days, award)])
            return rules;
        rules.Type = NewActivityType.Card;
        // Type is the distance from the week card's id: 101 - 101 = 0 for the week card, 102 - 101
        // = 1 for the month card.
        rules.Cfgjsonstr = MessageJson.Write(new NewActivityCardCfg
        {
            Type = (uint)(activity - Activity.WeekCard),
            Daynum = days,
            Rechargeid = OfferOf(row),
            Award = new NewActivityValue { Value = award },
        });
        return rules;
    }

    private static void Tell(Player player)
    {
        if (!player.IsPresent)
            return;
        player.Push(MessageId.NewActivityUserDataReq, Times(player));
        player.Push(MessageId.NewActivityUserDetailReq, player.Get<ConfiguredActivities>().DetailsOf(all));
    }

    [Hears]
    private static void Turn(Player player, NewDay news) => Tell(player);

    [Hears]
    private static void Allow(Player player, Ordering news)
    {
        if (CardOf(player, news.Goods) is { } card)
            player.Realm.Require(card);
    }

    [Hears]
    private static void HandOut(Player player, Recharged news)
    {
        if (CardOf(player, news.Goods) is not { } activity)
            return;
        var own = player.Get<ConfiguredActivities>();
        var now = player.Realm.Now;
        // A running card is extended from its old end, so the remaining time is kept: with two
        // days left and a Need of 7, about nine remain. Otherwise a new card starts now.
        var card = own.cards[activity] = own.Running(activity) ?? new NewActivityCardData { Starttime = now, Endtime = now };
        card.Endtime = player.Realm.Calendar.AfterDays(card.Endtime, (int)player.Realm.Row(activity).Stages()[0].Need);
        Tell(player);
    }

    private NewActivityCardData? Running(Activity activity) => cards.GetValueOrDefault(activity) is { } card && card.Endtime > Realm.Now ? card : null;

    /// <summary>Returns the period in which the player sees an activity, or null if the activity is hidden.</summary>
    private NewActivityUserSimpleData? TimeOf(Activity activity)
    {
        // A bought card is shown until it expires, even if the activity has closed or a discount
        // card is running.
        if (Running(activity) is { } card)
            return new NewActivityUserSimpleData { Id = (uint)activity, Starttime = card.Starttime, Endtime = card.Endtime, Endatime = card.Endtime };
        var isNeeded = activity == Activity.FirstRecharge ? !Player.Record.GetFirstRechargeReward : !HasDiscountCard;
        return isNeeded && ActivityCalendar.TimeOf(Realm, Realm.Row(activity)) is { } time && time.Starttime <= Realm.Now
            ? new NewActivityUserSimpleData { Id = (uint)activity, Starttime = time.Starttime, Endtime = time.Endtime, Endatime = time.Endtime }
            : null;
    }

    /// <summary>
    /// A hidden activity still gets an entry, with only its id set and no period.
    /// </summary>
    private NewActivityUserDetailAck DetailsOf(IEnumerable<Activity> activities) => new()
    {
        Details =
        {
            activities.Select(activity => new NewActivityUserDetail
            {
                Data = TimeOf(activity) ?? new NewActivityUserSimpleData { Id = (uint)activity },
                Datajsonstr = MessageJson.Write(StateOf(activity)),
            }),
        },
    };

    private IMessage StateOf(Activity activity)
    {
        if (activity == Activity.FirstRecharge)
        {
            var isOpen = TimeOf(activity) != null;
            return new NewActivityFirstRechargeData { Id = isOpen ? 0u : 1 };
        }

        return Running(activity) ?? new NewActivityCardData();
    }
}

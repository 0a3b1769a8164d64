using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityId;
using static Hufu.Protocol.USER_ATTR;

namespace Hufu.Game.RedPoints;

/// <content>Keeps track of which activities are running, and updates their red dots.</content>
public sealed partial class UITipsActive
{
    private readonly Dictionary<int, ActiveTime> firstSeen = [];
    private readonly Dictionary<int, ActiveTime> live = [];
    private readonly Check[] checksOfSales;
    private readonly Check[] checksOfPlay;

    /// <summary>
    /// Unix time at which all activities must be checked again. This is the next time at which a new day begins, a month card or week card expires,
    /// or an activity starts or ends.
    /// </summary>
    private long staleAt;

    public UITipsActive()
    {
        checksOfSales =
        [
            new(ActivityJijinId, GetJiJinAward, CLI_FOREVER_ACTIVITY_KEY_FIGHT_FUND),
            new(ActivityRebateId, GetRebateAward, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_1_IN_4),
            new(ActivityRebateHighId, GetRebateHighAward, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_1_IN_4_EXTRA),
            new(ActivityLevelJijinId, GetJiJinAward_1),
            new(MonthCard, GetMonthTotalAward, SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS, SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS),
            new(WeekCard, OnGetWeekCardAward, CLI_FOREVER_ACTIVITY_KEY_WEEK_CARD, SVR_FOREVER_DISCOUNT_EXPIRE_TS, SVR_FOREVER_LAST_GET_DISCOUNT_AWARD_TS),
            new(FirstRecharge, GetIsGetFirstAward, SVR_FOREVER_RECHARGE_TOTAL),
            .. GiftChecks(),
            new(SingleRecharge, GetRechargeOne, SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD, SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD_AWARD),
            new(TotalRecharge, GetRechargeTotalAward, SVR_FOREVER_RECHARGE_NEW_ACTIVITY, SVR_FOREVER_RECHARGE_NEW_ACTIVITY_RECORD),
            new(DailyOffers, GetRechargeBoxAward, SVR_WEEK_RECHARGE_BOX_DAYS, SVR_WEEK_RECHARGE_BOX_TAKEN),
            new(SmallDailyOffers, GetRechargeBoxMiniAward, SVR_WEEK_RECHARGE_BOX_MINI_DAYS, SVR_WEEK_RECHARGE_BOX_MINI_TAKEN),
        ];
        checksOfPlay =
        [
            new(ActivityChuJiangId, GetChuJiangAward, CLI_FOREVER_ACTIVITY_KEY_USER_RANK),
            new(Draws, GetDrawCardGiveAward, SVR_DAY_RAFFLE_HERO_TIMES, CLI_FOREVER_ACTIVITY_KEY_RAFFLE_HERO),
            new(ActivityCampBaseId, GetCampBuildingAward, CLI_FOREVER_ACTIVITY_KEY_BASE_LEVEL),
            new(ActivityBarrackId, GetCampBarrackAward, SVR_DAY_TRAINING_SOLDIER_NUM, CLI_FOREVER_ACTIVITY_KEY_TRAINING_SOLDIER),
            new(ActivitySiegeKill, GetSiegeKillAward, SVR_FOREVER_KILL_ENEMY_SCORE, CLI_FOREVER_ACTIVITY_KEY_KILL_ENEMY),
            new(Spending, GetCumulativeConsumptionAward, SVR_FOREVER_CONSUM_NUM, CLI_FOREVER_ACTIVITY_KEY_CONSUM),
            new(Shop, GetActivityShopTips),
            new(SpringDraw, GetSprintDrawTips),
            new(Wheel, GetRouletteTips21),
            new(Wheel + 1, GetRouletteTips22),
            new(Wheel + 2, GetRouletteTips23),
            new(RechargeShop, GetReChargeOpenShop1, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_SHOP_1),
            new(RechargeShop + 1, GetReChargeOpenShop2, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_SHOP_2),
            new(RechargeShop + 2, GetReChargeOpenShop3, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_SHOP_3),
            new(ActivityDailyRechargeId, GetDailyRechargeAward),
            new(BorderScore, GetBorderKillAward, SVR_DAY_DAILY_SCORE_BORDER_KILL),
            new(ResourceScore, GetCollctrResourceAward, SVR_DAY_DAILY_SCORE_FORCE_RESOURCE),
            new(WeaponScore, OnGetWorldWeaponAward, SVR_DAY_DAILY_SCORE_WEAPON),
            new(WarScore, GetWorldWarAward, SVR_DAY_DAILY_SCORE_WORLD_WAR),
            new(Exchange, OnGetExchangeActRedpoint1, CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_1),
            new(Exchange + 1, OnGetExchangeActRedpoint2, CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_2),
            new(Exchange + 2, OnGetExchangeActRedpoint3, CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_3),
            new(Exchange + 3, OnGetExchangeActRedpoint4, CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_4),
        ];
    }

    /// <summary>Raised when the server has reported which activities are running now. Pages then update their lists of activities.</summary>
    public Notice OnCalendarChanged { get; } = new();

    /// <summary>
    /// True while the red dots of all activities are being updated. The main screen isn't notified of each changed dot during this time, but once at
    /// the end.
    /// </summary>
    public bool IsGetAllActivityLeftTimes { get; private set; }

    /// <summary>Keys of the player attributes that are needed to decide which activities get a red dot.</summary>
    public IEnumerable<uint> AttrList => checksOfSales.Concat(checksOfPlay).SelectMany(static check => check.Reads).Distinct();

    /// <summary>
    /// The checks that decide which activities get a red dot. Paid activities are only checked if the remote configuration enables them.
    /// </summary>
    private IEnumerable<Check> Checks => RemoteConfig.Instance.EnableActivity ? checksOfSales.Concat(checksOfPlay) : checksOfPlay;

    /// <summary>
    /// Returns when the activity started and when it ends. If the activity has run several times since the player entered the game, returns the times
    /// of the first run. If it hasn't run since the player entered the game, returns null.
    /// </summary>
    public ActiveTime? GetAactiveTime(int ActiveID) => firstSeen.GetValueOrDefault(ActiveID);

    /// <summary>Returns the activity's current period, or null if it isn't running.</summary>
    public ActiveTime? GetLiveTime(int activity) => live.GetValueOrDefault(activity) is { } time && time.Holds(Util.UnixNow) ? time : null;

    /// <summary>Whether the activity is running and the remote configuration shows it to the player.</summary>
    public bool IsOffered(int activity) => GetLiveTime(activity) != null && !RemoteConfig.Instance.IsActivityDisabled(activity)
        && (RemoteConfig.Instance.EnableActivity || !Array.Exists(checksOfSales, check => check.Activity == activity));

    public void GetAllActivityState()
    {
        var attributes = Player.PlayerAttributeData;
        staleAt = long.MaxValue;
        if (AttrList.Where(key => !attributes.HasUserAttr(key)).ToList() is { Count: > 0 } missing)
            attributes.Ask(missing, () => CheckAllActivityState(isSendEventToActPanel: false));
        else
            CheckAllActivityState(isSendEventToActPanel: false);
    }

    public void CheckAllActivityState(bool isSendEventToActPanel)
    {
        IsSendEventToActivityPanel = isSendEventToActPanel;
        GetAllActivityLeftTimes(CheckLiveActivities);
    }

    /// <summary>Call this regularly, so that the red dots change when an activity begins or ends, and when a new day begins.</summary>
    public void KeepUp()
    {
        if (Util.UnixNow >= staleAt && NetManager.Instance.GetConnection(Const.Server.OnlineServer) is { IsConnected: true })
            GetAllActivityLeftTimes(CheckLiveActivities, keepsWaiting: false);
    }

    /// <summary>Requests the periods of all activities, then calls back. After an error, no activity counts as running.</summary>
    /// <param name="keepsWaiting">True to make the player wait for the reply.</param>
    public void GetAllActivityLeftTimes(Action? cb, bool keepsWaiting = true)
    {
        IsGetAllActivityLeftTimes = true;
        staleAt = long.MaxValue;
        if (keepsWaiting)
            OpenQuestions.Send(new object(), Send, Take);
        else
            Send(Take);

        static void Send(Action<NetMessage> done) => NetHelper.send(NetRpc.Create(MessageId.CSActivityRemainTimeArr, null, done));

        void Take(NetMessage reply)
        {
            TakeCalendar(reply.Error == ErrorCode.NoError ? reply.GetData<SCActivityRemainTimeArr>() : null);
            cb?.Invoke();
            IsGetAllActivityLeftTimes = false;
            OnCalendarChanged.Raise();
            MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        }
    }

    /// <summary>Calls <paramref name="cb"/> if the activity is running, according to the server's last list of activities.</summary>
    public void GetActivityFlag(int index, Action cb)
    {
        if (live.ContainsKey(index))
            cb();
    }

    /// <summary>Updates the red dot of an activity.</summary>
    public void Recheck(int activity) => Checks.FirstOrDefault(check => check.Activity == activity)?.Run();

    internal void OnAttributesChanged(List<uint> keys)
    {
        if (keys.Contains(SVR_DAY_LUCK_DRAW_CONSUM))
            GetSprintDrawTips();
        foreach (var check in Checks.Where(check => keys.Exists(check.Reads.Contains)))
            GetActivityFlag(check.Activity, check.Run);
    }

    private void TakeCalendar(SCActivityRemainTimeArr? calendar)
    {
        var now = Util.UnixNow;
        live.Clear();
        StaleBy(Util.NextStartOf(Util.DayStart));
        foreach (var activity in calendar?.Idremains ?? [])
        {
            foreach (var time in activity.Remaintimes.Select(static time => new ActiveTime(time.Starttime, time.Endtime)))
            {
                StaleBy(time.StartTime);
                StaleBy(time.EndTime);
                if (time.Holds(now) && live.TryAdd((int)activity.Id, time))
                    firstSeen.TryAdd((int)activity.Id, time);
            }
        }
    }

    private void StaleBy(long moment)
    {
        if (moment > Util.UnixNow)
            staleAt = Math.Min(staleAt, moment);
    }

    private void CheckLiveActivities()
    {
        lit.Clear();
        foreach (var check in Checks)
            GetActivityFlag(check.Activity, check.Run);
        GetBarbariansTip();
    }

    /// <param name="Reads">Ids of the player's attributes that the check uses. When one of them changes, the check runs again.</param>
    private sealed record Check(int Activity, Action Run, params uint[] Reads);
}

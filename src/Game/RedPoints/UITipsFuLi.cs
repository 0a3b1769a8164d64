/*
 * Stores for each welfare activity whether something waits for the player, and combines this with
 * whether the activity is open. The refresh methods read player attributes or ask the server, and
 * the callbacks set the states once a reply arrives. Where TellPages is called, events then
 * announce the new states. GetFuLiMiniTips sends no request itself, so its result is only as fresh
 * as the last replies. The listed activities start as closed, so no dot appears until
 * CheckFuliState has its reply or SetFuliState opens one.
 */
using System.Globalization;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using ActivityRemainTime = Shareproto.ActivityRemainTime;

namespace Hufu.Game.RedPoints;

/// <summary>Decides whether the main screen's "welfare" button shows a red dot. This button leads to presents and other rewards.</summary>
public sealed partial class UITipsFuLi
{
    private const int Holidays = 13;
    private const int HeroCollection = 16;
    private const int SevenQuestions = 36;
    private const int SignIn = 37;
    private const int FirstWeek = 38;
    private const int TalentSeek = 42;
    private const int Return = 52;

    private const int DaysOfReturn = 14;

    /// <summary>
    /// The keys also serve as a filter: CheckFuliState ignores activities in the reply whose id is
    /// not listed here.
    /// </summary>
    private readonly Dictionary<int, bool> isOpen = new()
    {
        [Holidays] = false,
        [HeroCollection] = false,
        [SevenQuestions] = false,
        [SignIn] = false,
        [FirstWeek] = false,
        [TalentSeek] = false,
        [Return] = false,
    };

    /// <summary>
    /// True while a sign-in award still waits today, not when it has been taken. GetFuliCheckIn
    /// sets this to true before it asks the server, and the reply can only turn it off.
    /// </summary>
    public bool CheckInTodayIsCheck { get; private set; }

    /// <summary>
    /// True if this month's sign-ins reach an award that has not been taken yet, so this too means
    /// "waiting" and not "collected".
    /// </summary>
    public bool CheckInTotalAwardIsGet { get; private set; }

    public bool CheckInHolidayAwardState { get; private set; }

    public bool CheckHeroCollectState { get; private set; }

    public bool CheckHeroCollectFinishState { get; private set; }

    public bool CheckSevenQueState { get; private set; }

    public bool CheckOldSoldierState { get; private set; }

    private static PlayerAttribute Attributes => Player.PlayerAttributeData;

    /// <summary>Returns whether the welfare button on the main screen shows a red dot.</summary>
    public bool GetFuLiMiniTips()
    {
        FuLiTipsUpdate();
        return GetFuliState(CheckInTodayIsCheck || CheckInTotalAwardIsGet, SignIn)
            || GetFuliState(CheckSevenQueState, SevenQuestions)
            || GetFuliState(CheckInHolidayAwardState, Holidays)
            || GetFuliState(CheckHeroCollectState, HeroCollection)
            || GetFuliState(CheckOldSoldierState, Return)
            || GetFuliState(GetCheckInRedPoint(), FirstWeek);
    }

    /// <summary>Returns whether an activity needs a red dot.</summary>
    /// <param name="state">Whether something new waits in the activity, such as an award. This only counts while the activity is open.</param>
    /// <param name="id">Id of the activity.</param>
    public bool GetFuliState(bool state, int id) => state && isOpen.GetValueOrDefault(id);

    public void SetFuliState(bool state, int id) => isOpen[id] = state;

    /// <summary>Asks the server which activities are open.</summary>
    public void CheckFuliState() => AskPeriods(activities =>
    {
        if (activities == null)
        {
            CheckInHolidayAwardState = false;
            return;
        }

        // Activities that are missing from the reply, or have no periods in it, keep their former
        // state.
        foreach (var activity in activities.Where(activity => isOpen.ContainsKey((int)activity.Id)))
        {
            foreach (var period in activity.Remaintimes)
                SetFuliState(IsNow(period), (int)activity.Id);
        }
    });

    /// <summary>Updates <see cref="CheckInHolidayAwardState"/>: asks the server whether the player can take a holiday present today.</summary>
    public void GetHolidayActAward()
    {
        CheckInHolidayAwardState = false;
        var taken = Attributes.GetUserAttrValue(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_TOTAL_SIGN);
        AskPeriods(activities =>
        {
            if (activities == null)
                return;
            foreach (var period in PeriodsOf(activities, Holidays))
                CheckInHolidayAwardState = IsNow(period) && (CheckInHolidayAwardState || HasPresentToday(period, taken));
            TellPages();
        });
    }

    public void OnHeroCollectChanged(NetMessage message) => GetHeroCollectState();

    public void GetHeroCollectState()
    {
        CheckHeroCollectState = CheckHeroCollectFinishState = false;
        Send(MessageId.PuzzleInfoReq, reply =>
        {
            if (reply.Error == ErrorCode.NoError && reply.GetData<PuzzleInfoAck>() is { } puzzle)
            {
                // While Isend is false, one task with state 1 is enough, or all tasks with state
                // 2: the states 2, 2, 0 give false, but 2, 1, 0 and 2, 2, 2 give true.
                CheckHeroCollectState = !puzzle.Isend
                    && (puzzle.Evns.Any(static task => task.State == 1) || puzzle.Evns.All(static task => task.State == 2));
                CheckHeroCollectFinishState = puzzle.Isend;
            }

            // The pages learn the state at once. The second request then clears it if the
            // activity's time is over, and tells them again.
            TellPages();
            CheckFuliHeroCollectTime();
        });
    }

    /// <summary>Turns off the red dot of the activity "hero collection" if the activity has ended.</summary>
    public void CheckFuliHeroCollectTime() => AskPeriods(activities =>
    {
        if (activities != null && PeriodsOf(activities, HeroCollection).Any(static period => Timer.Now >= Util.ConvertDateTime(period.Endtime)))
            CheckHeroCollectState = false;
        TellPages();
    });

    public void OnSevenQueChanged(NetMessage message) => GetSevenQueState();

    public void GetSevenQueState()
    {
        CheckSevenQueState = false;
        Send(MessageId.SevenDayReq, reply =>
        {
            // The setting needs at least two parts separated by semicolons, and the first is the
            // score to reach. A missing row or a single part ends the callback with the state
            // still false.
            if (reply.Error != ErrorCode.NoError || reply.GetData<SevenDayAck>() is not { } answers
                || ParameterActivityTable.Instance.findByName(ActivityParameter.SEVEN_DAY_BAST_AWARD)?.Value.Split(';') is not [var score, _, ..])
            {
                return;
            }

            var days = GetSevenQuestionShowDays();
            // A task without a row in the table doesn't count, because comparing a null StartDay
            // gives false.
            CheckSevenQueState = answers.Svns.Any(task => task.State == 1 && SevenDayEventTable.Instance.find(row => row.ID == task.Id)?.StartDay <= days)
                || (answers.Get != 1 && answers.Score >= int.Parse(score, CultureInfo.InvariantCulture));
            TellPages();
        });
    }

    /// <summary>Returns the number of game days since the player was created, counted from 1.</summary>
    public int GetSevenQuestionShowDays() => (Timer.Now - Player.RegTime.Date.AddHours(Util.DayStart)).Days + 1;

    /// <summary>Updates <see cref="CheckOldSoldierState"/>, which is true if a returning player can take today's present.</summary>
    public void GetOldSoldierState()
    {
        // Days are counted from the start of the game day on the date of return. After a return on
        // the 10th, the row with Day 3 matches on the 12th and is checked at bit 3, because the
        // row's day itself is the bit.
        var first = Util.ConvertDateTime(Attributes.GetUserAttrValue(USER_ATTR.CLI_FOREVER_OLDMEM_BACK_TIME)).Date.AddHours(Util.DayStart);
        var taken = Attributes.GetUserAttrValue(USER_ATTR.CLI_FOREVER_OLDMEM_BACK_AWARD);
        CheckOldSoldierState = Timer.Now < first.AddDays(DaysOfReturn)
            && SignInOldMenTable.Instance.some(row => first.AddDays(row.Day - 1).Date == Timer.Now.Date && !HasBit(taken, row.Day));
    }

    private static bool HasPresentToday(RemainTime period, uint taken)
    {
        if (ActivityStage.RowOf(Holidays) is not { } activity)
            return false;
        // Here the days count from 0, unlike in GetOldSoldierState. An Award with three parts
        // separated by "|" gives the days 0 to 2, so on the third date of the period bit 2
        // decides.
        var first = Util.ConvertDateTime(period.Starttime).Date;
        var days = activity.Award.Split('|').Length;
        return Enumerable.Range(0, days).Any(day => !HasBit(taken, day) && Util.IsTodayFiveAfter(first.AddDays(day).AddHours(Util.DayStart)));
    }

    /// <summary>
    /// The place must be from 0 to 31, because C# uses only the lowest five bits of the shift
    /// count: 32 would test bit 0 again. With bits = 5 (binary 101), places 0 and 2 are set and
    /// place 1 is not.
    /// </summary>
    private static bool HasBit(uint bits, int place) => (bits & 1u << place) != 0;

    /// <summary>
    /// The start belongs to the period, but the end does not.
    /// </summary>
    private static bool IsNow(RemainTime period) =>
        Timer.Now >= Util.ConvertDateTime(period.Starttime) && Timer.Now < Util.ConvertDateTime(period.Endtime);

    private static IEnumerable<RemainTime> PeriodsOf(IEnumerable<ActivityRemainTime> activities, int id) =>
        activities.Where(activity => activity.Id == id).SelectMany(static activity => activity.Remaintimes);

    /// <summary>Requests the periods in which the activities run. Passes null after an error.</summary>
    private static void AskPeriods(Action<IEnumerable<ActivityRemainTime>?> use) =>
        Send(MessageId.CSActivityRemainTimeArr, reply => use(reply.Error == ErrorCode.NoError ? reply.GetData<SCActivityRemainTimeArr>()?.Idremains : null));

    private static void Send(MessageId type, Action<NetMessage> use) => NetHelper.send(NetRpc.Create(type, null, use));

    private static void TellPages()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_FULLTITLE_EVENT);
    }
}

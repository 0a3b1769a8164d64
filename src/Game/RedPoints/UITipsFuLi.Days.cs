using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.RedPoints;

/// <content>Red dots for the presents that players get for signing in (daily, monthly and in their first week), and for the weekly tasks of the
/// talent search.</content>
public sealed partial class UITipsFuLi
{
    private const int TargetsOfWeek = 6;
    private const int AwardsOfMonth = 6;
    private const int DaysOfWeek = 7;
    private const int DaysToTakeFirstWeek = 14;

    private int daysOfMonth;
    private bool hasAskedForStart;

    /// <summary>Number of the current week in the talent search, an event with new tasks every week. The first week is 1.</summary>
    public int mCurrentId { get; private set; }

    /// <summary>
    /// The awards that the player can claim this week in the talent search, an event with new tasks every week. Only the number of entries matters,
    /// not their values.
    /// </summary>
    public List<uint> needGetAward { get; } = [];

    public int mLoginTimes { get; private set; }

    public int mCurDay { get; private set; }

    public List<ActInfo> FuLiHelpActEveryStateList { get; } = [];

    /// <summary>Updates the data of the talent search, an event with new tasks every week.</summary>
    public void FollowTalentSeek(bool isNewDay)
    {
        if (!isNewDay && (Player.TalenkSeekStartTime != 0 || hasAskedForStart))
        {
            FuLiTipsUpdate();
            return;
        }

        // Ask the server when the event started. Ask again on each new day, because the event starts again after its last week.
        hasAskedForStart = true;
        Send(MessageId.CSGetTalentSeekStartTime, reply =>
        {
            if (reply.Error != ErrorCode.NoError || reply.GetData<SCGetTalentSeekStartTime>() is not { } start)
                return;
            Player.TalenkSeekStartTime = (int)start.Timestamp;
            FuLiTipsUpdate();
            MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        });
    }

    /// <summary>Finds the awards that the player can claim in the talent search, an event with new tasks every week.</summary>
    public void FuLiTipsUpdate()
    {
        needGetAward.Clear();
        mCurrentId = Util.GetTalentSeekWeek();
        if (TalentSeekWeekTable.Instance.find(row => row.ID == mCurrentId) is not { } week || Util.GetAwardAwardData(week.WeekAwardID) == null)
            return;
        var taken = Attributes.GetUserAttrValue(week.AwardKey);
        for (var i = 0; i < Math.Min(TargetsOfWeek, week.Conditions.Length); i++)
        {
            if (TalentSeekConditionTable.Instance.find(row => row.ID == week.Conditions[i]) is { } condition
                && Attributes.GetUserAttrValue(condition.AttrKey) >= week.Targets[i] && !HasBit(taken, i))
            {
                needGetAward.Add((uint)week.AwardKey);
            }
        }
    }

    /// <summary>Asks the server whether the player can collect an award for signing in, and updates the red dots.</summary>
    public void GetFuliCheckIn()
    {
        var today = DateTime.Today;
        CheckInTodayIsCheck = true;
        daysOfMonth = 0;
        Send(MessageId.CSReqSignInInfoReq, reply =>
        {
            if (Util.CheckError(reply) != ErrorCode.NoError)
                return;
            TakeSignIns(reply.GetData<SCSignInInfoAck>()?.UserSignInfo, today);
            if (SignInSignInTable.Instance.findByDate(today.Year, today.Month).Count < today.Day)
                CheckInTodayIsCheck = false;
            GetFuliCheckInTotalAward();
        });
    }

    public void GetFuliCheckInTotalAward()
    {
        if (Attributes.HasUserAttr(USER_ATTR.SVR_FOREVER_SIGN_IN_AWARD_RECORD))
            OnGetFuliCheckInTotalAward();
        else
            Attributes.Ask([USER_ATTR.SVR_FOREVER_SIGN_IN_AWARD_RECORD], OnGetFuliCheckInTotalAward);
    }

    public void OnGetFuliCheckInTotalAward()
    {
        var today = DateTime.Today;
        var taken = Attributes.GetUserAttrValue(USER_ATTR.SVR_FOREVER_SIGN_IN_AWARD_RECORD);
        CheckInTotalAwardIsGet = SignInSignInTotalAwardTable.Instance
            .filter(row => row.Year == today.Year && row.Month == today.Month)
            .Take(AwardsOfMonth)
            .Any(row => daysOfMonth >= row.Num && !HasBit(taken, row.Num));
        TellPages();
    }

    public void GetCheckInIsShowRedPoint() => Send(MessageId.ReqFirstWeekAwardInfo, reply =>
    {
        if (Util.BodyOf<FirstWeekAwardInfoAck>(reply) is { } week)
            onFirstWeekAwardInfoAck(week);
    });

    public void onFirstWeekAwardInfoAck(FirstWeekAwardInfoAck reply)
    {
        mLoginTimes = (int)reply.Logintimes - 1;
        mCurDay = (int)reply.CurDay;
        FuLiHelpActEveryStateList.Clear();
        for (var day = 0; day < DaysOfWeek; day++)
            FuLiHelpActEveryStateList.Add(new ActInfo(day, day <= mLoginTimes ? 0 : -1));
        foreach (var (day, isTaken) in Util.GetListBitByBit((int)reply.Result).Index())
            SetStateValue(isTaken, day);
        TellPages();
    }

    public void SetStateValue(int value, int id) => FuLiHelpActEveryStateList.Find(day => day.mID == id)?.mValue = value;

    /// <summary>Whether the player can claim one of the presents for their first week in the game.</summary>
    public bool GetCheckInRedPoint() =>
        FuLiHelpActEveryStateList.Exists(day => day.mValue == 0 && day.mID <= mLoginTimes)
        && Timer.Now.AddDays(DaysToTakeFirstWeek - mCurDay) > DateTime.Today;

    /// <summary>
    /// Counts the player's sign-ins in this month, and checks whether today's present was taken. The id of a sign-in is its date in the form
    /// yyyymmdd.
    /// </summary>
    private void TakeSignIns(UserSignInInfo? info, DateTime today)
    {
        var days = new HashSet<int>();
        foreach (var entry in info?.SignInfo ?? [])
        {
            var month = (int)entry.SignInId % 10000 / 100;
            var day = (int)entry.SignInId % 100;
            if (month != today.Month)
                continue;
            days.Add(day);
            if (day == today.Day && (entry.IsDouble || !IsWithin(info!, new DateTime((int)entry.SignInId / 10000, month, day))))
                CheckInTodayIsCheck = false;
        }

        daysOfMonth = days.Count;
    }

    private static bool IsWithin(UserSignInInfo info, DateTime day) =>
        day >= Util.ConvertDateTime(info.DStart).Date && day <= Util.ConvertDateTime(info.DEnd).Date;
}

using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Activities;

/// <summary>Calculates when activities run. The activity table contains the weekdays and the weeks of each activity.</summary>
/// <remarks>The column WROpenDay contains the first and the last weekday (1 is Monday). If it is empty, the activity runs all the time. The column
/// WeekROpen contains the weeks. They are numbered 1, 2, 3, 4, 1, 2 and so on, beginning with the week in which the realm was created. If this column
/// is empty, the activity runs every week. Activities of the type <see cref="ActivityKind.Closed"/> never run.</remarks>
internal static class ActivityCalendar
{
    private const int WeeksOfRound = 4;

    public static ActivityActivityData Row(this Realm realm, Activity activity) =>
        realm.Tables.Get<ActivityActivityTable>().find(row => row.ID == (int)activity) ?? throw new Refusal(ErrorCode.ActivityNotExist);

    /// <summary>Returns the period in which the activity is running, or its next period if it isn't running now. Null if it never runs.</summary>
    public static RemainTime? TimeOf(Realm realm, ActivityActivityData row)
    {
        if (row.Type == (int)ActivityKind.Closed)
            return null;
        if (row.WROpenDay is not [var first, var last])
            return new RemainTime { Starttime = realm.Calendar.StartOfWeek(realm.StartTime, -1), Endtime = uint.MaxValue };
        var now = realm.Calendar.WeeksBetween(realm.StartTime, realm.Now);
        return Enumerable.Range(now, WeeksOfRound + 1)
            .Where(week => row.WeekROpen.Length == 0 || row.WeekROpen.Contains(week % WeeksOfRound + 1))
            .Select(week => new RemainTime { Starttime = Start(week, first - 1), Endtime = Start(week, last) })
            .FirstOrDefault(time => realm.Now < time.Endtime);

        uint Start(int week, int day) => realm.Calendar.StartOfWeek(realm.StartTime, week, day);
    }

    public static bool Runs(this Realm realm, Activity activity) => TimeOf(realm, realm.Row(activity))?.Starttime <= realm.Now;

    public static void Require(this Realm realm, Activity activity) => Refusal.Unless(realm.Runs(activity), ErrorCode.ActiviyClose);

    [Answers(MessageId.CSGetActivityRemainTimeReq)]
    public static SCGetActivityRemainTimeAck TimeLeft(Player player, CSGetActivityRemainTimeReq request)
    {
        var realm = player.Realm;
        var time = realm.Tables.Get<ActivityActivityTable>().find(row => row.ID == request.Id) is { } row ? TimeOf(realm, row) : null;
        return new SCGetActivityRemainTimeAck { Id = request.Id, RemianSec = time?.Starttime <= realm.Now ? int.CreateSaturating(realm.Left(time.Endtime)) : 0 };
    }

    /// <summary>Returns when each activity begins and ends. Contains only one period per activity, because clients don't remember more.</summary>
    [Answers(MessageId.CSActivityRemainTimeArr)]
    public static SCActivityRemainTimeArr TimesLeft(Player player)
    {
        var calendar = new SCActivityRemainTimeArr();
        foreach (var row in player.Realm.Tables.Get<ActivityActivityTable>())
        {
            if (row.Type != (int)ActivityKind.Configured && TimeOf(player.Realm, row) is { } time)
                calendar.Idremains.Add(new Shareproto.ActivityRemainTime { Id = (uint)row.ID, Remaintimes = { time } });
        }
        return calendar;
    }

    /// <summary>Resets the collected awards of daily and weekly activities when a new day or week begins.</summary>
    [Hears]
    private static void BeginAnew(Player player, NewDay news)
    {
        foreach (var row in player.Realm.Tables.Get<ActivityActivityTable>())
        {
            if (row.Type == (int)ActivityKind.Daily || (row.Type == (int)ActivityKind.Weekly && news.IsNewWeek))
                player.Clear((uint)row.AttrKey);
        }
    }
}

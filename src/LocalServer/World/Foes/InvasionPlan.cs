using System.Globalization;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>One invasion of the calendar. Each trigger comes every day, at the times of day that its row names.</summary>
/// <param name="Start">It is announced.</param>
/// <param name="Refresh">The legion pitches its camps.</param>
/// <param name="Attack">What is left of it falls upon the walls.</param>
/// <param name="End">The defenders are ranked and paid.</param>
internal sealed record InvasionPlan(int Trigger, uint Start, uint Refresh, uint Attack, uint End)
{
    /// <summary>The first that begins after a moment; null without triggers.</summary>
    public static InvasionPlan? After(Realm realm, uint moment)
    {
        var today = realm.Calendar.DayOf(moment);
        var plans =
            from day in (DateOnly[])[today, today.AddDays(1)]
            from row in realm.Tables.Get<LegionInvasionTriggerTable>().filter(_ => true)
            select new InvasionPlan(row.ID, At(day, row.StartTime), At(day, row.RefreshTime), At(day, row.AttackCityTime), At(day, row.EndTime));
        return plans.Where(plan => plan.Start > moment).MinBy(plan => plan.Start);

        uint At(DateOnly day, string time) => realm.Calendar.At(day, TimeOnly.Parse(time, CultureInfo.InvariantCulture));
    }
}

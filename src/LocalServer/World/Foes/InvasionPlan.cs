using System.Globalization;
using Hufu.Tables;

namespace Hufu.LocalServer.World;

/// <summary>The times of one invasion. Each row of the trigger table causes an invasion every day, at the times of day in the row.</summary>
/// <param name="Trigger">Id of the row in the trigger table.</param>
/// <param name="Start">Time at which the invasion is announced.</param>
/// <param name="Refresh">Time at which the camps appear.</param>
/// <param name="Attack">Time at which the remaining enemies attack the walls.</param>
/// <param name="End">Time at which the players get their awards.</param>
internal sealed record InvasionPlan(int Trigger, uint Start, uint Refresh, uint Attack, uint End)
{
    /// <summary>Returns the first invasion that starts after the given time. Null if the design tables contain no invasions.</summary>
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

using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>One step of an activity: what it needs and what it gives.</summary>
public readonly record struct ActivityStage(int Need, int AwardId)
{
    /// <summary>The stages that an activity lists as "need;award|need;award"; null when it has no row.</summary>
    /// <param name="leastFields">Entries with fewer numbers are no stages.</param>
    public static List<ActivityStage>? Of(int activityId, int leastFields = 2) => RowOf(activityId) is not { } row ? null :
    [
        .. row.Award.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Util.GetListData)
            .Where(fields => fields.Count >= leastFields).Select(static fields => new ActivityStage(fields[0], fields[1])),
    ];

    public static ActivityActivityData? RowOf(int activityId) => ActivityActivityTable.Instance.find(row => row.ID == activityId);
}

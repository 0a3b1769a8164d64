using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>A stage of an activity.</summary>
/// <param name="Need">The progress at which the stage is reached.</param>
/// <param name="AwardId">Id of the award for reaching it.</param>
public readonly record struct ActivityStage(int Need, int AwardId)
{
    /// <summary>Returns the stages of an activity, which its row contains as "need;award|need;award". Returns null if there is no row.</summary>
    /// <param name="leastFields">Entries with fewer numbers are ignored.</param>
    public static List<ActivityStage>? Of(int activityId, int leastFields = 2) => RowOf(activityId) is not { } row ? null :
    [
        .. row.Award.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Util.GetListData)
            .Where(fields => fields.Count >= leastFields).Select(static fields => new ActivityStage(fields[0], fields[1])),
    ];

    public static ActivityActivityData? RowOf(int activityId) => ActivityActivityTable.Instance.find(row => row.ID == activityId);
}

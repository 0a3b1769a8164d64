using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>A stage of an activity, with an award for players who reach it.</summary>
/// <param name="Need">The progress that the player needs.</param>
/// <param name="AwardId">Id of the award.</param>
public readonly record struct ActivityStage(int Need, int AwardId)
{
    /// <summary>
    /// Parses the stages of an activity from its table row, where they are written as "need;award|need;award". Returns null if there is no row.
    /// </summary>
    /// <param name="leastFields">Smallest number of fields that a stage must have. Stages with fewer are ignored.</param>
    public static List<ActivityStage>? Of(int activityId, int leastFields = 2) => RowOf(activityId) is not { } row ? null :
    [
        .. row.Award.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Util.GetListData)
            .Where(fields => fields.Count >= leastFields).Select(static fields => new ActivityStage(fields[0], fields[1])),
    ];

    public static ActivityActivityData? RowOf(int activityId) => ActivityActivityTable.Instance.find(row => row.ID == activityId);
}

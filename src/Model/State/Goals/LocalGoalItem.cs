using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>A goal and the player's progress.</summary>
public sealed class LocalGoalItem(int goalId)
{
    public int GoalId { get; } = goalId;

    public int Progress { get; set; }

    /// <summary>Whether the player has claimed the goal's award.</summary>
    public bool IsFinish { get; set; }

    public GoalGoalsData? Row => GoalGoalsTable.Instance.findById(GoalId);

    /// <summary>Whether the goal is reached and its award can be claimed.</summary>
    public bool IsDue => !IsFinish && Progress >= Row?.Parameter;

    public string ProgressText => Row is { } row ? Util.Fill(row.Progress, row.Parameter, Progress, row.Parameter) : "";
}

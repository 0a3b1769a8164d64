using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>One goal and how far the player is.</summary>
public sealed class LocalGoalItem(int goalId)
{
    public int GoalId { get; } = goalId;

    public int Progress { get; set; }

    /// <summary>It has paid its award.</summary>
    public bool IsFinish { get; set; }

    public GoalGoalsData? Row => GoalGoalsTable.Instance.findById(GoalId);

    /// <summary>It is reached, and its award waits.</summary>
    public bool IsDue => !IsFinish && Progress >= Row?.Parameter;

    public string ProgressText => Row is { } row ? Util.Fill(row.Progress, row.Parameter, Progress, row.Parameter) : "";
}

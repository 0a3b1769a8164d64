namespace Hufu.Game.State;

/// <summary>One goal and how far the player is.</summary>
public sealed class LocalGoalItem(int goalId)
{
    public int GoalId { get; } = goalId;

    public int Progress { get; set; }

    public bool IsFinish { get; set; }
}

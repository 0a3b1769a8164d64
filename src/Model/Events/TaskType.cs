namespace Hufu.Game.Ui;

/// <summary>The tabs of the task page.</summary>
public enum TaskType
{
    GoalTask,
    WorldTask,
    TitleTask,
    AdvancedTask,
}

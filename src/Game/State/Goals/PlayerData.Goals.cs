using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The goals of the chapters.</content>
public sealed partial class PlayerData
{
    /// <summary>Comes after every message about goals, also a failed one.</summary>
    public Notice OnGoalChanged { get; } = new();

    public LocalGoalData GoalPlayerData { get; } = new();

    /// <summary>The goal that the main screen shows; 0 for none.</summary>
    public int GoalId => GoalPlayerData.Chapter?.Foremost?.GoalId ?? 0;

    public int GoalProgress => GoalPlayerData.Chapter?.Foremost?.Progress ?? 0;

    /// <summary>Asks for the chapters after something was claimed, and tells all who show them.</summary>
    public void RefreshGoals() => GoalPlayerData.UpdateAllChapterData(OnGoalChanged.Raise);

    /// <summary>Leads to the goal that the main screen shows, or takes its award once it is reached.</summary>
    public void PursueGoal()
    {
        if (GoalPlayerData.Chapter?.Foremost is not { Row: { } row } goal)
            return;
        if (goal.IsDue)
            Util.AskWhileWaiting(MessageId.ReqFinishGoal, null, _ => RefreshGoals());
        else
            GoalRoutes.Go(row.Type);
    }

    private void OnGoalAck(NetMessage message)
    {
        if (Util.BodyOf<GoalAck>(message) is { } reply)
            GoalPlayerData.UpdateGoalData(reply);
        OnGoalChanged.Raise();
    }
}

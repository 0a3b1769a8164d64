using Hufu.Game.Core;
using Hufu.Game.Net;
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

    private void OnGoalAck(NetMessage message)
    {
        if (Util.BodyOf<GoalAck>(message) is { } reply)
            GoalPlayerData.UpdateGoalData(reply);
        OnGoalChanged.Raise();
    }
}

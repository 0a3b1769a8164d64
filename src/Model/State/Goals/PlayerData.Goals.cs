using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The goals of the chapters.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised after every message about goals, even if it reports an error.</summary>
    public Notice OnGoalChanged { get; } = new();

    public LocalGoalData GoalPlayerData { get; } = new();

    /// <summary>Id of the goal shown on the main screen; 0 if there is none.</summary>
    public int GoalId => GoalPlayerData.Chapter?.Foremost?.GoalId ?? 0;

    public int GoalProgress => GoalPlayerData.Chapter?.Foremost?.Progress ?? 0;

    /// <summary>Requests the chapters again after an award was claimed, then raises <see cref="OnGoalChanged"/>.</summary>
    public void RefreshGoals() => GoalPlayerData.UpdateAllChapterData(OnGoalChanged.Raise);

    private void OnGoalAck(NetMessage message)
    {
        if (Util.BodyOf<GoalAck>(message) is { } reply)
            GoalPlayerData.UpdateGoalData(reply);
        OnGoalChanged.Raise();
    }
}

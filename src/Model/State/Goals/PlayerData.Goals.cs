using Hufu.Game.Core;
using Hufu.Game.Net;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's goals, which are grouped in chapters.</content>
public sealed partial class PlayerData
{
    /// <summary>Raised after every message about goals, even if the message reports an error.</summary>
    public Notice OnGoalChanged { get; } = new();

    public LocalGoalData GoalPlayerData { get; } = new();

    /// <summary>Id of the goal that the main screen shows; 0 if there is none.</summary>
    public int GoalId => GoalPlayerData.Chapter?.Foremost?.GoalId ?? 0;

    public int GoalProgress => GoalPlayerData.Chapter?.Foremost?.Progress ?? 0;

    /// <summary>Requests the goals again, because an award was claimed. Raises <see cref="OnGoalChanged"/> when they have arrived.</summary>
    public void RefreshGoals() => GoalPlayerData.UpdateAllChapterData(OnGoalChanged.Raise);

    private void OnGoalAck(NetMessage message)
    {
        if (Util.BodyOf<GoalAck>(message) is { } reply)
            GoalPlayerData.UpdateGoalData(reply);
        OnGoalChanged.Raise();
    }
}

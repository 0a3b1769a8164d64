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

    /// <summary>The goal that the main screen shows.</summary>
    public int GoalId { get; set; }

    public int GoalProgress { get; set; }

    private void OnGoalAck(NetMessage message)
    {
        if (Util.BodyOf<GoalAck>(message) is { } reply)
            GoalPlayerData.UpdateGoalData(reply);
        OnGoalChanged.Raise();
    }
}

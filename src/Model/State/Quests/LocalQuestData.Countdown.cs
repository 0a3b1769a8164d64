using NetMsg;

namespace Hufu.Game.State;

/// <content>The remaining time of a quest that others do for the player, or that contains a battle of teams.</content>
public sealed partial class LocalQuestData
{
    private const int NoCountdown = -1;

    private int deputySeconds;
    private DateTime? start;

    /// <summary>Starts the countdown.</summary>
    public void SetQuestStartTime() => start = Timer.Now;

    /// <summary>Returns the remaining seconds, or -1 if there is no countdown.</summary>
    /// <param name="isDeputed">Whether to include the countdown of quests that others do for the player.</param>
    public int mLeftTime(bool isDeputed)
    {
        var seconds = NoCountdown;
        if (IsPutOut && isDeputed)
            seconds = deputySeconds;
        else if (!IsPutOut && QuestType == QuestType.BattleTeam)
            seconds = (int)(QuestData?.BattleTeam?.LeftTime ?? 0);
        return seconds == NoCountdown || start is not { } begin ? NoCountdown : new Countdown(seconds, begin).Left;
    }
}

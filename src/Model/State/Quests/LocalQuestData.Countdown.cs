using NetMsg;

namespace Hufu.Game.State;

/// <content>The time that is left for a quest which others do, or which ends in a battle of teams.</content>
public sealed partial class LocalQuestData
{
    private const int NoCountdown = -1;

    private int deputySeconds;
    private DateTime? start;

    /// <summary>Lets the countdown begin now.</summary>
    public void SetQuestStartTime() => start = Timer.Now;

    /// <summary>Seconds that are left; -1 without a countdown.</summary>
    /// <param name="isDeputed">Also tells the time of those who do the quest for the player.</param>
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

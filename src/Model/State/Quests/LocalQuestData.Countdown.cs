using NetMsg;

namespace Hufu.Game.State;

/// <content>The countdown of a quest. Only two kinds of quests have one: quests that other players do for the player, and battles between
/// teams.</content>
public sealed partial class LocalQuestData
{
    private const int NoCountdown = -1;

    private int deputySeconds;
    private DateTime? start;

    /// <summary>Starts the quest's countdown now.</summary>
    public void SetQuestStartTime() => start = Timer.Now;

    /// <summary>Returns the remaining seconds of the quest's countdown, or -1 if the quest has no countdown.</summary>
    /// <param name="isDeputed">Whether to return the countdown of a quest that another player does for this player. If false, the result for such a
    /// quest is -1.</param>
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

using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>A chapter and its goals. The goals are in the order in which pages show them.</summary>
public sealed class LocalGoalChapterItem
{
    private const int AwardWaits = 1;

    public LocalGoalChapterItem(ChapterData chapter)
    {
        Type = (ChapterType)chapter.Type;
        ChapterId = (int)chapter.Currentid;
        foreach (var goalId in Row?.Goals ?? [])
            Goals.TryAdd(goalId, new LocalGoalItem(goalId));
        Take(chapter);
    }

    public ChapterType Type { get; }

    public int ChapterId { get; }

    /// <summary>The state of the chapter's award. 0: not reached, 1: can be claimed, greater than 1: claimed.</summary>
    public int AwardSign { get; private set; }

    public OrderedDictionary<int, LocalGoalItem> Goals { get; } = [];

    public GoalChapterData? Row => GoalChapterTable.Instance.find(row => row.ID == ChapterId);

    /// <summary>Number of goals whose awards have been claimed.</summary>
    public int Finished => Goals.Values.Count(static goal => goal.IsFinish);

    public bool IsAwardDue => AwardSign == AwardWaits;

    public bool IsAwardTaken => AwardSign > AwardWaits;

    /// <summary>The goal that the main screen shows. This is the first goal whose award can be claimed, or else the first unreached goal.</summary>
    public LocalGoalItem? Foremost => Goals.Values.FirstOrDefault(static goal => goal.IsDue) ?? Goals.Values.FirstOrDefault(static goal => !goal.IsFinish);

    /// <summary>
    /// Updates the chapter with data from the server: the state of the chapter's award, and the goals whose awards the player has claimed.
    /// </summary>
    public void Take(ChapterData chapter)
    {
        AwardSign = (int)chapter.Awardflag;
        foreach (var goalId in chapter.Finishids)
        {
            if (Goals.TryGetValue((int)goalId, out var goal))
                goal.IsFinish = true;
        }
    }
}

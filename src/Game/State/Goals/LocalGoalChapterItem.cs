using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>One chapter with its goals in the order in which they are shown.</summary>
public sealed class LocalGoalChapterItem
{
    public LocalGoalChapterItem(ChapterData chapter)
    {
        Type = (ChapterType)chapter.Type;
        ChapterId = (int)chapter.Currentid;
        foreach (var goalId in GoalChapterTable.Instance.find(row => row.ID == ChapterId)?.Goals ?? [])
            Goals.TryAdd(goalId, new LocalGoalItem(goalId));
        Take(chapter);
    }

    public ChapterType Type { get; }

    public int ChapterId { get; }

    /// <summary>The state of the chapter's award as the server tells it.</summary>
    public int AwardSign { get; private set; }

    public OrderedDictionary<int, LocalGoalItem> Goals { get; } = [];

    /// <summary>Takes award and finished goals; a finished goal stays so.</summary>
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

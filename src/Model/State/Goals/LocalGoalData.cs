using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.State;

/// <summary>The player's current chapters (groups of goals), and the progress of each goal.</summary>
public sealed class LocalGoalData
{
    /// <summary>The chapters by id, in the server's order. The first one is the main chapter, see <see cref="Chapter"/>.</summary>
    public OrderedDictionary<int, LocalGoalChapterItem> ChapterGoals { get; } = [];

    /// <summary>The main chapter. It guides the player through the game and unlocks features.</summary>
    public LocalGoalChapterItem? Chapter => ChapterGoals.Count > 0 ? ChapterGoals.GetAt(0).Value : null;

    /// <summary>Id of the goal that the player last selected on the goals page.</summary>
    public int LastSelectedGoalId { get; set; }

    public int LastSelectedChapterId { get; set; }

    public ChapterType LastSelectedChapterType { get; set; }

    public void SetData(ChapterAck chapters, GoalAck goals)
    {
        ChapterGoals.Clear();
        foreach (var chapter in chapters.Chapter)
            ChapterGoals[(int)chapter.Currentid] = new LocalGoalChapterItem(chapter);
        UpdateGoalData(goals);
    }

    public void UpdateGoalData(GoalAck goals)
    {
        foreach (var (goalId, progress) in goals.GoalId.Zip(goals.Progress))
        {
            foreach (var chapter in ChapterGoals.Values)
            {
                if (chapter.Goals.TryGetValue((int)goalId, out var goal))
                    goal.Progress = (int)progress;
            }
        }
    }

    public void UpdateChapterData(ChapterData chapter)
    {
        if (ChapterGoals.TryGetValue((int)chapter.Currentid, out var known))
            known.Take(chapter);
    }

    /// <summary>Requests all chapters again. Calls <paramref name="callback"/> when they have arrived; it isn't called after an error.</summary>
    public void UpdateAllChapterData(Action? callback) => NetHelper.send(NetRpc.Create(MessageId.CSChapterGoalReq, null, (NetMessage answer) =>
    {
        if (Util.BodyOf<SCChapterGoalAck>(answer) is not { } reply)
            return;
        SetData(reply.Chapter ?? new ChapterAck(), reply.Goal ?? new GoalAck());
        callback?.Invoke();
    }));
}

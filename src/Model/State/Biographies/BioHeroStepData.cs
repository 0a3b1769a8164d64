using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>A chapter of a hero's biography. It consists of actions, such as dialogs and battles, and can have several endings.</summary>
public sealed class BioHeroStepData
{
    private const int FirstChapter = 1;
    private const int FirstAction = 1;

    public BioHeroStepData(BiographyHeroChapterData row, IEnumerable<BiographyStepsData> actions)
    {
        StepData = row;
        IsLock = !IsFirst;
        UnlockFromSteps = [.. row.UnlockConditionSteps.Select(BioHeroStepUnlockFromData.Parse)];
        foreach (var action in actions)
            StepActions.TryAdd(action.Step, action);
        FindBranches();
    }

    public BiographyHeroChapterData StepData { get; }

    public IReadOnlyList<BioHeroStepUnlockFromData> UnlockFromSteps { get; }

    /// <summary>The actions of the chapter, such as dialogs and battles. The key is the action's number within the chapter.</summary>
    public Dictionary<int, BiographyStepsData> StepActions { get; } = [];

    /// <summary>The numbers of the chapter's endings (branches), and whether the player has reached each of them. 0 is the main branch.</summary>
    public Dictionary<int, bool> BranchesComplete { get; } = [];

    public bool IsLock { get; internal set; }

    public bool IsUnlock => !IsLock;

    public bool IsFirst => StepData.ChapterID == FirstChapter;

    public bool IsDone => BranchesComplete.Count > 0 && BranchesComplete.Values.All(static isDone => isDone);

    public bool IsMainBranchComplete => BranchesComplete.GetValueOrDefault(0, true);

    public void completeBranch(int branch)
    {
        if (BranchesComplete.ContainsKey(branch))
            BranchesComplete[branch] = true;
        else
            Log.Warning("Try to complete an not exist branch");
    }

    /// <summary>Finds all endings of the chapter. Starts with the chapter's first action and follows every path from there.</summary>
    private void FindBranches()
    {
        var seen = new HashSet<int>();
        var ahead = new Stack<int>([FirstAction]);
        while (ahead.TryPop(out var number))
        {
            if (!seen.Add(number) || !StepActions.TryGetValue(number, out var action))
                continue;
            if (action.Action == ActionType.COMPLETE)
            {
                BranchesComplete.TryAdd(action.CompleteStatus, false);
                continue;
            }

            foreach (var next in action.NextStep)
                ahead.Push(next);
        }
    }
}

using Hufu.Engine;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>The biography of a hero, with its unlocked and finished chapters.</summary>
public sealed class LocalBiographyHeroData
{
    private bool isSynced;

    /// <summary>Creates the biography from the design tables, without any progress.</summary>
    /// <param name="chapters">The chapters of this hero's biography.</param>
    /// <param name="actions">The actions (dialogs, battles and so on) in the biographies of all heroes, by hero and chapter.</param>
    public LocalBiographyHeroData(
        int heroClass, IEnumerable<BiographyHeroChapterData> chapters, ILookup<(int Hero, int Chapter), BiographyStepsData> actions)
    {
        HeroClass = heroClass;
        BioHeroData = new BiographyData(heroClass);
        foreach (var row in chapters)
        {
            BioHeroConfigData ??= row;
            if (row.InUse && !Steps.ContainsKey(row.ChapterID))
                Steps.Add(row.ChapterID, new BioHeroStepData(row, actions[(heroClass, row.ChapterID)]));
        }

        BioHeroStatus = Steps.Count > 0 ? Status.Lock : Status.Unavailable;
    }

    public enum Status
    {
        /// <summary>The hero has no biography.</summary>
        Unavailable,

        /// <summary>The player can't read the biography yet. They must first recruit the hero or become friends with them.</summary>
        Lock,
        Unlock,
    }

    public int HeroClass { get; }

    /// <summary>The table row of the first chapter. Null if there is none.</summary>
    public BiographyHeroChapterData? BioHeroConfigData { get; }

    public Status BioHeroStatus { get; private set; }

    /// <summary>The chapters, by id.</summary>
    public Dictionary<int, BioHeroStepData> Steps { get; } = [];

    /// <summary>Share of the chapters whose main branch is finished, from 0 to 1.</summary>
    public float BioHeroProgress { get; private set; }

    /// <summary>The endings that the player has reached in each chapter, as reported by the server.</summary>
    public BiographyData BioHeroData { get; }

    /// <summary>False if the biography is unlocked, but the server hasn't sent the player's progress yet.</summary>
    public bool IsSynced => BioHeroStatus != Status.Unlock || isSynced;

    public void setSyncFlag() => isSynced = true;

    public BioHeroStepData? step(int chapterId) => Steps.GetValueOrDefault(chapterId);

    /// <summary>
    /// Updates the player's progress in the hero's story. A chapter can have several branches, and the server reports which of them are finished.
    /// </summary>
    public void setProgressInfo(BioData report)
    {
        if (BioHeroStatus == Status.Unavailable)
            return;
        BioHeroStatus = Status.Unlock;
        foreach (var chapter in report.ChapterData)
        {
            for (var branch = 0; branch < chapter.BranchesComplete.Count; branch++)
            {
                if (chapter.BranchesComplete[branch])
                    step((int)chapter.Id)?.completeBranch(branch);
            }
        }

        unlockSteps();
        calculateProgress();
        setSyncFlag();
    }

    /// <summary>Marks a branch of a chapter as finished, and unlocks the chapters whose conditions are now met.</summary>
    public void done(BioHeroStepData? chapter, int branch)
    {
        if (chapter == null)
            return;
        chapter.completeBranch(branch);
        unlockSteps();
        calculateProgress();
    }

    /// <summary>Unlocks the chapters whose conditions are met.</summary>
    public void unlockSteps()
    {
        foreach (var chapter in Steps.Values)
            chapter.IsLock = !chapter.IsFirst && !(IsReached(chapter) && HasHeroFor(chapter.StepData));
    }

    public void calculateProgress() =>
        BioHeroProgress = Steps.Count == 0 ? 0 : (float)Steps.Values.Count(static chapter => chapter.IsMainBranchComplete) / Steps.Count;

    /// <summary>Returns how close the player is to the first friendship level with a hero, from 0 to 1.</summary>
    public static float getHeroFriendshipPercent(int heroClass)
    {
        if (Player.GetHeroFriendshipByClass(heroClass) is not { } friendship)
            return 0;
        if (friendship.Level > 0)
            return 1;
        var levels = HeroFriendshipLevelUpTable.Instance;
        return levels.NumRows == 0 ? 0 : Math.Clamp((float)friendship.Exp / levels.row(0).Exp, 0, 1);
    }

    /// <summary>Returns whether the player has finished all branches that unlock the chapter. False if no branch unlocks it.</summary>
    private bool IsReached(BioHeroStepData chapter) =>
        chapter.UnlockFromSteps.Count > 0 && chapter.UnlockFromSteps.All(from => IsPlayed(from, chapter.StepData.ChapterID));

    private bool IsPlayed(BioHeroStepUnlockFromData from, int chapterId)
    {
        if (step(from.Step) is not { } earlier)
            return false;
        if (earlier.BranchesComplete.TryGetValue(from.Branch, out var isDone))
            return isDone;
        Log.Warning($"check bio hero {HeroClass} step {chapterId} fail.from step {from.Step} doesn't has branch {from.Branch}");
        return false;
    }

    private bool HasHeroFor(BiographyHeroChapterData chapter) => Player.Heroes.Any(hero =>
        hero.BaseHeroData.Class == HeroClass
        && hero.BaseHeroData.Star >= chapter.UnlockConditionStar
        && hero.HeroStarLevel >= chapter.UnlockConditionPromoteLevel);
}

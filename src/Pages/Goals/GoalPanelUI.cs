/*
 * Redraws itself from the shared goal data whenever OnGoalChanged is raised. Claim writes the
 * server's answer into that data and raises the same event, so it draws nothing itself. Refresh
 * compares the chapter with the one shown before, and starts the announcement if they differ. The
 * list calls Fill for each visible goal, which connects the row's buttons to Go and Claim.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Goals;

/// <summary>
/// The player's current chapter with all its goals. When the player has claimed the awards of all goals, they can claim the award of the chapter.
/// This opens the next chapter.
/// </summary>
public sealed class GoalPanelUI : PopupPage
{
    /// <summary>Sent in place of a goal's id to claim the award of the whole chapter.</summary>
    private const int WholeChapter = 0;

    public Node Shade;
    public Button CloseButton;
    public Image Painting;
    public Label ChapterNumber;
    public Label ChapterName;
    public Label ChapterMotto;
    public ProgressBar ChapterBar;
    public Label ChapterProgress;
    public PrizeRow ChapterPrizes;
    public Button AwardButton;
    public UIBetterWrapContent GoalWrapContent;

    private List<LocalGoalItem> goals = [];
    /// <summary>
    /// Zero until the first Refresh after opening. Claim also sends it as the chapter's id.
    /// </summary>
    private int shownChapter;

    private static LocalGoalData Model => Player.GoalPlayerData;

    protected override void _init_()
    {
        LeaveBy(Shade, CloseButton.Node);
        AwardButton.Click.Set(() => Claim(WholeChapter));
        GoalWrapContent.onUpdateItem = cell => Fill(cell.trans.Get<GoalRow>()!, goals[cell.actualIndex]);
    }

    protected override void _prepare_()
    {
        // Without this reset, a chapter that changed while the page was closed would be announced
        // on opening.
        shownChapter = 0;
        Refresh();
    }

    protected override void Follow(Following on)
    {
        // Listening starts before the request, so the change it brings can't be missed.
        on.Hear(Player.OnGoalChanged, Refresh);
        Player.RefreshGoals();
    }

    protected override void _showEnd() => this.TellGuide(Guide.EVENT_ENTER_GOAL_PANEL);

    private void Refresh()
    {
        if (Model.Chapter is not { Row: { } row } chapter)
            return;
        // Has to run before shownChapter is overwritten. Going from 3 to 4 announces chapter 4;
        // going from 0 to 4 is just the page opening.
        if (shownChapter != 0 && shownChapter != chapter.ChapterId)
            MenuManager.Instance.StartTask(ShowNewChapter());
        shownChapter = chapter.ChapterId;
        Model.LastSelectedChapterId = chapter.ChapterId;
        Model.LastSelectedChapterType = chapter.Type;
        Painting.Texture = ChapterLook.Painting(chapter);
        ChapterNumber.Text = Wording.Chapter(chapter.ChapterId);
        ChapterName.Text = Util._T(row.Title);
        ChapterMotto.Text = ChapterLook.Story(chapter);
        ChapterProgress.Text = $"{chapter.Finished}/{chapter.Goals.Count}";
        // Max keeps a chapter without goals from dividing by zero: it gives 0/1, an empty bar.
        // With 3 of 8 finished the value is 0.375.
        ChapterBar.Value = chapter.Finished / (float)Math.Max(1, chapter.Goals.Count);
        ChapterPrizes.Show(row.Award);
        AwardButton.Disabled = !chapter.IsAwardDue;
        AwardButton.Text = Util._T(chapter.IsAwardTaken ? "LOC_GOAL_CLAIMED" : "LOC_GOAL_CLAIM");
        this.ShowGuide(Guide.DATA_GOAL_PANEL_GET_AWARD_BUTTON, AwardButton);
        // False sorts before true, so unfinished goals come first, and among goals of equal state
        // those with an award due lead. Goals without a table row are left out. The list must be
        // replaced before Show, because the cells read it by index.
        goals = [.. chapter.Goals.Values.Where(static goal => goal.Row != null).OrderBy(static goal => goal.IsFinish).ThenByDescending(static goal => goal.IsDue)];
        GoalWrapContent.Show(goals.Count);
    }

    /// <summary>Announces the new chapter, after the player has seen the award of the finished one.</summary>
    private static IEnumerator<Wait> ShowNewChapter()
    {
        // Waits until no award is on display and the page for using items is closed, so the
        // announcement doesn't cover them.
        yield return Wait.Until(static () => !AwardLine.GoesOn && !MenuManager.Instance.IsTaken(Const.Menu.PAGE_BAG_USE_ITEM));
        MenuManager.Instance.showPage(Const.Menu.PAGE_GOAL_CHAPTER_OPEN);
    }

    private void Fill(GoalRow row, LocalGoalItem goal)
    {
        // Comes first because the lines below read row.Goal for this goal.
        row.Show(goal);
        row.GoButton.Click.Set(() => Go(row.Goal));
        row.ClaimButton.Click.Set(() => Claim(goal.GoalId));
        if (row.Goal.Type == GoalType.CYCLE_BATTLE)
            this.ShowGuide(Guide.DATA_GOAL_PANEL_GOTO_CYCLE_BATTLE_BUTTON, row.GoButton);
        // Only the first row is offered to the guide as the place to claim, and only if its award
        // is due.
        if (goal == goals[0] && goal.IsDue)
            this.ShowGuide(Guide.DATA_GOAL_PANEL_GET_AWARD_BUTTON, row.ClaimButton);
    }

    private void Go(GoalGoalsData goal)
    {
        Model.LastSelectedGoalId = goal.ID;
        // The guide is asked only for this type of goal, and before the page leaves. If it takes
        // over, the usual route is skipped, so the player isn't sent along both.
        var isGuided = goal.Type == GoalType.CYCLE_BATTLE && this.GuideTakesOver(Guide.EVENT_GOAL_PANEL_CLICK_GOTO_CYCLE_BTN);
        Leave();
        if (!isGuided)
            GoalRoutes.Go(goal.Type);
    }

    private void Claim(int goalId)
    {
        this.TellGuide(Guide.EVENT_GOAL_PANEL_CLICK_GET_AWARD_BTN);
        // Relies on Refresh having stored the type and id of the chapter on show.
        var request = new ChapterAwardReq { Type = (uint)Model.LastSelectedChapterType, Chapterid = (uint)shownChapter, Goalid = (uint)goalId };
        Util.AskWhileWaiting(MessageId.ChapterAwardReq, request, reply =>
        {
            // An answer without chapter data is replaced by an empty one, so the update never
            // receives null.
            Model.UpdateChapterData(reply.GetData<ChapterData>() ?? new ChapterData());
            Player.OnGoalChanged.Raise();
            this.TellGuide(Guide.EVENT_GOAL_PANEL_GET_AWARD);
            // Claiming the chapter's award opens the next chapter, so the goals are requested
            // again; the resulting change lets Refresh notice the new id.
            if (goalId == WholeChapter)
                Player.RefreshGoals();
        });
    }
}

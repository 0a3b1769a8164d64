using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Goals;

/// <summary>
/// Shows one goal of a chapter. A button takes the player to the place where they can work on the goal. Once the goal is reached, another button
/// claims its award.
/// </summary>
public sealed class GoalRow : Component
{
    public Label Title;
    public Label Description;
    public Label Progress;
    public ProgressBar Bar;
    public PrizeRow Prizes;
    public Button GoButton;

    /// <summary>Says what unlocks the feature that the goal needs. Shown instead of <see cref="GoButton"/> while this feature is locked.</summary>
    public Label Closed;

    public Button ClaimButton;
    public Node Claimed;

    public GoalGoalsData Goal { get; private set; }

    public void Show(LocalGoalItem item)
    {
        Goal = item.Row!;
        Title.Text = Util._T(Goal.Name);
        Description.Text = Util._T(Goal.Desc);
        Progress.Text = item.ProgressText;
        Bar.Value = item.Progress / (float)Math.Max(1, Goal.Parameter);
        Prizes.Show(Util.sGenerateAwardFromData(Goal.AwardID));
        Claimed.Active = item.IsFinish;
        ClaimButton.Node.Active = item.IsDue;
        GoalRoutes.ShowWay(GoButton, Closed, Goal.Type, isWanted: !item.IsFinish && !item.IsDue);
    }
}

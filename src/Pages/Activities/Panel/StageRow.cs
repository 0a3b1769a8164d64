using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>
/// One stage of an activity, with the player's progress and the award. One button claims the award. Another takes the player to a place where they
/// can make progress.
/// </summary>
public sealed class StageRow : Component
{
    public Label Need;
    public ProgressBar Progress;
    public Label Count;
    public AwardThings Award;
    public Button TakeButton;
    public Button GoButton;

    /// <summary>
    /// Shown instead of <see cref="GoButton"/> while the feature that this button leads to is locked. Says what unlocks the feature.
    /// </summary>
    public Label Closed;

    public Node Taken;

    public void Show(string text, long count, int need, bool isTaken, GoalType goal)
    {
        Need.Text = text;
        Progress.Value = (float)count / need;
        Taken.Active = isTaken;
        TakeButton.Node.Active = !isTaken && count >= need;
        GoalRoutes.ShowWay(GoButton, Closed, goal, isWanted: !isTaken && count < need);
    }
}

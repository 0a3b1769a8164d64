using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>One stage of an activity: how far the player has come, its award, and what he can do about it.</summary>
public sealed class StageRow : Component
{
    public Label Need;
    public ProgressBar Progress;
    public Label Count;
    public AwardThings Award;
    public Button TakeButton;
    public Button GoButton;

    /// <summary>Stands in place of the way when it isn't open yet.</summary>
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

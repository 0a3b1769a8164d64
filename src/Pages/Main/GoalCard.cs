using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Main;

/// <summary>
/// Shows the player's current goal. A tap leads the player to the place where they can work on it, or collects the award of a reached goal.
/// </summary>
public sealed class GoalCard : PagePart
{
    private const float FlightSeconds = 2;

    private static readonly Vector3 flightStart = new(960, -540, 0);

    public Label GoalDesc;
    public Label GoalTitle;
    public Label GoalProgress;
    public Node GoalEffect;

    private Vector3? home;

    private static GoalGoalsData? Goal => GoalGoalsTable.Instance.findById(Player.GoalId);

    protected override void OnWake() => Events.Of(Node).Click.Set(Proceed);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnGoalChanged, Refresh);
        on.Hear(Const.UIEvents.EVENT_MAIN_UI_SET_GOAL_BTN, FlyIn);
        var tutorial = TutorialSystem.Instance;
        tutorial.OnEvent += TakeTutorialEvent;
        on.AtEnd(() => tutorial.OnEvent -= TakeTutorialEvent);
    }

    protected override void Refresh()
    {
        var goal = Goal;
        Node.Active = goal != null && !TutorialSystem.Instance.IsUnderWay;
        if (goal == null)
            return;
        GoalTitle.Text = Util._T(goal.Name);
        GoalDesc.Text = Util._T(goal.Desc);
        GoalProgress.Text = Util.Fill(goal.Progress, goal.Parameter, Player.GoalProgress, goal.Parameter);
        GoalEffect.Active = Player.GoalProgress >= goal.Parameter;
    }

    /// <summary>Moves the goal into its place on the screen when the tutorial introduces it.</summary>
    private void FlyIn(EventArgs args)
    {
        home ??= Node.LocalPosition;
        Node.Active = true;
        Node.LocalPosition = flightStart;
        Tween.Move(Node, home.Value, FlightSeconds, local: true).Ease(Easing.InOutQuad);
        (args as Const.SubBuildingEnterArgs)?.enter = true;
    }

    /// <summary>Updates the card when the tutorial ends, because the card is hidden during the tutorial.</summary>
    private void TakeTutorialEvent(string type, string name, EventArgs args)
    {
        if (name is TutorialSystem.TutorialDoneEventName or TutorialSystem.MainTutorialSkipEventName)
            Refresh();
    }

    private void Proceed()
    {
        Guiding.Tell(Const.Menu.PAGE_GOAL_PANEL_UI, Const.TutorialGuide.EVENT_MAIN_TASK_INFO_CLICK_CHAPTER_INFO);
        Player.PursueGoal();
    }
}

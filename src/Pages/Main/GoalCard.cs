using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Tables;
using T = NetMsg.MessageType.Type;

namespace Hufu.Pages.Main;

/// <summary>The goal that the player works on. A tap leads to it, or takes its award once it is reached.</summary>
public sealed class GoalCard : PagePart
{
    private const int NoTutorial = -1;
    private const float FlightSeconds = 2;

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
        TutorialSystem.Instance.OnEvent += TakeTutorialEvent;
    }

    protected override void Refresh()
    {
        var goal = Goal;
        Node.Active = goal != null && TutorialSystem.Instance.CurrentId == NoTutorial;
        if (goal == null)
            return;
        GoalTitle.Text = Util._T(goal.Name);
        GoalDesc.Text = Util._T(goal.Desc);
        GoalProgress.Text = Util.Fill(goal.Progress, goal.Parameter, Player.GoalProgress, goal.Parameter);
        GoalEffect.Active = Player.GoalProgress >= goal.Parameter;
    }

    /// <summary>The guide hands the goal over: it flies from the middle of the screen to its place.</summary>
    private void FlyIn(EventArgs args)
    {
        home ??= Node.LocalPosition;
        Node.Active = true;
        Node.LocalPosition = Vector3.Zero;
        Tween.Move(Node, home.Value, FlightSeconds, local: true);
        (args as Const.SubBuildingEnterArgs)?.enter = true;
    }

    /// <summary>The goal steps back while the tutorial leads.</summary>
    private void TakeTutorialEvent(string type, string name, EventArgs args)
    {
        if (name == TutorialSystem.TutorialDoneEventName)
            Refresh();
    }

    private void Proceed()
    {
        if (Goal is not { } goal)
            return;
        if (Player.GoalProgress < goal.Parameter)
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, new Const.MainUIGoalGoToGuide(goal.Type, cityId: 0, itemId: -1));
            return;
        }

        this.Ask(T.ReqFinishGoal, null);
    }
}

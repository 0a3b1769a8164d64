using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Opens the list of the chapter's goals from a page that covers the main screen.</summary>
public sealed class GoalDoor : Component
{
    public Button GoalsButton;

    protected override void OnWake() => Door.Lead(GoalsButton, Const.Menu.PAGE_GOAL_PANEL_UI);
}

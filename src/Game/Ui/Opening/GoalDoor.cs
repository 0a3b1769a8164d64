using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>A button that opens the list of the player's current goals. It is used on pages that cover the main screen.</summary>
public sealed class GoalDoor : Component
{
    public Button GoalsButton;

    protected override void OnWake() => Door.Lead(GoalsButton, Const.Menu.PAGE_GOAL_PANEL_UI);
}

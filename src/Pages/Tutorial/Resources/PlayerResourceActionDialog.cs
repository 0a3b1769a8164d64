/*
 * Shows the inherited dialog first, then sends the main page's team button event itself, without
 * waiting for a tap.
 */
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the use of resource points.</summary>
public sealed class PlayerResourceActionDialog : TutorialActionDialog
{
    public override void Show()
    {
        base.Show();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_CLICK_TEAM_BUTTON);
    }
}

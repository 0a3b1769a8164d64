using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>Tells what a resource point is good for.</summary>
public sealed class PlayerResourceActionDialog : TutorialActionDialog
{
    public override void Show()
    {
        base.Show();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_CLICK_TEAM_BUTTON);
    }
}

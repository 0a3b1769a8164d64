/*
 * Shows the dialog and, if the main page's quest drawer is visible, marks it and keeps the dialog
 * clear of it.
 */
using Hufu.Engine;
using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Explains the drawer with the player's quests, and highlights it if it is visible.</summary>
public sealed class ExcuteFirstQuestActionQuestShortcut : TutorialActionDialog
{
    public override void Show()
    {
        base.Show();
        // The pattern fails for a missing drawer as well as an inactive one; the dialog then stays
        // without a highlight.
        if (TutorialSystem.Instance.GetData(PAGE_MAIN, DATA_MAIN_COUNTRY_TASK_BUTTON) is not { ActiveInTree: true } drawer)
            return;
        var handle = drawer.GetInChildren<Widget>();
        Controller.QuadHint.Target = handle;
        Controller.DialogObject.StayClearOf(handle);
    }

    public override void Hide()
    {
        Controller.QuadHint.Target = null;
        Controller.DialogObject.StayClearOf(null);
        base.Hide();
    }
}

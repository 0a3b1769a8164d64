using Hufu.Game.Core;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Maps;

/// <summary>The frame in which the pages of activities are shown, one at a time.</summary>
public sealed class WorldUIActivity : FramePage
{
    private const string SHOW_ANIM_NAME = "world_ui_activity";

    /// <summary>Called when the page has opened. If null, the page opens the list of activities instead.</summary>
    public Action? OnEnterActivity { get; set; }

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        setAnimationTransition(TRANSITION_HIDE, "@" + SHOW_ANIM_NAME);
        LeaveBy(CloseBtn.Node);
    }

    protected override void Follow(Following on) => on.Hear(Const.UIEvents.EVENT_CLOSE_WORLD_UI_ACTIVITY, Leave);

    protected override void _showEnd()
    {
        if (OnEnterActivity != null)
            OnEnterActivity();
        else
            SwitchSubPanel(PAGE_ACTIVITY, InitialData);
    }
}

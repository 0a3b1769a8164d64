using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>The frame of the gifts. It can be told the name of the page to show.</summary>
public sealed class FuLiUI : FramePage
{
    /// <summary>On the tab of the search for talent.</summary>
    public Node Tips;

    protected override void _init_() => LeaveBy(CloseBtn.Node);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.TIPS_FULLTITLE_EVENT, ShowTips);
        on.Hear(Const.UIEvents.TIPS_MINIUI_EVENT, ShowTips);
        UIUpdateTips.Instance.uiTipsFuLi.FuLiTipsUpdate();
        ShowTips();
    }

    protected override void _showEnd() => SwitchSubPanel(InitialData is string page && Door.Exists(page) ? page : Const.Menu.PAGE_FU_LI_QIU_XIAN, null);

    private void ShowTips() => Tips.Active = UIUpdateTips.Instance.uiTipsFuLi.needGetAward.Count > 0;
}

using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Activities;

/// <summary>The frame around the gift pages. Can be opened with the name of the page to show.</summary>
public sealed class FuLiUI : FramePage
{
    protected override void _init_() => LeaveBy(CloseBtn.Node);

    protected override void _showEnd() => SwitchSubPanel(InitialData is string page && Door.Exists(page) ? page : Const.Menu.PAGE_FU_LI_QIU_XIAN, null);
}

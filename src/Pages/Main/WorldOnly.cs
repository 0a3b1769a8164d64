using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Main;

/// <summary>Hides a page or a part of the main screen while the camp is shown.</summary>
public sealed class WorldOnly : PagePart
{
    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_MAIN_HIDE_TOP_GRID_PANEL, () => Show(false));
        on.Hear(Const.UIEvents.EVENT_MAIN_SHOW_TOP_GRID_PANEL, () => Show(true));
    }

    protected override void Refresh() => Show(!MenuManager.Instance.isPageShowed(Const.Menu.PAGE_CAMP));

    private void Show(bool isShown) => (Node.Find(MenuPanel.NODE_CONTENT) ?? Node).Active = isShown;
}

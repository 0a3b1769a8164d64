using Hufu.Game.Core;
using Hufu.Game.Ui;

namespace Hufu.Pages.Items;

/// <summary>The frame of the bag: its tabs, and the list of the selected tab.</summary>
public sealed class BagPanelUI : MenuPanel
{
    private static readonly BagTabType[] tabs =
    [
        BagTabType.BAG_TAB_USABLE, BagTabType.BAG_TAB_SKILL_BOOK, BagTabType.BAG_TAB_MATERIAL, BagTabType.BAG_TAB_SHENBING,
        BagTabType.BAG_TAB_GIFT, BagTabType.BAT_TAB_INVITY,
    ];

    /// <summary>The buttons of the tabs. Their order must be the same as in <see cref="tabs"/>.</summary>
    public UIButtonName[] Tabs;

    private readonly SubPages list = new();
    private BagTabType chosen = BagTabType.BAG_TAB_NULL;

    protected override void _init_() => UIButtonName.LetChoose(Tabs, OnClick);

    protected override void Follow(Following on) =>
        on.Hear(Const.UIEvents.EVENT_CLOSE_BAG_PANEL_UI, () => MenuManager.Instance.hidePage(PageName));

    protected override void _showEnd() => OnClick(0);

    protected override void _submit_()
    {
        list.Switch("");
        chosen = BagTabType.BAG_TAB_NULL;
    }

    private void OnClick(int place)
    {
        if (tabs[place] == chosen)
            return;
        chosen = tabs[place];
        UIButtonName.MarkChosen(Tabs, place);
        list.Switch(Const.Menu.PAGE_BAGLIST, chosen);
    }
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>
/// The window for tasks that earn points, with a tab for each kind of task. Shows the daily tasks first. To show another tab first, open the window
/// with the tab's <see cref="HuoYueType"/> as its data.
/// </summary>
public sealed class HuoYueUI : FramePage
{
    /// <summary>Page names in the order of <see cref="HuoYueType"/> and of the buttons.</summary>
    private static readonly string[] subPageName = [Const.Menu.PAGE_HUO_YUE_DAILY, Const.Menu.PAGE_HUO_YUE_PERIOD, Const.Menu.PAGE_HUO_YUE_PASS_CHECK];

    public Image Background;
    public UIButtonName[] Buttons;
    public Node Tabs;

    /// <summary>The red dot on the tab of the daily tasks.</summary>
    public Node Tips;

    protected override void _init_()
    {
        LeaveBy(CloseBtn.Node);
        foreach (var (place, button) in Buttons.Index())
            Door.To(button, subPageName[place], () => ChangePage((HuoYueType)place));
    }

    protected override void _prepare_()
    {
        base._prepare_();
        Buttons[(int)HuoYueType.HUE_YUE_PASS_CHECK].Node.Active = BattlePass.HasAwards(BattlePass.Running);
        Tabs.Active = Buttons.Count(static button => button.Node.Active) > 1;
        Background.Texture = ResourceManager.getPaintBackground(PaintBG.LOADING3);
    }

    protected override void Follow(Following on)
    {
        on.Hear<Const.HuoYueChangeTab>(Const.UIEvents.EVENT_HUO_YUE_CHANGE_UI, tab => ChangePage(tab.HuoYueType));
        on.Hear(Const.UIEvents.TIPS_HUOYUE_EVENT, OnRefreshHuoYueTypeTips);
        OnRefreshHuoYueTypeTips();
    }

    protected override void _showEnd() => ChangePage(InitialData as HuoYueType? ?? HuoYueType.HUE_YUE_DAILY);

    private void ChangePage(HuoYueType type)
    {
        var place = (int)(Door.Exists(subPageName[(int)type]) ? type : HuoYueType.HUE_YUE_DAILY);
        UIButtonName.MarkChosen(Buttons, place);
        SwitchSubPanel(subPageName[place], null);
    }

    private void OnRefreshHuoYueTypeTips() => Tips.Active = UIUpdateTips.Instance.uiTipsHuoYue.GetHuoYueMiniTips();
}

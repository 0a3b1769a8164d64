/*
 * Runs the tabs of the objectives window and the award marks on them. Opening the window selects
 * the first tab through the same method as a click. That method opens the sub-page, updates the
 * selected state and refreshes the marks, which also follow the tips event.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;

namespace Hufu.Pages.Maps;

/// <summary>The window with the pages about objectives. It has a tab for each page, and shows one page at a time.</summary>
public sealed class WorldObjectivesSelect : FramePage
{
    public WorldObjectivesSelectType[] SelectButtons;

    protected override void _init_()
    {
        foreach (var button in SelectButtons)
            Events.Of(button).Click.Set(() => OnClickSelectButton(button));
        LeaveBy(CloseBtn.Node);
    }

    /// <summary>
    /// There must be at least one tab, and the first must be of type WorldObje_Target for a page to
    /// open.
    /// </summary>
    protected override void _prepare_() => OnClickSelectButton(SelectButtons[0]);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.ON_UPDATE_WORLD_OBJ_SEL_TIPS, OnUpdateTips);
        UIUpdateTips.Instance.uiTipsWorldObjectives.WorldObjectiveTips();
    }

    protected override void _showEnd() => this.ShowGuide(Const.TutorialGuide.DATA_WORLD_OBJECTIVES_SELECT_CLOSE, CloseBtn);

    protected override void Leave()
    {
        this.TellGuide(Const.TutorialGuide.EVENT_WORLD_OBJECTIVES_SELECT_CLICK_CLOSE_BUTTON);
        base.Leave();
    }

    private void OnClickSelectButton(WorldObjectivesSelectType chosen)
    {
        // A tab of another type changes neither the page nor the selection.
        if (chosen.WorldObjectivesType != WorldObjectivesType.WorldObje_Target)
            return;
        SwitchSubPanel(Const.Menu.PAGE_WORLD_EVENTS, null);
        foreach (var button in SelectButtons)
            button.SetSelectedState(button.WorldObjectivesType == chosen.WorldObjectivesType);
        OnUpdateTips();
    }

    /// <summary>
    /// Only the target tab can carry the mark, and only while the tips result is above 0; the
    /// others are cleared.
    /// </summary>
    private void OnUpdateTips()
    {
        var hasAwards = UIUpdateTips.Instance.uiTipsWorldObjectives.UITipsWorldObjectivesResult > 0;
        foreach (var button in SelectButtons)
            button.UITips.Active = hasAwards && button.WorldObjectivesType == WorldObjectivesType.WorldObje_Target;
    }
}

/*
 * Shows an adventure of the older kind as a list button. InitButtonInfo remembers the data and
 * fills the texts, then SetShowState derives the ribbon from it. SetShowState can be called again
 * alone after the status changes, while SetSelectedState handles the highlight independently of
 * the data.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;
using Status = NetMsg.AdvantureEventStatus;

namespace Hufu.Pages.Adventures;

/// <summary>An adventure of the older kind (<see cref="AdvantureData"/>) in a list: its name, its award, and a ribbon with its state.</summary>
public sealed class AdvantureButton : Component
{
    private static readonly Color unselectedName = Color.Parse("BFC3B8");

    public Node SelectedBg;
    public Node SelectedIcon;
    public Label ButtonName;
    public Label AwardDesc;
    public Label EventStateLabel;
    public Sprite EventStateTipSprite;

    /// <summary>
    /// Kept so that SetShowState can read the current status later; while it is null, that method
    /// does nothing.
    /// </summary>
    private AdvantureData.EventData? shown;

    public void InitButtonInfo(AdvantureData.EventData data)
    {
        shown = data;
        ButtonName.Text = Util._T(data.BaseData?.Name ?? "");
        ButtonName.Color = unselectedName;
        // The award stays blank for a resource, and also if no award is found. Missing base data
        // leads to a lookup with id 0.
        AwardDesc.Text = !data.IsResource && Util.GetAwardAwardData(data.BaseData?.AwardID ?? 0) is { } award
            ? Wording.Value(Util._T("LOC_UI_FONT_SANS_MAIN_REWARD"), Util._T(award.AwardDesc))
            : "";
        SetShowState();
    }

    public void SetShowState()
    {
        if (shown == null)
            return;
        // Missing base data gives a null type, which fails this range check and hides the ribbon.
        // NUM itself is excluded. For visible ribbons, Done is tested before the type, so a
        // finished AWARD adventure is green and not blue.
        EventStateTipSprite.Node.Active = shown.BaseData?.Type is >= AdvEventType.AWARD and < AdvEventType.NUM;
        if (!EventStateTipSprite.Node.Active)
            return;
        (var state, EventStateTipSprite.SpriteName) = shown switch
        {
            { Status: Status.Done } => ("LOC_UI_FONT_SANS_ADVANTURE_TOGGLE_STATE_RECEIVE", "Advanture_Tipgreen"),
            { BaseData.Type: AdvEventType.AWARD } or { IsResource: true, Status: Status.InProgress } =>
                ("LOC_UI_FONT_SANS_ADVANTURE_TOGGLE_STATE_HAVE_DEAL_WITH", "Advanture_TipBlue"),
            _ => ("LOC_UI_FONT_SANS_ADVANTURE_TOGGLE_STATE_NO_DEAL_WITH", "Advanture_TipRed"),
        };
        EventStateLabel.Text = Util._T(state);
    }

    /// <summary>
    /// Must use the same unselected colour as InitButtonInfo, so that a deselected button looks
    /// like a freshly filled one.
    /// </summary>
    public void SetSelectedState(bool isSelected)
    {
        SelectedBg.Active = SelectedIcon.Active = isSelected;
        ButtonName.Color = isSelected ? Color.White : unselectedName;
    }
}

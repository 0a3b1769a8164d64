/*
 * Adds the giver's portrait and a warning about absent troops to the general briefing. _prepare_
 * passes the adventure from InitialData to UpdateUI, without which the inherited clock and go
 * button have nothing to work on. The warning is worked out at once and then every second, and
 * Accept only informs the tutorial, because the base class itself deals with the adventure.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using Adventure = Hufu.Game.State.AdvantureDataNew.EventData;

namespace Hufu.Pages.Adventures;

/// <summary>The briefing of an adventure that the player has just received, with the person who gave it.</summary>
public sealed class AdvantureInquiringUI : BriefingPage
{
    /// <summary>Shown if the adventure needs a team, but none is free now.</summary>
    public Label TroopsAway;

    protected override void _prepare_()
    {
        if (InitialData is not Adventure adventure)
            return;
        UpdateUI(adventure);
        LookForTroops();
        // Stays null if the giver's row is missing, is of another type such as HERO, or has no
        // entry in the NPC table. The portrait is then hidden and the name left blank.
        var keeper = NewAdvWareHouseTable.Instance.findById(adventure.WareId) is { Type: NewAdvType.PROPRIETRESS or NewAdvType.MYSTERIOUS_MAN } giver
            ? DialogNPCTable.Instance.findById(giver.Producter)
            : null;
        HeroPaint.Node.Active = keeper != null;
        HeroName.Text = keeper == null ? "" : Util._T(keeper.Name);
        if (keeper != null)
            HeroPaint.ShowFigure(keeper.PaintID);
    }

    protected override void Follow(Following on)
    {
        // Keeps the inherited update of the remaining time, which would otherwise stand still.
        base.Follow(on);
        on.Every(1, LookForTroops);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Guide.DATA_ADV_INQ_GOTO_BUTTON, GoTobtn);
        this.TellGuide(Guide.EVENT_ADV_INQ_PANEL_SHOW_END);
    }

    protected override void Accept(Adventure adventure) => this.TellGuide(Guide.EVENT_ADV_INQ_CLICK_GOTO_BUTTON);

    /// <summary>
    /// Visible only for a RESOURCE adventure when no team in the list can move, which includes an
    /// empty list. If InitialData isn't an adventure, the pattern fails and the label is hidden.
    /// </summary>
    private void LookForTroops() => TroopsAway.Node.Active = InitialData is Adventure { BaseData.Type: NewAdvEventType.RESOURCE }
        && !Util.GetTeamNotEmptyIndex(needEmpty: false).Exists(Util.CanTeamMove);
}

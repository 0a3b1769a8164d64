/*
 * Fills in the selected force's name and leader at once, then asks the server about its adviser;
 * Show sets the label and the two button areas when the reply arrives. A change of advisers
 * repeats all of this, while a change of the seat only calls Show. Both buttons share one handler,
 * which passes through another page first if there is no seat.
 */
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Siege;

/// <summary>
/// Shows whether an adviser leads the selected team, with a button to the adviser's page. Hidden in mini wars and in the tutorial's siege, which have
/// no advisers.
/// </summary>
public sealed class AdviserStrip : PagePart
{
    public Label TeamName;
    public Image TeamLeader;
    public Label IsAgentUILabel;
    public Node AddFieldSp;
    public Node HaveFieldSp;
    public Button TeamAgentDetailButton;
    public Button StartAgentButton;

    private static bool HasSeat => Util.FieldAgentPos(WorkAgentType.WorldWar) != 0;

    public void CheckTeamAgentUI()
    {
        var force = IsMiniWar || WorldData.Instance.FakeWorldWar ? null : SelectedForce;
        Node.Active = force != null;
        if (force == null)
            return;
        TeamName.Text = force.TeamName;
        force.ShowLeader(TeamLeader);
        Advisers.AskForJob(this, force, Show);
    }

    protected override void OnWake()
    {
        TeamAgentDetailButton.Click.Set(OnClickTeamAgentDetail);
        StartAgentButton.Click.Set(OnClickTeamAgentDetail);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Advisers.Changed, CheckTeamAgentUI);
        on.Hear(Const.UIEvents.EVENT_REFRESH_FIELD_AGENT_POS, () => Show(isLed: false));
    }

    private static void OnClickTeamAgentDetail()
    {
        if (HasSeat)
            OpenDetail();
        else
            Menus.showPage(PAGE_MILITARY_AGENCY_FIELD, new MenuHelper.MilitaryFieldWrapper(WorkAgentType.WorldWar, OpenDetail));
    }

    private static void OpenDetail()
    {
        // Reads the selection only now, because this may run later as the other page's callback.
        // Without a selected force, nothing opens.
        if (SelectedForce is { } force)
            Menus.showPage(PAGE_MILITARY_AGENT_DETAIL_UI, new MenuHelper.CountryWarAgentDataWrapper((int)force.LegionIdOrTeamPos, isCountryWar: true));
    }

    private void Show(bool isLed)
    {
        // Exactly one of the two nodes is active: a led team without a seat still gets
        // HaveFieldSp, and AddFieldSp needs both to be false.
        HaveFieldSp.Active = isLed || HasSeat;
        AddFieldSp.Active = !isLed && !HasSeat;
        var offer = HasSeat ? "LOC_UI_COUNTRYWAR_AGENT_STARTAGENT" : "LOC_UI_SELECT_AGENT_ISUSING_WORLD_WAR";
        IsAgentUILabel.Text = Util._T(isLed ? "LOC_UI_COUNTRYWAR_AGENT_AGENTING" : offer);
    }
}

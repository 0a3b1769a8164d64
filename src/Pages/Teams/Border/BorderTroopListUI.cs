/*
 * Asks the server for the teams at one city's border and draws one side at a time. Opening the
 * page or choosing a tab leads to ChangeTab, which sends the request, and Show then stores the
 * reply in fields and refreshes the labels. The list reads the teams, the battle flag and the side
 * from those fields when it fills a row, so they must be set before the list is shown.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Lists all teams that defend the border of a city and, on a second tab, those that attack it.</summary>
public sealed class BorderTroopListUI : PopupPage
{
    private const int AttackTab = 1;

    public Node CloseBtn;
    public Node Background;
    public UIButtonName[] TabBtns;
    public Label TeamTitle;
    public Label TeamNum;
    public Node Guards;
    public Label RobotNum;
    public Node EmptyTip;
    public UIBetterWrapContent TeamWrapContent;
    public Widget Scene;

    private IReadOnlyList<BorderTroop> troops = [];
    private bool isBattle;
    private bool showsAttackers;

    private MenuHelper.DataWrapper<int, bool> Argument => (MenuHelper.DataWrapper<int, bool>)InitialData!;

    private int CityId => Argument.Item1;

    private bool BeginsWithAttackers => Argument.Item2;

    protected override void _init_()
    {
        LeaveBy(CloseBtn, Background);
        UIButtonName.LetChoose(TabBtns, ChangeTab);
        TeamWrapContent.onUpdateItem = item => item.trans.Get<BorderTeam>()!.Init(troops[item.actualIndex], isBattle, showsAttackers, item.actualIndex);
    }

    protected override void _prepare_()
    {
        // Draws a blank reply first, so that rows from an earlier visit don't stay while the
        // request runs. Show turns the empty tip on for zero teams, so it must be turned off
        // afterwards.
        Show(new SCBorderTroops(), BeginsWithAttackers);
        EmptyTip.Active = false;
        ChangeTab(BeginsWithAttackers ? AttackTab : 0);
    }

    private void ChangeTab(int tab)
    {
        var isAttack = tab == AttackTab;
        UIButtonName.MarkChosen(TabBtns, tab);
        this.AskWithoutErrorBox(
            MessageId.CSBorderTroops,
            new CSBorderTroops { CityId = (uint)CityId, IsAttack = isAttack },
            (SCBorderTroops border) => Show(border, isAttack),
            static _ => Tip.Say("LOC_UI_BORDERTROOPLISTUI_GET_TROOP_LIST_FAILED"));
    }

    private void Show(SCBorderTroops border, bool isAttack)
    {
        troops = isAttack ? border.OffensiveTroops : border.StationTroops;
        showsAttackers = isAttack;
        // Attackers count as fighting only if the city has defenders. With StationNum 0 and
        // RobotNum 0, the first attacker is marked as attacking the city; with RobotNum 3, as
        // fighting.
        isBattle = border.IsInBattle && (!isAttack || border.StationNum + border.RobotNum != 0);
        // For a reply with city id 0, such as the blank one, no city is looked up, and the robot
        // count appears without its maximum.
        var city = border.CityId == 0 ? null : WorldData.Instance.GetCity(CityId, ignoreTime: true, isReq: true);
        var level = city == null ? null : WorldCityLevelDataTable.Instance.find(row => row.Level == city.Level);
        Guards.Active = !isAttack;
        RobotNum.Text = level == null ? $"{border.RobotNum}" : $"{border.RobotNum}/{level.RobotNumber}";
        TeamTitle.Text = Util._T(isAttack ? "LOC_UI_BORDERTROOPLISTUI_ATTCK_CITY_TROOP_COUNT" : "LOC_UI_BORDERTROOPLISTUI_HELP_DEFENCE_TROOP_COUNT");
        TeamNum.Text = $"{troops.Count}";
        EmptyTip.Active = troops.Count == 0;
        EmptyTip.GetInChildren<Label>(includeInactive: true)!.Text =
            Util._T(isAttack ? "LOC_UI_BORDERTROOPLISTUI_NO_ATTCK_CITY_TROOP" : "LOC_UI_BORDERTROOPLISTUI_NO_HELP_DEFENCE_TROOP");
        TeamWrapContent.Show(troops.Count);
        Scene.ShowBelow(TeamWrapContent);
    }
}

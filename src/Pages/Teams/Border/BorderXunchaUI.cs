/*
 * Lets the player pick a team and checks the conditions before asking the server for the patrol.
 * UpdateUI rebuilds the team list, the price and the selection when the page opens and whenever
 * teams or provisions change. A click on the patrol button goes through WhyNot, which either gives
 * a refusal to display or lets the request go out. The reply closes the page and shows the award,
 * followed by the battle page if an enemy was found.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>
/// Sends one of the player's teams on patrol at the border of a city. This costs provisions, brings an award, and may lead to a battle.
/// </summary>
public sealed class BorderXunchaUI : PopupPage
{
    public Node CloseButton;
    public Node ColliderObject;
    public Label TitleLabel;
    public Image PaintTexture;
    public Label PriceLabel;
    public Button XunchaSprite;
    public Node EmptyTip;
    public UIBetterWrapContent TeamWrapContent;

    /// <summary>The player's teams that are at the border or on their way to it.</summary>
    private List<int> teams = [];

    private int selected;

    /// <summary>
    /// Draws a random row at each read, so a caller keeps the row in a local variable to make all
    /// its checks against the same one. Null if the table is empty.
    /// </summary>
    private static BorderXunchaData? Rule => BorderXunchaTable.Instance.NumRows > 0 ? BorderXunchaTable.Instance.random() : null;

    private int City => (int)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        XunchaSprite.Click.Set(OnClickXunchaSprite);
        PaintTexture.Texture = ResourceManager.getPaintBackground(PaintBG.WALL_DAY);
        TeamWrapContent.onUpdateItem = item => ShowRow(item.trans.Get<TeamInfoTeam>()!, teams[item.actualIndex]);
    }

    /// <summary>
    /// No team has the number -1, so the next UpdateUI selects the first team in the list.
    /// </summary>
    protected override void _prepare_() => selected = -1;

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnTeamInfoChanged, Player.OnProvisionsChanged], UpdateUI);
        UpdateUI();
    }

    private bool HasArrived(int team) => Player.getTeamMoveData(team)?.isArriveTarget(TargetType.TARGET_BORDER, (ulong)City) == true;

    private bool IsOnTheWay(int team) => Player.getTeamMoveData(team)?.isMoveToTarget(TargetType.TARGET_BORDER, (ulong)City) == true;

    private void UpdateUI()
    {
        teams = [.. Enumerable.Range(0, PlayerData.TeamNumber).Where(team => HasArrived(team) || IsOnTheWay(team))];
        if (WorldCityCityTable.Instance.findById(City) is { } city)
            TitleLabel.Text = Util._T(city.LocName) + Util._T("LOC_UI_BORDERXUNCHAUI_PATROL");
        var rule = Rule;
        // Without a rule the comparison with null is false, so the button looks disabled.
        var canPay = Player.Provisions >= rule?.Cost;
        var stock = Verdict.Payable(Player.Provisions, canPay);
        PriceLabel.Text = rule == null ? "" : $"{rule.Cost}/{stock}";
        XunchaSprite.LooksDisabled = !canPay || !teams.Exists(HasArrived);
        EmptyTip.Active = teams.Count == 0;
        // Keeps the player's choice while that team is still listed. This comes before the list is
        // shown, because ShowRow highlights the row that matches the selection.
        if (!teams.Contains(selected))
            Select(teams.FirstOrDefault(-1));
        TeamWrapContent.Show(teams.Count);
    }

    private void ShowRow(TeamInfoTeam row, int team)
    {
        row.InitData(team);
        row.SetHighLight(team == selected);
        Events.Of(row.BackBtn).Click.Set(() => Util.TeamGoToCampCity(team));
        Events.Of(row).Click.Set(() =>
        {
            Select(team);
            TeamWrapContent.UpdateAllItem();
        });
    }

    private void Select(int team)
    {
        selected = team;
        if (team >= 0)
            this.TellGuide(Const.UIEvents.PAGE_BORDER_XUNCHA_ONCLICK_TEAM_BTN);
    }

    private void OnClickXunchaSprite()
    {
        if (Rule is not { } rule)
            return;
        if (WhyNot() is { } refusal)
            MenuHelper.ShowMessageBoxPage(refusal);
        else
            MenuManager.Instance.Ask<SCBorderTroopOperation>(MessageId.CSBorderTroopOperation, new CSBorderTroopOperation { TeamPos = (uint)selected }, ShowOutcome);

        string? WhyNot()
        {
            if (Player.PlayerLevel < rule.PlayerLevel)
                return Util.Fill("LOC_ERROR_CODE_XUNCHA_PLAYER_LEVEL", rule.PlayerLevel);
            if (Player.Provisions < rule.Cost)
                return Util._T("LOC_ERROR_CODE_NOT_ENOUGH_PROVISIONS");
            if (!teams.Exists(HasArrived))
                return Util._T("LOC_UI_BORDERXUNCHAUI_NO_TROOP_IN_HELPING_DEFENCE");
            // A listed team may still be on its way. If team 0 is travelling and team 2 has
            // arrived, selecting 0 is refused and selecting 2 is accepted. The check before this
            // one ensures that the list isn't empty, so the selection is a real team here.
            return HasArrived(selected) ? null : Util._T("LOC_UI_BORDERXUNCHAUI_SELECT_A_HELP_DEFENCE_TROOP");
        }
    }

    private void ShowOutcome(SCBorderTroopOperation patrol)
    {
        Leave();
        MenuHelper.ShowAwardPage(patrol.Award, patrol.FindEnemy ? () => MeetEnemy(patrol) : null);
    }

    private static void MeetEnemy(SCBorderTroopOperation patrol)
    {
        // The battle page is opened last, after the enemy's data is in Player. The enemy list is
        // cleared first so that enemies of an earlier battle don't remain in it.
        Player.BattleTeamId = (int)patrol.EnemyUserId;
        Player.BattleName = patrol.EnemyName;
        Player.BattleEnemies.Clear();
        Player.BattleEnemies.AddRange(patrol.Enemies);
        MenuHelper.ShowBattleInfo(patrol.TeamPos, EnterBattleType.BorderXuncha);
    }
}

/*
 * Shows one slot on the war's page, either with a team or with an invitation to send one. Show
 * stores the team's index and fills in the parts that stay the same, then OnUpdate follows the
 * march. While the team travels, its portrait is grey and the arrival time replaces its power;
 * after arrival this is reversed.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Wars;

/// <summary>One of the player's teams that is in a war or on its way to it, or a free slot for another team.</summary>
public sealed class WorldWarTeamTemplete : Component
{
    public const int NoTeam = -1;

    public Node Team;
    public Image HeroIcon;
    public Sprite HeroLegion;
    public Label SliderTitle;
    public ProgressBar SliderValue;
    public Label SoilderNum;
    public Label Power;
    public Label ArriveTime;
    public ProgressBar ArrivePro;
    public Button EmptyTip;
    public Label EmptyTipLabel;

    private int teamIndex = NoTeam;
    private int shownSeconds;

    /// <summary>
    /// Null both without a march and after arrival, so OnUpdate treats the two alike. It is looked
    /// up anew on each read, which is how an arrival is noticed.
    /// </summary>
    private MoveData? March => Player.getTeamMoveData(teamIndex) is { IsArrive: false } march ? march : null;

    /// <summary>Shows a team or a free slot.</summary>
    /// <param name="isOpen">Whether the player can already send teams to the war.</param>
    public void Show(int position, bool isOpen)
    {
        teamIndex = position;
        // Forces the time to be written even if the new team has as many seconds left as the
        // previous one.
        shownSeconds = -1;
        Team.Active = position != NoTeam;
        EmptyTip.Node.Active = position == NoTeam;
        EmptyTipLabel.Text = Util._T(isOpen ? "LOC_UI_WORLD_WAR_TEAM_DISPATCH_TIP_1" : "LOC_UI_WORLD_WAR_TEAM_DISPATCH_TIP_2");
        if (position == NoTeam)
            return;
        if (Player.TeamSetting[position] is not { Leader.BaseHeroData: { } leader } team)
            return;
        HeroIcon.Texture = ResourceManager.getHeroIconByClass(leader.Class);
        HeroLegion.SpriteName = Const.GetHeroTypeIconByClass(leader.Class);
        SliderTitle.Text = Util._T(leader.Name1);
        // A team with 50 of 200 soldiers gives 0.25. Math.Max avoids a division by zero: 0 of 0
        // gives an empty bar.
        SliderValue.Value = (float)team.GetCurrentSoldier() / Math.Max(1, team.GetTotalSoldier());
        SoilderNum.Text = $"{team.GetCurrentSoldier()}/{team.GetTotalSoldier()}";
        Power.Text = Util.Fill("LOC_WAR_TEAM_POWER", team.GetTeamPower(FateTeamType.TEAM, position, isEnemy: false));
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        var march = March;
        Power.Node.Active = march == null;
        ArrivePro.Node.Active = HeroIcon.Gray = march != null;
        if (march == null)
            return;
        Util.GetTeamArriveTime(teamIndex, march.MoveTime, out var seconds, out var share);
        ArrivePro.Value = share;
        // The bar moves on each update, but the text changes only with the whole second.
        if (seconds != shownSeconds)
            ArriveTime.SetClock(shownSeconds = seconds);
    }
}

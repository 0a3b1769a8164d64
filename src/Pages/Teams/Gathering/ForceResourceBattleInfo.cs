/*
 * Shows both sides of a fight from the details that WorldData holds when Init runs. Init doesn't
 * request new details, so its caller must run it again to show later changes.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Teams;

/// <summary>The fight for a resource point. Shows the first troop of each side, and a button to send more teams.</summary>
public sealed class ForceResourceBattleInfo : Component
{
    public ForceResourceBattleTeamInfoUI DefenderTeam;
    public ForceResourceBattleTeamInfoUI AttackerTeam;
    public Node BattleBtn;
    public Node CloseBtn;
    public Node Background;

    /// <summary>
    /// The click handlers read this field when they run, so another Init points them to the new
    /// resource without setting them again.
    /// </summary>
    private ulong point;

    public void Init(ulong resourceId)
    {
        point = resourceId;
        Node.Active = true;
        // An unknown point or missing details give null for both sides, which InitTeamInfo
        // ignores.
        var detail = WorldData.Instance.GetResourceByUid(resourceId)?.DetailInfo;
        DefenderTeam.InitTeamInfo(detail?.DefencerInfo);
        AttackerTeam.InitTeamInfo(detail?.AttackerInfo);
    }

    protected override void OnWake()
    {
        DefenderTeam.TeamBtn.Click.Set(() => ForceResourceTroopListUI.Open(this, point, isDefender: true));
        AttackerTeam.TeamBtn.Click.Set(() => ForceResourceTroopListUI.Open(this, point, isDefender: false));
        Events.Of(BattleBtn).Click.Set(() => MenuHelper.ShowPlayerResourceChoosePage(Const.Menu.PAGE_FORCE_RESOURCE, point));
        Events.Of(CloseBtn).Click.Set(() => Node.Close());
        Events.Of(Background).Click.Set(() => Node.Close());
    }
}

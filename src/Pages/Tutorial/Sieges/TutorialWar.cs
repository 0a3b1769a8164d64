using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The war with which the guide shows sieges. No server knows it.</summary>
internal static class TutorialWar
{
    private const int Copy = 1;

    /// <summary>He can still send his first team. One that he can't send is in the drill from the start.</summary>
    private static bool CanSendTeam => Util.CanTeamMove(0) && Player.TeamSetting[0]?.GetCurrentSoldier() > 0;

    /// <summary>Lists the war, and shows it on the page of wars.</summary>
    /// <returns>Until it stands there.</returns>
    public static Wait Show()
    {
        if (TutorialWorldWarTable.Instance.findByForce(Player.ForceId) is not { } row)
            return default;
        WorldData.Instance.AddWorldWar(new LocalWorldWarData
        {
            BaseWorldWarData = WorldWarWorldWarTable.Instance.findById(Copy),
            UID = LocalWorldWarData.SimulatedWar,
            Force1 = row.Force,
            Force2 = row.EnemyForce,
            City1 = row.City,
            City2 = row.EnemyCity,
            Path = row.Path,
            WorldWarCopyId = Copy,
            Percent = row.Percent,
            DrillTeam = CanSendTeam || Util.IsTeamPositionEmpty(0) ? null : 0,
        });
        MenuHelper.ShowWorldWarPage(new WorldWarInfoAck
        {
            WorldWarId = LocalWorldWarData.SimulatedWar,
            Endlefttime = DrillFigures.Seconds,
            Force1UserNumber = DrillFigures.TroopsOfSide,
            Force1AgentNumber = DrillFigures.TroopsOfSide,
            Force2UserNumber = DrillFigures.TroopsOfSide,
            Force2AgentNumber = DrillFigures.TroopsOfSide,
            Force1Provisions = DrillFigures.Provisions[0],
            Force2Provisions = DrillFigures.Provisions[1],
            Force1Soldiers = DrillFigures.Soldiers[0],
            Force2Soldiers = DrillFigures.Soldiers[1],
        });
        return Wait.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_WORLD_WAR) == MenuPanel.Status.SHOW);
    }
}

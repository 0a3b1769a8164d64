using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Tutorial;

/// <summary>The simulated war with which the tutorial explains sieges. The server doesn't know about it.</summary>
internal static class TutorialWar
{
    private const int Copy = 1;
    private const int Seconds = 3600;
    private const uint Crowd = 100;

    /// <summary>Adds the simulated war to the world's data and opens the page of the war.</summary>
    /// <returns>A wait that ends when the page shows the war.</returns>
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
        });
        MenuHelper.ShowWorldWarPage(new WorldWarInfoAck
        {
            WorldWarId = LocalWorldWarData.SimulatedWar,
            Endlefttime = Seconds,
            Force1UserNumber = Crowd,
            Force1AgentNumber = Crowd,
            Force2UserNumber = Crowd,
            Force2AgentNumber = Crowd,
        });
        return Wait.Until(static () => MenuManager.Instance.getPageState(Const.Menu.PAGE_WORLD_WAR) == MenuPanel.Status.SHOW);
    }
}

using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Debug;

/// <summary>
/// Opens an old page with orders for the player's first troop in a siege. Select this troop before you run the command, because some buttons on the
/// page give their order to the selected troop.
/// </summary>
[DebugCommand("force")]
public sealed class ForceOrdersCommand(string[] paramArray) : DebugCommand(paramArray)
{
    public override void Do()
    {
        var force = WorldData.Instance.WorldWarScene.MyForces.Keys.FirstOrDefault();
        if (force != 0 && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_WAR_SCENE))
            MenuManager.Instance.showPage(Const.Menu.PAGE_WORLD_WAR_MY_FORCE_OPERATION, force);
        else
            Log.Error("There is no siege with a force of the player's");
    }
}

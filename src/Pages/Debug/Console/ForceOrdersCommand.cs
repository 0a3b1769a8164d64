using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Debug;

/// <summary>Opens the old page for orders during a siege. It gives orders to the selected troop only.</summary>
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

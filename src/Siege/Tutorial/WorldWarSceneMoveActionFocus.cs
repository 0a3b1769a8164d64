using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>Asks the player to select their force by tapping its card.</summary>
public sealed class WorldWarSceneMoveActionFocus : SiegeLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_AGENT, EVENT_WORLD_WAR_SCENE_CLICK_AGENT_BUTTON);

        // The tap has also opened the page with the force's orders. Close this page, because it covers the field. Then select the force again,
        // because it may have been deselected in the meantime.
        yield return Wait.Until(static () => Menus.getPageState(PAGE_WORLD_WAR_BLOCK_OPERATION) == MenuPanel.Status.SHOW);
        var force = Field.MySelectedForce?.UID ?? War.MyForces.Keys.FirstOrDefault();
        Menus.hidePage(PAGE_WORLD_WAR_BLOCK_OPERATION);
        yield return Wait.Until(static () => !IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION));
        Field.SelectMyForce(force, init: true);
    }
}

using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>The player selects their force by tapping its card.</summary>
public sealed class WorldWarSceneMoveActionFocus : SiegeLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_AGENT, EVENT_WORLD_WAR_SCENE_CLICK_AGENT_BUTTON);

        // The page with the force's orders would cover the field. Closing it deselects the force, so the force is selected again.
        yield return Wait.Until(static () => Menus.getPageState(PAGE_WORLD_WAR_BLOCK_OPERATION) == MenuPanel.Status.SHOW);
        var force = Field.MySelectedForce?.UID ?? War.MyForces.Keys.FirstOrDefault();
        Menus.hidePage(PAGE_WORLD_WAR_BLOCK_OPERATION);
        yield return Wait.Until(static () => !IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION));
        Field.SelectMyForce(force, init: true);
    }
}

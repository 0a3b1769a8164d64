namespace Hufu.SiegeField;

/// <summary>The player sees where his force stands, and selects it by its card.</summary>
public sealed class WorldWarSceneMoveActionFocus : SiegeLesson
{
    protected override bool SpeaksAtOnce => false;

    protected override IEnumerator<Wait> Guide()
    {
        if (War.MyForces.Values.FirstOrDefault() is { } own && Map.GetBlockById(own.CurrentBlock) is { } place)
        {
            yield return FlyTo(place.Position);
            Ring(place, isToTap: false);
        }

        Say();
        yield return Press(Const.Menu.PAGE_WORLD_WAR_SCENE, Const.TutorialGuide.DATA_WORLD_WAR_SCENE_AGENT, Const.TutorialGuide.EVENT_WORLD_WAR_SCENE_CLICK_AGENT_BUTTON);

        // Its orders would lie over the field, and take the selection along when they close.
        yield return Wait.Until(static () => Menus.getPageState(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION) == MenuPanel.Status.SHOW);
        var force = Field.MySelectedForce?.UID ?? War.MyForces.Keys.FirstOrDefault();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        yield return Wait.Until(static () => !IsUp(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION));
        Field.SelectMyForce(force, init: true);
    }
}

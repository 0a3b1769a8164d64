using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>The player sees where his force stands, and selects it by its card or on the field.</summary>
public sealed class WorldWarSceneMoveActionFocus : SiegeLesson
{
    protected override bool SpeaksAtOnce => false;

    private static WorldWarSceneBlock? PlaceOfForce => War.MyForces.Values.FirstOrDefault() is { } own ? Map.GetBlockById(own.CurrentBlock) : null;

    protected override IEnumerator<Wait> Guide()
    {
        if (PlaceOfForce is { } place)
        {
            yield return FlyTo(place.Position);
            Ring(place, isToTap: false);
        }

        Say();
        Gestures.All.TouchUp += SelectOnField;
        try
        {
            yield return Press(Const.Menu.PAGE_WORLD_WAR_SCENE, Const.TutorialGuide.DATA_WORLD_WAR_SCENE_AGENT, Const.TutorialGuide.EVENT_WORLD_WAR_SCENE_CLICK_AGENT_BUTTON);
        }
        finally
        {
            Gestures.All.TouchUp -= SelectOnField;
        }

        // Its orders would lie over the field, and take the selection along when they close.
        yield return Wait.Until(static () => Menus.getPageState(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION) == MenuPanel.Status.SHOW);
        var force = Field.MySelectedForce?.UID ?? War.MyForces.Keys.FirstOrDefault();
        Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        yield return Wait.Until(static () => !IsUp(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION));
        Field.SelectMyForce(force, init: true);
    }

    private void SelectOnField(Gesture touch)
    {
        if (BlockAt(touch) is { } block && block == PlaceOfForce && TutorialSystem.Instance.GetData(Const.Menu.PAGE_WORLD_WAR_SCENE, Const.TutorialGuide.DATA_WORLD_WAR_SCENE_AGENT) is { } card)
            Events.Of(card).Click.Raise(card);
    }
}

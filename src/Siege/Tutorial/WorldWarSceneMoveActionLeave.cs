namespace Hufu.SiegeField;

/// <summary>The way back to the world.</summary>
public sealed class WorldWarSceneMoveActionLeave : SiegeLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(
            Const.Menu.PAGE_WORLD_WAR_SCENE, Const.TutorialGuide.DATA_WORLD_WAR_SCENE_RETURN_BUTTON,
            Const.TutorialGuide.EVENT_WORLD_WAR_SCENE_CLICK_RETURN_BUTTON, Light.Ring);
        IsBroken = true;
    }
}

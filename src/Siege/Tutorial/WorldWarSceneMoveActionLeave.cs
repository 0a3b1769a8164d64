using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>Asks the player to press the button that leads back to the world.</summary>
public sealed class WorldWarSceneMoveActionLeave : SiegeLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        yield return Press(
            PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_RETURN_BUTTON,
            EVENT_WORLD_WAR_SCENE_CLICK_RETURN_BUTTON, Light.Ring);
        IsBroken = true;
    }
}

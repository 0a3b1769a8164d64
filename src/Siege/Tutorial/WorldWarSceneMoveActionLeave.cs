using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>The field is the player's as long as he likes. The way back to the world stays ringed; the hand and the line go when he gives an order.</summary>
public sealed class WorldWarSceneMoveActionLeave : SiegeLesson
{
    protected override IEnumerator<Wait> Guide()
    {
        var left = When(PAGE_WORLD_WAR_SCENE, EVENT_WORLD_WAR_SCENE_CLICK_RETURN_BUTTON);
        var button = TutorialSystem.Instance.GetData(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_RETURN_BUTTON)!;
        Free(true);
        Controller.HasLetGo = true;
        Mark(framed: null, ringed: button);
        Controller.PointAt(button);
        Controller.DialogObject.StayClearOfCard(button);
        yield return Wait.Until(() => left.IsPast || IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION) || IsUp(PAGE_WORLD_WAR_SCENE_COUNT_DOWN));
        Hush();
        Controller.FingerObject.Active = false;
        yield return left;
        IsBroken = true;
    }
}

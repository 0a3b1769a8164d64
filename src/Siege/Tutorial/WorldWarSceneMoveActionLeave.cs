using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>
/// The field is the player's as long as he likes. The guide speaks once more when his force has come to where it was sent, and is still when he
/// gives an order. The way back to the world stays ringed.
/// </summary>
public sealed class WorldWarSceneMoveActionLeave : SiegeLesson
{
    /// <summary>Key of what is said when the force has arrived.</summary>
    public string Arrival { get; set; } = "";

    /// <summary>The view goes along with a force on its march, as it does while the page of its orders is up.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        WorldWarSceneController.Instance?.FollowMySelected();
    }

    protected override IEnumerator<Wait> Guide()
    {
        var left = When(PAGE_WORLD_WAR_SCENE, EVENT_WORLD_WAR_SCENE_CLICK_RETURN_BUTTON);
        var button = TutorialSystem.Instance.GetData(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_RETURN_BUTTON)!;
        Free(true);
        Controller.HasLetGo = true;
        Mark(framed: null, ringed: button);
        var talk = StartTask(Accompany(button, Field.Path.LastOrDefault()));
        yield return Wait.Until(() => left.IsPast || IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION) || IsUp(PAGE_WORLD_WAR_SCENE_COUNT_DOWN));
        talk.Stop();
        EndSpeech();
        yield return left;
        IsBroken = true;
    }

    private IEnumerator<Wait> Accompany(Node button, WorldWarSceneBlock? goal)
    {
        yield return Wait.Until(() => Controller.DialogObject.IsRead);
        EndSpeech();
        yield return Wait.Until(() => Field is { MyForces.Values: var forces } && forces.Any(force => force.CurrentBlock == goal));
        Dialog = [Arrival];
        Say();
        Controller.PointAt(button);
        Controller.DialogObject.StayClearOfCard(button);
        yield return Wait.Until(() => Controller.DialogObject.IsRead);
        EndSpeech();
    }

    private void EndSpeech()
    {
        Hush();
        Controller.FingerObject.Active = false;
    }
}

using Hufu.Game.Tutorial;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.SiegeField;

/// <summary>
/// The field is the player's as long as he likes. The guide speaks now and then until his force has come to where it was sent, and is still when
/// he gives an order. The way back to the world is ringed while the force has nothing to do.
/// </summary>
public sealed class WorldWarSceneMoveActionLeave : SiegeLesson
{
    /// <summary>Keys of what is said on the way, and when the force has arrived.</summary>
    public string Nearer { get; set; } = "";

    public string Foes { get; set; } = "";

    public string Arrival { get; set; } = "";

    private static int BlocksAhead => War.MyForces.Values.Sum(static force => force.Path.Count);

    private static bool IsMarching => BlocksAhead > 0 || (Field is { MyForces.Values: var forces } && forces.Any(static force => force.IsMoving));

    private static bool IsAbove => Field.CameraController.Level > 0;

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
        var ringing = StartTask(RingAtRest(button));
        var talk = StartTask(Accompany(button));
        yield return Wait.Until(() => left.IsPast || War.IsEnd || IsUp(PAGE_WORLD_WAR_BLOCK_OPERATION) || IsUp(PAGE_WORLD_WAR_SCENE_COUNT_DOWN));
        talk.Stop();
        EndSpeech();
        yield return Wait.Until(() => left.IsPast || War.IsEnd);
        ringing.Stop();
        Mark(null);
        yield return left;
        IsBroken = true;
    }

    private IEnumerator<Wait> RingAtRest(Node button)
    {
        while (true)
        {
            yield return Wait.Until(static () => IsMarching);
            Mark(null);
            yield return Wait.Until(static () => !IsMarching);
            Mark(framed: null, ringed: button);
        }
    }

    private IEnumerator<Wait> Accompany(Node wayOut)
    {
        yield return LineRead();
        yield return Wait.Until(static () => IsMarching);
        var way = BlocksAhead;
        yield return Wait.Until(() => BlocksAhead <= way * 2 / 3);
        if (IsAbove)
        {
            Tell(Nearer, TutorialSystem.Instance.GetData(PAGE_WORLD_WAR_SCENE, DATA_WORLD_WAR_SCENE_VIEW_BUTTON));
            yield return Wait.Until(() => !IsAbove || BlocksAhead <= way / 3);
            EndSpeech();
        }

        yield return Wait.Until(() => BlocksAhead <= way / 3);
        Tell(Foes);
        yield return LineRead();
        yield return Wait.Until(static () => !IsMarching);
        Tell(Arrival, wayOut);
        yield return LineRead();
    }

    /// <param name="button">What the line speaks of.</param>
    private void Tell(string line, Node? button = null)
    {
        Dialog = [line];
        Say();
        if (button == null)
            return;
        Controller.PointAt(button);
        Controller.DialogObject.StayClearOfCard(button);
    }

    private Wait LineRead() => Wait.For(ReadingLine());

    private IEnumerator<Wait> ReadingLine()
    {
        yield return Wait.RealSeconds(ReadingPace.SecondsFor(Controller.DialogObject.Dialog.Text));
        EndSpeech();
    }

    private void EndSpeech()
    {
        Hush();
        Controller.FingerObject.Active = false;
    }
}

using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>A step that teaches on the field of a siege: it flies to blocks and rings them. It never completes a row.</summary>
public abstract class SiegeLesson : LessonStep
{
    protected static WorldWarSceneController Field => WorldWarSceneController.Instance!;

    public override void Hide()
    {
        base.Hide();
        EndRing();
    }

    protected override void OnUpdate()
    {
        if (WorldWarSceneController.Instance != null)
            base.OnUpdate();
        else
            IsBroken = true;
    }

    /// <summary>Glides to a block as soon as the camera rests.</summary>
    protected Wait FlyTo(WorldWarSceneBlock block) => Wait.For(Flying(block.Position));

    /// <summary>Rings a block on the screen, and points at it if the player shall tap it.</summary>
    protected void Ring(WorldWarSceneBlock block, bool isToTap)
    {
        Controller.CircleHint.Node.LocalScale = Vector3.One;
        var place = Field.CameraController.MainCamera.ToInterface(block.Position) with { Z = 0 };
        Controller.CircleHint.Node.Position = place;
        Controller.FingerObject.Position = place;
        Controller.CircleHint.Node.Active = true;
        Controller.FingerObject.Active = isToTap;
    }

    protected void EndRing()
    {
        Controller.CircleHint.Node.Active = false;
        Controller.FingerObject.Active = false;
    }

    private static IEnumerator<Wait> Flying(Vector3 place)
    {
        yield return Wait.Until(static () => Field is { IsLoadingDone: true, CameraController.IsTweening: false });
        Field.CameraController.FocusOnPositionByTween(place);
        yield return Wait.Until(static () => !Field.CameraController.IsTweening);
    }
}

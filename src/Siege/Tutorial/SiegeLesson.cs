using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>
/// A step that teaches on the field of a siege. It can move the camera to blocks and show a ring around them. It never completes a row of the guide.
/// </summary>
public abstract class SiegeLesson : LessonStep
{
    /// <summary>Radius of the ring at its original size.</summary>
    private const float RingRadius = 54;

    /// <summary>
    /// How far a building extends from the center of its block sideways and downwards, and how far its name extends above the roof.
    /// </summary>
    private const float HalfWidth = 50;
    private const float Foot = 25;
    private const float NameHeight = 50;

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

    /// <summary>Moves the camera to a place, as soon as it isn't moving anymore.</summary>
    protected Wait FlyTo(Vector3 place) => Wait.For(Flying(place));

    /// <summary>Shows a ring around the building on a block and its name, and a finger if the player has to tap it.</summary>
    protected void Ring(WorldWarSceneBlock block, bool isToTap)
    {
        var place = PlaceOf(block.Position);
        var roof = Field.GetBuildingByBlockId(block.BlockId)?.SpecialPosition.Position ?? block.Position;
        var top = PlaceOf(roof).Y + NameHeight;
        var low = place.Y - Foot;
        var radius = new Vector2(HalfWidth, (top - low) / 2).Length();
        Controller.CircleHint.Node.LocalScale = new Vector3(radius / RingRadius);
        Controller.CircleHint.Node.Position = place with { Y = (top + low) / 2 };
        Controller.CircleHint.Node.Active = true;
        Controller.FingerObject.Position = place;
        Controller.FingerObject.Active = isToTap;
    }

    protected void EndRing()
    {
        Controller.CircleHint.Node.Active = false;
        Controller.FingerObject.Active = false;
    }

    /// <summary>Returns where a point of the field is on the screen.</summary>
    protected static Vector3 PlaceOf(Vector3 thing) => Field.CameraController.MainCamera.ToInterface(thing) with { Z = 0 };

    private static IEnumerator<Wait> Flying(Vector3 place)
    {
        yield return Wait.Until(static () => Field is { IsLoadingDone: true, CameraController.IsTweening: false });
        Field.CameraController.FocusOnPositionByTween(place);
        yield return Wait.Until(static () => !Field.CameraController.IsTweening);
    }
}

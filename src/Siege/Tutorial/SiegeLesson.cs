using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>
/// Base class of the tutorial steps that take place during a siege. A step can move the camera to a block and show a ring around it.
/// </summary>
public abstract class SiegeLesson : LessonStep
{
    /// <summary>Radius of the ring that marks a building, at scale 1.</summary>
    private const float RingRadius = 54;

    private const float HalfBuildingWidth = 50;
    private const float BuildingNameHeight = 50;

    /// <summary>How far a building reaches below the center of its block on the screen.</summary>
    private const float Foot = 25;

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

    /// <summary>Moves the camera to a place. If the camera is already moving, waits for that movement to end first.</summary>
    protected Wait FlyTo(Vector3 place) => Wait.For(Flying(place));

    /// <summary>Marks a block with a ring.</summary>
    /// <param name="isToTap">Whether the player has to tap the block.</param>
    protected void Ring(WorldWarSceneBlock block, bool isToTap)
    {
        var place = PlaceOf(block.Position);
        var roof = Field.GetBuildingByBlockId(block.BlockId)?.SpecialPosition.Position ?? block.Position;
        var top = PlaceOf(roof).Y + BuildingNameHeight;
        var low = place.Y - Foot;
        var radius = new Vector2(HalfBuildingWidth, (top - low) / 2).Length();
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

    /// <summary>Converts a point on the field to its position on the screen.</summary>
    protected static Vector3 PlaceOf(Vector3 thing) => Field.CameraController.MainCamera.ToInterface(thing) with { Z = 0 };

    private static IEnumerator<Wait> Flying(Vector3 place)
    {
        yield return Wait.Until(static () => Field is { IsLoadingDone: true, CameraController.IsTweening: false });
        Field.CameraController.FocusOnPositionByTween(place);
        yield return Wait.Until(static () => !Field.CameraController.IsTweening);
    }
}

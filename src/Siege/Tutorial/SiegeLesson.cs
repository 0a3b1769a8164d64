using Hufu.Game.Tutorial;

namespace Hufu.SiegeField;

/// <summary>A step that teaches on the field of a siege: it flies to blocks and rings them. It never completes a row.</summary>
public abstract class SiegeLesson : LessonStep
{
    /// <summary>How far the ring goes around its middle.</summary>
    private const float RingRadius = 54;

    /// <summary>So far a building reaches sideways and down from the middle of its block, and its name up from the roof.</summary>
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

    /// <summary>Glides to a place as soon as the camera rests.</summary>
    protected Wait FlyTo(Vector3 place) => Wait.For(Flying(place));

    /// <summary>Rings what stands on a block together with its name, and points at it if the player shall tap it.</summary>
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

    /// <summary>Where something on the field is seen.</summary>
    protected static Vector3 PlaceOf(Vector3 thing) => Field.CameraController.MainCamera.ToInterface(thing) with { Z = 0 };

    private static IEnumerator<Wait> Flying(Vector3 place)
    {
        yield return Wait.Until(static () => Field is { IsLoadingDone: true, CameraController.IsTweening: false });
        Field.CameraController.FocusOnPositionByTween(place);
        yield return Wait.Until(static () => !Field.CameraController.IsTweening);
    }
}

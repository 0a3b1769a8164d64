using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>
/// A freely movable camera. A swipe turns it. Two fingers or the right mouse button move it forward, three fingers or the middle mouse button move it
/// back.
/// </summary>
public sealed class FreeCameraController : Component
{
    private const int Forward = 2;
    private const int Back = 3;

    public float Speed { get; set; } = 5;

    protected override void OnEnable()
    {
        Gestures.All.TouchDown += OnTouchDown;
        Gestures.All.Swipe += OnSwipe;
    }

    protected override void OnDisable()
    {
        Gestures.All.TouchDown -= OnTouchDown;
        Gestures.All.Swipe -= OnSwipe;
    }

    protected override void OnUpdate() => Move(UiInput.MouseFingers);

    /// <summary>
    /// Moves the camera while fingers are down. This event is raised once for each finger, so only the first finger's event is used.
    /// </summary>
    private void OnTouchDown(Gesture touch)
    {
        if (touch.Finger == 0)
            Move(touch.TouchCount);
    }

    private void Move(int fingers)
    {
        var way = fingers switch { Forward => 1, Back => -1, _ => 0 };
        Node.Position += Vector3.Transform(Vector3.UnitZ, Node.Rotation) * (way * Speed * Time.Delta);
    }

    private void OnSwipe(Gesture swipe)
    {
        var side = float.DegreesToRadians(swipe.DeltaPosition.X);
        var up = float.DegreesToRadians(-swipe.DeltaPosition.Y);
        Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, side);
        Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, up);
    }
}

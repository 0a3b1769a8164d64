using System.Numerics;
using Hufu.Engine;

namespace Hufu.BattleView;

/// <summary>Lets the player move and zoom the camera within limits. The player can also switch to a fixed overview and back.</summary>
public class AreaCameraController : Component
{
    /// <summary>
    /// How far the camera moves in the world for each unit of a swipe or pinch on the screen. This distance is multiplied by <see
    /// cref="CameraMoveFactor"/> for swipes, and by <see cref="PinchFactor"/> for pinches.
    /// </summary>
    private const float GestureScale = 0.03f;

    private Pose freeView;
    private Tween? flight;

    public enum Mode { EAGEL, FREE }

    public enum CameraFrontType { AXIS_Z, AXIS_Z_MINUS, AXIS_X }

    /// <summary>Raised when the player switches between the free view and the overview.</summary>
    public event Action<Mode>? ModeChangeCallback;

    public float ModeSwitchDuration { get; set; } = 1;

    public Vector3 EagelCamPosition { get; set; }

    public Vector3 EagelCamRotationEular { get; set; }

    public float CameraHeightMin { get; set; } = 50;

    public float CameraHeightMax { get; set; } = 100;

    /// <summary>The area in which the camera can move. Its Y is the world's z.</summary>
    public Rect CameraMoveArea { get; set; } = new(-100, -100, 200, 200);

    public float PinchFactor { get; set; } = 2;

    /// <summary>How fast a swipe moves the camera sideways (X) and forwards (Y).</summary>
    public Vector2 CameraMoveFactor { get; set; } = new(4, 4);

    /// <summary>At the minimum height, <see cref="CameraMoveFactor"/> is multiplied by this.</summary>
    public float CameraMoveHeightCorrectFactorMin { get; set; } = 1;

    /// <summary>At the maximum height, <see cref="CameraMoveFactor"/> is multiplied by this.</summary>
    public float CameraMoveHeightCorrectFactorMax { get; set; } = 2;

    public CameraFrontType CameraFront { get; set; } = CameraFrontType.AXIS_Z_MINUS;

    public Mode CurrentMode { get; private set; } = Mode.FREE;

    public bool IsCameraMoving => flight is { IsDone: false };

    /// <summary>Position of the camera. If a new value is outside the limits, the nearest allowed position is used.</summary>
    public Vector3 CameraPosition
    {
        get => Node.Position;
        set => Node.Position = Bounded(value);
    }

    protected virtual bool IsEnableControl => false;

    /// <summary>Whether other code is moving the camera, so that the player can't.</summary>
    protected virtual bool IsTaken => false;

    private float CameraMoveHeightFactor => float.Lerp(
        CameraMoveHeightCorrectFactorMin,
        CameraMoveHeightCorrectFactorMax,
        Math.Clamp((Node.Position.Y - CameraHeightMin) / MathF.Max(CameraHeightMax - CameraHeightMin, float.Epsilon), 0, 1));

    private Vector3 BattleForward => CameraFront switch
    {
        CameraFrontType.AXIS_Z_MINUS => -Vector3.UnitZ,
        CameraFrontType.AXIS_X => Vector3.UnitX,
        _ => Vector3.UnitZ,
    };

    private Vector3 BattleRight => Vector3.Cross(Vector3.UnitY, BattleForward);

    public void switchMode() => changeMode(CurrentMode == Mode.EAGEL ? Mode.FREE : Mode.EAGEL);

    /// <summary>
    /// Switches between the free view and the overview. Does nothing while the camera is flying. The free view returns to where the player left it.
    /// </summary>
    public void changeMode(Mode mode)
    {
        if (IsCameraMoving || IsTaken || mode == CurrentMode)
            return;
        if (!Enum.IsDefined(mode))
        {
            Log.Warning($"Battle camera can't change to invalid mode, {mode}");
            return;
        }

        if (mode == Mode.EAGEL)
            freeView = Pose.Of(Node);
        flight = mode == Mode.EAGEL
            ? new Pose(EagelCamPosition, Turns.FromDegrees(EagelCamRotationEular)).Draw(Node, ModeSwitchDuration, Easing.OutExpo)
            : freeView.Draw(Node, ModeSwitchDuration, Easing.InExpo);
        CurrentMode = mode;
        ModeChangeCallback?.Invoke(mode);
    }

    /// <summary>Moves the camera against the movement of a finger, so that the ground seems to follow the finger.</summary>
    public void move(float across, float along)
    {
        if (!IsEnableControl)
            return;
        CameraPosition -= BattleRight * across + BattleForward * along;
    }

    /// <summary>Moves the camera forwards or backwards along its line of sight, within its minimum and maximum height.</summary>
    public void zoom(bool zoomOut, float distance)
    {
        if (!IsEnableControl)
            return;
        var way = Vector3.Transform(Vector3.UnitZ, Node.Rotation) * (zoomOut ? -distance : distance);
        var climb = Math.Clamp(Node.Position.Y + way.Y, CameraHeightMin, CameraHeightMax) - Node.Position.Y;
        CameraPosition += way.Y == 0 ? way : way * Math.Clamp(climb / way.Y, 0, 1);
    }

    /// <summary>Returns the position within the limits that is nearest to the given one.</summary>
    protected Vector3 Bounded(Vector3 place)
    {
        var area = CameraMoveArea;
        var least = new Vector3(area.X, CameraHeightMin, area.Y);
        var most = new Vector3(area.X + area.Width, CameraHeightMax, area.Y + area.Height);
        return Vector3.Min(Vector3.Max(place, least), most);
    }

    protected override void OnWake()
    {
        CameraMoveHeightCorrectFactorMax = MathF.Max(1, CameraMoveHeightCorrectFactorMax);
        CameraHeightMin = MathF.Min(CameraHeightMin, CameraHeightMax);
    }

    protected override void OnEnable()
    {
        Gestures.World.Swipe += onTouchSwipe;
        Gestures.World.PinchIn += onTouchPinchIn;
        Gestures.World.PinchOut += onTouchPinchOut;
    }

    protected override void OnDisable()
    {
        Gestures.World.Swipe -= onTouchSwipe;
        Gestures.World.PinchIn -= onTouchPinchIn;
        Gestures.World.PinchOut -= onTouchPinchOut;
    }

    private void onTouchSwipe(Gesture swipe)
    {
        if (swipe.TouchCount > 1 || CurrentMode != Mode.FREE)
            return;
        var way = swipe.DeltaPosition * CameraMoveFactor * CameraMoveHeightFactor * GestureScale;
        move(way.X, way.Y);
    }

    private void onTouchPinchIn(Gesture pinch) => Pinch(zoomOut: true, pinch);

    private void onTouchPinchOut(Gesture pinch) => Pinch(zoomOut: false, pinch);

    private void Pinch(bool zoomOut, Gesture pinch)
    {
        if (CurrentMode == Mode.FREE)
            zoom(zoomOut, pinch.DeltaPinch * PinchFactor * GestureScale);
    }
}

using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.World;

/// <summary>
/// Controls the camera of the world. The player drags the camera over the land, and changes its zoom level with two fingers or the mouse wheel. Each
/// zoom level has its own height.
/// </summary>
public sealed class WorldCameraController : GoSingleton<WorldCameraController>
{
    /// <summary>
    /// Minimum height of the camera above the land in front of it. Land that is farther away than <see cref="CAMERA_MIN_FORWARD"/> doesn't count.
    /// </summary>
    private const float CAMERA_MIN_HEIGHT = 50;
    private const float CAMERA_MIN_FORWARD = 80;
    private const int NUM_CAMERA_HEIGHT_SAMPLING = 20;

    private const float DragFactor = -0.03f;
    private const float LongestDrag = 3.6f;
    private const float LockedDragFactor = 5;
    private const float DragSeconds = 0.1f;
    private const float LevelSeconds = 1;
    private const float GlideSpeed = 800;

    /// <summary>Background color, similar to the land. It is visible where there is a tiny gap between two terrain blocks.</summary>
    private static readonly Color ground = Color.Parse("C4C38A");

    private Glide? glide;
    private int previousLevel;
    private bool isChangingLevel;

    private readonly record struct Glide(CameraPose From, CameraPose To, float Seconds, Action? Ended, bool Leads, float Elapsed = 0);

    /// <summary>
    /// Raised when the camera starts to move to another zoom level. The first argument is true if the player zoomed with a gesture. The second one is
    /// true if the player opens the map to move their camp to another city.
    /// </summary>
    public Notice<bool, bool> ChangeLevelBegin { get; } = new();

    /// <summary>
    /// Raised when the camera has reached a new zoom level. Also raised when the camera arrives at the target of <see cref="MoveToPosition"/>, if
    /// that method was called with a callback.
    /// </summary>
    public Notice ChangeLevelEnd { get; } = new();

    public CameraMode WorldCameraMode { get; set; }

    /// <summary>The camera's current zoom level; 0 is the one nearest to the ground.</summary>
    public int CameraLevel { get; private set; }

    public IReadOnlyList<CameraConfig> CameraConfigs { get; private set; } = [];

    /// <summary>Whether the camera is at the highest level or on the way to it. At this level, the strategic map covers the world.</summary>
    public bool IsAtTop => CameraLevel + 1 == CameraConfigs.Count;

    public CameraConfig CurrentConfig => CameraConfigs[CameraLevel];

    /// <summary>Whether the camera is moving to a place and will run a callback when it arrives, for example to open a page.</summary>
    internal bool IsLeading => IsRunning && glide is { Leads: true };

    public Camera WorldCamera { get; private set; } = null!;

    public WorldCameraLevelMarker LevelMarker { get; private set; } = null!;

    /// <summary>
    /// The zoom level for which the terrain must be loaded. While the camera moves between two levels, this is the higher level, because more terrain
    /// is visible from there.
    /// </summary>
    public int WidestLevel => isChangingLevel ? Math.Max(CameraLevel, previousLevel) : CameraLevel;

    /// <summary>Makes the camera look at a point from the given zoom level, without an animation.</summary>
    public void init(Vector3 focus, int level)
    {
        CameraLevel = previousLevel = level;
        Place(CameraPose.Of(CurrentConfig, GetCameraPosition(focus, level)));
    }

    /// <summary>Makes the camera look at a point at once, without an animation. Does nothing while another camera movement is running.</summary>
    public void FocusToPosition(Vector3 position)
    {
        if (glide == null)
            Place(CameraPose.Of(WorldCamera) with { Position = GetCameraPosition(position, CameraLevel) });
    }

    public void FocusToPlayer()
    {
        if (WorldManager.Player is { } player)
            FocusToPosition(player.Position);
    }

    /// <summary>
    /// Moves the camera until it looks at a point, and then calls <paramref name="callback"/>. If the camera is already moving, does nothing and
    /// never calls <paramref name="callback"/>.
    /// </summary>
    public void MoveToPosition(Vector3 position, Action? callback = null)
    {
        if (glide != null)
            return;
        WorldCameraMode = CameraMode.DRAG_MODE;
        var start = CameraPose.Of(WorldCamera);
        var to = start with { Position = GetCameraPosition(position, CameraLevel) };
        SetCamera(to, Math.Clamp(Vector3.Distance(start.Position, to.Position) / GlideSpeed, 0, 1), callback, leads: callback != null);
    }

    /// <summary>Returns where the camera must be to look at a point.</summary>
    /// <param name="level">Index in <see cref="CameraConfigs"/>. 0 is closest to the ground.</param>
    public Vector3 GetCameraPosition(Vector3 focusPoint, int level)
    {
        var config = CameraConfigs[level];
        var back = Vector3.Transform(-Vector3.UnitZ, Turns.FromDegrees(config.Angles));
        var rise = config.Y - focusPoint.Y;
        return back.Y > 0 && rise >= 0 ? Clamp(focusPoint + back * (rise / back.Y), config) : focusPoint;
    }

    /// <summary>Moves the camera one level higher.</summary>
    public void nextLevel(bool triggerBySelf) => ChangeLevel(CameraLevel + 1, triggerBySelf);

    /// <summary>Moves the camera one level lower.</summary>
    public void prevLevel(bool triggerBySelf) => ChangeLevel(CameraLevel - 1, triggerBySelf);

    public void moveToTop(bool triggerBySelf, bool isMoveToCity = false) => ChangeLevel(CameraConfigs.Count - 1, triggerBySelf, isMoveToCity);

    public void moveToMiddle(bool triggerBySelf) => ChangeLevel(Math.Min(1, CameraConfigs.Count - 1), triggerBySelf);

    public void moveToBottom(bool triggerBySelf) => ChangeLevel(0, triggerBySelf);

    public void backToPrevLevel() => ChangeLevel(previousLevel, triggerBySelf: false);

    /// <summary>Returns the point on the ground in the center of the screen, as if the ground were flat and at height 0.</summary>
    public Vector3 SeenGround()
    {
        var from = Node.Position;
        var forward = WorldCamera.Forward;
        return forward.Y < 0 ? from - forward * (from.Y / forward.Y) : from;
    }

    protected override void _init()
    {
        WorldCamera = Node.GetOrAdd<Camera>();
        WorldCamera.IsMain = true;
        WorldCamera.Background = ground;
        CameraConfigs = WorldLayout.Current.Cameras;
        LevelMarker = new Node("WorldCameraLevelPositionMarker", Node.Parent).Add<WorldCameraLevelMarker>();
        LevelMarker.Position = Node.Position;
        Gestures.All.Swipe += OnSwipe;
        Gestures.All.PinchIn += OnPinchIn;
        Gestures.All.PinchOut += OnPinchOut;
    }

    protected override void _release()
    {
        LevelMarker.Node.Destroy();
        Gestures.All.Swipe -= OnSwipe;
        Gestures.All.PinchIn -= OnPinchIn;
        Gestures.All.PinchOut -= OnPinchOut;
    }

    protected override void OnUpdate()
    {
        if (WorldCameraMode == CameraMode.FOLLOW_PLAYER)
            FocusToPlayer();
        if (glide is { } running)
            GoOn(running with { Elapsed = running.Elapsed + Time.Delta });
    }

    private static Vector3 Clamp(Vector3 position, CameraConfig config)
    {
        var x = Math.Clamp(position.X, config.XMin, config.XMax);
        var z = Math.Clamp(position.Z, config.ZMin, config.ZMax);
        var y = config.Y;
        for (var i = 1; i <= NUM_CAMERA_HEIGHT_SAMPLING; i++)
        {
            var north = z + CAMERA_MIN_FORWARD * i / NUM_CAMERA_HEIGHT_SAMPLING;
            y = MathF.Max(y, HeightField.Current.HeightAt(x, north) + CAMERA_MIN_HEIGHT);
        }

        return new Vector3(x, y, z);
    }

    private void Place(in CameraPose pose)
    {
        pose.Apply(WorldCamera);
        LevelMarker.Position = pose.Position;
    }

    private void ChangeLevel(int level, bool triggerBySelf, bool isMoveToCity = false)
    {
        if (WorldCameraMode != CameraMode.DRAG_MODE || glide != null || level == CameraLevel || level < 0 || level >= CameraConfigs.Count)
            return;
        previousLevel = CameraLevel;
        CameraLevel = level;
        isChangingLevel = true;
        var position = GetCameraPosition(SeenGround(), level);
        SetCamera(CameraPose.Of(CurrentConfig, position), LevelSeconds, () => isChangingLevel = false);
        ChangeLevelBegin.Raise(triggerBySelf, isMoveToCity);
    }

    /// <summary>Starts to move the camera from its current position. If another movement is running, ends it and calls its callback.</summary>
    private void SetCamera(in CameraPose to, float seconds, Action? ended, bool leads = false)
    {
        var running = glide;
        running?.Ended?.Invoke();
        glide = new Glide(CameraPose.Of(WorldCamera), to, seconds + (running?.Elapsed ?? 0), ended, leads);
    }

    private void GoOn(Glide running)
    {
        glide = running;
        var share = running.Seconds > 0 ? Math.Clamp(running.Elapsed / running.Seconds, 0, 1) : 1;
        CameraPose.Between(running.From, running.To, share).Apply(WorldCamera);
        if (share < 1)
            return;
        glide = null;
        if (running.Ended == null)
            return;
        LevelMarker.Position = Node.Position;
        running.Ended();
        ChangeLevelEnd.Raise();
    }

    /// <summary>Returns whether a gesture controls the camera. Gestures that begin on a page don't. Labels on the map don't count as pages.</summary>
    private bool IsMeant(in Gesture gesture) =>
        Camera.Main == WorldCamera && gesture.StartWidget?.GetInParents<Panel>() is null or { IsInWorld: true };

    /// <summary>Drags the camera with one finger. Ignores swipes with two fingers, because these change the zoom level.</summary>
    private void OnSwipe(Gesture swipe)
    {
        if (!IsMeant(swipe) || swipe.TouchCount > 1 || swipe.DeltaTime <= 0)
            return;
        var step = swipe.DeltaPosition * (DragFactor * Time.Delta / swipe.DeltaTime);
        Drag(Vector2.Clamp(step, new Vector2(-LongestDrag), new Vector2(LongestDrag)));
    }

    private void Drag(Vector2 step)
    {
        if (isChangingLevel || WorldCameraMode is not (CameraMode.DRAG_MODE or CameraMode.LOCK_MODE))
            return;
        if (WorldCameraMode == CameraMode.LOCK_MODE)
            step *= LockedDragFactor;
        var config = CurrentConfig;
        LevelMarker.Position = Clamp(LevelMarker.Position + new Vector3(step.X * config.XMoveFactor, 0, step.Y * config.ZMoveFactor), config);
        if (WorldCameraMode == CameraMode.DRAG_MODE)
            SetCamera(CameraPose.Of(config, LevelMarker.Position), DragSeconds, ended: null);
    }

    private void OnPinchIn(Gesture pinch)
    {
        if (IsMeant(pinch))
            nextLevel(triggerBySelf: true);
    }

    private void OnPinchOut(Gesture pinch)
    {
        if (IsMeant(pinch))
            prevLevel(triggerBySelf: true);
    }
}

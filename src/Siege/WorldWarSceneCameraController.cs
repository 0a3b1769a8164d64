namespace Hufu.SiegeField;

/// <summary>
/// Moves the camera of a siege, which has a view from high above and a close-up view. Touches and status updates must wait while the camera is
/// flying.
/// </summary>
public sealed class WorldWarSceneCameraController : Component
{
    private const float TWEEN_TIME = 1;
    private const float FOCUS_SPEED = 200;
    private const float HalfWay = 0.5f;

    /// <summary>The camera only moves after the finger has covered this distance, in screen units.</summary>
    private const float MoveThreshold = 6;
    private const float MoveFactor = 8;
    private const float MoveMax = 6;

    /// <summary>
    /// Frame rate below which a swipe may move the camera by more than <see cref="MoveMax"/> per frame. The longer steps make up for the missing
    /// frames, so that the camera doesn't get slower.
    /// </summary>
    private const float FramesMeant = 30;

    /// <summary>The camera covers this fraction of the remaining way in each frame.</summary>
    private const float FollowShare = 0.4f;
    private const float Rest = 0.02f;

    /// <summary>
    /// How far an object can be outside the screen and still count as visible, as a fraction of the screen's size. Only used in the close-up view.
    /// </summary>
    private const float SightMargin = 0.2f;
    private const float SightDistance = 200;

    public Camera MainCamera;

    private readonly List<Hit> hits = [];
    private Vector3 target;
    private Vector2 pose;
    private Vector3 front;
    private bool isBlocking;

    /// <summary>
    /// How far the finger has moved since it last moved the camera. In a slow swipe, the finger moves less than <see cref="MoveThreshold"/> in each
    /// frame. These short distances are added up here until they are long enough to move the camera.
    /// </summary>
    private Vector2 slack;

    /// <summary>Position of the camera in the view from above: its height (X), and how far it looks down, in degrees (Y).</summary>
    public Vector2 Top { get; set; }

    public Vector2 Bottom { get; set; }

    public float TopFar { get; set; }

    public float BottomFar { get; set; }

    /// <summary>Distance between the player's end of the field and the point at which the camera looks when the siege opens.</summary>
    public float FirstLook { get; set; }

    /// <summary>
    /// Minimum distance between the center of the screen and the edges of the field, in the view from above. X applies to the left and right edges, Y
    /// to the front and back edges.
    /// </summary>
    public Vector2 Margin { get; set; }

    public bool IsTweening { get; private set; }

    /// <summary>1 for the view from above, 0 for the close-up view.</summary>
    public float Level { get; private set; } = 1;

    /// <summary>The point on the ground at which the camera looks.</summary>
    public Vector3 Focus { get; private set; }

    public void Init()
    {
        var zone = Map.CameraZone;
        IsTweening = false;
        Level = 1;
        pose = Top;
        MainCamera.Far = TopFar;
        front = Map.FrontOf(MySide);
        FocusOnPosition(new Vector3(zone.Width / 2, 0, zone.Height / 2) - front * (zone.Height / 2 - FirstLook));
    }

    public void Swipe(Gesture gesture)
    {
        if (IsTweening)
            return;
        var longest = MoveMax * MathF.Max(1, gesture.DeltaTime * FramesMeant);
        var delta = slack + gesture.DeltaPosition;
        var step = new Vector2(StepOf(delta.X), StepOf(delta.Y));
        slack.X = step.X == 0 ? delta.X : 0;
        slack.Y = step.Y == 0 ? delta.Y : 0;
        target = InZone(target - front * step.Y - MainCamera.Right * step.X);

        float StepOf(float delta) => MathF.CopySign(Math.Clamp((MathF.Abs(delta) - MoveThreshold) * MoveFactor, 0, longest), delta);
    }

    public void FocusOnPosition(Vector3 focusPosition)
    {
        if (!IsTweening)
            SetCameraPosition(target = InZone(focusPosition));
    }

    /// <summary>
    /// Moves the camera until it looks at a point, and then calls <paramref name="callback"/>. If the camera is already flying, does nothing and
    /// never calls <paramref name="callback"/>.
    /// </summary>
    public void FocusOnPositionByTween(Vector3 focusPosition, Action? callback = null)
    {
        if (IsTweening)
            return;
        var from = Focus;
        target = InZone(focusPosition);
        Fly(Vector3.Distance(from, target) / FOCUS_SPEED, share => SetCameraPosition(Vector3.Lerp(from, target, share)), () =>
        {
            IsTweening = false;
            callback?.Invoke();
        });
    }

    /// <summary>Switches between the view from above and the close-up view.</summary>
    /// <param name="held">A point on the screen, for example between two fingers. The camera moves so that the same piece of ground stays at this
    /// point. If null, the close-up view shows the selected force.</param>
    public void Tween(Vector2? held = null)
    {
        if (IsTweening)
            return;
        var field = WorldWarSceneController.Instance!;
        var isGoingDown = Level > 0;
        if (isGoingDown && held == null)
            field.GoAlong();
        var (from, to) = isGoingDown ? (Top, Bottom) : (Bottom, Top);
        var start = Focus;
        var wanted = (held is { } point ? FocusThatHolds(point, to) : null) ?? (isGoingDown ? field.MySelectedForce?.Flag.Position : null) ?? start;
        var margin = isGoingDown ? Vector2.Zero : Margin;
        target = InZone(wanted, margin);
        MainCamera.Far = TopFar;
        if (isGoingDown)
            field.BlockPanel.HideBlocks();
        else
            field.BlockPanel.ShowBlocks();
        var way = 0f;
        Fly(TWEEN_TIME, Lean, () => MainCamera.Far = isGoingDown ? BottomFar : TopFar);
        StartTask(ChangeForces());

        // The view from above and the close-up view show the forces with different figures. Replace the figures halfway through the camera's
        // movement, when the player notices it least.
        IEnumerator<Wait> ChangeForces()
        {
            yield return Wait.Until(() => way >= HalfWay);
            Level = isGoingDown ? 0 : 1;
            yield return Wait.For(field.ChangeForces());
            yield return Wait.Until(() => !isBlocking);
            IsTweening = false;
        }

        void Lean(float share)
        {
            way = share;
            pose = Vector2.Lerp(from, to, share);
            if (field.FollowedPlace is { } place)
                target = InZone(place, margin);
            SetCameraPosition(Vector3.Lerp(start, target, share));
        }
    }

    /// <summary>
    /// Returns false if the position is too far from the camera or far outside the screen. In the view from above, always returns true.
    /// </summary>
    public bool Seeable(Vector3 position) => Level > 0
        || (Vector3.DistanceSquared(position, MainCamera.Node.Position) < SightDistance * SightDistance
            && MainCamera.ToViewport(position) is { X: > -SightMargin and < 1 + SightMargin, Y: > -SightMargin and < 1 + SightMargin });

    /// <summary>
    /// Returns the block that the player means with a tap on a point of the screen. A tap on a sign, a building or a soldier means the block to which
    /// it belongs. Marching soldiers belong to their target block.
    /// </summary>
    public WorldWarSceneBlock? BlockUnder(Vector2 point)
    {
        if (FieldSign.BlockAt(point) is { } told)
            return Map.GetBlockById(told);
        Pickable.FindAll(MainCamera.RayAt(point), hits);
        foreach (var hit in hits)
        {
            if (hit.Node.GetInParents<WorldWarSceneForce>() is { } force)
                return force.TargetBlock;
            if (hit.Node.GetInParents<WorldWarSceneBuilding>() is { } building)
                return Map.GetBlockById(building.BlockId);
        }

        return GroundUnder(point);
    }

    /// <summary>Returns the block whose ground is at a point of the screen. Ignores buildings and soldiers in front of it.</summary>
    public WorldWarSceneBlock? GroundUnder(Vector2 point) => GroundAt(point) is { } ground ? Map.BlockAt(ground) : null;

    protected override void OnUpdate()
    {
        if (!IsTweening && Focus != target)
            SetCameraPosition(Vector3.Distance(Focus, target) < Rest ? target : Vector3.Lerp(Focus, target, FollowShare));
    }

    private static Vector3 InZone(Vector3 point, Vector2 margin) => new(
        Math.Clamp(point.X, margin.X, Map.CameraZone.Width - margin.X), 0, Math.Clamp(point.Z, margin.Y, Map.CameraZone.Height - margin.Y));

    private Vector3 InZone(Vector3 point) => InZone(point, Level > 0 ? Margin : Vector2.Zero);

    private Vector3? GroundAt(Vector2 point) => MainCamera.RayAt(point) is { Direction.Y: < 0 } ray ? ray.At(-ray.Origin.Y / ray.Direction.Y) : null;

    /// <summary>
    /// Returns the point on the ground at which the camera must look after a zoom, so that the ground under the mouse pointer stays under the
    /// pointer. Returns null if the pointer is on the sky before the zoom, or would be on the sky after the zoom.
    /// </summary>
    /// <param name="point">Position of the mouse pointer on the screen. On a touch screen, the middle between the fingers.</param>
    /// <param name="view">Height and angle of the camera after the zoom: <see cref="Top"/> or <see cref="Bottom"/>.</param>
    private Vector3? FocusThatHolds(Vector2 point, Vector2 view)
    {
        if (GroundAt(point) is not { } ground)
            return null;
        var fromEye = FromEye(view);
        var turn = Turns.Towards(fromEye) * Quaternion.Inverse(MainCamera.Node.Rotation);
        var sight = Vector3.Transform(MainCamera.RayAt(point).Direction, turn);
        return sight.Y < 0 ? ground + sight * (view.X / sight.Y) + fromEye : null;
    }

    private Vector3 FromEye(Vector2 view) => front * (view.X / MathF.Tan(float.DegreesToRadians(view.Y))) - Vector3.UnitY * view.X;

    private void SetCameraPosition(Vector3 focus)
    {
        var fromEye = FromEye(pose);
        Focus = focus;
        MainCamera.Node.Position = focus - fromEye;
        MainCamera.Node.Rotation = Turns.Towards(fromEye);
    }

    private void Fly(float seconds, Action<float> step, Action arrived)
    {
        IsTweening = true;
        isBlocking = true;

        // Open an invisible page that blocks touches while the camera moves. If the camera has already stopped when the page opens, close the page at
        // once.
        Menus.showPage(Const.Menu.PAGE_WORLD_WAR_SCENE_COLLIDER, _ => LetTouchesThrough(), isTransition: false);
        Engine.Tween.Value(0, 1, seconds, step, Node).Ease(Easing.InOutCubic).Then(() =>
        {
            isBlocking = false;
            LetTouchesThrough();
            arrived();
        });
    }

    private void LetTouchesThrough()
    {
        if (!isBlocking)
            Menus.hidePage(Const.Menu.PAGE_WORLD_WAR_SCENE_COLLIDER, isTransition: false);
    }
}

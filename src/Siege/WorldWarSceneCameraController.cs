namespace Hufu.SiegeField;

/// <summary>
/// Moves the camera of a siege. It looks at the field from the player's side, either from high above or from close up, and keeps the center of the
/// view on the map. While the camera moves to a place or changes its view, touches and status updates have to wait.
/// </summary>
public sealed class WorldWarSceneCameraController : Component
{
    private const float TWEEN_TIME = 1;
    private const float FOCUS_SPEED = 200;
    private const float HalfWay = 0.5f;

    /// <summary>Swipes of less than this many screen units are ignored. The rest is multiplied by the factor below, up to the maximum.</summary>
    private const float MoveThreshold = 6;
    private const float MoveFactor = 8;
    private const float MoveMax = 6;

    /// <summary>
    /// Frame rate for which <see cref="MoveMax"/> is meant. At lower frame rates a step can be longer, because the view would otherwise lag behind
    /// the finger.
    /// </summary>
    private const float FramesMeant = 30;

    /// <summary>Fraction of the way to its target that the camera moves in a frame, and the distance at which it has arrived.</summary>
    private const float FollowShare = 0.4f;
    private const float Rest = 0.02f;

    /// <summary>Limits for the close-up view: how far outside the screen, as a fraction of it, and how far away objects count as visible.</summary>
    private const float SightMargin = 0.2f;
    private const float SightDistance = 200;

    public Camera MainCamera;

    private readonly List<Hit> hits = [];
    private Vector3 target;
    private Vector2 pose;
    private Vector3 front;
    private bool isBlocking;

    /// <summary>
    /// Movement of a slow finger that hasn't reached the threshold yet. It is added up, because a slow swipe would otherwise never move the view.
    /// </summary>
    private Vector2 slack;

    /// <summary>Height, and angle downwards in degrees, in the view from above.</summary>
    public Vector2 Top { get; set; }

    public Vector2 Bottom { get; set; }

    public float TopFar { get; set; }

    public float BottomFar { get; set; }

    /// <summary>Distance from the player's end of the field to the point where the camera looks at first.</summary>
    public float FirstLook { get; set; }

    /// <summary>
    /// Minimum distance between the center of the view from above and the edge of the field, sideways (X) and towards both ends (Y). The edge is
    /// still visible from there.
    /// </summary>
    public Vector2 Margin { get; set; }

    public bool IsTweening { get; private set; }

    /// <summary>1 in the view from above, 0 in the close-up view.</summary>
    public float Level { get; private set; } = 1;

    /// <summary>The point of the ground in the center of the view.</summary>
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
    /// Moves the camera until it looks at a point. If the camera is already moving, nothing happens and <paramref name="callback"/> is never called.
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

    /// <summary>Changes to the other view over the same place. The close-up view moves to the selected force, if there is one.</summary>
    /// <param name="held">The ground at this point of the screen stays in place, unless the camera follows a force.</param>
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

        // Replace the forces in the middle of the camera movement, where the difference is least visible.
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

    /// <summary>Returns whether a point is visible enough to be drawn.</summary>
    public bool Seeable(Vector3 position) => Level > 0
        || (Vector3.DistanceSquared(position, MainCamera.Node.Position) < SightDistance * SightDistance
            && MainCamera.ToViewport(position) is { X: > -SightMargin and < 1 + SightMargin, Y: > -SightMargin and < 1 + SightMargin });

    /// <summary>
    /// Returns the block of the object that is visible at a point of the screen. A sign belongs to the block that it describes. Buildings and
    /// soldiers hide the ground behind them, and a marching force already belongs to the block ahead.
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

    /// <summary>Returns the block whose ground is at a point of the screen, regardless of what is in front of it.</summary>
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
    /// Returns where another view has to look so that the ground at a point of the screen stays in place; null if it would show the sky there.
    /// </summary>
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

        // A short camera movement can be over before the page has opened.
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

using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Scrolls the content of a clipping panel. Add it to the panel's node. It receives all drags on the content that no other node handles.
/// </summary>
public class ScrollView : Component
{
    private const float SpringSpeed = 13;
    private const float Friction = 3.2f;
    private const float WheelStep = 120;

    /// <summary>Speed in units per second below which the view stops.</summary>
    private const float Rest = 12;

    private Rect bounds;
    private bool hasBounds;
    private Vector2? springTo;
    private Vector2 dragged;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Vertical;

    /// <summary>Whether the content springs back when it was pulled away from the edges of the view.</summary>
    public bool RestrictWithinPanel { get; set; } = true;

    public ScrollBar? HorizontalBar;

    public ScrollBar? VerticalBar;

    /// <summary>Speed in units per second with which the content keeps moving after a drag.</summary>
    public Vector2 Momentum { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>Whether the content is being dragged, is still moving or is springing back.</summary>
    public bool IsMoving => IsDragging || Momentum != Vector2.Zero || springTo != null;

    public Signal DragStarted { get; } = new();

    public Signal DragFinished { get; } = new();

    public Panel Panel => Node.GetOrAdd<Panel>();

    public bool MovesHorizontally => Movement != ScrollMovement.Vertical;

    public bool MovesVertically => Movement != ScrollMovement.Horizontal;

    /// <summary>The area of the content, in this node's coordinates.</summary>
    public Rect Bounds
    {
        get
        {
            if (!hasBounds)
            {
                hasBounds = true;
                bounds = MeasureContent();
            }

            return bounds;
        }
    }

    /// <summary>The scroll view that contains this one, or null.</summary>
    internal ScrollView? Outer => Node.Parent?.GetInParents<ScrollView>();

    /// <summary>The area of the panel that the content should fill: the clip area without its soft edges.</summary>
    private Rect View
    {
        get
        {
            var clip = Panel.FinalClip;
            return Rect.Around(clip.Center, clip.Size - 2 * Panel.ClipSoftness);
        }
    }

    /// <summary>Stops all movement and scrolls to the start of the content.</summary>
    public void ResetToStart()
    {
        Stop();
        InvalidateBounds();
        if (Bounds.Width == 0 || Bounds.Height == 0)
            MoveRelative(Panel.ClipOffset);
        else
            SetDragAmount(0, 0, updateScrollbars: false);
        UpdateScrollBars(recalculateBounds: true);
    }

    /// <summary>Stops the content if it is still moving or springing back after a drag.</summary>
    public void Stop()
    {
        Momentum = Vector2.Zero;
        springTo = null;
    }

    /// <summary>Scrolls to a position given as fractions of the content: 0, 0 is the upper left end and 1, 1 the lower right one.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        if (Bounds.Width == 0 || Bounds.Height == 0)
            return;
        var (start, end) = Range();
        var center = Panel.FinalClip.Center;
        var target = new Vector2(
            MovesHorizontally ? float.Lerp(start.X, end.X, x) : center.X,
            MovesVertically ? float.Lerp(start.Y, end.Y, y) : center.Y);
        MoveRelative(center - target);
        if (updateScrollbars)
            UpdateScrollBars(recalculateBounds: false);
    }

    /// <summary>Returns the scroll position as fractions of the content, from 0 to 1.</summary>
    public Vector2 GetDragAmount()
    {
        if (Bounds.Width == 0 || Bounds.Height == 0)
            return Vector2.Zero;
        var (start, end) = Range();
        var center = Panel.FinalClip.Center;
        return new Vector2(
            MovesHorizontally && end.X != start.X ? (center.X - start.X) / (end.X - start.X) : 0,
            MovesVertically && end.Y != start.Y ? (center.Y - start.Y) / (end.Y - start.Y) : 0);
    }

    /// <summary>Moves the content by this distance, but never past the end of the content.</summary>
    public void Scroll(Vector2 way)
    {
        Stop();
        MoveRelative(Allowed(way));
        RestrictWithinBounds(instant: true);
    }

    /// <summary>Moves the content back if it was scrolled too far. Returns whether this was necessary.</summary>
    /// <param name="instant">True to move the content immediately, false to move it smoothly.</param>
    public bool RestrictWithinBounds(bool instant)
    {
        InvalidateBounds();
        var way = WayBack(Vector2.Zero);
        if (way.LengthSquared() < 0.01f)
            return false;
        if (instant)
        {
            Stop();
            MoveRelative(way);
        }
        else
        {
            SpringBy(way);
        }

        return true;
    }

    /// <summary>Scrolls smoothly until the node is in the center, or as close to it as the content allows.</summary>
    public void CenterOn(Node child)
    {
        InvalidateBounds();
        var place = Engine.Bounds.Of(default, child, Node);
        var way = Allowed(Panel.FinalClip.Center - new Vector2(place.X, place.Y));
        SpringBy(RestrictWithinPanel ? way + WayBack(way) : way);
    }

    /// <summary>Scrolls smoothly by this distance, but not beyond the ends of the content.</summary>
    public void Glide(Vector2 way)
    {
        InvalidateBounds();
        way = Allowed(way);
        SpringBy(way + WayBack(way));
    }

    /// <summary>Moves the content immediately by this distance, even if that scrolls past the end of the content.</summary>
    public void MoveRelative(Vector2 way)
    {
        if (way == Vector2.Zero)
            return;
        var scale = new Vector2(Node.LocalScale.X, Node.LocalScale.Y);
        Node.LocalPosition += new Vector3(way * scale, 0);
        Panel.ClipOffset -= way;
    }

    /// <summary>Marks the measured size of the content as outdated. Call this when content was added, removed or moved.</summary>
    public void InvalidateBounds() => hasBounds = false;

    public void UpdateScrollBars(bool recalculateBounds)
    {
        if (recalculateBounds)
            InvalidateBounds();
        if (HorizontalBar == null && VerticalBar == null)
            return;
        var amount = GetDragAmount();
        HorizontalBar?.Follow(amount.X, View.Width / Math.Max(1, Bounds.Width));
        VerticalBar?.Follow(amount.Y, View.Height / Math.Max(1, Bounds.Height));
    }

    protected internal override void OnWake()
    {
        Node.GetOrAdd<HitArea>();
        HorizontalBar?.Moved.Add(value => SetDragAmount(value, GetDragAmount().Y, updateScrollbars: false));
        VerticalBar?.Moved.Add(value => SetDragAmount(GetDragAmount().X, value, updateScrollbars: false));
    }

    protected internal override void OnStart() => UpdateScrollBars(recalculateBounds: true);

    protected internal override void OnDisable()
    {
        IsDragging = false;
        if (springTo is { } target)
            MoveRelative(target + Panel.ClipOffset);
        Stop();
    }

    protected internal override void OnLateUpdate()
    {
        if (IsDragging)
            TrackSpeed();
        else if (springTo != null)
            Spring();
        else if (Momentum != Vector2.Zero)
            RunOn();
        else
            return;
        UpdateScrollBars(recalculateBounds: false);
    }

    /// <summary>
    /// Returns the area of the content, measured from its widgets. Override this for lists that don't have a widget for every item.
    /// </summary>
    protected virtual Rect MeasureContent() => Engine.Bounds.Below(Node, Node);

    /// <summary>
    /// Returns whether this view scrolls when the player drags in this direction. If not, the drag is offered to the view around this one.
    /// </summary>
    internal bool Takes(Vector2 way)
    {
        if (!IsRunning)
            return false;
        var isSideways = Math.Abs(way.X) > Math.Abs(way.Y);
        return Movement == ScrollMovement.Free || isSideways == (Movement == ScrollMovement.Horizontal) ? CanMove() : false;
    }

    internal void Hold()
    {
        Stop();
        InvalidateBounds();
    }

    internal void Drag(Vector2 way)
    {
        if (!IsDragging)
        {
            IsDragging = true;
            dragged = Vector2.Zero;
            DragStarted.Raise(Node);
        }

        way = Allowed(way);
        if (RestrictWithinPanel)
            way = Resist(way);
        MoveRelative(way);
        dragged += way;
    }

    internal void LetGo()
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        if (RestrictWithinPanel && RestrictWithinBounds(instant: false))
            Momentum = Vector2.Zero;
        DragFinished.Raise(Node);
    }

    /// <summary>Scrolls with the mouse wheel. Returns false if there is nothing to scroll.</summary>
    internal bool Wheel(float steps)
    {
        InvalidateBounds();
        if (!IsRunning || !CanMove())
            return false;
        var way = MovesVertically ? new Vector2(0, -steps * WheelStep) : new Vector2(steps * WheelStep, 0);
        if (springTo is { } target)
            way += target + Panel.ClipOffset;
        way += WayBack(way);
        SpringBy(way);
        return true;
    }

    /// <summary>
    /// Returns the first and the last position of the view's center. At <c>Start</c>, the view shows the upper left corner of the content. At
    /// <c>End</c>, the view shows the lower right corner.
    /// </summary>
    private (Vector2 Start, Vector2 End) Range()
    {
        var half = View.Size / 2;
        return (new Vector2(Bounds.X + half.X, Bounds.Top - half.Y), new Vector2(Bounds.Right - half.X, Bounds.Y + half.Y));
    }

    /// <summary>Whether the content can be moved. It can't if it is completely visible.</summary>
    private bool CanMove() =>
        MovesHorizontally && Bounds.Width > View.Width + 0.5f
        || MovesVertically && Bounds.Height > View.Height + 0.5f
        || WayBack(Vector2.Zero).LengthSquared() > 0.25f;

    private Vector2 Allowed(Vector2 way)
    {
        if (!MovesHorizontally)
            way.X = 0;
        if (!MovesVertically)
            way.Y = 0;
        return way;
    }

    /// <summary>
    /// Returns the correction that must be added to a movement, so that the content isn't scrolled too far. Zero if the movement is allowed. Content
    /// that is larger than the view must always fill the view. Smaller content must always be completely visible.
    /// </summary>
    /// <param name="moved">The planned movement; zero to check the current position.</param>
    private Vector2 WayBack(Vector2 moved)
    {
        if (Bounds.Width == 0 && Bounds.Height == 0)
            return Vector2.Zero;
        var view = View;
        var (left, right) = (Bounds.X + moved.X - view.X, Bounds.Right + moved.X - view.Right);
        var (bottom, top) = (Bounds.Y + moved.Y - view.Y, Bounds.Top + moved.Y - view.Top);
        var x = Bounds.Width <= view.Width ? Inside(left, right) : Inside(right, left);
        var y = Bounds.Height <= view.Height ? Inside(bottom, top) : Inside(top, bottom);
        return Allowed(new Vector2(x, y));

        static float Inside(float low, float high)
        {
            if (low < 0)
                return -low;
            return high > 0 ? -high : 0;
        }
    }

    /// <summary>Reduces the movement when the player drags the content beyond its end.</summary>
    private Vector2 Resist(Vector2 way)
    {
        var back = WayBack(way);
        return new Vector2(
            back.X * way.X < 0 ? way.X * 0.4f : way.X,
            back.Y * way.Y < 0 ? way.Y * 0.4f : way.Y);
    }

    private void SpringBy(Vector2 way)
    {
        Momentum = Vector2.Zero;
        springTo = way - Panel.ClipOffset;
    }

    private void TrackSpeed()
    {
        if (Time.RealDelta <= 0)
            return;
        Momentum = Vector2.Lerp(Momentum, dragged / Time.RealDelta, 0.5f);
        dragged = Vector2.Zero;
    }

    private void Spring()
    {
        var way = springTo!.Value + Panel.ClipOffset;
        if (way.LengthSquared() < 0.25f)
        {
            springTo = null;
            MoveRelative(way);
            return;
        }

        MoveRelative(way * (1 - MathF.Exp(-SpringSpeed * Time.RealDelta)));
    }

    private void RunOn()
    {
        MoveRelative(Momentum * Time.RealDelta);
        Momentum *= MathF.Exp(-Friction * Time.RealDelta);
        if (Momentum.LengthSquared() < Rest * Rest)
            Momentum = Vector2.Zero;
        if (RestrictWithinPanel && WayBack(Vector2.Zero) is var back && back != Vector2.Zero)
            SpringBy(back);
    }
}

using System.Numerics;

namespace Hufu.Engine;

/// <summary>A finger on the screen, with the node it has touched and its movement since then.</summary>
internal sealed class Pointer(int finger)
{
    /// <summary>Distance that a finger must move before it counts as a drag.</summary>
    private const float DragStart = 10;

    private readonly List<ITouched> touched = [];
    private ScrollView? scroll;
    private Vector2 start;
    private Vector2 last;

    /// <summary>
    /// The time at which the player probably decided to tap, in real seconds. This is shortly before the touch. A node that appears after this time
    /// doesn't block the tap, because the player couldn't react to the node anymore.
    /// </summary>
    private double decidedAt;
    private bool isDragging;
    private bool isClick;

    public int Finger { get; } = finger;

    /// <summary>The node that the finger has touched.</summary>
    public Node? Target { get; private set; }

    public void Begin(Node? target, Vector2 position)
    {
        Target = target;
        start = last = position;
        decidedAt = Time.RealNow - UiInput.UnseenSeconds;
        isDragging = false;
        isClick = true;
        scroll = target?.GetInParents<ScrollView>();
        touched.Clear();
        if (target == null)
            return;
        foreach (var component in target.Components)
        {
            if (component is ITouched { } taker && component.IsRunning)
                touched.Add(taker);
        }

        for (var above = scroll; above != null; above = above.Outer)
            above.Hold();
        foreach (var taker in touched)
            taker.Pressed(position);
        if (EventsOf(target) is not { } events)
            return;
        events.IsHold = false;
        events.Press.Raise(target, true);
    }

    public void Move(Vector2 position)
    {
        if (Target.Alive() is not { } target || position == last)
            return;
        var delta = position - last;
        if (!isDragging)
        {
            if (Vector2.Distance(position, start) < DragStart)
                return;
            StartDrag(target, position - start);
        }

        last = position;
        foreach (var taker in touched)
            taker.Dragged(position);
        if (scroll != null)
            scroll.Drag(delta);
        else
            EventsOf(target)?.Drag.Raise(target, delta);
    }

    /// <summary>Handles the lifting of the finger. A cancelled touch never causes a click.</summary>
    public void End(Vector2 position, bool isCancelled)
    {
        var target = Target.Alive();
        Target = null;
        scroll?.LetGo();
        if (target == null)
            return;
        var under = CardGround.Seen(position, target);

        var clicks = isClick && !isCancelled && target.ActiveInTree && (under == target || HitTest.WasTopmost(target, position, decidedAt));
        foreach (var taker in touched)
            taker.Released(clicks);
        var events = EventsOf(target);
        events?.Press.Raise(target, false);
        if (isDragging && scroll == null)
        {
            events?.DragEnd.Raise(target);
            if (under != null && under != target)
                under.Get<Events>()?.Drop.Raise(under, target);
        }

        if (clicks && isClick && !target.IsDestroyed && events is { IsHold: false })
            events.RaiseClick();
    }

    private Events? EventsOf(Node target) => touched.Exists(static taker => taker.IsDeaf) ? null : target.Get<Events>();

    /// <summary>
    /// Decides who handles the drag: the touched node if it reacts to drags, otherwise the nearest scroll view that can move in this direction.
    /// </summary>
    private void StartDrag(Node target, Vector2 way)
    {
        isDragging = true;
        var events = EventsOf(target);
        if (touched.Exists(static taker => taker.TakesDrags) || events is { Drag.IsEmpty: false })
        {
            scroll?.LetGo();
            scroll = null;
        }

        while (scroll != null && !scroll.Takes(way))
        {
            scroll.LetGo();
            scroll = scroll.Outer;
        }

        if (scroll != null)
            isClick = false;
        else
            events?.DragStart.Raise(target);
    }
}

using System.Numerics;

namespace Hufu.Engine;

/// <summary>One finger on the screen: what it came down on and what it has done since.</summary>
internal sealed class Pointer(int finger)
{
    /// <summary>A finger that has moved less than this has not dragged yet.</summary>
    private const float DragStart = 10;

    private readonly List<ITouched> touched = [];
    private ScrollView? scroll;
    private Vector2 start;
    private Vector2 last;

    /// <summary>What has come up since then the player hadn't seen when he pressed.</summary>
    private double seenAt;
    private bool isDragging;
    private bool isClick;

    public int Finger { get; } = finger;

    /// <summary>The object that it came down on.</summary>
    public Node? Target { get; private set; }

    public void Begin(Node? target, Vector2 position)
    {
        Target = target;
        start = last = position;
        seenAt = Time.RealNow - UiInput.UnseenSeconds;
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

    /// <summary>Lifts the finger; a cancelled touch never clicks.</summary>
    public void End(Vector2 position, bool isCancelled)
    {
        var target = Target.Alive();
        Target = null;
        scroll?.LetGo();
        if (target == null)
            return;
        var under = CardGround.Seen(position, target);

        var clicks = isClick && !isCancelled && target.ActiveInTree && (under == target || HitTest.WasTopmost(target, position, seenAt));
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

    /// <summary>An object that follows the finger itself keeps the drag; any other gives it to the scroll view around it.</summary>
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

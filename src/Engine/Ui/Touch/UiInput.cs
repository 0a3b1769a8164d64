using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Hands what the player did to the widget it was meant for, and to the world what no widget took. The mouse is finger 0,
/// a step of its wheel scrolls the list below it or else is a pinch.
/// </summary>
public static class UiInput
{
    /// <summary>While the mouse rests, it is only looked at every few frames what has come below it.</summary>
    private const int HoverFrames = 8;

    private static readonly List<Pointer> pointers = [];
    private static readonly Tapping tapping = new();
    private static Vector2? hoverPosition;
    private static bool hasMoved;

    /// <summary>The way back: Escape, when no text field had a use for it.</summary>
    public static event Action? Back;

    /// <summary>Keys that no text field took.</summary>
    public static event Action<KeyEvent>? Key;

    /// <summary>A finger came down at this place.</summary>
    public static event Action<Vector2>? Touched;

    /// <summary>Without one, everything can be touched.</summary>
    public static ITouchGate? Gate { get; set; }

    /// <summary>Somebody who taps on and on has not seen yet what has come up below his finger for so many seconds: he can't hit it.</summary>
    public static double UnseenSeconds
    {
        get => tapping.SecondsToSee;
        set => tapping.SecondsToSee = value;
    }

    /// <summary>The object that a finger came down on last; null when it was the world.</summary>
    public static Node? LastTouched { get; private set; }

    /// <summary>Where a finger came down last, in interface units.</summary>
    public static Vector2 LastTouch { get; private set; }

    /// <summary>Where the mouse is, in interface units; null as long as none was moved.</summary>
    public static Vector2? Mouse => hoverPosition;

    /// <summary>How many fingers the mouse button that is held down stands for: the right one for 2, the middle one for 3.</summary>
    public static int MouseFingers { get; internal set; }

    /// <summary>The object below the resting mouse.</summary>
    public static Node? Hovered { get; private set; }

    /// <summary>Takes everything out of the queue. Runs at the beginning of each frame.</summary>
    internal static void Run()
    {
        while (InputQueue.TryTake(out var input))
            Guard.Run(Hand, input);
        if (hoverPosition is { } position && (hasMoved || Time.FrameCount % HoverFrames == 0))
            Hover(pointers.Count == 0 ? CardGround.PointedAt(position) : Hovered.Alive());
        hasMoved = false;
        Gestures.Run();
    }

    private static bool Takes(Node? target) => Gate?.IsClosedFor(target) != true;

    private static void Hand(InputEvent input)
    {
        switch (input)
        {
            case TouchEvent touch:
                Touch(touch);
                break;
            case HoverEvent hover:
                hoverPosition = hover.Position;
                hasMoved = true;
                break;
            case WheelEvent wheel:
                Wheel(wheel);
                break;
            case KeyEvent key:
                Press(key);
                break;
            case TextEvent text:
                InputField.Focused?.Type(text.Text);
                break;
            case CompositionEvent composition:
                InputField.Focused?.Compose(composition.Text, composition.Cursor);
                break;
        }
    }

    private static void Touch(TouchEvent touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            Began(touch);
            return;
        }

        var pointer = pointers.Find(pointer => pointer.Finger == touch.Finger);
        if (pointer == null)
            return;
        if (hoverPosition != null && touch.Finger == 0)
        {
            hoverPosition = touch.Position;
            hasMoved = true;
        }

        if (touch.Phase == TouchPhase.Moved)
        {
            pointer.Move(touch.Position);
            Gestures.Moved(touch.Finger, touch.Position);
            return;
        }

        if (touch.Phase == TouchPhase.Ended)
            pointer.Move(touch.Position);
        var isCancelled = touch.Phase == TouchPhase.Cancelled || !Takes(pointer.Target.Alive());
        pointers.Remove(pointer);
        pointer.End(touch.Position, isCancelled);
        Gestures.Ended(touch.Finger, touch.Position, isCancelled);
    }

    private static void Began(TouchEvent touch)
    {
        var target = HitTest.At(touch.Position);
        if (!Screen.Shows(touch.Position) || pointers.Exists(pointer => pointer.Finger == touch.Finger))
            return;
        if (!Takes(target))
        {
            tapping.HitNothing(touch.Position);
            return;
        }

        if (!tapping.Sees(target, touch.Position) || (target != null && Gate?.IsUnseen(target) == true))
            return;
        tapping.Hit(target, touch.Position);
        Guard.Raise(Touched, touch.Position);
        target = target?.Get<CardGround>()?.GiveWay(touch.Position) ?? target;
        LastTouched = target;
        LastTouch = touch.Position;
        if (InputField.Focused is { } field && field.Node != target)
            field.Blur();
        var pointer = new Pointer(touch.Finger);
        pointers.Add(pointer);
        Gestures.Began(touch.Finger, touch.Position, target);
        pointer.Begin(target, touch.Position);
    }

    private static void Wheel(WheelEvent wheel)
    {
        var target = HitTest.At(wheel.Position);
        if (!Screen.Shows(wheel.Position) || !Takes(target))
            return;
        for (var view = target?.GetInParents<ScrollView>(); view != null; view = view.Outer)
        {
            if (view.Wheel(wheel.Steps))
                return;
        }

        Gestures.Wheel(wheel.Steps, wheel.Position, target);
    }

    private static void Press(KeyEvent key)
    {
        if (InputField.Focused is { } field && field.Press(key))
            return;
        Guard.Raise(Key, key);
        if (key is { IsDown: true, Key: "Escape" })
            Guard.Raise(Back);
    }

    private static void Hover(Node? over)
    {
        if (over == Hovered)
            return;
        var before = Hovered.Alive();
        Hovered = over;
        Tell(before, false);
        Tell(over, true);
        GameWindow.Pointer = ShapeOver(over);
    }

    /// <summary>Names that stand in the world can be pressed like buttons.</summary>
    private static PointerShape ShapeOver(Node? node)
    {
        if (node == null)
            return PointerShape.Arrow;
        if (node.Get<InputField>() != null)
            return PointerShape.Text;
        foreach (var component in node.Components)
        {
            if (component is ITouched { IsDeaf: false } && component.IsRunning)
                return PointerShape.Hand;
        }

        return node.GetInParents<Panel>() is { IsInWorld: true } ? PointerShape.Hand : PointerShape.Arrow;
    }

    private static void Tell(Node? node, bool isOver)
    {
        if (node == null)
            return;
        foreach (var component in node.Components)
        {
            if (component is ITouched taker && component.IsRunning)
                taker.Hovered(isOver);
        }

        node.Get<Events>()?.Hover.Raise(node, isOver);
    }
}

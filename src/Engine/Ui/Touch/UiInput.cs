using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Passes the player's input to the widget it was meant for, or to the world if no widget handles it. The mouse counts as finger 0. Its wheel scrolls
/// the list below it, or works like a pinch if there is no list.
/// </summary>
public static class UiInput
{
    private const int FramesPerHoverCheck = 8;

    private static readonly List<Pointer> pointers = [];
    private static readonly Tapping tapping = new();
    private static Vector2? hoverPosition;
    private static bool hasMoved;

    /// <summary>Raised when the player wants to go back with the Escape key. Not raised if a text field has used the key.</summary>
    public static event Action? Back;

    /// <summary>Raised for keys that no text field has used.</summary>
    public static event Action<KeyEvent>? Key;

    /// <summary>Raised with the position when a finger touches the screen.</summary>
    public static event Action<Vector2>? Touched;

    /// <summary>Can block touches on certain nodes. If it isn't set, everything can be touched.</summary>
    public static ITouchGate? Gate { get; set; }

    /// <summary>
    /// Minimum time in seconds for which a new node ignores taps if it appears where the player is already tapping. The player needs this time to
    /// notice the new node. Until then, the taps are probably meant for the previous node.
    /// </summary>
    public static double UnseenSeconds
    {
        get => tapping.SecondsToSee;
        set => tapping.SecondsToSee = value;
    }

    /// <summary>The node that was touched last. Null if the last touch was on the world and not on a node of the interface.</summary>
    public static Node? LastTouched { get; private set; }

    /// <summary>Position of the last touch, in interface units.</summary>
    public static Vector2 LastTouch { get; private set; }

    /// <summary>Position of the mouse in interface units, or null if it hasn't been moved yet.</summary>
    public static Vector2? Mouse => hoverPosition;

    /// <summary>
    /// Number of fingers that the right or middle mouse button simulates while it is pressed: 2 for the right button, 3 for the middle one. 0 if
    /// neither is pressed. The left button isn't included, because it creates normal touches.
    /// </summary>
    public static int MouseFingers { get; internal set; }

    /// <summary>The node below the mouse.</summary>
    public static Node? Hovered { get; private set; }

    /// <summary>Handles all queued input. Runs at the start of each frame.</summary>
    internal static void Run()
    {
        while (InputQueue.TryTake(out var input))
            Guard.Run(Hand, input);

        // Check every few frames even if the mouse hasn't moved, because another node may have appeared below it.
        if (hoverPosition is { } position && (hasMoved || Time.FrameCount % FramesPerHoverCheck == 0))
            Hover(pointers.Count == 0 ? CardGround.PointedAt(position) : Hovered.Alive());
        hasMoved = false;
        Gestures.Run();
    }

    /// <summary>
    /// The text field that receives keyboard input, or null. While another page covers the focused field, it receives none, because the player then
    /// means the keys for that page.
    /// </summary>
    private static InputField? TypedInto => InputField.Focused is { } focused && !HitTest.IsCovered(focused.Node) ? focused : null;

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
                TypedInto?.Type(text.Text);
                break;
            case CompositionEvent composition:
                TypedInto?.Compose(composition.Text, composition.Cursor);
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
        if (TypedInto?.Press(key) == true)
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

    /// <summary>
    /// Returns the shape of the mouse pointer above a node. It is a hand above buttons, and also above labels in the 3D world, because players can
    /// click them.
    /// </summary>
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

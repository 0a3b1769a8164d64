namespace Hufu.Engine;

/// <summary>
/// Events for touches, swipes and pinches. <see cref="Gestures.All"/> reports every gesture; <see cref="Gestures.World"/> only reports gestures that
/// didn't start on a widget.
/// </summary>
public sealed class GestureSource
{
    public event Action<Gesture>? TouchStart;

    /// <summary>Raised in every frame while a finger is on the screen.</summary>
    public event Action<Gesture>? TouchDown;

    public event Action<Gesture>? TouchUp;

    /// <summary>Raised when a finger has touched the screen and was lifted without moving.</summary>
    public event Action<Gesture>? Tap;

    public event Action<Gesture>? SwipeStart;

    public event Action<Gesture>? Swipe;

    public event Action<Gesture>? SwipeEnd;

    /// <summary>Raised when two fingers move towards each other, or when the mouse wheel is turned towards the player.</summary>
    public event Action<Gesture>? PinchIn;

    /// <summary>Raised when two fingers move apart, or when the mouse wheel is turned away from the player.</summary>
    public event Action<Gesture>? PinchOut;

    public event Action<Gesture>? PinchEnd;

    internal void Raise(GestureKind kind, in Gesture gesture)
    {
        var handlers = kind switch
        {
            GestureKind.TouchStart => TouchStart,
            GestureKind.TouchDown => TouchDown,
            GestureKind.TouchUp => TouchUp,
            GestureKind.Tap => Tap,
            GestureKind.SwipeStart => SwipeStart,
            GestureKind.Swipe => Swipe,
            GestureKind.SwipeEnd => SwipeEnd,
            GestureKind.PinchIn => PinchIn,
            GestureKind.PinchOut => PinchOut,
            _ => PinchEnd,
        };
        Guard.Raise(handlers, gesture);
    }
}

namespace Hufu.Engine;

/// <summary>The gestures that one kind of listener is told about.</summary>
public sealed class GestureSource
{
    public event Action<Gesture>? TouchStart;

    /// <summary>Every frame while a finger is down.</summary>
    public event Action<Gesture>? TouchDown;

    public event Action<Gesture>? TouchUp;

    /// <summary>A finger came down and went up without moving.</summary>
    public event Action<Gesture>? Tap;

    public event Action<Gesture>? SwipeStart;

    public event Action<Gesture>? Swipe;

    public event Action<Gesture>? SwipeEnd;

    /// <summary>Two fingers come nearer, or the wheel turns towards the player.</summary>
    public event Action<Gesture>? PinchIn;

    /// <summary>Two fingers move apart, or the wheel turns away from the player.</summary>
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

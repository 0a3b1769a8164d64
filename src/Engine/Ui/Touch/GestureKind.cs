/*
 * Picks which event GestureSource.Raise calls; PinchEnd is its default case.
 */
namespace Hufu.Engine;

internal enum GestureKind
{
    TouchStart,
    TouchDown,
    TouchUp,
    Tap,
    SwipeStart,
    Swipe,
    SwipeEnd,
    PinchIn,
    PinchOut,
    PinchEnd,
}

/*
 * Tells a touch's start, movement, normal end and cancellation apart.
 */
namespace Hufu.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Ended,
    Cancelled,
}

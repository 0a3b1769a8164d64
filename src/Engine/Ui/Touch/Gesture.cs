using System.Numerics;

namespace Hufu.Engine;

/// <summary>A gesture on the screen. Positions and distances are in interface units.</summary>
/// <param name="Finger">Index of the finger. The mouse is 0.</param>
/// <param name="TouchCount">Number of fingers on the screen.</param>
/// <param name="StartPosition">Position where the finger touched the screen. For a pinch, the point between the fingers.</param>
/// <param name="Position">Current position.</param>
/// <param name="DeltaPosition">Distance moved since the last event. Always zero for a pinch.</param>
/// <param name="DeltaTime">Real seconds since the last event.</param>
/// <param name="DeltaPinch">How much the distance between two fingers has changed since the last event. The value is never negative. The event tells
/// the direction: <see cref="GestureSource.PinchOut"/> if the fingers move apart, <see cref="GestureSource.PinchIn"/> if they move together.</param>
/// <param name="StartWidget">The widget on which the gesture started, or null if it started in the world.</param>
public readonly record struct Gesture(
    int Finger,
    int TouchCount,
    Vector2 StartPosition,
    Vector2 Position,
    Vector2 DeltaPosition,
    float DeltaTime,
    float DeltaPinch,
    Node? StartWidget)
{
    public bool BeganOnWidget => StartWidget != null;
}

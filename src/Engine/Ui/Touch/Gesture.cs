using System.Numerics;

namespace Hufu.Engine;

/// <summary>What fingers do on the screen; positions and ways in interface units.</summary>
/// <param name="Finger">Index of the finger; the mouse is 0.</param>
/// <param name="TouchCount">How many fingers are down.</param>
/// <param name="StartPosition">Where the finger came down; for a pinch the point between the fingers.</param>
/// <param name="Position">Where it is now.</param>
/// <param name="DeltaPosition">Its way since the last report.</param>
/// <param name="DeltaTime">Real seconds since the last report.</param>
/// <param name="DeltaPinch">How much nearer or farther two fingers are since the last report, never negative.</param>
/// <param name="StartWidget">The widget that it began on; null when it began in the world.</param>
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

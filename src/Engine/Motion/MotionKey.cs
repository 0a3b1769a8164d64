namespace Hufu.Engine;

/// <summary>A value at a time of a clip, and how it is reached from the key before.</summary>
public readonly record struct MotionKey(float Time, float Value, Easing Easing = Easing.Linear);

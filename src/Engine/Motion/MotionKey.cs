namespace Hufu.Engine;

/// <summary>A value at a certain time of a clip, and the easing from the previous key to this one.</summary>
public readonly record struct MotionKey(float Time, float Value, Easing Easing = Easing.Linear);

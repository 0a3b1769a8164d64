namespace Hufu.Engine;

/// <summary>What a scroll view does when it is let go.</summary>
public enum DragEffect
{
    /// <summary>It stops where it is.</summary>
    None,

    /// <summary>It runs on and comes to rest.</summary>
    Momentum,

    /// <summary>It runs on, and springs back when it was pulled over the end.</summary>
    MomentumAndSpring,
}

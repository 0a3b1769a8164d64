namespace Hufu.Engine;

/// <summary>What a motion does when it reaches its end.</summary>
public enum TweenLoop
{
    Once,

    /// <summary>Starts again from the beginning.</summary>
    Loop,

    /// <summary>Alternates between forwards and backwards.</summary>
    PingPong,
}
